/*
 * Checks what a frame does: it calls the nodes, takes fixed steps and continues awaited work. A
 * Player with an empty world runs the frames, and Clockwork is the node that acts in them or
 * counts its steps. The last test needs no player; it walks a LiveList, which may change on the
 * way.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;

namespace TessaSort.Engine.Tests.Nodes;

public sealed class FrameTests
{
    [Fact]
    public void A_failing_node_is_logged_once_and_the_frame_goes_on()
    {
        using var player = new Player(_ => null);
        int frames = 0;
        player.World.Root.Add(new Clockwork(() => throw new InvalidOperationException("It broke.")));
        player.World.Root.Add(new Clockwork(() => frames++));
        player.Wait(0.5f);
        // Half a second is 30 frames, so the failing node broke 30 times, yet its error is logged
        // once and its neighbour missed no frame.
        Assert.Equal(30, frames);
        Assert.Contains("It broke.", Assert.Single(player.Errors).Message);
    }

    [Fact]
    public void Fixed_steps_keep_pace_with_engine_time()
    {
        using var player = new Player(_ => null);
        var node = player.World.Root.Add(new Clockwork(() => { }));
        player.Wait(2);
        // Fixed steps come about 50 to the second; the range allows for a step more or less at the
        // edges.
        Assert.InRange(node.FixedSteps, 98, 101);
        // With a scale of 0 engine time stands still: frames go on, but no fixed step falls due.
        player.World.Clock.Scale = 0;
        int before = node.FixedSteps;
        player.Wait(1);
        Assert.Equal(before, node.FixedSteps);
    }

    [Fact]
    public void Awaited_work_continues_on_the_main_thread_in_the_next_frame()
    {
        using var player = new Player(_ => null);
        var answer = new TaskCompletionSource<int>();
        int thread = 0;
        var work = Work();
        var other = new Thread(() => answer.SetResult(42));
        other.Start();
        // The answer is surely there after the join, so the work is unfinished only because its
        // rest waits for a frame.
        other.Join();
        Assert.False(work.IsCompleted);
        player.Frame();
        Assert.True(work.IsCompletedSuccessfully);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);

        async Task Work()
        {
            await answer.Task;
            thread = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void A_list_may_change_while_it_is_walked()
    {
        var list = new LiveList<string>();
        foreach (string item in (string[])["a", "b", "c", "d"])
            list.Add(item);
        var seen = new List<string>();
        foreach (string item in list)
        {
            seen.Add(item);
            if (item != "b")
                continue;
            list.Remove("a");
            list.Remove("b");
            list.Remove("c");
            list.Add("e");
            foreach (string inner in list)
                seen.Add(inner + "!");
        }
        // The outer walk skips c, which was removed before its turn, and e, which came after the
        // walk began. The inner walk began later and sees both d and e.
        Assert.Equal(["a", "b", "d!", "e!", "d"], seen);
        Assert.Equal(2, list.Count);
        Assert.False(list.Remove("b"));
    }

    sealed class Clockwork(Action tick) : Node, IFrame, IFixedStep
    {
        public int FixedSteps { get; private set; }

        public void Frame() => tick();

        public void FixedStep() => FixedSteps++;
    }
}
