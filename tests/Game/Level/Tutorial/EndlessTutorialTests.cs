/*
 * Plays the tutorial of two levels from the catalogue by doing what the hand shows. PathFollower
 * is that hand: its presence tells whether the tutorial is pointing, and its path gives the drag
 * to make. The second test changes a level so that the tray shows no pair to lead to.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Tests.Level.Tutorial;

public sealed class EndlessTutorialTests
{
    [Theory, InlineData("Hello"), InlineData("Flower")]
    public void It_leads_the_first_two_stacks_to_the_first_clear_and_makes_way_for_the_hand(string name)
    {
        using var level = new PlayedLevel(LevelConfig.FromFile(Assets.PathOf($"levels/Catalog_17.0.0/{name}.json"))!);
        var player = level.Player;
        bool IsShown() => player.World.Root.FindAll<PathFollower>().Any();

        player.Wait(2);
        Assert.True(IsShown());

        // What lies in the shade can be used all the same.
        bool isAsked = false;
        player.Find<GameHud>().SettingsPressed = () => isAsked = true;
        player.Tap(player.Find<RoundButton>());
        Assert.True(isAsked);

        player.World.Screen.Resize(new(1000, 2200));
        player.Wait(1);
        Assert.True(player.Find<PathFollower>().IsRight);

        // He picks a stack, and lets it fall beside the board.
        var slot = player.PointOf(level.Loop.Tray.TrayItems[0]);
        player.Device.Pointer.Press(slot);
        player.Wait(0.1f);
        // The hand goes as soon as a stack is held, and comes back once the stack has been dropped
        // where it cannot stay.
        Assert.False(IsShown());
        player.Device.Pointer.Release(slot);
        player.Wait(1);
        Assert.True(IsShown());

        Follow();
        player.Wait(3);
        Assert.True(IsShown());
        Follow();
        player.Wait(4);
        Assert.Empty(player.World.Root.FindAll<EndlessTutorial>());
        // Two stacks must be enough for exactly one clear of ten, and afterwards no cell may
        // remain lifted out of the shade.
        Assert.Equal(10, level.Achieved(LevelGoalType.AnyColor));
        Assert.All(level.Board.GridSystem.Cells.Values, cell => Assert.Equal(0, cell.Layer));
        Assert.Empty(player.Errors);

        // Does what the hand shows.
        void Follow()
        {
            var (path, camera) = (player.Find<PathFollower>().Path, player.Find<Camera>());
            // Single throws unless exactly one free cell is lit, so this also checks that the
            // tutorial offers one target. The stack must then land there when only the hand's path
            // is followed.
            var lit = level.Board.GridSystem.Cells.Values.Single(cell => cell.Layer != 0 && cell.Blocks.Count == 0);
            player.Drag(camera.ToCanvas(path.Start), camera.ToCanvas(path.End));
            Assert.Equal(lit.Index, level.Board.GridSystem.LastIndexAdded);
        }
    }

    [Fact]
    public void Stacks_that_the_tray_has_no_room_for_do_not_keep_the_level_from_beginning()
    {
        var config = LevelConfig.FromFile(Assets.PathOf("levels/Catalog_17.0.0/Hello.json"))!;
        var pieces = config.LevelData.Pieces;
        // The only pair lies in the first place and in the fourth.
        pieces.Clear();
        pieces.AddRange(new[] { HexType.Red, HexType.Green, HexType.Blue, HexType.Red }.Select(type => new PieceData { Types = [type] }));
        // The pieces are changed before this, as the constructor already sets up the level and
        // runs it for a second. The tray has three slots, so it shows Red, Green and Blue, and the
        // second Red stays out of sight.
        using var level = new PlayedLevel(config);
        level.Player.Wait(2);
        Assert.Empty(level.Player.Errors);
    }
}
