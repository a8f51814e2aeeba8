/*
 * Plays the game itself, from a chosen point of the story, and checks what a player then reads,
 * owns or finds in the save. A test opens a player on an island, brings him to somebody or
 * something, lets game time run and looks at the outcome. The player, the save, the clock and the
 * running loop are reached through statics, so the player must be begun before they are touched,
 * and he is disposed when the test ends. One test plays nothing: it opens the game data alone and
 * counts commands in the story's scenes.
 */
using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>What goes on beside the scenes: the journal, signs, letters, the shelf, the hunt, and a word for whoever is lost.</summary>
public class TownLifeTests
{
    /// <summary>
    /// The story's position is written after the player has begun, since there is no save to write
    /// to before, and before he travels, so that the island he arrives on finds it in place. The
    /// caller owns the returned player and has to dispose him.
    /// </summary>
    private static Player Begin(TGC.EventSelfSwitch value, string island = "pawVillage", int players = 1)
    {
        var me = new Player(players).Begin();
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)value);
        return me.TravelTo(island);
    }

    /// <summary>
    /// Puts the player about 1.6 away from somebody (1.3 to the side and 1 in front), speaks to him
    /// and hears the talk out. Whoever is named must be on the current island. The answer is the
    /// index of the choice taken, the first one by default. The short run afterwards lets what the
    /// talk has set off take effect before the test looks.
    /// </summary>
    private static void Talk(Player me, string who, int answer = 0)
    {
        me.StandAt(GameLoop.Current.Scenes.Find(who)!.Position + new Vector3(1.3f, 0, -1), default).Use(who);
        me.Listen(static () => true, answer).Game.Run(0.6);
    }

    /// <summary>
    /// Walks one quest through its stages without playing them: accepting it asks for the book to
    /// be shown, the sub switch moves it on to collecting. Two honeycombs then read 2/3, and the
    /// third replaces the count with the request to bring them. Time has to run before each
    /// reading, or the journal would still show the former stage.
    /// </summary>
    [Fact]
    public void The_journal_says_what_comes_next_and_counts()
    {
        using var me = Begin(Switch_E);
        Accept("whatSpellbook_1");
        me.Game.Run(0.6);
        me.MustRead("Show the book to Professor Quill");
        Player.Save.Story.SetEventSelfSubSwitch("whatSpellbook_1", (int)Switch_B);
        TavroMainController.core!.AddItem(First, Item("honeyComb"), 2);
        me.Game.Run(0.6);
        me.MustRead("Honeycombs 2/3");
        TavroMainController.core.AddItem(First, Item("honeyComb"), 1);
        me.Game.Run(0.6);
        me.MustRead("Bring them to Professor Quill");
    }

    [Fact]
    public void Signs_and_people_help_whoever_is_lost()
    {
        using var me = Begin(Switch_O);
        // A sign answers at once, so it is read without waiting.
        me.StandAt(GameLoop.Current.Scenes.Find("sign_village")!.Position + Vector3.UnitZ, default).Use("sign_village");
        me.MustRead("SOUTH: your bed.");
        // The story moves on without a journey here, so the person standing on the island has to
        // take notice of it where she is.
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_F1);
        // Help comes to whoever lingers: after 38 it must not be there yet, after 5 more it must.
        // The words therefore have to appear somewhere between 38 and 43, and a change to that
        // delay has to keep within these bounds or move them.
        me.StandAt(GameLoop.Current.Scenes.Find(Cast.Wren)!.Position + new Vector3(2, 0, -2), default).Game.Run(38);
        Assert.False(me.Reads("pretending to water it"));
        me.Game.Run(5);
        me.MustRead("pretending to water it");
    }

    /// <summary>
    /// Each row needs its own point in the story, as the two pillars stand on different islands.
    /// </summary>
    [Theory]
    [InlineData("westPawField", "relic_pillar_1", Switch_N, "There is still some icing on it.")]
    [InlineData("oddSockCove", "relic_pillar_2", Switch_F1, "A pillar with one sock left on it")]
    public void Whoever_has_emptied_a_pillar_can_read_what_is_left_on_it(string island, string pillar, TGC.EventSelfSwitch story, string words)
    {
        using var me = Begin(story, island);
        // The item is handed over directly, which spares the test whatever the player would have
        // to do for it.
        new SceneItem(pillar).Find<TavroInteractableObjectRelicPillar>()!.GivePlayerTheItem();
        // He goes to another island and back before he reads, so the words must come from what the
        // game remembers of the emptied pillar and not from the moment it was emptied.
        me.GoTo("pawVillage", "fountain").GoTo(island, pillar).Use(pillar);
        me.MustRead(words);
    }

    [Fact]
    public void Two_of_one_temper_remark_on_a_hurt_player_in_words_of_their_own()
    {
        using var me = Begin(Switch_O);
        List<string> said = [];
        // Notes the remarks in the order they are made. The list is compared as a whole at the
        // end, so a remark made twice, or in the wrong order, fails the test as surely as a
        // missing one.
        TavroWorldNews.Said.Add(First, line =>
        {
            if (line.Term is "RandomTalk/hurt_logical" or "RandomTalk/hurt_npc_quill")      // Tolliver stands beside them
                said.Add(line.Term);
        });
        Player.Avatar.UpdateHealth(20);
        foreach (string who in (string[])[Cast.Wren, Cast.Quill])
        {
            // The count is taken before he walks up, so that the wait ends with a new remark and
            // not with the one of the neighbour before.
            int before = said.Count;
            me.StandAt(GameLoop.Current.Scenes.Find(who)!.Position + Vector3.UnitZ * 2, default).Until(() => said.Count > before);
            // He then stands far off for a while, so that the next remark is made to somebody who
            // has newly come near.
            me.StandAt(Vector3.UnitZ * 40, default).Game.Run(50);
        }
        Assert.Equal(["RandomTalk/hurt_logical", "RandomTalk/hurt_npc_quill"], said);
    }

    [Fact]
    public void Neighbours_remark_on_a_hurt_player_one_after_the_other()
    {
        using var me = Begin(Switch_Z, "upriverField");
        TavroCharacter[] neighbours = [.. new[] { Cast.Tilly, Cast.Moss }.Select(static who => GameLoop.Current.Scenes.Find(who)!.Find<TavroCharacter>()!)];
        HashSet<TavroCharacter> heard = [];
        Player.Avatar.UpdateHealth(20);
        // Halfway between the two he is equally near to both, so both have reason to speak at the
        // same time, which is the case under test.
        me.StandAt((neighbours[0].Object.Position + neighbours[1].Object.Position) / 2 + Vector3.UnitZ * 1.5f, default);
        // The condition does the checking as well: whenever it is asked, no more than one of the
        // two may be speaking. The set keeps a neighbour once however often he is seen speaking,
        // and the wait ends when it holds both.
        me.Until(() =>
        {
            var speaking = Array.FindAll(neighbours, static neighbour => neighbour.expressions.IsSpeaking);
            Assert.True(speaking.Length < 2, "Their bubbles lie on each other.");
            heard.UnionWith(speaking);
            return heard.Count == neighbours.Length;
        });
    }

    /// <summary>Whoever has changed is heard to have: Nana Pippin without her temper, Magda with her voice.</summary>
    [Theory]
    [InlineData(Cast.Nana, Switch_A, "hurt_grumpy")]
    [InlineData(Cast.Nana, Switch_O, "hurt_kind")]
    [InlineData(Cast.Magda, Switch_O, "hurt_npc_magda")]
    [InlineData(Cast.Magda, Switch_A2, "hurt_npc_magda_loud")]
    public void A_remark_on_a_hurt_player_is_made_in_the_mood_of_the_day(string who, TGC.EventSelfSwitch story, string remark)
    {
        using var me = Begin(story);
        // The remark is asked for directly instead of waiting for somebody to make it. The choice
        // of a term and its having an entry are separate matters, hence the two checks: a well
        // chosen term without an entry would leave nothing to say.
        string term = TavroRandomTalkMgr.GetRemark(SOGameDatabase.core.GetUnitData(who)!, TGC.RandomTalkMode.LowHP);
        Assert.Equal($"RandomTalk/{remark}", term);
        Assert.NotNull(me.Game.Loop.Terms.Find(term));
    }

    [Fact]
    public void What_nobody_will_ever_fetch_gets_a_label_and_a_place()
    {
        using var me = Begin(Switch_S);
        foreach (string thing in (string[])["curioLetterR", "curioMondays"])
        {
            // The thing goes straight into the first player's bag, whose key is P_0.
            Player.Save.Items.GetNewItemData("P_0", Item(thing), 1);
            Talk(me, Cast.Wren, answer: 1);
            Assert.Equal(1, me.Count(thing));      // he would like to keep it, and is asked again tomorrow
            // Without a new day the question would not come again after the refusal. The second
            // talk takes the first answer, which gives the thing away: none left in the bag, one
            // donation noted, and an object for it on the shelf.
            Player.Save.currentDay++;
            Talk(me, Cast.Wren);
            Assert.Equal((0, true), (me.Count(thing), Player.Save.Counts.HasDonatedThisItem("museum_shelf", thing)));
            Assert.NotNull(GameLoop.Current.Scenes.Find($"museum_shelf_{thing}"));
        }
        // The same key turns from one label to the next.
        me.StandAt(GameLoop.Current.Scenes.Find("museum_shelf")!.Position + Vector3.UnitZ, -Vector3.UnitZ);
        // There are three labels for two gifts because the mitten has its place beforehand. The
        // order matters, as each press has to lead on to the next label.
        foreach (string label in (string[])["MITTEN", "THE LETTER R", "A JAR OF MONDAYS"])
        {
            // A pause lets the former label be done with before the key is pressed again.
            me.Game.Run(1.3);
            me.Press("Interact1").Until(() => me.Reads(label));
        }
        Assert.Equal(3, me.Count("raffleTicket"));
    }

    /// <summary>
    /// Both things are in the bag from the start. The first talk refuses the letter, the second
    /// accepts what is offered then, so one letter and no jar must be left. Were the refused thing
    /// offered again, it would be the other way round.
    /// </summary>
    [Fact]
    public void Whoever_keeps_one_thing_is_asked_for_the_next()
    {
        using var me = Begin(Switch_V);      // she has a word on the Cellar each time
        Player.Give("curioLetterR");
        Player.Give("curioMondays");
        Talk(me, Cast.Wren, answer: 1);
        Talk(me, Cast.Wren);
        Assert.Equal((1, 0), (me.Count("curioLetterR"), me.Count("curioMondays")));
    }

    /// <summary>She goes on with the day's claim then.</summary>
    [Fact]
    public void Whoever_keeps_all_is_asked_once_a_day_and_each_day_for_another()
    {
        using var me = Begin(Switch_A2);
        Player.Save.Story.SetEventSelfSwitch("Office", (int)Switch_B);
        string[] kept = ["curioLetterR", "curioMondays", "curioShortcut"];
        // Each thing is given and refused before the next one is there, so by the end of the first
        // day all three have been turned down once.
        foreach (string thing in kept)
        {
            Player.Give(thing);
            Talk(me, Cast.Wren, answer: 1);
        }
        for (int day = 1; day <= 4; day++)
        {
            Player.Save.currentDay++;
            // The offers go round in the order the things were received: days 1, 2 and 3 give the
            // indexes 0, 1 and 2, and day 4 comes back to 0. Exactly one may be open in the
            // morning, and none after the refusal until the day changes.
            Assert.Equal([kept[(day - 1) % 3]], AskedFor());
            Talk(me, Cast.Wren, answer: 1);
            Assert.Empty(AskedFor());
        }

        // Reads the shelf's open topics without a talk. A topic's name is the shelf's, one
        // separating character and the thing's, so cutting the shelf's length plus one leaves the
        // thing.
        static IEnumerable<string> AskedFor() =>
            UnclaimedShelf.Topics().Where(static topic => topic.IsNow()).Select(static topic => topic.Name[(UnclaimedShelf.Shelf.Length + 1)..]);
    }

    /// <summary>There is one every day, and it can be put off: nobody would ever get to the shelf.</summary>
    [Fact]
    public void A_claim_waits_for_what_somebody_has_brought_for_the_shelf()
    {
        using var me = Begin(Switch_A2);
        Player.Save.Story.SetEventSelfSwitch("Office", (int)Switch_B);
        Talk(me, Cast.Wren, answer: 1);      // tomorrow
        Player.Give("curioLetterR");
        // The letter is what this talk is about, though a claim is waiting too. The claim is
        // accepted in the talk after it, which is why there are two in a row.
        Talk(me, Cast.Wren);
        Talk(me, Cast.Wren);
        Assert.True(Now.IsQuest("dailyClaim_1", TGC.ObjectiveState.InProgress));
        // Now the claim is under way and a sock is in the bag along with the jar. One talk must
        // still be enough for the jar to be taken.
        Player.Give("oddSock");
        Player.Give("curioMondays");
        Talk(me, Cast.Wren);
        Assert.Equal((0, 0), (me.Count("curioLetterR"), me.Count("curioMondays")));
    }

    [Fact]
    public void Wren_speaks_of_three_notes_of_thanks_before_she_reads_out_the_next_claim()
    {
        using var me = Begin(Switch_A2);
        Player.Save.Story.SetEventSelfSwitch("Office", (int)Switch_B);
        // A global variable is stored under the number of its enum member, written as text.
        // Setting it to 3 stands for three notes without anybody having to earn them.
        Player.Save.Story.SetGlobalVariable($"{(int)TGC_GlobalVariable.GlobalVariable.SLOT_8}", 3, "", false, 0);
        // One talk holds one topic: the notes come first, and the claim has to wait for the second
        // talk.
        Talk(me, Cast.Wren);
        Assert.True(Now.HasHappened("notes_3"));
        Talk(me, Cast.Wren);
        Assert.True(Now.IsQuest("dailyClaim_1", TGC.ObjectiveState.InProgress));
    }

    [Fact]
    public void The_shelf_brings_each_player_a_bag_or_what_it_costs_to_whoever_has_one()
    {
        using var me = Begin(Switch_S, players: 2);
        var bag = Item("bagCanvas");
        // The first player owns a bag beforehand, the second has none, which gives one case of
        // either kind.
        Player.Save.Items.GetNewItemData("P_0", bag, 1);
        int coins = me.Count("pawCoin");
        foreach (string thing in (string[])["curioLetterR", "curioMondays", "curioRemote", "curioShortcut"])
        {
            Player.Save.Items.GetNewItemData("P_0", Item(thing), 1);
            Talk(me, Cast.Wren);
        }
        // Nobody ends up with two bags: the first still has his one and 300 coins more than
        // before, the second has got his. Coins are compared with the count taken at the start, so
        // what a new player owns does not matter.
        Assert.Equal((1, 1, coins + 300), (bag.GetSavedQuantity("P_0"), bag.GetSavedQuantity("P_1"), me.Count("pawCoin")));
    }

    [Fact]
    public void Whoever_is_spoken_to_twice_answers_twice()
    {
        using var me = Begin(Switch_E);
        // The hour is fixed, as what people say can depend on it.
        Player.Clock.JumpTime(TGC.TimeEvent.Noon);
        foreach (string who in (string[])[Cast.Fenwick, Cast.Dulcie, Cast.Goose])
            Assert.All(
                (string?[])[Player.Events.GetSmallTalk(who), Player.Events.GetSmallTalk(who)], static words => Assert.False(string.IsNullOrEmpty(words)));
    }

    [Fact]
    public void Everybody_has_a_word_for_the_red_moon()
    {
        using var me = Begin(Switch_L1);
        // Two words are drawn and one of them has to be about the moon, so the test does not
        // depend on which comes first.
        string?[] said = [Player.Events.GetSmallTalk(Cast.Dulcie), Player.Events.GetSmallTalk(Cast.Dulcie)];
        Assert.Contains("It looks like a tomato that's been told something.", said);
    }

    /// <summary>
    /// The same words are tried on both sides of the moment that makes them true. "No bridge." is
    /// wrong before it, right at Switch_P and wrong again at Switch_S. Rows without a weather get
    /// the normal one.
    /// </summary>
    [Theory]
    [InlineData(Switch_E, Cast.Bertram, "Nana Pippin wished me a pleasant day.", false)]
    [InlineData(Switch_O, Cast.Bertram, "Nana Pippin wished me a pleasant day.", true)]
    [InlineData(Switch_O, Cast.Bertram, "No bridge.", false)]
    [InlineData(Switch_P, Cast.Bertram, "No bridge.", true)]
    [InlineData(Switch_S, Cast.Bertram, "No bridge.", false)]
    [InlineData(Switch_O, Cast.Nana, "Hmph.", false, TGC.Weather.Rainy)]
    public void Nobody_speaks_in_passing_of_what_is_not_so(
        TGC.EventSelfSwitch story, string who, string words, bool isSaid, TGC.Weather weather = TGC.Weather.Normal)
    {
        using var me = Begin(story);
        Player.Clock.ChangeWeather(weather);
        Assert.Equal(isSaid, SaysInPassing(who, words));
    }

    /// <summary>
    /// Small talk varies, so it is drawn up to sixty times and the first match ends the search. A
    /// yes is proof, a no means that sixty draws did not bring it: words added to somebody's stock
    /// make each one rarer, and sixty may then be too few. Somebody with nothing to say makes the
    /// test fail.
    /// </summary>
    private static bool SaysInPassing(string who, string words) =>
        Enumerable.Range(0, 60).Any(_ => Player.Events.GetSmallTalk(who)!.StartsWith(words, StringComparison.Ordinal));

    [Fact]
    public void Magda_comforts_whoever_has_no_logs_yet_and_has_other_words_for_the_rest_of_the_day()
    {
        using var me = Begin(Switch_P);
        Accept(Chapter2.Logs);
        var magda = SOGameDatabase.core.GetUnitData(Cast.Magda);
        // The first talk uses up her scene, so the second time round she must have an activity
        // still, but one without a scene to play.
        foreach (bool hasScene in (bool[])[true, false])
        {
            Assert.Equal(hasScene, TavroGameNPCEventActivityMgr.GetNPCEventActivity(magda)!.CanTalk);
            Talk(me, Cast.Magda);
        }
    }

    /// <summary>
    /// The first answer accepts the errand and the third refuses it. The hearts are added after
    /// that talk, so that it is about the errand and the next one can be about the hearts.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void An_errand_keeps_nobody_from_opening_his_heart_whether_it_is_under_way_or_was_refused(int answer)
    {
        using var me = Begin(Switch_O);
        Talk(me, Cast.Quill, answer);
        Assert.Equal(answer == 0, Now.IsQuest("whatSpellbook", TGC.ObjectiveState.InProgress));
        Player.Save.AddNPCFriendshipPoint(Cast.Quill, 2);
        TavroUIDayAndNightTime.core!.JumpTime(TGC.TimeEvent.Noon);
        Talk(me, Cast.Quill);
        Assert.NotNull(Player.Save.Story.GetEventSaveData($"hearts2_{Cast.Quill}"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Bertram_speaks_of_a_letter_from_whoever_has_promised_him_one(int answer)
    {
        using var me = Begin(Switch_A2);
        Player.Save.AddNPCFriendshipPoint(Cast.Bertram, 4);
        Player.Clock.JumpTime(TGC.TimeEvent.Dusk);
        Talk(me, Cast.Bertram, answer);
        // The answer decides both ways: whoever promised nothing must not hear of a letter either.
        Assert.Equal(answer == 1, SaysInPassing(Cast.Bertram, "Your letter was rather short."));
    }

    /// <summary>
    /// Tolliver has a word on the bridge each time, dawn lasts until players have slept, dusk until they are back, and a goose can only be looked at.
    /// </summary>
    [Theory]
    [InlineData(Cast.Tolliver, Cast.Tolliver, 2, TGC.TimeEvent.Noon)]
    [InlineData(Cast.Bertram, Cast.Bertram, 2, TGC.TimeEvent.Day)]
    [InlineData(Cast.Magda, Cast.Magda, 2, TGC.TimeEvent.Night)]
    [InlineData(Cast.Goose, "goose", 3, TGC.TimeEvent.Night)]
    public void Friends_open_their_hearts_to_whoever_comes_in_time(string who, string name, int hearts, TGC.TimeEvent hour)
    {
        using var me = Begin(Switch_O);
        Player.Save.AddNPCFriendshipPoint(who, hearts);
        Player.Clock.JumpTime(hour);
        // People are found in the scene by one name and kept in the save by another, which for the
        // goose are not the same. The event looked for is made of the hearts and the saved name.
        Talk(me, name);
        Assert.NotNull(Player.Save.Story.GetEventSaveData($"hearts{hearts}_{who}"));
    }

    [Fact]
    public void Whoever_of_two_has_looked_at_the_goose_is_still_beside_it_afterwards()
    {
        using var me = Begin(Switch_O, players: 2);
        Player.Save.AddNPCFriendshipPoint(Cast.Goose, 3);
        Player.Clock.JumpTime(TGC.TimeEvent.Night);
        var second = TavroPlayerController.core!.players[1].character!;
        var place = GameLoop.Current.Scenes.Find("goose")!.Position + Vector3.UnitX;
        second.Teleport(place);
        // The two stand nine apart, so a second player who is set down beside the first afterwards
        // would miss his place by far more than the half allowed.
        Player.Avatar.Teleport(place + Vector3.UnitX * 9);
        // The second player has to turn the pages himself, so his key is pressed again and again
        // until the event is over.
        me.Use("goose", player: 1).Until(() =>
        {
            me.Press("Select", player: 1);
            return !Player.Events.IsPlaying;
        });
        Assert.InRange(Vector3.Distance(place, second.Object.Position), 0, 0.5f);
    }

    /// <summary>With as many hearts as nobody can miss. What an answer wins comes on top.</summary>
    [Theory]
    [InlineData(Cast.Dulcie, 2)]
    [InlineData(Cast.Bertram, 2)]
    [InlineData(Cast.Nana, 2)]
    [InlineData(Cast.Plaster, 1)]
    [InlineData(Cast.Barge, 2)]
    [InlineData(Cast.Fenwick, 3)]
    [InlineData(Cast.Tilly, 2)]
    [InlineData(Cast.Moss, 2)]
    [InlineData(Cast.Tolliver, 4)]
    [InlineData(Cast.Attendant, 3)]
    [InlineData(Cast.Goose, 3)]
    public void Whoever_helps_somebody_is_told_everything_and_gets_a_letter_whatever_he_answers(string who, int hearts)
    {
        using var me = Begin(Switch_A2);
        foreach (var errand in SOGameDatabase.core.allObjectiveData.Where(static data => data.type == TGC.ObjectiveType.Quest))
            Finish(errand.id);
        Player.Save.AddNewNPC(who, "").friendshipPoint = hearts;
        foreach (var scene in HeartScenes.All().Where(topic => topic.Who == who))
        {
            // Tries the hours one after the other and stops at the first at which the scene can be
            // seen. The clock stays there, but the next scene sets it anew.
            Assert.Contains(Enum.GetValues<TGC.TimeEvent>(), hour =>
            {
                Player.Clock.JumpTime(hour);
                return scene.IsNow();
            });
            // Marks the scene as seen without playing it. So no answer wins a heart, and the
            // number must still be the one given when it is checked below.
            Player.Save.Story.SetEventSelfSwitch(scene.Name, (int)Switch_B);
        }
        Assert.Equal(hearts, Now.Hearts(who));
        me.ComeBack().Game.Run(1);
        Assert.Equal(5, Now.Hearts(who));
        // The letter's key is the person's id with its beginning exchanged: npc_nana gives
        // mail_heart_nana.
        Assert.NotNull(Player.Save.Mail.GetMailSaveData(who.Replace("npc_", "mail_heart_", StringComparison.Ordinal)));
    }

    /// <summary>Whoever has five hearts writes a letter. One without a name is for whoever is talked to, and outside of a talk for nobody.</summary>
    [Fact]
    public void Whoever_is_good_to_everybody_has_nothing_but_best_friends()
    {
        using var game = new Testing.TestGame(Controls.Table);
        GameData.Open(game.Loop);
        var scenes = new List<Flowchart>();
        // Inactive objects are included, since a scene that is not being played may be switched
        // off and would be missed.
        foreach (var story in StoryBook.MakeAll())
            story.FindAllBelow(scenes, withInactive: true);
        // A heart without a name goes to the person the scene is called after, less its talk_
        // prefix. In a scene that is no talk this leaves a name no unit has, and the check below
        // fails on it.
        var hearts =
            from scene in scenes
            from block in scene
            from heart in block.Commands.OfType<TavroFlow_AddNPCFriendshipPoint>()
            select heart.unitSOData.Length > 0 ? heart.unitSOData : scene.Object.Name.Replace("talk_", "", StringComparison.Ordinal);
        // Commands are counted, not the points they give, and at least five are needed for each
        // person. Somebody no command gives a heart to does not turn up here at all.
        Assert.All(
            hearts.CountBy(static who => who),
            static friend => Assert.True(friend.Value >= 5 && SOGameDatabase.core.GetUnitData(friend.Key) != null, $"{friend}"));
    }

    [Fact]
    public void Who_is_left_while_he_opens_his_heart_does_so_again_and_likes_nobody_twice_for_it()
    {
        using var me = Begin(Switch_O);
        Accept("whatSpellbook");      // else she asks for that first
        Player.Save.AddNPCFriendshipPoint(Cast.Quill, 2);
        TavroUIDayAndNightTime.core!.JumpTime(TGC.TimeEvent.Noon);
        // Listening stops at this line instead of the end, so he is left in the middle of his
        // scene.
        me.Use(Cast.Quill).Listen(
            () => me.Game.Loop.Stories.Dialogue.Text.StartsWith("I used to teach this", StringComparison.Ordinal), answer: 1, toItsEnd: false);
        me.ComeBack();
        Assert.Equal((false, 2), (Now.HasHappened($"hearts2_{Cast.Quill}"), Now.Hearts(Cast.Quill)));
        Talk(me, Cast.Quill, answer: 1);
        // Two hearts before, two after breaking off, three once the scene has been heard out: the
        // heart is won with the complete scene and once.
        Assert.Equal((true, 3), (Now.HasHappened($"hearts2_{Cast.Quill}"), Now.Hearts(Cast.Quill)));
    }

    [Fact]
    public void Who_opens_his_heart_does_so_among_his_things_and_everybody_is_back_after_it()
    {
        using var me = Begin(Switch_A2);
        List<string> faults = [];
        // The log's output is shared, so the former one is kept and put back before the faults are
        // judged. Errors are gathered instead of printed, for they would not stop the scenes.
        var output = Log.Output;
        Log.Output = (level, text) =>
        {
            if (level == LogLevel.Error)
                faults.Add(text);
        };
        var place = Player.Avatar.Object.Position;
        foreach (var topic in HeartScenes.All())
        {
            // The scene has to be spawned before its event is run. Running the event directly
            // passes over hearts, hour and story, so that one test can play them one after
            // another.
            StoryBook.FindTalk(topic.Name)!.Value.Scene.Spawn();
            TavroIslandGameEvents.GetGameEvent(topic.Name)!.ExecuteEvent();
            me.Game.Run(1);
            // Taken while the scene is on, after time enough to be moved there. Once it is heard
            // out he must be back on his old spot and able to walk, or the next scene would start
            // from the wrong place.
            var away = Player.Avatar.Object.Position;
            me.Listen(static () => true);
            if (topic.Name != $"hearts4_{Cast.Attendant}")      // he has his bow tie on him
                Assert.True(Vector3.Distance(place, away) > 50, topic.Name);
            Assert.InRange(Vector3.Distance(place, Player.Avatar.Object.Position), 0, 0.1f);
            Assert.True(Player.Avatar.Walker.CanMove && Player.Avatar.IsCanMove(), topic.Name);
        }
        Log.Output = output;
        Assert.Empty(faults);
    }

    [Fact]
    public void Whoever_has_run_into_somebody_steps_back_to_talk_and_not_into_his_partner()
    {
        using var me = Begin(Switch_N, players: 2);
        var wren = GameLoop.Current.Scenes.Find(Cast.Wren)!;
        // He starts some 0.36 from her, much too near, and the talk has to move him to between 1
        // and 1.5. It must still be going on when this is measured.
        me.StandAt(wren.Position + new Vector3(0.2f, 0, 0.3f), default).Use(Cast.Wren).Game.Run(0.5);
        Assert.True(Player.Events.IsPlaying);
        Assert.InRange(Vector3.Distance(wren.Position, Player.Avatar.Object.Position), 1, 1.5f);
        Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position, TavroPlayerController.core!.players[1].character!.Object.Position), 1.1f, 1.6f);
    }

    [Fact]
    public void Whoever_hunts_is_told_how_many_there_are_and_Tilly_pays_once()
    {
        using var me = Begin(Switch_A2, "upriverField");
        // Fourteen are entered in the count, and the fifteenth is struck down in the world, so the
        // last step to 15/15 is a real one.
        for (int i = 0; i < 14; i++)
            Player.Save.Counts.KillMonster("monster_orcWarrior");
        me.Until(static () => Mossy != null);
        Mossy!.GetDamage(new(9999));
        me.Game.Run(0.5);
        me.MustRead("Mossy 15/15");
        me.MustRead("General Tilly pays for them at the fort");
        // The sign over her head follows the quest with some delay, hence the wait before it is
        // looked at, here and after the payment. A second talk must leave the eight stubs as they
        // are.
        me.Game.Run(2);
        Assert.True(IsSignShown());
        Talk(me, Cast.Tilly);
        Assert.Equal(8, me.Count("claimStub"));
        me.Game.Run(2);
        Assert.False(IsSignShown());
        Talk(me, Cast.Tilly);
        Assert.Equal(8, me.Count("claimStub"));

        static bool IsSignShown() => GameLoop.Current.Scenes.Find(Cast.Tilly)!.Find<TavroQuestIndicator>()!.Root.Children[0].Active;
    }

    /// <summary>
    /// Looked up afresh at each use and null while none is about, so a test has to wait for one
    /// before striking it.
    /// </summary>
    private static TavroCharacterNPC? Mossy =>
        GameLoop.Current.Scenes.All<TavroCharacterNPC>().Find(static stray => stray.unitSOData?.id == "monster_orcWarrior");

    [Fact]
    public void Friends_write_once_and_not_while_everything_is_gone()
    {
        using var me = Begin(Switch_L1);
        Player.Save.AddNPCFriendshipPoint(Cast.Nana, 5);
        // Letters are looked for after a journey. Five hearts are not enough while the story
        // stands at Switch_L1; the same hearts bring the letter once it has moved on.
        Travel("thunderbunnFarm");
        Assert.Null(Player.Save.Mail.GetMailSaveData("mail_heart_nana"));
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_A2);
        Travel("pawVillage");
        Assert.StartsWith("I've named a TURNIP after you.", StoryMail.GetText(Player.Save.Mail.GetMailSaveData("mail_heart_nana")!));
        // The letter is taken out of the box, so that finding none after the next journey means no
        // second one was written.
        Player.Save.Mail.RemoveMailItem("mail_heart_nana");
        Travel("thunderbunnFarm");
        Assert.Null(Player.Save.Mail.GetMailSaveData("mail_heart_nana"));

        void Travel(string island)
        {
            me.TravelTo(island).Game.Run(1);
        }
    }

    [Fact]
    public void A_shop_serves_in_its_hours_and_says_why_not_at_others()
    {
        using var me = Begin(Switch_B);
        var board = GameLoop.Current.Scenes.Find("bakery_counter")!.Find<TavroInteractableObjectShop>()!;
        Player.Clock.JumpTime(30_000);
        me.Use("bakery_counter").Game.Run(0.3);
        Assert.IsType<TavroMenuShop>(First.activePlayerMenu);
        // Either greeting will do, as the shop may choose between them.
        Assert.True(me.Reads("Taste this first") || me.Reads("A fare is one bite"));
        me.Press("BackClose").Game.Run(0.5);
        me.MustRead("One for the door, dear.");
        // The counter is closed directly and the clock left alone, so what changes between the two
        // visits is its being open. The same use must then bring words and no menu.
        board.SetOpen(false);
        me.StandAt(board.Object.Position + Vector3.UnitZ, default).Use("bakery_counter").Game.Run(0.3);
        Assert.Null(First.activePlayerMenu);
        me.MustRead("THE DOUGH IS ASLEEP.");
    }
}
