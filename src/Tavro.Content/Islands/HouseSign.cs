using System.Numerics;
using Tavro.Content.Models;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>A board over a door, in the players' language. On that of the office a letter is missing until everything lost has come home.</summary>
internal sealed class HouseSign : Component
{
    private const string Section = "HouseSigns/";

    [Names<Terms>(Before = Section)] public required string House { get; init; }

    public static SceneObject Make(string house, Vector3 place) =>
        new("sign") { LocalPosition = place, Components = { new Model(Carve(house, HasItsLetter)), new HouseSign { House = house } } };

    /// <summary>Hangs up the letter. The story notes that it is there when the scene is over.</summary>
    public static void HangUpLetter()
    {
        foreach (var sign in GameLoop.Current.Scenes.All<HouseSign>())
            sign.Write(hasItsLetter: true);
    }

    private static bool HasItsLetter => Now.Since(TGC.EventSelfSwitch.Switch_Z1);

    protected override void OnWake() => GameLoop.Current.Terms.LanguageChanged.Add(this, () => Write(HasItsLetter));

    private void Write(bool hasItsLetter) => Get<Model>().Mesh = Carve(House, hasItsLetter);

    private static Mesh Carve(string house, bool hasItsLetter)
    {
        var terms = GameLoop.Current.Terms;
        string text = terms.Translate(Section + house);
        string whole = hasItsLetter ? terms.Find($"{Section}{house}_found") ?? "" : "";
        return Kit.Mesh($"Sign {terms.Language} {text} {whole}", () => Flotsam.Sign(text, whole));
    }
}
