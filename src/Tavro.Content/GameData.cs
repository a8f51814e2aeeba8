using System.Collections;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>The game's data and texts.</summary>
public static class GameData
{
    private static readonly Action<DataBook>[] _tables =
    [
        WorldTable.AddKinds, ItemTable.Add, EquipmentTable.Add, FarmTable.Add, SkillTable.Add, UnitTable.Add, WorldTable.Add,
        ShopTable.Add, QuestTable.Add, SpawnerTable.Add, Stories.Errands.Add, ControlsTable.Add, WorldTable.Configure,
    ];

    private static DataBook? _book;

    private static DataBook Book => _book ??= Make();

    /// <summary>What the tables name wrongly; empty in a sound game.</summary>
    public static IReadOnlyList<string> Mistakes => Book.Mistakes;

    /// <summary>Definitions that are in no list of the database, by their keys.</summary>
    internal static IEnumerable<IDictionary> Unlisted => Book.Unlisted;

    /// <summary>Gives a game its data and texts. Each has its own: what a test changes in a definition ends with its game.</summary>
    public static void Open(GameLoop game)
    {
        _book = Make();
        TextFiles.AddTo(game.Terms);
    }

    private static DataBook Make()
    {
        Particles.Define();
        Fighting.FightLooks.Define();
        var book = new DataBook();
        foreach (var tables in _tables)
            book.Add(tables);
        book.Finish();
        Bodies.AddTo(book);
        TavroRandomTalkMgr.InitData(Stories.RandomTalks.ByTemper, Stories.RandomTalks.InOwnWords);

        SOGameDatabase.core = book.Database;
        SOGameConfig.core = book.Config;
        SOGamePlatformSettings.core = new() { platformData = [new() { enableKeyMapping = true, enableKeyboardAndMouse = true }] };
        return book;
    }
}
