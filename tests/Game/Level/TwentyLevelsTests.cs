/*
 * Plays the whole game from its start through twenty levels and checks after each that nothing
 * piles up. Finger takes the game from wherever it is back to the main menu, and the test then
 * counts listeners, nodes and memory there. Finger sees only what is active in the node tree, and
 * acts by tapping and dragging.
 */
using System.Numerics;
using System.Reflection;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort.Tests.Level;

public sealed class TwentyLevelsTests
{
    const int Levels = 20;

    [Theory]
    // As fast as one can, and faster than anybody: the next stack is taken while tiles still fly.
    [InlineData(0.25f, 0.35f)]
    [InlineData(0.03f, 0.03f)]
    public void A_finger_plays_twenty_levels_and_leaves_nothing_behind(float drag, float pause)
    {
        Game game = null!;
        using var player = new Player(device => game = new Game(device));
        var finger = new Finger(player, game, drag, pause);
        (int Nodes, long Memory) first = default;
        while (game.App.Level <= Levels)
        {
            int level = game.App.Level;
            finger.PlayLevel();
            // A lost level leads back to the menu with the same number, and is then played again.
            Assert.InRange(game.App.Level.Value, level, level + 1);
            // Static events outlive a level, so a listener left on one would keep that level's
            // objects in memory.
            Assert.Empty(Listeners(typeof(Cell)).Concat(Listeners(typeof(Tray))));
            var left = (player.World.Root.FindAll<Node>().Count(), GC.GetTotalMemory(forceFullCollection: true));
            // Levels 1 to 3 only set the measure, and the last of them counts, so that what is
            // loaded once is not taken for a leak. Later levels may have 5 nodes and 20 million
            // bytes more; having less is always allowed.
            if (level < 4)
                first = left;
            else
            {
                Assert.InRange(left.Item1, 0, first.Nodes + 5);
                Assert.InRange(left.Item2 - first.Memory, long.MinValue, 20_000_000);
            }
        }
        Assert.Empty(player.Errors);
    }

    static IEnumerable<string> Listeners(Type type) =>
        from field in type.GetFields(BindingFlags.Static | BindingFlags.NonPublic)
        from listener in (field.GetValue(null) as MulticastDelegate)?.GetInvocationList() ?? []
        select $"{field.Name}: {listener.Method.DeclaringType}.{listener.Method.Name}";

    sealed class Finger(Player player, Game game, float drag, float pause)
    {
        const int MostStacks = 1500;

        /// <summary>From wherever the game is to the main menu, through one level.</summary>
        public void PlayLevel()
        {
            player.WaitUntil(() => !player.World.Root.FindAll<Loading>().Any(loading => loading.IsActive));
            // The menu is skipped when the game is already in a level.
            if (Seen<MainMenuScene>() is { } menu)
            {
                player.Wait(0.7f);
                player.Tap(menu.FindAll<Button>().First(button => button is not RoundButton));
                player.WaitUntil(() =>
                    Seen<GameHud>() is not null && !player.World.Root.FindAll<Loading>().Any(loading => loading.IsActive)
                );
            }
            // Each round closes a card, puts a stack or waits, and all of them count towards the
            // limit, so a level that is stuck fails the test instead of running for ever.
            for (int stacks = 0; Seen<MainMenuScene>() is null; stacks++)
            {
                Assert.True(stacks < MostStacks, $"Level {game.App.Level} does not end.");
                if (Seen<Popup>() is { } card)
                {
                    player.Wait(0.5f);
                    player.Tap(card.FindAll<Button>().First(button => button is not RoundButton));
                    player.Wait(0.5f);
                }
                else if (!PutStack())
                    player.Wait(0.2f);
                player.Wait(pause);
            }
        }

        T? Seen<T>()
            where T : Node => player.World.Root.FindAll<T>().FirstOrDefault(node => node.IsActive);

        bool PutStack()
        {
            if (game.Board.Tray is not { IsGone: false, TrayItemCanStartDragging: true } tray || Seen<GameHud>() is null)
                return false;
            var cells = game.Board.GridSystem.Cells.Values.Where(cell => cell.IsAvailable).ToList();
            // Pairs each idle stack with each free cell. Most neighbours of the same top colour
            // come first; among equals, the cell with fewest free neighbours wins, which keeps
            // open room together. A cell with two matches thus beats one with a single match,
            // however crowded either is.
            var choices =
                from item in tray.TrayItems
                where item.State == TrayItemState.Idle
                from cell in cells
                let meets = cell.Neighbours.Count(other => other.IsPlaceAbleState && other.TopType == item.PieceTopType)
                orderby meets descending, cell.Neighbours.Count(other => other.IsAvailable)
                select (item, cell);
            // With no pair at all, FirstOrDefault gives a tuple of nulls, which this pattern turns
            // away, and PlayLevel waits a little instead.
            if (choices.FirstOrDefault() is not { item: { } stack, cell: { } place })
                return false;
            var camera = player.Find<Camera>();
            var held = place.WorldPosition - Vector3.UnitZ;
            player.Drag(camera.ToCanvas(stack.WorldPosition), camera.ToCanvas(held with { Y = 0 }), drag);
            return true;
        }
    }
}
