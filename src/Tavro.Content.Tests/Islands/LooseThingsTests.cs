/*
 * Sets two switches of the main story event one after the other and looks at the scene after each:
 * the first takes the sign and the scarecrow away, the second brings them back.
 */
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>One morning everything is gone; in the end nothing is missing.</summary>
public class LooseThingsTests
{
    [Fact]
    public void What_is_gone_in_the_morning_comes_home_to_its_own_place()
    {
        using var me = new Player().Begin();
        var scenes = GameLoop.Current.Scenes;
        // These references are asked again at the end, so the things have to be switched off and
        // on, not destroyed and built anew.
        SceneObject sign = scenes.Find("sign_farm")!, scarecrow = scenes.Find("dummy_farm")!, lantern = scenes.Find("lantern_porch")!;
        var place = sign.Position;
        var save = TavroUserData.GetSelectedPlayerData()!;

        save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_K1);
        me.Game.Run(1);
        Assert.False(sign.IsActive || scarecrow.IsActive);
        Assert.True(lantern.IsActive);      // it is never off

        save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_Y1);
        me.Game.Run(20);
        Assert.True(sign.IsActive && scarecrow.IsActive);
        Assert.Equal(place, sign.Position);
    }
}
