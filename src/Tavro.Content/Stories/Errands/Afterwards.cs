/*
 * Makes one object per island with its boards, which start hidden, and a flowchart block that
 * shows those whose errand is done. The table ties each quest to its board.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>What an errand leaves behind when it is done: a board for everybody to read.</summary>
internal static class Afterwards
{
    private const string Town = "pawVillage", Farm = "thunderbunnFarm";

    /// <summary>
    /// Board is the name of the mark and also what Stage.Show looks for, so one entry here is
    /// enough for a new board on either island.
    /// </summary>
    private static readonly (string Quest, string Board, string Island, float X, float Z)[] _boards =
    [
        ("worriedGrandfather", "sign_marble", Town, 48.6f, 50.4f),
        ("favoriteDessert", "sign_appetite", Town, 70.6f, 51.2f), ("whatSpellbook", "sign_timetable", Town, 33.8f, 53),
        ("injuredPerson", "sign_surgery", Town, 45, 24.6f),
        ("farmingTrial", "sign_plot", Farm, 57.4f, 34.8f),
    ];

    public static SceneObject MakeTown() => Make(Town);
    public static SceneObject MakeFarm() => Make(Farm);

    private static SceneObject Make(string island)
    {
        var here = _boards.Where(board => board.Island == island).ToArray();
        var all = new SceneObject($"Afterwards {island}")
        {
            Components =
            {
                new Flowchart("afterwards")
                {
                    // The island is part of the block's name, and Waiting.Places below must name
                    // it in the same way.
                    [$"Boards {island}"] =
                        [.. here.Select(static board => new If(() => Now.IsQuest(board.Quest, TGC.ObjectiveState.Done)) { Stage.Show(board.Board) })],
                },
                Waiting.Places($"Boards {island}"),
            },
        };
        foreach (var (_, name, _, x, z) in here)
        {
            var place = Stage.Marks(island, (name, x, z));
            var board = place.Children[0];
            // Hidden until the block above finds the quest Done; a board for an unfinished errand
            // stays out of sight.
            board.Active = false;
            board.Components.Add(new Engine.Rendering.Model(Kit.Mesh("Plaque", Cutlery.LostPlaque)));
            board.Components.Add(FurnitureUses.Readable(name));
            all.Children.Add(place);
        }
        return all;
    }
}
