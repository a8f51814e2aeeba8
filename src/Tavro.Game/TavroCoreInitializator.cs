/*
 * Builds the scene objects that stay through scene changes and hands them back as one array,
 * without spawning them. Kept wraps components in an object marked as kept, and Menu does the same
 * for a single menu but leaves it inactive. The loading screen is put together separately, because
 * its parts must refer to each other.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Makes what lives for the whole run: the services, and the menus that every scene has.</summary>
public static class TavroCoreInitializator
{
    public static SceneObject[] MakeServices()
    {
        SceneObject[] touch = PlatformDefinitionSO.Current.hasTouchScreen ? [Kept("touch screen", new MobileUIController())] : [];
        // Outside developer mode this list is empty, and the cores of these two menus are not set
        // here. Each assignment fills core and passes the same instance on to Menu, so the core
        // and the component cannot differ.
        SceneObject[] tools = TavroGameConfig.DeveloperMode
            ? [
                Kept("developer tools", new TavroFPSDisplay(), new TavroDetectLeaks(), new TavroDebugCheatConsole(), new TavroUIHelper()),
                Menu(TavroInGameReportingMgr.core = new()), Menu(TavroMenuWorldMap.core = new()),
            ]
            : [];
        return
        [
            .. touch, .. tools,
            Kept("platform", new TavroGameVersionInit(), new TavroPlatformMgr(), new TavroPlatformMainMgr(),
                new TavroPlatformControllerMgr(), new TavroPlatformControllerAssignmentMgr(),
                new TavroPlatformGameCenterMgr(), new TavroPlatformSaveDataMgr(), new TavroPlatformCloudSaveDataMgr(), new TavroPlatformActivityMgr()),
            MakeLoadingScreen(), Kept("title board", new TavroSPTransition()), Kept("brightness", new TavroUIBrightness()),
            Kept("size of the interface", new InterfaceSize()),
            Kept("dialogs", new TavroDialogController(), new TavroDialogDisplay()),
            Kept("focus", new TavroFocusFrames(), new TavroCursorMgr()),
            Menu(TavroMenuGameOptions.core = new()),
            Menu(TavroUIGamePauseSelection.core = new()),
            Menu(TavroMenuAdvanceWorldMap.core = new()),
            Menu(TavroMenuSaveAndLoad.core = new()),
        ];
    }

    /// <summary>What changes the scenes, with all that is seen of it.</summary>
    public static SceneObject MakeLoadingScreen()
    {
        // One overlay is used twice: the controller fades it through screenOverlay, and the object
        // carries it as a component. A second instance would leave the controller fading something
        // that is not on this object. The display is no component; its own object hangs below as a
        // child.
        var (overlay, display) = (new TavroUIScreenOverlay(), new TavroLoadingDisplay());
        var item = Kept("loading screen", new TavroLoadingScreenController { screenOverlay = overlay, Display = display }, overlay);
        item.Children.Add(display.MakeObject());
        return item;
    }

    private static SceneObject Kept(string name, params ReadOnlySpan<Component> components)
    {
        var item = new SceneObject(name) { IsKept = true };
        foreach (var component in components)
            item.Components.Add(component);
        return item;
    }

    private static SceneObject Menu(TavroMenu menu)
    {
        var item = Kept(menu.GetType().Name, menu);
        // Only the object is switched off; the menu is still reachable through its core.
        item.Active = false;
        return item;
    }
}
