using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Somebody to talk to. What he says stands over his head, letter by letter, and one line follows the other.</summary>
public sealed class TavroVillagerTalk : TavroInteractableObject
{
    private const int MostLines = 9;
    private int _next;

    /// <summary>The beginning of his terms: a number follows.</summary>
    [Names<Terms>(After = "_1")] public required string Lines { get; init; }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (player.character is { isMaster: true } && Enabled)
            yield return new("Talk", Speak);
        if (Find<TavroCharacter>()?.unitSOData?.shopSOData is { } shop && shop.IsOpen())
            yield return new("Shop", customer =>
            {
                customer.character?.LookToTarget(Object.Position);
                customer.SetActivePlayerMenu<TavroMenuShop>(menu => menu.shopSOData = shop);
            }) { Key = 1 };
    }

    private void Speak(TavroPlayer player)
    {
        if (TavroGameNPCEventActivityMgr.GetNPCEventActivity(Find<TavroCharacterNPC>()?.unitSOData) is { CanTalk: true } activity)
        {
            BeginScene(player, activity);
            return;
        }
        var terms = GameLoop.Current.Terms;
        int count = Enumerable.Range(1, MostLines).TakeWhile(number => terms.Find($"{Lines}_{number}") != null).Count();
        var villager = Get<TavroCharacterNPC>();
        if (count == 0 || !player.character!.OnTalkToNPC(villager))
            return;
        _next = _next % count + 1;
        TavroUIQuest.core?.TriggerQuest_Greet(villager.unitSOData!);
        villager.Feel(TGC.UnitExpression.Smile);
        villager.DoChat($"{Lines}_{_next}");
    }

    /// <summary>The story has something for him to say. The talk counts only when it really begins.</summary>
    private void BeginScene(TavroPlayer player, TavroGameNPCEventActivity activity)
    {
        var villager = Get<TavroCharacterNPC>();
        var forward = villager.Object.Forward;
        if (!player.character!.OnTalkToNPC(villager))
            return;
        TavroGameEventMgr.core!.BeginTalk(villager, forward);
        TavroUIQuest.core?.TriggerQuest_Greet(villager.unitSOData!);
        activity.ExecuteTalkEvent(player);
    }
}
