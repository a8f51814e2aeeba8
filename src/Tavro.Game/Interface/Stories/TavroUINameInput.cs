using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The luggage tag on which a player writes his name.</summary>
public sealed class TavroUINameInput : TavroUIBehaviour
{
    private const float FadeTime = 0.25f;

    private NameTag? _tag;

    public static TavroUINameInput? core { get => field.Live(); private set; }

    /// <summary>What stands there now.</summary>
    public string Text { get => _tag?.Text ?? ""; set => _tag?.Text = value; }

    public bool IsActive => _tag != null;

    protected override Widget Layout() => new Screen { Order = UIKit.DialogOrder - 1 };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        Root.Active = false;
    }

    /// <summary>Asks until there is a name.</summary>
    public void AskForName(TavroPlayer player, Action done) => Open(player, () =>
    {
        if (TavroGameEventMgr.core?.CheckPlayerNameInput(player, Text) != true)
        {
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, "Story/name_missing", player, new("General/OK", Resume));
            return;
        }
        Close();
        player.uiPlayerHUD?.RefreshAllInventory();
        done();
    });

    /// <param name="done">Told whenever he thinks that he is ready; the tag stays until <see cref="Close"/>.</param>
    public void Open(TavroPlayer player, Action done)
    {
        bool hasKeyboard = player.baseInput.currentHintInputMode == TGC.HintInputMode.KeyboardAndMouse
            && GameLoop.Current.Input.Find(DeviceKind.Keyboard) != null;
        Root.Children.Clear();
        _tag = new NameTag(player, hasKeyboard, _ =>
        {
            // The key that ends the writing does not answer what is asked next.
            player.baseInput.Spend("Select");
            done();
        });
        Root.Children.Add([new Widget { At = At.Fill, Skin = Theme.Shade, CatchesPointer = true }, _tag]);
        Root.Active = true;
        Root.Alpha = 0;
        Root.FadeTo(1, FadeTime).InRealTime();
    }

    /// <summary>Lets him write on.</summary>
    public void Resume() => _tag?.Write();

    public void Close()
    {
        _tag = null;
        Root.FadeTo(0, FadeTime).InRealTime().Then(() => Root.Active = IsActive);
    }
}
