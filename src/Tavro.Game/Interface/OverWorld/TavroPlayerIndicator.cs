using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Says over an avatar whose he is. One who plays alone knows.</summary>
public sealed class TavroPlayerIndicator : TavroUIOverObject
{
    private const float OverBar = 0.45f;

    private static readonly Color[] _colors = [Theme.Sun, Theme.Sky];

    /// <summary>What belongs to this avatar has this colour.</summary>
    internal static Color ColorOf(TavroCharacterPlayer character) => _colors[character.player!.PlayerIndex];

    private readonly Label _mark = UIKit.OverWorld("", 24);
    private TavroCharacterPlayer _character = null!;
    private TavroUIPlayerCombatHUD? _bars;

    protected override float Height => 2.15f;
    protected override int ScreenOrder => UIKit.WorldOrder - 1;
    protected override Widget MakePlate() => new Column { Children = { _mark } };

    /// <summary>Two who are far apart are small, and need it most.</summary>
    protected override TavroObjectFollowTarget MakeFollower() => new(Plate) { farthest = float.MaxValue };

    protected override void OnWake()
    {
        base.OnWake();
        _character = Get<TavroCharacterPlayer>();
        _bars = Find<TavroUIPlayerCombatHUD>();
        int index = _character.player!.PlayerIndex;
        _mark.Term = $"General/Player{index + 1}Mark";
        _mark.Color = ColorOf(_character);
        Object.Add(new TavroObjectBounce { widget = _mark, maxScale = 1.12f, bounceDownDelay = 0.5f });
    }

    protected override void OnUpdate()
    {
        Plate.Active = !_character.IsHidden && !TavroMenu.IsExist && TavroGameData.AreSignsShown;
        Plate.Pad = new(0, 0, 0, _bars?.SeenHeight ?? 0);      // in a fight he has to find himself at a glance
        // Over whoever lies there stands how soon he gets up.
        Follower.offset = new(0, _character.curState == TGC.UnitState.Death ? Height + OverBar : Height, 0);
    }
}
