/*
 * Plays the started game through a Player and checks what moves: a tapped model rises and lands in
 * its old place, and a dragged board turns, then goes on by itself. xUnit makes a new instance for
 * each test, so no test sees the other's game. Dispose also checks, as errors that the player has
 * gathered fail the test there.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class OpeningTests : IDisposable
{
    readonly Player _player = new(device => new Game(device));

    [Fact]
    public void A_tapped_stack_turns_its_tiles_over_and_stands_as_before()
    {
        _player.Wait(3);
        var stack = _player.Find<ToyStack>();
        var top = stack.FindAll<Model>().Last();
        var place = top.Position;

        _player.Tap(top);
        _player.Wait(0.3f);
        Assert.True(top.Position.Y > place.Y + 1);
        _player.Wait(2);
        Assert.Equal(place, top.Position);
    }

    [Fact]
    public void The_board_follows_the_finger_and_turns_on_by_itself()
    {
        _player.Wait(3);
        var board = _player.Find<ToyBoard>();
        float before = board.Angles.Y;

        _player.Drag(new Vector2(-200, -100), new(200, -100));
        // Adding 360 before the remainder keeps the turn positive when the angle wraps: from 10 to
        // 310 it is (10 - 310 + 360) % 360 = 60.
        Assert.InRange((before - board.Angles.Y + 360) % 360, 40, 90);
        _player.Wait(180);
        before = board.Angles.Y;
        _player.Wait(1);
        Assert.NotEqual(before, board.Angles.Y);
    }

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }
}
