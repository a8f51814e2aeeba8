using Tavro.Engine;
using Tavro.Engine.Animation;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>What a unit shows of itself: its face, a sign over its head, what it says.</summary>
public sealed class TavroCharacterExpressions : TavroBehaviour
{
    private const float LeastOpen = 1, MostOpen = 4, ShutFor = 0.15f, FeelsFor = 4;

    private readonly Routine _blink = new(), _talk = new(), _feeling = new();
    private TavroCharacter _character = null!;
    private bool _areEyesShut;

    /// <summary>What hangs over its head once it has spoken or felt something.</summary>
    internal ISpeech? Speech { get; set; }
    internal IFeeling? Feeling { get; set; }

    public bool IsSpeaking => Speech is { IsSpeaking: true };

    /// <summary>The face that it makes now.</summary>
    public TGC.UnitExpression Face { get; private set; }

    protected override void OnWake() => _character = Get<TavroCharacter>();

    public void StartBlinkEyes() => _blink.Start(IEBlinkEyes(), this);

    private IEnumerator<Wait> IEBlinkEyes()
    {
        while (true)
        {
            yield return Wait.Seconds(Random.Range(LeastOpen, MostOpen));
            _areEyesShut = true;
            ShowEyes();
            yield return Wait.Seconds(ShutFor);
            _areEyesShut = false;
            ShowEyes();
        }
    }

    internal void ShowEyes() => _character.Figure.AreEyesShut = _areEyesShut || _character.curState is Sleep or Death;

    /// <summary>Gives it a face, which it keeps until it gets another one.</summary>
    public void ChangeExpression(TGC.UnitExpression expression)
    {
        _feeling.Stop();
        Face = expression;
        _character.characterSkin.ShowFace();
    }

    /// <summary>A face for a moment.</summary>
    public void Feel(TGC.UnitExpression expression, float seconds = FeelsFor)
    {
        ChangeExpression(expression);
        _feeling.Start(IEFeel(seconds), this);
    }

    private IEnumerator<Wait> IEFeel(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Face = TGC.UnitExpression.Default;
        _character.characterSkin.ShowFace();
    }

    /// <summary>Shows a feeling over its head, but not over what it is saying.</summary>
    public void DoEmoticon(TGC.Emoticon emotID)
    {
        if (emotID != TGC.Emoticon.None && !_character.IsHidden && !IsSpeaking)
            TavroWorldNews.Felt.Raise((Object, emotID));
    }

    public bool HasEmoticon => Feeling is { IsShowing: true };
    public void StopEmoticon() => Feeling?.Hide();

    /// <summary>Says something over its head; the next line takes the place of this one.</summary>
    /// <param name="isForPlayers">They hear it also when they don't see it.</param>
    public void DoChat(string term, bool isForPlayers = false)
    {
        StopEmoticon();
        TavroWorldNews.Said.Raise((Object, term, isForPlayers));
    }

    /// <summary>Shows the rest of what it is saying. False when there is nothing left of it.</summary>
    public bool FinishLine() => Speech?.ShowWholeLine() == true;

    /// <summary>Breaks off what it is saying.</summary>
    public void Hush() => Speech?.Hush();

    /// <summary>Talks with its hands. The next line begins anew, with its own clip.</summary>
    /// <param name="forSeconds">Until it stops by itself; 0 is until somebody ends it.</param>
    public void DoConversationAnimation(Clip animationClip, Clip? loopAnimationClip = null, float forSeconds = 0)
    {
        if (_character.IsHidden || _character.curState == Death)
            return;
        _character.equipment.SheathWeapon();
        var animator = _character.animator;
        var clips = new ClipSet(animator.Clips) { ["Conversation_1"] = animationClip, ["Conversation_2"] = animationClip };
        if (loopAnimationClip != null)
            (clips["Conversation_1_Loop"], clips["Conversation_2_Loop"]) = (loopAnimationClip, loopAnimationClip);
        animator.Clips = clips;
        animator.Set(UnitFlag.ConversationIndex, animator.Get(UnitFlag.ConversationIndex) == 0 ? 1 : 0);
        animator.Set(UnitFlag.IsConversationLooping, loopAnimationClip != null);
        _character.ChangeState(HavingConversation);
        _talk.Stop();
        if (forSeconds > 0)
            _talk.Start(IETalk(forSeconds), this);
    }

    private IEnumerator<Wait> IETalk(float seconds)
    {
        yield return Wait.Seconds(seconds);
        ConversationAnimationEnded();
    }

    public void ConversationAnimationEnded()
    {
        _character.animator.Clear(UnitFlag.IsConversation);
        _character.animator.Clear(UnitFlag.IsConversationLooping);
        if (_character.curState == HavingConversation)
            _character.ChangeState(Idle);
    }
}
