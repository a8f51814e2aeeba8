using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>
/// Somebody to talk to. What he says stands over his head, letter by letter, and one line follows the other. Switched off, he wants to be left alone.
/// </summary>
public sealed class TavroInteractableObjectDialogTrigger : TavroInteractableObject
{
    /// <summary>People are spoken to from a little farther off than things are taken.</summary>
    public TavroInteractableObjectDialogTrigger() => Reach = 2.2f;

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (!Enabled)
            yield break;
        yield return new("Talk", ShowDialog) { IsForFirst = true };
        if (Find<TavroCharacterNPC>() is not { unitSOData: { } trader } seller || !trader.HasBuilding())
            yield break;
        if (trader.buildingType == TGC.NPCBuildingType.Skill_Album)
            yield return TavroInteractableObjectSkillAlbum.Browse with { Key = 1 };
        else if (trader.shopSOData is { } shop && seller.characterEvent is not { canTriggerShopIfAny: false } && shop.IsOpen())
            yield return Offer("Shop", shop, seller.characterEvent is { facePlayerWhenOpenShopMenu: true } ? seller.StepRound : null) with { Key = 1 };
    }

    /// <summary>Shows what he sells, or the books that he keeps.</summary>
    public void Serve(TavroPlayer customer)
    {
        if (GetActions(customer).FirstOrDefault(static action => action.Key == 1) is { Do: { } serve })
            serve(customer);
    }

    private void ShowDialog(TavroPlayer player)
    {
        if (TavroGameNPCEventActivityMgr.GetNPCEventActivity(Find<TavroCharacterNPC>()?.unitSOData) is { CanTalk: true } activity)
        {
            BeginScene(player, activity);
            return;
        }
        if (Find<TavroCharacterExpressions>()?.FinishLine() == true)
            return;
        var villager = Get<TavroCharacterNPC>();
        if (TavroGameEventMgr.core?.GetSmallTalk(villager.unitSOData!.id) is not { } words || !player.character!.OnTalkToNPC(villager))
            return;
        TavroUIQuest.core?.TriggerQuest_Greet(villager.unitSOData!);
        villager.expressions.Feel(TGC.UnitExpression.Smile);
        villager.expressions.DoChat(Stories.Translate("", words));
        villager.TalkIsOver();
    }

    /// <summary>The story has something for him to say. The talk counts only when it really begins.</summary>
    private void BeginScene(TavroPlayer player, TavroGameNPCEventActivity activity)
    {
        var villager = Get<TavroCharacterNPC>();
        var forward = villager.Object.Forward;
        if (!player.character!.OnTalkToNPC(villager))
            return;
        player.character.StepBackFrom(villager);
        TavroGameEventMgr.core!.BeginTalk(villager, forward);
        TavroUIQuest.core?.TriggerQuest_Greet(villager.unitSOData!);
        activity.ExecuteTalkEvent(player);
    }
}
