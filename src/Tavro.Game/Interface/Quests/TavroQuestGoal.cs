using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Where the errand that the players follow goes on: a sign hangs over whoever or whatever its next step is about, and the maps show it too. While that is on
/// another island, it is the way there.
/// </summary>
public sealed class TavroQuestGoal : TavroUIBehaviour
{
    private const float LooksEvery = 0.25f, OverPlace = 2.1f, OverPrompt = 0.35f;

    /// <summary>Golden, so that it stands out from those of shops and errands.</summary>
    private static readonly Skin _sign = new(
        new Layer(Theme.Shadow(100)) { Radius = 16, Soft = 8, Drop = 4 },
        new Layer(Color.Hex(0xFFE48A), Color.Hex(0xF6B93B)) { Radius = 14, Border = 3, Edge = Theme.WoodDeep });

    private readonly Row _plate = new() { Skin = _sign, Pad = new(9), Pivot = new(0.5f, 1), Active = false };
    private readonly IconView _icon = new(TavroGameplayResources.notif_mainQuestAcceptSprite, 44);
    private TavroObjectFollowTarget _follower = null!;
    private TavroSavePlayer.ObjectiveProgressSaveData? _followed;
    private (SOIslandData? From, SOIslandData? To, SceneObject? Out) _way;

    public static TavroQuestGoal? core { get => field.Live(); private set; }

    public SceneObject? Target { get => field.Live(); private set; }

    /// <summary>What is to be done there, in a few words.</summary>
    public string Aim => _followed == null ? "" : TavroUIQuestItem.GetAim(_followed);

    protected override Widget Layout()
    {
        _plate.Children.Add(_icon);
        return new Screen { Order = UIKit.WorldOrder - 2, Children = { _plate } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        _follower = Object.Add(new FadingFollower(_plate));
        Object.Add(new TavroObjectBounce { widget = _icon, maxScale = 1.15f, bounceDownDelay = 0.5f });
    }

    protected override void OnStart() => Routine.Run(IELook(), this, Phase.Slow);

    /// <summary>Where a prompt says what can be done, there is nothing left to show.</summary>
    protected override void OnUpdate()
    {
        var thing = Target?.Find<TavroInteractableObject>();
        _plate.Active = Target is { IsActive: true } && thing is not { IsHighlighted: true } && TavroGameData.AreSignsShown;
        _follower.target = Target;
        float height = Target?.Find<TavroCharacter>() is { } person ? TavroQuestIndicator.HeightOver(person)
            : thing != null ? thing.PromptHeight + OverPrompt
            : OverPlace;
        _follower.offset = new(0, height, 0);
    }

    private IEnumerator<Wait> IELook()
    {
        while (true)
        {
            Look();
            yield return Wait.Seconds(LooksEvery);
        }
    }

    /// <summary>The story is told in one errand at a time, and that one stands first at the edge of the picture.</summary>
    private void Look()
    {
        Target = null;
        _followed = null;
        foreach (var record in TavroUserData.GetSelectedPlayerData()?.objectiveProgressSaveData ?? [])
            if (record.objectiveSOData is { type: TGC.ObjectiveType.Quest } quest
                && TavroUIQuestItem.GetPage(quest) is { } page && page.FindAim(record) is >= 0 and var aim)
            {
                _followed = record;
                Target = FindTarget(page, aim);
                return;
            }
    }

    private SceneObject? FindTarget(StoryPage page, int aim)
    {
        if (TavroIslandManager.core?.currentIslandSOData is not { } here)
            return null;
        if (page.FindPlace(aim) is { } island && island != here)
            return page.FindOnlyPlace(aim) == null && IsBusy(here) ? null : FindWay(here, island);
        return page.GoalOf(aim) is { Length: > 0 } name ? GameLoop.Current.Scenes.Find(name) : null;
    }

    /// <summary>Another errand goes on here. Nobody need leave it for what the story lets him do anywhere.</summary>
    private static bool IsBusy(SOIslandData here) => TavroUserData.GetSelectedPlayerData()?.objectiveProgressSaveData.Exists(record =>
        record is { state: TGC.ObjectiveState.InProgress, objectiveSOData: { type: TGC.ObjectiveType.Quest, isMainQuest: false } }
        && GoesOnAt(here, record)) == true;

    /// <summary>It goes on here, in a house of this island, or anywhere.</summary>
    public static bool GoesOnAt(SOIslandData here, TavroSavePlayer.ObjectiveProgressSaveData record) =>
        TavroUIQuestItem.GetPlace(record) is not { } place || place == here || Atlas.Outside(place) == here;

    /// <summary>
    /// Looks for it once. That there is none holds as well, until the players or the errand are elsewhere; a way that is hidden yet is known already.
    /// </summary>
    private SceneObject? FindWay(SOIslandData here, SOIslandData goal)
    {
        if (TavroWorldMgr.core is not { IsActivated: true })
            return null;      // on a journey the ways of neither island are there
        if (_way.From != here || _way.To != goal || _way.Out is { IsDestroyed: true })
            _way = (here, goal, here.FindWayTo(goal) is { } next
                ? GameLoop.Current.Scenes.All<TavroIslandTeleporter>(withInactive: true).Find(way => way.Island == next)?.Object
                : null);
        return _way.Out is { IsActive: true } way ? way : null;
    }
}
