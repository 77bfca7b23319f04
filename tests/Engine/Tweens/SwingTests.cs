/*
 * Swings a node by punches and shakes and checks that it comes to rest exactly where it began.
 * xUnit builds the class anew for each case, so a case has its own player and a node in the pose
 * that the constructor sets. A test starts tweens, lets time pass with Wait and then reads the
 * node.
 */
using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Tweens;

public sealed class SwingTests : IDisposable
{
    /// <summary>
    /// None of these numbers has an exact binary form, so a swing that merely adds offsets and
    /// takes them away again may miss the comparison without tolerance.
    /// </summary>
    static readonly Vector3 Rest = new(1.1f, 2.3f, 0.7f);

    readonly Player _player = new(_ => null);
    readonly Node _node;

    public SwingTests()
    {
        _node = _player.World.Root.Add(
            new Node
            {
                Position = Rest,
                Scale = Rest,
                Angles = new(10, 20, 30),
            }
        );
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Punches_and_shakes_end_exactly_where_they_began()
    {
        var rotation = _node.Rotation;
        float farthest = 0;
        _node.PunchPosition(new(0, 1, 0), 0.5f).OnUpdate(() => farthest = MathF.Max(farthest, _node.Position.Y - Rest.Y));
        _node.ShakeAngles(new(0, 0, 20), 0.5f);
        _node.PunchScale(new(0.3f), 0.5f);
        // Halfway through, the node must be off its rest, or the last check would also pass for
        // tweens that do nothing.
        _player.Wait(0.25f);
        Assert.NotEqual(rotation, _node.Rotation);
        Assert.NotEqual(Rest, _node.Scale);
        _player.Wait(0.3f);
        Assert.Equal(1, farthest, 0.1f);
        Assert.Equal((Rest, Rest, rotation), (_node.Position, _node.Scale, _node.Rotation));
    }

    [Theory]
    [InlineData("again")]
    [InlineData("again in a sequence")]
    [InlineData("stopped")]
    [InlineData("hidden")]
    public void Neither_haste_nor_a_stop_leaves_a_trace(string how)
    {
        int completed = 0;
        var punch = _node.PunchScale(new(0.4f), 0.3f).OnComplete(() => completed++);
        _player.Wait(0.05f);
        if (how == "again")
            _node.PunchScale(new(0.4f), 0.3f).OnComplete(() => completed++);
        else if (how == "again in a sequence")
            _node.Sequence().Wait(0.05f).Append(_node.PunchScale(new(0.4f), 0.3f)).Call(() => completed++);
        else if (how == "stopped")
            punch.Stop();
        else
            _node.Visible = false;
        _player.Wait(1);
        Assert.Equal(Rest, _node.Scale);
        // A second punch must not cost the first its completion, so both count; a stopped or
        // hidden one completes nothing.
        Assert.Equal(how.StartsWith("again", StringComparison.Ordinal) ? 2 : 0, completed);
    }

    [Fact]
    public void What_moves_may_shake_on_the_way()
    {
        // The move ends at 0.3 s and the shakes at 0.5 and 0.8 s, so they outlast it and must
        // settle on its target, not where they started.
        _node.ShakePosition(new(1), 0.8f);
        _node.MoveTo(new(5, 0, 0), 0.3f);
        _node.ShakePosition(new(1), 0.5f);
        _player.Wait(1);
        Assert.Equal(new(5, 0, 0), _node.Position);
    }

    [Fact]
    public void A_seed_repeats_a_shake()
    {
        Assert.Equal(Shaken(7), Shaken(7));
        Assert.NotEqual(Shaken(7), Shaken(8));

        static Vector3 Shaken(int seed)
        {
            using var player = new Player(_ => null, seed: seed);
            var node = player.World.Root.Add(new Node());
            node.ShakePosition(new(1), 1);
            // At 0.3 s of 1 s the shake is still under way; after its end the seeds could not be
            // told apart.
            player.Wait(0.3f);
            return node.Position;
        }
    }
}
