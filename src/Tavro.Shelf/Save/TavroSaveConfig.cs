/*
 * Holds plain values and applies none of them; a new object has each switch on and both volumes at
 * 1.
 */
namespace Tavro.Shelf;

/// <summary>Sound and display switches as one object.</summary>
public sealed class TavroSaveConfig
{
    public bool bgm { get; set; } = true;
    public bool sfx { get; set; } = true;
    public float bgmVolume { get; set; } = 1;
    public float sfxVolume { get; set; } = 1;
    public bool gameFog { get; set; } = true;
    public bool miniMap { get; set; } = true;
    public bool damage { get; set; } = true;
    public bool effect { get; set; } = true;
}
