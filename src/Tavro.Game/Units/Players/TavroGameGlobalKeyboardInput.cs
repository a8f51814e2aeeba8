using static Tavro.Game.TavroAudioResources;

namespace Tavro.Game;

/// <summary>Turns a player's back key into exactly one step back, and knows whether his keys mean the game now.</summary>
public sealed class TavroGameGlobalKeyboardInput : TavroBehaviour
{
    private TavroPlayer _player = null!;
    private TavroInput _input = null!;

    /// <summary>After the focus, before the avatars.</summary>
    protected override int Order => -20;

    protected override void OnWake()
    {
        _player = Get<TavroPlayer>();
        _input = Get<TavroInput>();
    }

    public bool IsIslandGenerating => TavroGameData.IsIslandGeneratingAndTransitioning();

    /// <summary>The avatar may walk.</summary>
    public bool IsPlayerControlActive => _player.character?.IsActive() == true && !IsIslandGenerating;

    /// <summary>Nothing is open, or was at the start of this step: keys act in the world.</summary>
    public bool IsActionKeyEnabled => IsPlayerControlActive && !_player.HasActiveMenu && !_player.HadActiveMenu && !_player.structurePlacementMgr.IsActive
        && !TavroGameState.WasCovered;

    protected override void OnUpdate()
    {
        if (!_input.KeyDown("BackClose") || IsIslandGenerating)
            return;
        if (GoBack())
            _input.Spend("BackClose");
    }

    /// <summary>The first that applies: what lies on top closes first.</summary>
    private bool GoBack()
    {
        if (TavroDialogController.core is { IsActive: true } dialogs)
        {
            dialogs.GetCurrentActiveDialog()!.GoBack();
            return true;
        }
        if ((TavroGameState.activeMenus is [.., var newest] ? newest : _player.OpenMenu) is { } menu)
        {
            menu.GoBack();
            return true;
        }
        if (_player.structurePlacementMgr is { IsActive: true } placement)
        {
            placement.Cancel();
            Play(ui_cancelCue);
            return true;
        }
        return _player.character?.skills.GiveUpSteeredSkill() == true;
    }
}
