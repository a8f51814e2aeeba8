using Tavro.Backend;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Plays by itself, faster than the clock, and leaves pictures in a folder.</summary>
internal abstract class PictureRun
{
    private const int SettlingFrames = 5;

    private readonly float _frame;

    /// <param name="frame">Seconds of the game from one picture to the next.</param>
    protected PictureRun(DesktopHost host, GameLoop game, string folder, Quality quality, float frame = 1 / 20f)
    {
        (Host, Game, Folder, _frame) = (host, game, folder, frame);
        Directory.CreateDirectory(folder);
        host.JudgesSpeed = false;
        host.Renderer.Quality = quality;
    }

    protected DesktopHost Host { get; }
    protected GameLoop Game { get; }
    protected string Folder { get; }

    protected static TavroPlayer First => TavroPlayerController.core!.players[0];

    /// <summary>The avatar of the first player.</summary>
    protected static TavroCharacter Hero => First.character!;

    /// <summary>Gives the first player things and lets him take them into his hand, or put them on.</summary>
    protected static void Dress(params string[] items)
    {
        foreach (string id in items)
        {
            var item = SOGameDatabase.core.GetItemData(id)!;
            TavroMainController.core!.AddItem(First, item, 1, showNotification: false);
            TavroItemUse.Use(First, TavroUserData.GetSelectedPlayerData()!.Items.GetInventorySaveData(First.SaveID, item)!);
        }
    }

    /// <summary>Goes to a scene at once.</summary>
    protected void Visit(string scene)
    {
        var load = Game.Scenes.Load(scene);
        while (load.IsPending)
            Game.Step();
    }

    protected void Play(float seconds)
    {
        for (float time = 0; time < seconds; time += _frame)
            Advance();
    }

    /// <summary>Goes on to the next picture. The ground of an island is painted by the clock, which is slower: it waits for that.</summary>
    protected void Advance()
    {
        Game.Advance(_frame);
        while (Game.Scenes.IsPainting)
            Host.RunFrame((float)GameLoop.StepTime, null);
    }

    protected string FileOf(string picture) => Path.Combine(Folder, picture + ".png");

    /// <summary>Keeps the picture as it is at this moment, in the middle of a fight.</summary>
    protected void TakeMoment(string picture) => Host.RunFrame(0, FileOf(picture));

    /// <summary>Keeps a picture when everything in it has its place: icons are made a few in every picture, and the frame of the focus glides.</summary>
    protected void TakePicture(string picture)
    {
        for (int i = 0; i < SettlingFrames || Game.Interface.Icons.AreWanted; i++)
            Host.RunFrame(_frame, null);
        Host.RunFrame(_frame, FileOf(picture));
    }
}
