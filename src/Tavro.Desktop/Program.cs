using System.Globalization;
using System.Runtime.InteropServices;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Checks;
using Tavro.Content.Islands;
using Tavro.Content.Sounds;
using Tavro.Content.Stories;
using Tavro.Desktop;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Host;
using Tavro.Engine.UI;
using Tavro.Game;

// Tavro                        plays the game
// These three go with every other line:
// Tavro --touch                the mouse is a finger, as on a phone
// Tavro --safe-area 5,0,5,3    what the device covers on the left, above, on the right and below, in hundredths of the picture
// Tavro --skip-splash          begins with the title
// One of the following:
// Tavro --texts FOLDER         writes new texts into the files of all languages, without a window, and names what is not translated yet
// Tavro --practice             a meadow with a key for every blow and spell
// Tavro --console              takes commands from where it was started, in development builds: "AddItem carrot 5", "FinishStory FinishMainEventC"
// Tavro --scene NAME [2]       a new game that begins with this scene of the story, for one player or two
// With a folder it works by itself and leaves pictures there:
// Tavro --tour FOLDER          walks through all scenes; fails when anything went wrong
// Tavro --islands FOLDER [ID]  all islands, or some, by day, at dusk, at night, in rain or snow, and in fog; ID:THING shows one thing of an island
// Tavro --strays FOLDER [ID]   all strays, or every clip of the named ones in a sheet
// Tavro --people FOLDER [ID]   all people: in a row, their faces, their gestures
// Tavro --things FOLDER [PAGE] all things that the story needs, in named sheets, and five of its moments
// Tavro --film FOLDER [NAME]   every blow and spell, or some, in eight pictures each; "brawl" is a whole fight
// Tavro --duels FOLDER [ID]    a player against each stray, or some, in sixty pictures each; or his skills ("skills", or their names)
// Tavro --scenes FOLDER 1 [NAME...]   a picture of each line of all scenes, or of some; with 2 for two players
// Tavro --levels FOLDER        three levels of the Cellar, from above and as players see them
// Tavro --screens FOLDER [1280x720 PLAYERS TEXTSIZE LANGUAGE NUMBER...]   every menu, or those with these numbers
PlatformDefinitionSO.Current.hasTouchScreen = Take("--touch", 0) != null;
TavroSplashScreenController.skipSplashScreen = Take("--skip-splash", 0) != null;
if (Take("--safe-area", 1) is { } edges)
    PlatformDefinitionSO.Current.coveredEdges = ReadEdges(edges);
bool worksAlone = args.Length > 1 && args[0] is not ("--practice" or "--console" or "--scene");
if (worksAlone)
    DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;      // it begins like a new player

#if DEBUG
PlatformDefinitionSO.Current.buildType = TGC.GameBuildType.Development;
#endif
if (args is ["--texts", var texts])
    return WriteTexts(texts);
using var host = new DesktopHost("Tavro", new Resolution(1280, 720));
using var game = new GameLoop(seed: worksAlone ? 1 : Environment.TickCount, Controls.Table);
game.Sound.Bank = new SoundBank(CueList.All);
// Short pieces are made while the splash shows, the longest first, and after them all other short sounds: later each would hold up a frame.
game.Sound.Bank.Prepare("jingle_questDone", "getRareItem", "jingle_sleep", "jingle_morning", "jingle_death", "jingle_victory");
game.Scenes.Register(LookIsland.Scene, LookIsland.Build);
PracticeYard.Register(game.Scenes);
using var log = new LogFile(DataFolder.File("log.txt"));
host.Show(game);
GameScenes.Open(game);
if (worksAlone)
    NewGame.SkipPrologue();
if (TavroGameConfig.DeveloperMode)
    ContentCheck.Watch(game);
switch (args)
{
    case ["--tour", var folder]:
        return new Tour(host, game, folder).Run();
    case ["--islands", var folder, .. var islands]:
        return new Tour(host, game, folder).SeeIslands(islands);
    case ["--strays", var folder, .. var ids]:
        return new StrayPictures(host, game, folder).Run(ids);
    case ["--people", var folder, .. var people]:
        return new PeoplePictures(host, game, folder).Run(people);
    case ["--things", var folder, .. var pages]:
        return new ThingPictures(host, game, folder).Run(pages);
    case ["--film", var folder, .. var names]:
        return new Film(host, game, folder).Run(names);
    case ["--duels", var folder, .. var strays]:
        return new Duels(host, game, folder).Run(strays);
    case ["--scenes", var folder, var players, .. var scenes]:
        return new ScenePictures(host, game, folder, players is "2" ? 2 : 1).Run(scenes);
    case ["--levels", var folder]:
        return new LevelPictures(host, game, folder).Run();
    case ["--screens", var folder, .. var wishes]:
        return new ScreenPictures(host, game, folder).Run(wishes);
}

if (args is ["--scene", var scene, .. var company])
    SceneStart.Begin(game, scene, players: company is ["2", ..] ? 2 : 1);
else if (args.Contains("--practice"))
    new SceneObject("practice") { Components = { new SplashscreenAsyncLoader { sceneToLoadName = PracticeYard.Practice } } }.Spawn();
else
    game.Scenes.Load(TavroGameFlow.Splash);
if (args.Contains("--console"))
    new SceneObject("terminal") { IsKept = true, Components = { new Terminal() } }.Spawn();
game.Step();      // the very first picture is dark already
// Whoever ends the program from outside ends it like the window: in the main loop, and with everything saved.
bool isToldToEnd = false;
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
while (host.IsOpen && !Volatile.Read(ref isToldToEnd))
{
    host.RunFrame();
    if (DesktopHost.IsToldToClose)
        TavroGameFlow.ExitGame();
}
if (host.IsOpen)
    TavroGameFlow.KeepGame();      // there is no time for questions
return 0;

// Takes an option out of the arguments, with what belongs to it.
string[]? Take(string option, int values)
{
    int place = Array.IndexOf(args, option);
    if (place < 0)
        return null;
    string[] taken = [.. args.Skip(place + 1).Take(values)];
    args = [.. args.Take(place), .. args.Skip(place + 1 + values)];
    return taken;
}

static Edges ReadEdges(string[] text) =>
    text is [var all]
        && all.Split(',').Select(static part => float.Parse(part, CultureInfo.InvariantCulture) / 100).ToArray() is [var left, var top, var right, var bottom]
        ? new(left, top, right, bottom) : throw new FormatException("After --safe-area stand four numbers: 5,0,5,3.");

static int WriteTexts(string folder)
{
    using var reader = new GameLoop(seed: 1, Controls.Table);
    using var log = new LogFile(DataFolder.File("log.txt"));
    GameScenes.Open(reader);
    NewTexts.Write(folder, StoryBook.FindNewTexts(reader));
    string[] open = [.. NewTexts.FindOpen(folder)];
    foreach (string line in open)
        Log.Warn($"Not translated yet: {line}");
    Log.Info($"All new texts are in the files of all languages. {open.Length} of them wait for their translators: a release insists on those.");
    return open.Length == 0 ? 0 : 1;
}

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    Volatile.Write(ref isToldToEnd, true);
}
