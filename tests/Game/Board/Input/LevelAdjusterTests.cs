/*
 * Turns a long board through six steps of 60 degrees on differently shaped screens and checks that
 * it covers neither the goals above nor the tray below. The drags go through real input, so
 * camera, board and display must have settled before each look.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Level;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class LevelAdjusterTests
{
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1242, 2688)]
    [InlineData(1600, 900)]
    public void However_a_long_board_is_turned_it_lies_between_goals_and_tray(int width, int height)
    {
        using var level = new PlayedLevel([.. Enumerable.Repeat(". .", 9)]);
        level.Player.World.Screen.Resize(new(width, height));
        level.Player.Wait(3);
        var board = level.Player.Find<BoardInput>();
        var camera = level.Player.Find<Camera>();
        var goals = level.Player.Find<GameHudGoalView>();
        for (int sixth = 0; sixth < 6; sixth++)
        {
            Assert.Equal(60 * sixth, board.Angles.Y, 0.1f);
            // A point eight tiles high and a little behind the cell stands for the top of a full
            // stack.
            var tops = level.Board.GridSystem.Cells.Values.Select(cell => cell.WorldPosition + new Vector3(0, 8 * Pieces.TileHeight, 1));
            Assert.All(tops, top => Assert.True(camera.ToCanvas(top).Y < goals.Middle.Y - goals.ActualSize.Y / 2));
            // A ray through the middle of each tray piece must meet that piece and nothing in
            // front of it.
            Assert.All(level.Loop.Tray.TrayItems, item => Assert.Same(item, camera.Hit(camera.ToCanvas(item.WorldPosition))));
            level.Player.Drag(Around(0), Around(60));
            level.Player.Wait(1);
        }

        Vector2 Around(float degrees)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            // A point on the ground, 4 units from the board's middle, as seen on the canvas.
            return camera.ToCanvas(board.WorldPosition + 4 * new Vector3(sin, 0, cos));
        }
    }
}
