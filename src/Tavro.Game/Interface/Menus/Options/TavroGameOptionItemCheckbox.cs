/*
 * A row for a yes or no: confirming flips the option through Change, which also reloads the row,
 * so that the mark follows the value.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed class TavroGameOptionItemCheckbox : TavroGameOptionItem
{
    private static readonly Skin _box = new(new Layer(Color.Hex(0xFFFBF0)) { Radius = 9, Border = 2.5f, Edge = Color.Hex(0xC7A56C) });

    private readonly Option<bool> _option;
    private readonly IconView _mark = new("check", 34) { At = At.Center };

    public TavroGameOptionItemCheckbox(string term, Option<bool> option) : base(term, option)
    {
        _option = option;
        Children.Add(new Widget { Size = new(38), Skin = _box, Children = { _mark } });
    }

    /// <summary>
    /// Names what confirming would lead to, not what holds: an option that is on offers
    /// "Settings/OFF".
    /// </summary>
    public override (string, string) Hint => (_option ? "Settings/OFF" : "Settings/ON", "Select");

    protected override void Refresh() => _mark.Active = _option;

    protected override void Choose()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Change(() => _option.Value = !_option.Value);
    }
}
