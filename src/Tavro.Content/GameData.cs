using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>The game's data and texts.</summary>
public static class GameData
{
    private static readonly Lazy<DataBook> _book = new(Make);

    /// <summary>What the tables name wrongly; empty in a sound game.</summary>
    public static IReadOnlyList<string> Mistakes => _book.Value.Mistakes;

    /// <summary>Makes the data, once a process, and gives a game its texts.</summary>
    public static void Open(GameLoop game)
    {
        _ = _book.Value;
        TextFiles.AddTo(game.Terms);
    }

    private static DataBook Make()
    {
        Particles.Define();
        Fighting.FightLooks.Define();
        var book = new DataBook();
        WorldTable.AddKinds(book);
        ItemTable.Add(book);
        EquipmentTable.Add(book);
        FarmTable.Add(book);
        SkillTable.Add(book);
        UnitTable.Add(book);
        WorldTable.Add(book);
        ShopTable.Add(book);
        QuestTable.Add(book);
        SpawnerTable.Add(book);
        ControlsTable.Add(book);
        WorldTable.Configure(book);
        book.Finish();
        Bodies.AddTo(book);

        SOGameDatabase.core = book.Database;
        SOGameConfig.core = book.Config;
        SOGamePlatformSettings.core = new() { platformData = [new() { enableKeyMapping = true, enableKeyboardAndMouse = true }] };
        return book;
    }
}
