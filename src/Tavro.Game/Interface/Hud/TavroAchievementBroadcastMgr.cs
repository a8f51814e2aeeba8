/*
 * Queues achieved objectives and shows each as a banner that slides in, stays and fades. OnWake
 * subscribes to objective changes and passes only achieved ones to RequestBroadcast, which adds
 * them to _requests and starts IEShowNext unless it is already running. That routine works the one
 * banner and empties the queue in order. OnUpdate hides the root while a scene or menu has the
 * picture, and the routine stops counting reading time under the same condition.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A banner slides in for everything that was achieved, one after the other.</summary>
public sealed class TavroAchievementBroadcastMgr : TavroUIBehaviour
{
    /// <summary>
    /// The stay is counted from the start of the slide, so a banner rests in place for about 2 -
    /// 0.5 = 1.5 seconds before it fades.
    /// </summary>
    private const float SlideIn = 0.5f, Stay = 2, FadeOut = 0.51f;

    /// <summary>From behind the edge.</summary>
    private const float Hidden = 520;

    public static TavroAchievementBroadcastMgr? core { get => field.Live(); private set; }

    private readonly Queue<(SOObjectiveData Data, int Level)> _requests = [];
    private readonly Routine _queue = new();
    private readonly IconView _icon = new() { Size = new(58) };
    private readonly Label _name = UIKit.Bold("", 25);
    private readonly TavroUIParticleMgr _sparks = new(TavroGameplayResources.notif_characterBuffedSprite) { At = At.Fill };
    private readonly AtEdge _place = new(EdgePiece.Achievement);
    private Row _banner = null!;

    protected override Widget Layout()
    {
        _icon.Children.Add(_sparks);
        _banner = new Row
        {
            Skin = Theme.Note, Pad = new(18, 8, 30, 10), Gap = 14, Active = false,
            Children = { _icon, new Column { Gap = 0, Children = { new Label("Misc/Achieved", 17) { Color = Theme.Wood }, _name } } },
        };
        _place.Children.Add(_banner);
        return new Screen { Order = UIKit.NewsOrder, Children = { _place } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroSaveNews.ObjectiveChanged.Add(this, news =>
        {
            if (news.IsAchieved)
                RequestBroadcast(news.Objective, news.Level);
        });
    }

    /// <summary>No scene has it beside the faces and no menu on its words, not even one that was on its way.</summary>
    private static bool IsPictureTaken => !TavroGameData.IsTimeForNews() || TavroGameState.HasAnyMenu;

    protected override void OnUpdate() => Root.Alpha = IsPictureTaken ? 0 : 1;

    /// <param name="incLevel">The level that was reached, from 0.</param>
    public void RequestBroadcast(SOObjectiveData acvData, int incLevel)
    {
        Log.Info("Requesting Achievement Broadcast !");
        _requests.Enqueue((acvData, incLevel));
        // A routine that is already running finds the new entry through its own loop condition;
        // the iterator made here then goes unused, with none of its body run.
        _queue.StartIfIdle(IEShowNext(), this, Phase.Normal);
    }

    private IEnumerator<Wait> IEShowNext()
    {
        while (_requests.Count > 0)
        {
            // The wait comes before Dequeue, so a request stays in the queue until the picture is
            // free.
            yield return Wait.Until(static () => !IsPictureTaken);
            var request = _requests.Dequeue();
            string name = Translate("QuestName/" + request.Data.id);
            // Levels count from 0: the first shows the bare name, while level 1 asks for the
            // numeral of 2, if the objective wants numerals.
            _name.Text = request is { Level: > 0, Data.useAutomatedRomanNumber: true } ? $"{name} {TavroMath.GetRomanFromNumber(request.Level + 1)}" : name;
            _icon.Icon = "star";
            _banner.Active = true;
            _banner.Alpha = 1;
            _place.Pos.X = Hidden;
            _place.MoveToX(0, SlideIn);
            _sparks.IsPlaying = true;
            // What something interrupts is read to its end afterwards.
            for (float left = Stay; left > 0; left -= IsPictureTaken ? 0 : Clock.Delta)
                yield return Wait.Frame;
            _sparks.IsPlaying = false;
            _banner.FadeTo(0, FadeOut);
            yield return Wait.Seconds(FadeOut);
            _banner.Active = false;
        }
    }
}
