/*
 * Plays a short animated picture on a small plate over its object. Show picks the parts from a
 * shared table, places the plate and lets it pop in; while it is up, each update places it anew.
 * When the animation has finished, a routine fades the plate and switches it off, whereas Hide
 * does so at once. Show and Hide both stop that routine first, as it would otherwise go on working
 * on the plate.
 */
using Tavro.Engine;
using Tavro.Engine.UI;
using static Tavro.Game.TGC.Emoticon;
using K = Tavro.Game.MovingPart.Key;

namespace Tavro.Game;

/// <summary>A feeling over a head.</summary>
public sealed class TavroEmoticon : TavroUIOverObject, IFeeling
{
    private const float PopIn = 0.25f, OverSleeper = 3, OverHead = 0.45f, Side = 54, Margin = 7, Gap = 4, LeastHeight = 1.95f;

    /// <summary>
    /// Show looks feelings up by index, which throws for a missing key, so each feeling that is
    /// asked for needs an entry. The last keys lie around 2 seconds, from 1.8 for PanicSweat to 2.6
    /// for ZZZ.
    /// </summary>
    private static readonly Dictionary<TGC.Emoticon, MovingPart[]> _feelings = new()
    {
        [Heart] = [new("heart", 44, Beat(3, 0.62f, 0.2f)), new("heart", 18, new(0.5f, 12, -4, 0.2f), new(1.3f, 24, -34, 1, 14), new(1.6f, 22, -44, 1, 0, 0)),
            new("heart", 14, new(1, -12, -4, 0.2f), new(1.7f, -24, -32, 1, -14), new(2, -22, -42, 1, 0, 0))],
        [Angry] = [new("flame", 48, Shake(2, 3, 0.12f))],
        [Exclamation] = [new("exclamation", 46, new(0, 0, 10, 0.4f), new(0.14f, 0, -10, 1.2f), new(0.3f),
            new(0.42f, 0, -5), new(0.54f), new(0.7f, 0, 0, 1, -9), new(0.84f, 0, 0, 1, 8), new(0.98f), new(2))],
        [Question] = [new("question", 46, new(0, 0, 0, 0.4f, -30), new(0.3f, 0, 0, 1, -14), new(0.9f, 0, 0, 1, 14), new(1.5f, 0, 0, 1, -12), new(2))],
        [Confused] = [new("question", 34, new(0, -9, 4, 0.4f, -30), new(0.3f, -9, 4, 1, -18), new(1.1f, -9, 0, 1, 10), new(2, -9, 4, 1, -18)),
            new("question", 26, new(0.35f, 13, -6, 0.3f, 30), new(0.6f, 13, -8, 1, 20), new(1.3f, 13, -4, 1, -10), new(2, 13, -8, 1, 16))],
        [Bulb] =
        [
            new(TavroGameplayResources.ideaSprite, 46, new(0, 0, 8, 0.5f, 0, 0.5f), new(0.25f, 0, 2, 0.9f, 0, 0.6f), new(0.4f, 0, -3, 1.2f), new(0.6f), new(2)),
            Glint(0.4f, -20, -14), Glint(0.5f, 20, -16), Glint(0.6f, 22, 10),
        ],
        [ShiningEyes] = [new("star", 30, Beat(3, 0.6f, 0.25f, x: -12)), new("star", 30, Beat(3, 0.6f, 0.25f, x: 13)),
            Glint(0.3f, -22, -16), Glint(0.9f, 24, -14), Glint(1.4f, 0, -20)],
        [Laugh] = [new("star", 40, new(0, 0, 4, 0.5f), new(0.15f, 0, -8, 1, -12), new(0.3f, 0, 4, 1, 12), new(0.45f, 0, -8, 1, -12),
            new(0.6f, 0, 4, 1, 12), new(0.75f, 0, -8, 1, -12), new(0.9f, 0, 4, 1, 12), new(1.05f, 0, -6, 1, -8), new(1.25f), new(2))],
        [FlowerFlutter] = [Petal(0, -14), Petal(0.35f, 10), Petal(0.7f, -4), Petal(1, 16)],
        [Sweat] =
            [new("drop", 32, new(0, 8, -14, 0.3f), new(0.3f, 8, -8), new(1.5f, 10, 12, 0.95f), new(1.8f, 10, 18, 0.8f, 0, 0), new(2, 10, 18, 0.8f, 0, 0))],
        [PanicSweat] = [Flung(0, -1), Flung(0.1f, 1), Flung(0.5f, -1), Flung(0.6f, 1), Flung(1, -1), Flung(1.1f, 1)],
        [Sob] = [Tear(0, -11), Tear(0.3f, 11), Tear(0.6f, -11), Tear(0.9f, 11), Tear(1.2f, -11)],
        [OMG] = [new("alarm", 46, Shake(2, 2.5f, 0.1f))],
        [Silence] = [Dot(0, -16), Dot(0.4f, 0), Dot(0.8f, 16)],
        [ZZZ] = [Breath(0), Breath(0.65f), Breath(1.3f)],
    };

    private readonly TavroSkeletalAnimator _picture = new() { Size = new(Side) };
    private readonly Routine _hiding = new();
    /// <summary>
    /// Taken once in Show and kept until the next one, so somebody who wakes up meanwhile does not
    /// make the plate jump.
    /// </summary>
    private float _overHead;

    /// <summary>Some are taller than most.</summary>
    protected override float Height =>
        Find<TavroCharacter>() is { isLocalPlayer: false } other ? MathF.Max(LeastHeight, other.Head.Y - Object.Position.Y + OverHead) : LeastHeight;

    /// <summary>What a stray feels beside a thing passes behind what can be done with it.</summary>
    protected override int ScreenOrder => UIKit.WorldOrder - 1;

    /// <summary>
    /// With its padding the plate measures 54 + 2 * 7 = 68, the number by which StepAside divides;
    /// another skin, padding or picture size has to be followed there.
    /// </summary>
    protected override Widget MakePlate() => new Row { Skin = Theme.Note, Pad = new(Margin), Active = false, Children = { _picture } };

    protected override void OnWake()
    {
        base.OnWake();
        Find<TavroCharacter>()?.expressions.Feeling = this;
        // The picture itself decides how long a feeling stays; there is no other timer.
        _picture.OnAnimationFinished.Add(this, () => _hiding.Start(IEHide(), this));
    }

    /// <summary>
    /// Still true during the fade at the end, until the plate is switched off.
    /// </summary>
    public bool IsShowing => Plate.Active;

    public void Show(TGC.Emoticon feeling)
    {
        // A fade that is still waiting would switch off the plate of the new feeling.
        _hiding.Stop();
        _picture.SetAnimation(_feelings[feeling]);
        // Whoever lies down has his head farther up in the picture.
        _overHead = Find<TavroCharacter>() is { curState: TGC.UnitState.Sleep } ? OverSleeper : Height;
        // Needs _overHead, and comes before the plate is switched on, so that it does not start at
        // its former place.
        StepAside();
        Plate.Active = true;
        Plate.FadeTo(1, 0);      // the last feeling may just be going
        Plate.Scale = new(0.3f);
        Plate.ScaleTo(1, PopIn).With(Ease.BackOut);
    }

    protected override void OnUpdate()
    {
        // The name below may come, go or change its height while the feeling is shown.
        if (Plate.Active)
            StepAside();
    }

    /// <summary>Over others than players stands a name, and over strays their health too.</summary>
    private void StepAside()
    {
        var name = Find<TavroIslandObjectUIDisplayItem_CharacterHUD>()?.Name;
        // The pivot is a share of the plate's height, so the name's height in the picture is
        // turned into such a share. For a name 30 high it is 1 + (30 + 4) / 68 = 1.5, which lifts
        // the plate by 34, just clear of the name. Without a name it is 1, the lower edge.
        Plate.Pivot.Y = 1 + (name is { } shown ? (shown.Height + Gap) / (Side + 2 * Margin) : 0);
        // With a name both hang from the same foot, and the pivot alone parts them; otherwise the
        // height from Show counts. Neither may go below the height over prompts.
        Follower.offset = new(0, MathF.Max(name?.Foot ?? _overHead, HeightOverPrompts), 0);
    }

    public void Hide()
    {
        // Leaves the opacity wherever a fade had brought it, which is why Show sets it back to 1.
        _hiding.Stop();
        Plate.Active = false;
    }

    /// <summary>Whoever comes out of the pool feels something else.</summary>
    protected override void OnDisable() => Hide();

    /// <summary>
    /// The wait is as long as the fade, so the plate goes only when nothing of it can be seen.
    /// </summary>
    private IEnumerator<Wait> IEHide()
    {
        Plate.FadeTo(0, PopIn);
        yield return Wait.Seconds(PopIn);
        Plate.Active = false;
    }

    // ---- how the parts move

    private static K[] Beat(int times, float every, float by, float x = 0) =>
        [new(0, x, 0, 0.5f), .. Enumerable.Range(0, times).SelectMany(i => (K[])[new(i * every + 0.14f, x, 0, 1 + by), new(i * every + 0.3f, x)]), new(2, x)];

    /// <summary>
    /// Swings from side to side, one key for each step, with four sizes in turn. The number of
    /// steps is cut to a whole one: 2 seconds by 0.12 give 16 steps and 17 keys, the last at 1.92.
    /// </summary>
    private static K[] Shake(float seconds, float by, float every) =>
        [.. Enumerable.Range(0, (int)(seconds / every) + 1).Select(i => new K(i * every, i % 2 == 0 ? -by : by, 0, 1 + i % 4 * 0.04f))];

    /// <summary>
    /// Over in half a second, and turning all the while.
    /// </summary>
    private static MovingPart Glint(float at, float x, float y) =>
        new("star", 15, new(at, x, y, 0.1f), new(at + 0.2f, x, y, 1, 40), new(at + 0.5f, x, y, 0.1f, 90, 0));

    /// <summary>
    /// Sways 5 to either side while it rises. It takes one second, so the petal that starts at 1
    /// ends at 2.
    /// </summary>
    private static MovingPart Petal(float at, float x) => new(
        "flower", 22, new(at, x, 22, 0.3f, 0, 0), new(at + 0.25f, x + 5, 10, 1, 40), new(at + 0.6f, x - 5, -8, 1, 120), new(at + 1, x + 4, -24, 0.8f, 200, 0));

    /// <summary>
    /// The side is -1 or 1 and mirrors both path and turn. It is out of sight after 0.45 seconds,
    /// but a last key holds the part until 1.8; at + 0.5 keeps the keys in order for a late start.
    /// </summary>
    private static MovingPart Flung(float at, int side) => new(
        "drop", 20, new(at, side * 6, -4, 0.3f, side * 60), new(at + 0.15f, side * 14, -14, 1, side * 60),
        new(at + 0.45f, side * 26, 0, 0.8f, side * 140, 0), new(MathF.Max(at + 0.5f, 1.8f), side * 26, 0, 0.8f, 0, 0));

    /// <summary>
    /// Falls slightly outwards: from 11 to 13.2, and from -11 to -13.2.
    /// </summary>
    private static MovingPart Tear(float at, float x) =>
        new("drop", 22, new(at, x, -16, 0.3f), new(at + 0.15f, x, -12), new(at + 0.6f, x * 1.2f, 18, 0.9f, 0, 0.9f), new(at + 0.75f, x * 1.2f, 22, 0.6f, 0, 0));

    /// <summary>
    /// Stays until 2 once it has come, so that the three stand together in the end. A start after
    /// 1.7 would put the keys out of order.
    /// </summary>
    private static MovingPart Dot(float at, float x) => new("dot", 14, new(at, x, 6, 0.2f), new(at + 0.15f, x, -6, 1.15f), new(at + 0.3f, x), new(2, x));

    /// <summary>
    /// Takes 1.3 seconds, twice the 0.65 between the starts, so each new one sets out when the one
    /// before is halfway.
    /// </summary>
    private static MovingPart Breath(float at) =>
        new("zed", 26, new(at, -14, 16, 0.35f, -12), new(at + 0.4f, -4, 4, 0.7f, 10), new(at + 0.85f, 6, -8, 1, -8), new(at + 1.3f, 14, -22, 1.15f, 10, 0));
}
