/*
 * Tests routines: iterators that a node runs step by step and that yield what they wait for. Every
 * test steps the clock of its own windowless-style Player by hand, with Frame or Wait, and reads a
 * diary or counter that the routine writes. Together they settle when a step runs, what ends a
 * routine, that its finally blocks are reached, and how routines behave on nodes that are hidden
 * or not yet in the world.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Routines;

public sealed class RoutineTests : IDisposable
{
    /// <summary>
    /// Made before the constructor body runs, which needs its world for the node.
    /// </summary>
    readonly Player _player = new(_ => null);
    readonly Node _node;

    public RoutineTests() => _node = _player.World.Root.Add(new Node());

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_routine_runs_at_once_to_its_first_wait_and_then_from_wait_to_wait()
    {
        var diary = new List<string>();
        bool isReady = false;
        var answer = new TaskCompletionSource();
        var clock = _player.World.Clock;
        var start = clock.Frame;

        _node.Run(Steps());
        // Run itself carries the routine to its first yield, before any frame has passed.
        Assert.Equal(["begun 0"], diary);
        _player.Frame();
        _player.Frame();
        Assert.Equal(["begun 0", "frame 1"], diary);
        _player.Wait(0.6f);
        // The wait begins in frame 1 and half a second takes 30 frames at 60 a second, hence 31.
        // The remaining tenth of a second passes while the next wait is held up by isReady.
        Assert.Equal("seconds 31", diary[^1]);
        isReady = true;
        _player.Frame();
        Assert.StartsWith("until", diary[^1]);
        _player.Wait(0.3f);
        Assert.StartsWith("tween", diary[^1]);
        // A task that fails ends the wait just as one that succeeds. The routine goes on, and the
        // player must list no error.
        answer.SetException(new TimeoutException());
        _player.Frame();
        Assert.StartsWith("task", diary[^1]);
        _player.Wait(0.3f);
        Assert.StartsWith("routine", diary[^1]);
        Assert.Empty(_player.Errors);

        IEnumerator<Wait> Steps()
        {
            Note("begun");
            yield return Wait.Frame;
            Note("frame");
            yield return Wait.Seconds(0.5f);
            Note("seconds");
            yield return Wait.Until(() => isReady);
            Note("until");
            yield return Wait.For(_node.ScaleTo(2, 0.2f));
            Note("tween");
            yield return Wait.For(answer.Task);
            Note("task");
            yield return Wait.For(_node.After(0.2f, () => { }));
            Note("routine");
        }

        // Writes frames since the start of the test, so that the numbers don't depend on how many
        // the player ran before.
        void Note(string what) => diary.Add($"{what} {clock.Frame - start}");
    }

    [Fact]
    public void Only_real_time_passes_while_the_game_stands_still()
    {
        string heard = "";
        _node.After(0.2f, () => heard += "engine ");
        _node.AfterReal(0.2f, () => heard += "real ");
        // Stops engine time for After, while AfterReal goes on. Once the scale is 1 again, After
        // still needs its full 0.2 seconds, which the later wait of 0.3 covers.
        _player.World.Clock.Scale = 0;
        _player.Wait(0.5f);
        Assert.Equal("real ", heard);
        _player.World.Clock.Scale = 1;
        _player.Wait(0.3f);
        Assert.Equal("real engine ", heard);
    }

    [Theory]
    [InlineData("stopped")]
    [InlineData("stopped by itself")]
    [InlineData("hidden")]
    [InlineData("hidden above")]
    [InlineData("destroyed")]
    [InlineData("failed")]
    public void A_routine_ends_with_its_node_or_its_handle_and_cleans_up(string how)
    {
        int steps = 0;
        bool isCleanedUp = false;
        Routine? routine = null;
        var outer = _node.Add(new Node());
        var inner = outer.Add(new Node());
        // Run returns at the first yield, so the variable is set long before the third step uses
        // it to stop the routine from inside.
        routine = inner.Run(Steps());
        // About six frames, enough for the cases that end at the third step to do so before the
        // count is taken.
        _player.Wait(0.1f);
        if (how == "stopped")
            routine.Stop();
        else if (how == "hidden")
            inner.Visible = false;
        else if (how == "hidden above")
            outer.Visible = false;
        else if (how == "destroyed")
            outer.Destroy();
        int before = steps;
        // Showing the nodes again must not revive the routine: hiding ends it for good and does
        // not merely suspend it.
        outer.Visible = inner.Visible = true;
        _player.Wait(0.1f);
        Assert.Equal(before, steps);
        Assert.True(routine.IsOver);
        Assert.True(isCleanedUp);
        Assert.Equal(how == "failed" ? 1 : 0, _player.Errors.Count);

        IEnumerator<Wait> Steps()
        {
            try
            {
                while (true)
                {
                    yield return Wait.Frame;
                    steps++;
                    // The body is still running when it stops itself, so it goes on to its next
                    // yield, and the finally block is reached after that.
                    if (how == "stopped by itself" && steps == 3)
                        routine!.Stop();
                    if (how == "failed" && steps == 3)
                        throw new InvalidOperationException();
                }
            }
            finally
            {
                isCleanedUp = true;
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Steps_within_steps_lose_no_frame_and_end_as_one(bool fails)
    {
        var diary = new List<string>();
        var clock = _player.World.Clock;
        var start = clock.Frame;
        var routine = _node.Run(Outer());
        _player.Frame();
        // Empty ends without waiting, so Inner begins in the same frame 0. In frame 1 Inner ends,
        // and Outer notes "outer" and enters Last without losing a frame.
        Assert.Equal(["empty 0", "inner 0", "inner 1", "outer 1"], diary);
        _player.Frame();
        if (!fails)
            routine.Stop();
        Assert.True(routine.IsOver);
        // The inner finally must run before the outer one, as with nested calls, whether the
        // routine was stopped or Last threw.
        Assert.Equal(["inner left", "outer left"], diary[^2..]);
        Assert.Equal(fails ? 1 : 0, _player.Errors.Count);

        IEnumerator<Wait> Outer()
        {
            try
            {
                yield return Wait.For(Empty());
                yield return Wait.For(Inner());
                Note("outer");
                yield return Wait.For(Last());
                Note("never");
            }
            finally
            {
                diary.Add("outer left");
            }
        }

        IEnumerator<Wait> Empty()
        {
            Note("empty");
            yield break;
        }

        IEnumerator<Wait> Inner()
        {
            Note("inner");
            yield return Wait.Frame;
            Note("inner");
        }

        IEnumerator<Wait> Last()
        {
            try
            {
                yield return Wait.Frame;
                // Reached in the second frame. The exception ends Outer as well, so "never" is not
                // written, and it is reported once, not once per level.
                if (fails)
                    throw new InvalidOperationException();
                yield return Wait.Frame;
            }
            finally
            {
                diary.Add("inner left");
            }
        }

        void Note(string what) => diary.Add($"{what} {clock.Frame - start}");
    }

    [Fact]
    public void What_is_started_on_a_hidden_node_runs_only_if_that_is_shown_at_once()
    {
        int heard = 0;
        _node.Visible = false;
        // Frames pass while the node is still hidden, which ends this routine. Showing the node
        // later comes too late.
        var late = _node.After(0.1f, () => heard++);
        _player.Wait(0.1f);
        _node.Visible = true;
        _player.Wait(0.2f);
        Assert.True(late.IsOver);
        Assert.Equal(0, heard);

        _node.Visible = false;
        _node.After(0.1f, () => heard++);
        // Shown again before a frame has passed, so the routine lives and fires after its 0.1
        // seconds.
        _node.Visible = true;
        _player.Wait(0.2f);
        Assert.Equal(1, heard);
    }

    [Fact]
    public void What_is_started_before_a_node_stands_in_the_world_begins_when_it_does()
    {
        var diary = new List<string>();
        var node = new Node();
        node.Run(Steps("first"));
        node.Run(Steps("second"));
        Assert.Empty(diary);
        // Until now both routines were merely kept. Adding the node begins them in the order in
        // which they were started.
        _node.Add(node);
        Assert.Equal(["first", "second", "second's own"], diary);

        IEnumerator<Wait> Steps(string name)
        {
            diary.Add(name);
            // Starts one more while the kept ones are being begun. It must run once too, without
            // disturbing the others.
            if (name == "second")
                node.Run(Steps("second's own"));
            yield break;
        }
    }
}
