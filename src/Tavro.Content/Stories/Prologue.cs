using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>What the parts of the prologue share.</summary>
internal static class Prologue
{
    /// <summary>The switches of the ways that it opens.</summary>
    public const string ToThumb = "Portal_Prologue1", ToTown = "Portal_Prologue2";

    public const string Damp = "prologue_damp", RuleNine = "prologue_ruleNine", Carrot = "prologue_carrot";

    /// <summary>A page of the journal that only tells how far the story is.</summary>
    public static Command Begin(string page) => new TavroFlow_AcceptQuest { objectiveSOData = page, playNotification = true };

    public static Command[] End(string page) => [new TavroFlow_CompleteQuest { objectiveSOData = page }, new TavroFlow_FinishQuest { objectiveSOData = page }];

    /// <summary>A way opens for good, and at once.</summary>
    public static Command[] Open(string portal, string way) =>
        [new TavroFlow_SetGlobalSwitch { switchID = way, isON = true }, new TavroFlow_IslandTeleporter { sceneItemName = portal }];

    /// <summary>How one walks stays until one walks: who looks round first would never learn it.</summary>
    public static Command Card(TGC.InstructionDisplayType card) =>
        new TavroFlow_UIInstructionDisplay { instructionDisplayType = card, autoCloseTime = card == TGC.InstructionDisplayType.Movement ? -1 : 12 };

    /// <summary>Their hands are tied until the story explains them, or free.</summary>
    public static Command[] Hands(bool free) =>
    [
        new TavroFlow_ControlAttackUsage { condition = free }, new TavroFlow_ControlDodgeUsage { condition = free },
        new TavroFlow_ControlMenuUsage { condition = free }, new TavroFlow_ControlItemUsage { condition = free },
    ];

    /// <summary>What they say to whoever comes back with nothing done.</summary>
    public static IEnumerable<Topic> Topics() =>
    [
        new(Wren, "Back_Reach", static () => Is("Prologue1", Switch_B, Switch_D), Say(Wren, Default, "This way. Bring the damp.")),
        new(Wren, "Back_Goose", static () => Is("Prologue1", Switch_E, Switch_E) && Is("Prologue2", Switch_A, Switch_A), Say(Wren, Smile, "The picnic is west. I can smell custard.")),
        new(Wren, "Back_Thumb", static () => Is("Prologue2", Switch_B, Switch_B), Say(Wren, Default, "Look for wobbling. Then look for napkins.")),
        new(Wren, "Back_Town", static () => Is("Prologue3", Switch_B, Switch_B), Say(Wren, Default, "South. The sea is on your left, and on your right, and then stop.")),
        new(Dulcie, "Back_Picnic", static () => Is("Prologue2", Switch_B, Switch_B), Say(Dulcie, Sad, "They're laughing at us. You can see it all the way through them.")),
        new(Tolliver, "Back_Soil", static () => Is("Prologue4", Switch_B, Switch_C), Say(Tolliver, Default, "The soil is below the long fence. It's the brown part.")),
        new(Tolliver, "Back_Rain", static () => Is("Prologue4", Switch_D, Switch_D), Say(Tolliver, Scared, "Is the can empty? The well is full, I checked it four times.")),
        new(Tolliver, "Back_Bed", static () => Is("Prologue4", Switch_E, Switch_E), Say(Tolliver, Default, "Bed's next to the porch. I've patted it flat.")),
    ];

    /// <summary>Before the first morning, and from this value to that one.</summary>
    private static bool Is(string story, TGC.EventSelfSwitch first, TGC.EventSelfSwitch last)
    {
        var value = (TGC.EventSelfSwitch)(TavroUserData.GetSelectedPlayerData()?.Story.GetEventSaveData(story)?.selfSwitch ?? 0);
        return value >= first && value <= last && !Now.Since(Switch_A);
    }
}
