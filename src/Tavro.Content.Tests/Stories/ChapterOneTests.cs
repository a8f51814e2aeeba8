/*
 * Plays the first chapter with a simulated player and checks what is in the bag and the journal at
 * its end. Play reads the self switch of TavroSavePlayer.MainEvent, lets Do perform the deed for
 * that value and repeats until Switch_O. The other tests skip the prologue, wait for Switch_B, set
 * a later value and try a single scene. Player.Save and GameLoop.Current are static, so a player
 * must have begun before they are used.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>From breakfast to the wick, by doing what the journal says.</summary>
public class ChapterOneTests
{
    [Fact]
    public void The_wick_is_found()
    {
        using var me = new Player(isTold: true);
        NewGame.SkipPrologue();
        me.Begin();
        Player.Save.Items.GetNewItemData("P_0", Item("swordRusty"), 1);
        Play(me, comesBackEachTime: false);
        Assert.Equal((1, 1, 0, 0), (me.Count("relicWick"), me.Count("spellbook"), me.Count("albyPackage"), me.Count("mailbag")));
        Assert.NotNull(Player.Save.GetSkillAuthorityData("fireBall"));
        // Exactly one quest may be left, the one that leads into the next chapter. Records of
        // other types are filtered out first.
        Assert.Equal([Chapter2.Tomorrow], Player.Save.objectiveProgressSaveData.Where(static record => record.objectiveSOData!.type == TGC.ObjectiveType.Quest)
            .Select(static record => record.objectiveSOData!.id));
    }

    [Fact]
    public void The_book_lies_there_while_they_talk_about_it()
    {
        using var me = new Player(isTold: true);
        NewGame.SkipPrologue();
        me.Begin().Listen(static () => Now.Is(Switch_B));
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_C);
        Talk(me, "npc_tolliver");
        static bool IsThere() => GameLoop.Current.Scenes.All<Sulks>().Count > 0;
        // Presses on through the talk in steps of a quarter second until the book appears. After
        // the talk it must be gone again.
        for (; !IsThere(); me.Game.Run(0.25))
            me.Press("Continue");
        me.Listen(static () => true);
        Assert.False(IsThere());
    }

    [Fact]
    public void The_first_fire_counts_whoever_of_two_lights_it()
    {
        using var me = new Player(players: 2, isTold: true);
        NewGame.SkipPrologue();
        me.Begin().Listen(static () => Now.Is(Switch_B));
        Player.Save.UnlockAndAddPlayerSkill("fireBall", playNotification: false);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_H);
        Accept("useFirstMagicSkill");
        me.GoTo("westPawField", "thief_1");
        // The mop goes into the bag under the second player's own SaveID and is used by him, so
        // the first player has no part in the fire. Players count from zero, hence player 1 for
        // the key.
        var second = TavroPlayerController.core!.players[1];
        Player.Save.Items.GetNewItemData(second.SaveID, Item("staffMop"), 1);
        TavroItemUse.Use(second, Player.Save.Items.GetInventorySaveData(second.SaveID, Item("staffMop"))!);
        me.Game.Run(0.1);
        me.Press("Skill1", player: 1).Until(static () => Now.Is(Switch_I));
    }

    internal static void Play(Player me, bool comesBackEachTime)
    {
        var last = Switch_A;
        // Sixty rounds are the limit, so a story that hangs fails with the last value it reached.
        for (int steps = 0; !Now.Is(Switch_O); steps++)
        {
            Assert.True(steps < 60, $"The story does not go on from {last}.");
            me.Listen(static () => true);
            var value = (TGC.EventSelfSwitch)Player.Save.Story.GetEventSaveData(TavroSavePlayer.MainEvent)!.selfSwitch;
            // Returns only when the value has changed, so a value that takes several rounds is
            // interrupted once.
            if (comesBackEachTime && value != last)
                me.ComeBack();
            Do(me, last = value, comesBackEachTime);
            me.Game.Run(1);
        }
        me.Listen(static () => true);
    }

    private static void Do(Player me, TGC.EventSelfSwitch value, bool comesBackEachTime)
    {
        switch (value)
        {
            // B takes two rounds: without the mailbag the player fetches it, and with it he falls
            // through to the talk with Bertram.
            case Switch_B when me.Count("mailbag") == 0: me.GoTo("westPawField", "mailbag"); break;
            case Switch_B or Switch_I: Talk(me, "npc_bertram"); break;
            case Switch_C or Switch_N: Talk(me, "npc_tolliver"); break;
            case Switch_E or Switch_F:
                Talk(me, "npc_quill");
                // Tops up to the number needed: with 2 honeyComb one is added, and with 7 mucus
                // Math.Max turns -2 into 0.
                foreach (var (item, count) in ((string, int)[])[("honeyComb", 3), ("mucus", 5)])      // from the hives, and from strays
                    Player.Save.Items.GetNewItemData("P_0", Item(item), Math.Max(0, count - me.Count(item)));
                break;
            case Switch_H:
                me.GoTo("westPawField", "thief_1");
                // A plain blow comes first and must leave the value at H, so that only the skill
                // can be what moves the story on.
                me.Hold("staffMop").Strike();
                Assert.True(Now.Is(Switch_H), "Hitting the air with a mop is no magic.");
                me.Press("Skill1").Until(static () => Events.IsPlaying);      // he may first run up to a thief
                break;
            case Switch_J:
                me.GoTo("westPawField", "gate_jelly");
                me.Game.Run(1);
                me.Listen(static () => true).Hold("staffMop");
                // Stands 8 along the x axis from the gate and faces back towards it, so that the
                // skill flies at the gate from a known place.
                me.StandAt(GameLoop.Current.Scenes.Find("gate_jelly")!.Position + new Vector3(8, 0, 0), -Vector3.UnitX);      // to be safe
                me.Press("Skill1").Until(static () => !Now.Is(Switch_J));
                break;
            case Switch_K: me.GoTo("westPawField", "bowl"); break;
            case Switch_L:
                me.GoTo("westPawField", "fight_jelly");
                me.Until(() => King != null).Game.Run(0.6);
                // Played straight through, the king starts at 0.9 of his health. After a return he
                // has all of it, as the effect of the word is not repeated.
                Assert.Equal(comesBackEachTime ? 1 : 0.9f, King!.combatData.HealthPart, 0.01f);      // a kind word moves him, once
                King!.GetDamage(new(9999) { Attacker = Player.Avatar });
                me.Game.Run(4);
                break;
            case Switch_M: me.GoTo("westPawField", "relic_pillar_1"); break;
        }
    }

    /// <summary>
    /// Searched at each use, as he exists only once the fight has been reached.
    /// </summary>
    private static TavroCharacterNPC? King => GameLoop.Current.Scenes.All<TavroCharacterNPC>().Find(static unit => unit.unitSOData?.id == "boss_kingGooey");

    private static void Talk(Player me, string who)
    {
        me.GoTo("pawVillage", who);
        me.Use(who).Game.Run(0.5);
    }
}
