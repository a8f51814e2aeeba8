using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Asks under which of four keys something shall be at hand, and shows for a moment what was chosen.</summary>
public abstract class TavroPanelActionShortcut : AdditionalPanel
{
    private const float ConfirmTime = 0.5f;

    private readonly IconView _icon = new() { Size = new(64) };
    private readonly Label _name = UIKit.Title("", 28);
    private readonly Label _question = new("", 22) { Weight = Weight.Bold, Color = Theme.InkSoft };
    private readonly Column _window = new() { At = At.Center, Skin = Theme.Window, Pad = new(50, 36, 50, 36), Gap = 20, Items = Place.Center };
    private readonly string[] _keys;
    private Widget? _places;
    private float _closesIn;

    /// <param name="keys">The action of each place.</param>
    protected TavroPanelActionShortcut(TavroPlayer player, string[] keys) : base(player)
    {
        _keys = keys;
        _window.Children.Add([
            new Row { Gap = 12, Items = Place.Center, Children = { _icon, _name } },
            _question,
        ]);
        Children.Add(_window);
    }

    /// <summary>It has its answer, and is about to close.</summary>
    public bool IsSelected => _closesIn > 0;

    protected static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    /// <summary>Puts it there, and lets the place be seen.</summary>
    protected abstract void SetOnSlot(int slot);

    /// <summary>The places as they are now, to be touched as well.</summary>
    protected void Show(Widget places) => _window.Children.Add(_places = places);

    /// <summary>The places swell and shrink for as long as one of them has to be chosen.</summary>
    protected override void OnUpdate(float seconds) => _places?.Scale = new(IsSelected ? 1 : 1 + 0.025f * MathF.Sin(Interface.Time * 6));

    protected void Ask(string icon, string nameTerm)
    {
        _closesIn = 0;
        Open();
        player.gamepadUISelectionMgr.SetActiveItem(null);
        _icon.Icon = icon;
        _name.Term = nameTerm;
        _question.Term = TavroPlayer.PlaysByTouch ? "Menu/TouchShortcut" : "Menu/PressShortcut";
        TavroAudioResources.Play(TavroAudioResources.ui_openActionShortcutCue);
    }

    /// <summary>Read by the menu each step while it is open.</summary>
    public void ReadKeys()
    {
        if (IsSelected)
        {
            _closesIn -= Clock.RealDelta;
            if (!IsSelected)
                Close();
        }
        else if (Array.FindIndex(_keys, player.baseInput.KeyDown) is >= 0 and var slot)
            Choose(slot);
    }

    protected void Choose(int slot)
    {
        if (IsSelected)
            return;
        SetOnSlot(slot);
        _closesIn = ConfirmTime;
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
    }

    /// <summary>The back key: true when it was meant for this.</summary>
    public bool GoBack()
    {
        if (!Active)
            return false;
        if (!IsSelected)
        {
            Close();
            TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        }
        return true;
    }
}
