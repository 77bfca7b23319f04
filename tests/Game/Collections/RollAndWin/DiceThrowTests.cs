/*
 * Checks the recorded physics of a throw and its playback. The first test needs no game: it
 * records a hundred throws in a row and looks at the last frame of each. The second plays a
 * recording on a die in an empty world and compares the two on the way.
 */
using System.Numerics;
using TessaSort.Collections;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Collections;

public sealed class DiceThrowTests
{
    [Fact]
    public void Dice_tumble_differently_each_time_and_each_rests_on_a_face_beside_the_others()
    {
        // A fixed seed makes a failure repeatable, and one generator for all the throws makes them
        // differ.
        var random = new Random(1);
        RecordedFrame[] start =
        [
            new(new(-3.05f, DiceBody.Half, -0.1f), Quaternion.Identity),
            new(new(0, DiceBody.Half, -2.2f), Quaternion.Identity),
            new(new(3.05f, DiceBody.Half, -0.1f), Quaternion.Identity),
        ];
        HashSet<Vector3> ends = [];
        for (int i = 0; i < 100; i++)
        {
            var recorder = RollAndWinAnimationRecorder.Record(start, random);
            RecordedFrame[] end = [.. Enumerable.Range(0, 3).Select(die => recorder.GetFrame(die, recorder.Duration))];
            Assert.InRange(recorder.Duration, 0.8f, 3.2f);
            foreach (var die in end)
            {
                // Turns the world's up direction into the die's own axes. On a flat face one
                // component is 1; the tolerance of 0.004 allows a tilt of about 5 degrees.
                var up = Vector3.Abs(Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(die.Rotation)));
                Assert.Equal(1, MathF.Max(up.X, MathF.Max(up.Y, up.Z)), 0.004f);
                Assert.Equal(DiceBody.Half, die.Position.Y, 0.05f);
                Assert.InRange((die.Position with { Y = 0 }).Length(), 0, RollAndWinAnimationRecorder.Rim - DiceBody.Half + 0.1f);
                Assert.All(
                    end.Where(other => other != die),
                    other => Assert.True(Vector3.Distance(other.Position, die.Position) > 1.94f * DiceBody.Half)
                );
            }
            ends.Add(end[0].Position);
            // The next throw begins where this one has ended.
            start = end;
        }
        Assert.Equal(100, ends.Count);
    }

    // What is heard comes when it is due, and must be seen then.
    [Fact]
    public void A_die_is_where_it_falls()
    {
        using var player = new Player(static _ => null);
        var die = player.World.Root.Add(new RollAndWinDice());
        die.PrepareDice((new(1, 0, 1), 0), side: 0);
        var recorder = RollAndWinAnimationRecorder.Record([die.Start], new(1));
        die.Throw(recorder, 0, side: 3);
        player.Wait(0.3f);
        var expected = recorder.GetFrame(0, 0.3f).Position;
        // Height is left out and 0.2 allowed, so this checks the die's place on the table, not its
        // bounce.
        Assert.Equal(0, Vector3.Distance(expected with { Y = 0 }, die.Start.Position with { Y = 0 }), 0.2f);
    }
}
