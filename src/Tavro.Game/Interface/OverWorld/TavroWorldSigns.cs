/*
 * Turns the news of TavroWorldNews into signs in the world. On waking it adds one handler for each
 * kind of news; most of them fetch the sign component of the object concerned with GetOrAdd and
 * hand it the new values, so repeated news reaches the sign that already hangs there.
 */
namespace Tavro.Game;

/// <summary>Hangs over people and things what the world tells of them.</summary>
public sealed class TavroWorldSigns : TavroBehaviour
{
    protected override void OnWake()
    {
        TavroWorldNews.CountdownBegan.Add(this, static wait => TavroChargeBar.Show(wait.Countdown, wait.Over));
        TavroWorldNews.ThingWorn.Add(
            this, static worn => worn.Thing.Object.GetOrAdd<TavroIntObjectBar>().UpdateHP(worn.Left, worn.Most, worn.Thing.PromptHeight));
        TavroWorldNews.ThingRead.Add(this, static read => read.Thing.Object.GetOrAdd<TavroInteractableObjectPopupText>().Show(read.Text, read.HasMore));
        TavroWorldNews.PlayersGathered.Add(this, static wait => wait.Way.GetOrAdd<TavroUIGatherYourFriend>().Show(wait.Here, wait.All));
        TavroWorldNews.Said.Add(this, static line => line.Who.GetOrAdd<TavroBubbleDialog>().Say(line.Term, line.IsForPlayers));
        TavroWorldNews.Felt.Add(this, static feeling => feeling.Who.GetOrAdd<TavroEmoticon>().Show(feeling.What));
        TavroWorldNews.WishCame.Add(this, static person => person.GetOrAdd<TavroQuestIndicator>().Refresh());
        // This news names no person, so each indicator that exists is refreshed. It makes none;
        // that is left to WishCame.
        TavroWorldNews.WishesChanged.Add(this, () => Scenes.All<TavroQuestIndicator>().ForEach(static sign => sign.Refresh()));
        TavroWorldNews.ThingCame.Add(this, static thing =>
        {
            if (thing.HasIndicator)
                thing.Object.GetOrAdd<TavroInteractableObjectIndicator>();
        });
    }
}
