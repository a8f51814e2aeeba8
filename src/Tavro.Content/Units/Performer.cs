using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>Does what the script says, with the right thing in the hand, and puts it away afterwards.</summary>
public sealed class Performer : Component, ISpeaker
{
    private const float OneBreath = 2.4f;

    /// <summary>What people do while they say something with such a face; the rest talk with their hands.</summary>
    private static readonly Dictionary<TGC.UnitExpression, Gesture> _moods = new()
    {
        [TGC.UnitExpression.Think] = Gesture.Think, [TGC.UnitExpression.Laugh] = Gesture.Laugh, [TGC.UnitExpression.Scared] = Gesture.Hide,
        [TGC.UnitExpression.Sad] = Gesture.Sigh,
        [TGC.UnitExpression.Surprised] = Gesture.Start, [TGC.UnitExpression.Angry] = Gesture.HandsOnHips,
    };

    private readonly List<HeldThing> _things = [];
    private TavroCharacter _character = null!;
    private ClipSet? _own;
    private SceneObject? _light;

    /// <summary>Things of a scene are put into his right hand by making them its children.</summary>
    private readonly SceneObject _hand = new("hand");

    /// <summary>Moves as somebody does who speaks with this face; not while he sits, lies or walks: then his face has to do.</summary>
    public void Speak(TGC.UnitExpression expression)
    {
        _character.expressions.ChangeExpression(expression);
        if (_character.walk.IsAutoMoving || _character.curState is not (TGC.UnitState.Idle or TGC.UnitState.HavingConversation))
            return;
        if (_moods.TryGetValue(expression, out var gesture))
            Do(gesture, Gestures.All[gesture].Stay == null ? 0 : OneBreath);
        else
        {
            string clip = _character.animator.Get(UnitFlag.ConversationIndex) == 0 ? "Conversation_1" : "Conversation_2";
            _character.expressions.DoConversationAnimation(UnitClips.All[clip], forSeconds: UnitClips.All["Conversation_1"].Length);
        }
    }

    public void Listen() => _character.expressions.Feel(_character.expressions.Face);

    /// <param name="seconds">How long; 0 is once, or until <see cref="Rest"/> for what goes on.</param>
    public void Do(Gesture gesture, float seconds = 0)
    {
        var found = Gestures.All[gesture];
        PutAway();
        _character.expressions.DoConversationAnimation(found.Clip, found.Stay, seconds > 0 ? seconds : found.Stay == null ? found.Clip.Length : 0);
        Take(found.Right, isLeft: false);
        Take(found.Left, isLeft: true);
    }

    /// <summary>From now on he stands and walks like that.</summary>
    public void Go(Gait gait)
    {
        Rest();
        var (clips, thing) = Gestures.Gaits[gait];
        _own = _character.animator.Clips;
        _character.animator.Clips = clips.Over(_own);
        Take(thing, isLeft: false);
    }

    /// <summary>Himself again.</summary>
    public void Rest()
    {
        _character.expressions.ConversationAnimationEnded();
        if (_own != null)
            _character.animator.Clips = _own;
        _own = null;
        PutAway();
    }

    protected override void OnWake()
    {
        _character = Get<TavroCharacter>();
        Object.Children.Add(_hand);
    }

    protected override void OnLateUpdate()
    {
        if (_hand.Children.Count == 0)
            return;
        _character.Figure.BonesIn(GameLoop.Current);
        _hand.Position = _character.Figure.SocketPlace(Bone.ArmR, "hand.R");
    }

    protected override void OnUpdate()
    {
        if (_things.Count > 0 && _own == null && _character.curState != TGC.UnitState.HavingConversation)
            PutAway();
    }

    /// <summary>Some never put down what they have in their right hand. Then the left one helps, unless it is busy.</summary>
    private void Take(string name, bool isLeft)
    {
        if (name.Length == 0)
            return;
        if (!isLeft && People.All.TryGetValue(_character.unitSOData?.id ?? "", out var actor) && actor.IsRightHandFull)
        {
            if (name is "pencil" or "spoon")
                return;
            isLeft = true;
        }
        var thing = HandThings.In(isLeft, name);
        _things.Add(thing);
        _character.Figure.Held.Add(thing);
        if (name != "lantern")
            return;
        _light = new SceneObject("lantern light")
            { LocalPosition = new(-0.3f, 0.6f, 0.4f), Components = { new Lamp(new Vector3(1, 0.72f, 0.36f), 3.2f) { Power = 0.7f } } };
        Object.Children.Add(_light);
    }

    private void PutAway()
    {
        foreach (var thing in _things)
            _character.Figure.Held.Remove(thing);
        _things.Clear();
        _light?.Destroy();
        _light = null;
    }
}
