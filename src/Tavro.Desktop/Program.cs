using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Islands;
using Tavro.Content.Sounds;
using Tavro.Desktop;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Host;
using Tavro.Game;

// Tavro                        plays the game
// Tavro --touch                the same with the mouse as a finger, as on a phone
// Tavro --tour FOLDER          walks through all scenes by itself and leaves their pictures in the folder; fails when anything went wrong
// Tavro --strays FOLDER [ID]   pictures of all strays, or every clip of the named ones in a sheet
string? tour = args is ["--tour", var folder] ? folder : null;
string? parade = args is ["--strays", var pictures, ..] ? pictures : null;

if (tour != null || parade != null)
    DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;      // it begins like a new player

PlatformDefinitionSO.Current.hasTouchScreen = args.Contains("--touch");
using var host = new DesktopHost("Tavro", parade != null ? new Resolution(1600, 900) : new Resolution(1280, 720));
using var game = new GameLoop(seed: tour == null ? Environment.TickCount : 1, Controls.Table);
game.Sound.Bank = new SoundBank(CueList.All);
game.Scenes.Register(LookIsland.Scene, LookIsland.Build);
game.Scenes.Register(PracticeYard.Lawn, PracticeYard.BuildLawn);
using var log = new LogFile(DataFolder.File("log.txt"));
host.Show(game);
GameScenes.Open(game);
if (tour != null)
    return new Tour(host, game, tour).Run();
if (parade != null)
    return new Parade(host, game, parade).Run(args[2..]);

game.Scenes.Load(TavroGameFlow.Splash);
while (host.IsOpen)
    host.RunFrame();
TavroGameFlow.KeepGame();
return 0;
