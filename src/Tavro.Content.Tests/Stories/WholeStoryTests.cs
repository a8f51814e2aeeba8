using Tavro.Content.Stories;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>
/// The whole story in one game: what one chapter leaves behind is what the next one finds. Two play it, and come back another day after each step; the tests
/// of the chapters play straight on.
/// </summary>
public class WholeStoryTests
{
    [Fact]
    public void From_the_trunk_to_the_credits()
    {
        using var me = new Player(players: 2, isTold: true).Begin();
        foreach (var play in (Action<Player, bool>[])[
            FirstNightTests.Play, ChapterOneTests.Play, ChapterTwoTests.Play, ChapterThreeTests.Play, ChapterFourTests.Play,
        ])
            play(me, true);
        Assert.True(Now.HasHappened("Office"));
        Assert.DoesNotContain(
            Player.Save.objectiveProgressSaveData, static record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest, isMainQuest: true });
    }
}
