using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>
/// A stray that a scene waits for. It stays where it is until the players have their hands back, and then thinks like all others; but it does not stroll away
/// from whoever looks for it.
/// </summary>
internal sealed class SceneStray : Component
{
    private bool _hasBegun, _isGreat;

    /// <summary>One of them has not gone pop yet.</summary>
    public static bool IsAnyUp => GameLoop.Current.Scenes.All<SceneStray>().Exists(static stray => stray.IsUp);

    public bool IsUp => Get<TavroCharacter>().curState != TGC.UnitState.Death;

    /// <summary>Puts one on each of these marks.</summary>
    public static Command Spawn(string unit, params string[] marks) => new Act(() =>
    {
        foreach (string mark in marks)
            if (new SceneItem(mark).Find() is { } place && SOGameDatabase.core.GetUnitData(unit)?.unitObject?.Build() is { } stray)
            {
                stray.Name = $"{unit} {mark}";
                stray.LocalPosition = place.Position;
                stray.Components.Add(new SceneStray());
                stray.Spawn();
            }
    });

    /// <summary>What only stood there gets up, large as it is, and knows whom it is angry with.</summary>
    /// <param name="name">What it is called in the story, if not as its kind is.</param>
    public static Command[] Rouse(string unit, string thing, Growth growth, string? name = null) =>
    [
        Spawn(unit, thing),
        new Act(() =>
        {
            if (new SceneItem($"{unit} {thing}").Find<TavroCharacterNPC>() is not { } stray)
                return;
            stray.Outgrow(growth);
            stray.Get<SceneStray>()._isGreat = true;
            stray.targeting.currentTargetAttack = TavroPlayer.First?.character?.Object;
            if (name != null)
                stray.NameTerm = Engine.Flow.Stories.Translate("", name);
        }),
        Stage.Hide(thing),
    ];

    protected override void OnUpdate()
    {
        // Whoever runs away from a great one, or has beaten it, hears the island again.
        if (_isGreat)
            IslandMood.core?.UseMusic(TavroPlayerController.core is { GreatFoe: not null } ? "mus_boss" : null);
        if (_hasBegun || TavroGameData.IsEventPlaying())
            return;
        _hasBegun = true;
        var stray = Get<TavroCharacterNPC>();
        stray.SetPatrolOriginAndMaxDistance(Object.Position, maxDistance: 0);
        stray.StartAI(playSpawnAnimation: false);
    }
}
