/*
 * Lets characters gesture, show emoticons and bubbles, and changes their shadow and animation
 * speed. Each command is a set of fields and one Do that acts on a single character; which
 * characters those are is left to the base classes. Nothing here waits for what it has started.
 */
using Tavro.Engine.Animation;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>Talks with its hands. Of two players only the first, if it is not said otherwise.</summary>
public class TavroFlow_CharacterDoConversation : StaggeredCommand
{
    public Clip? conversationAnimation;
    public Clip? loopAnimation;
    public bool backToIdleState;
    public float backToIdleStateDelay = 1;

    /// <summary>
    /// Set in the constructor, so that an object initializer, which runs later, can still say
    /// otherwise.
    /// </summary>
    public TavroFlow_CharacterDoConversation() => isMasterPlayerOnly = true;

    protected override void Do(TavroCharacter unit)
    {
        // The delay counts only with backToIdleState: 1 by default then, and 0 is handed over
        // without it.
        if (conversationAnimation != null)
            unit.expressions.DoConversationAnimation(conversationAnimation, loopAnimation, backToIdleState ? backToIdleStateDelay : 0);
        else
            Miss("gesture");
    }
}

public sealed class TavroFlow_CharacterEndConversation : StaggeredCommand
{
    protected override void Do(TavroCharacter unit) => unit.expressions.ConversationAnimationEnded();
}

public sealed class TavroFlow_CharacterShowEmoticon : StaggeredCommand
{
    public TGC.Emoticon emot;
    protected override void Do(TavroCharacter unit) => unit.expressions.DoEmoticon(emot);
}

/// <summary>Says something over its head, while everybody goes on with what he is doing.</summary>
public sealed class TavroFlow_CharacterShowBubbleChat : UnitCommand
{
    public string text = "";

    /// <summary>A term of the texts, in place of words of the story.</summary>
    public string term = "";

    public override IEnumerable<Reference> References => Names(("text", text), ("term", term));
    protected override void Do(TavroCharacter unit) => unit.expressions.DoChat(term.Length > 0 ? term : Line, isForPlayers: true);
    /// <summary>
    /// With text 12 of a flowchart Harbor and a character Mira the key is SAY.Harbor.12.Mira, so a
    /// new name for either needs new keys in the translations. Filling comes after translating, so
    /// it works on the translated words.
    /// </summary>
    private string Line => Flowchart.Fill(Stories.Translate($"SAY.{Flowchart.Name}.{ItemId}.{character.Name}", text));
}

public sealed class TavroFlow_CharacterShadowVisibility : UnitCommand
{
    public bool player1Only { init => isMasterPlayerOnly = value; }
    public bool show;

    protected override void Do(TavroCharacter unit)
    {
        if (show)
            unit.characterSkin.ShowShadow();
        else
            unit.characterSkin.HideShadow();
    }
}

public sealed class TavroFlow_CharacterUpdateAnimatorSpeed : UnitCommand
{
    public float speed;
    public bool resetSpeed;

    protected override void Do(TavroCharacter unit)
    {
        // Written before the limbs are called, so that they find the new value. With resetSpeed
        // the field speed is ignored.
        unit.combatData.currentAnimatorSpeed = resetSpeed ? 1 : speed;
        unit.limbs.SetAnimatorSpeedToOriginal(true);
    }
}
