using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The map of the world, for all who play: time stands still while somebody looks at it.</summary>
public sealed class TavroMenuAdvanceWorldMap : TavroMenu
{
    public static TavroMenuAdvanceWorldMap? core { get => field.Live(); internal set; }

    public TavroPanelAdvanceWorldMap worldMapPanel { get; } = new();

    protected override float ClosingGuard => 0.5f;

    protected override Widget Body()
    {
        worldMapPanel.HintLine = Hints;
        var title = UIKit.Title("Menu/World", 38);
        title.Color = Theme.Cream;
        return new Widget { At = At.Center, Size = new(1800, 880), Children = { worldMapPanel.Root, new Row { At = At.Top, Pos = new(0, -26), Skin = Theme.Sign, Pad = new(44, 5, 44, 9), Children = { title } } } };
    }

    protected override void Opened()
    {
        worldMapPanel.player = player!;
        worldMapPanel.Opened();
    }

    protected override void OnUpdate()
    {
        if (!IsDisableDeactivate && TavroDialogController.core is not { WasActive: true })
            worldMapPanel.Update();
    }

    public override void Deactivate()
    {
        if (worldMapPanel.MayLeave())
            base.Deactivate();
    }
}
