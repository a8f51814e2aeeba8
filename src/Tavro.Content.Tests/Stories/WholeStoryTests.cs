using Tavro.Content.Stories;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>The whole story in one game: what one chapter leaves behind is what the next one finds.</summary>
public class WholeStoryTests
{
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void From_the_trunk_to_the_credits(int players, bool comesBackEachTime)
    {
        using var me = new Player(players, isTold: true).Begin();
        foreach (var play in (Action<Player, bool>[])[FirstNightTests.Play, ChapterOneTests.Play, ChapterTwoTests.Play, ChapterThreeTests.Play, ChapterFourTests.Play])
            play(me, comesBackEachTime);
        Assert.True(Now.HasHappened("Office"));
        Assert.DoesNotContain(Player.Save.objectiveProgressSaveData, static record => record.objectiveSOData is { type: TGC.ObjectiveType.Quest, isMainQuest: true });
    }
}
