/*
 * Plays the given story scenes, or the whole story book, and saves a picture whenever the dialogue
 * shows something new. Run starts a scene, and Follow answers for the player until the scene has
 * gone quiet. Run then returns to the title and plays on until the old game is gone, so that the
 * next scene starts from nothing.
 */
using Tavro.Backend;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Plays scenes by itself, always with the first answer, and keeps a picture of each line.</summary>
internal sealed class ScenePictures(DesktopHost host, GameLoop game, string folder, int players) : PictureRun(host, game, folder, Quality.Low, Frame)
{
    private const float Frame = 1 / 30f, Longest = 240, Breath = 0.5f;

    public int Run(string[] scenes)
    {
        Game.Scenes.Load(TavroGameFlow.Splash);
        Play(4);      // it leads on by itself, and two scenes cannot load at once
        foreach (string scene in scenes.Length > 0 ? scenes : StoryBook.AllScenes)
        {
            SceneStart.Begin(Game, scene, players);
            Follow(scene);
            TavroGameFlow.BackToTitleScreen();
            while (TavroMainController.core != null || TavroGameData.IsIslandGeneratingAndTransitioning())
                Play(Frame);
            Play(1);
        }
        return 0;
    }

    private void Follow(string scene)
    {
        int line = 0;
        float quiet = 0;
        string last = "";
        for (float time = 0; time < Longest && quiet < 6; time += Frame)
        {
            Play(Frame);
            bool isAsked = TavroFlow_MenuOptionsDialog.core is { IsActive: true };
            // Six quiet seconds in a row end the scene. A new event sets the count back to 0, so a
            // short gap between two events doesn't cut it off.
            quiet = TavroGameEventMgr.core is { IsPlaying: true } || TavroGameData.IsIslandGeneratingAndTransitioning() ? 0 : quiet + Frame;
            if (TavroUINameInput.core is { IsActive: true } names)
                names.Close();
            else if (isAsked || Game.Stories.Dialogue is { IsWaiting: true })
            {
                Play(Breath);
                // With isAsked in the key, a line kept as "HelloFalse" is kept once more as
                // "HelloTrue" when its answers appear.
                string text = Game.Stories.Dialogue.Text + isAsked;
                if (text != last)
                    TakePicture($"{scene}-{players}-{++line:00}");
                last = text;
                Game.Input.Players[0].Tap("Select");
                Play(0.2f);
            }
        }
        Log.Info($"{scene}: {line} lines");
    }
}
