/*
 * Checks which callbacks a node gets and in what order, from its making to its end. Diarist writes
 * each callback into a list that the test hands in, so the test can add entries of its own or
 * compare the whole story. Frames run only when the player is told to, which fixes the moment of
 * each step.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Nodes;

public sealed class LifeTests
{
    [Fact]
    public void A_node_lives_in_order()
    {
        var diary = new List<string>();
        using var player = new Player(_ => null);
        var node = player.World.Root.Add(new Diarist(diary));
        diary.Add("set up");
        player.Frame();
        node.Visible = false;
        player.Frame();
        node.Visible = true;
        node.Destroy();
        player.Frame();

        // Creating and enabling happen within Add, before the first frame; starting waits for that
        // frame and is not repeated when the node is shown again. The frame spent hidden leaves no
        // entry.
        Assert.Equal(["created", "enabled", "set up", "started", "frame", "end", "disabled", "enabled", "disabled", "destroyed"], diary);
        Assert.False(node.IsThere());
        // A destroyed node still takes changes, children and a second Destroy without an error.
        node.Position = new(1, 2, 3);
        node.Add(new Node());
        node.Destroy();
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void What_a_frame_makes_is_ready_before_that_frame_is_shown()
    {
        var diary = new List<string>();
        using var player = new Player(_ => null);
        var root = player.World.Root;
        // The count of 0.01 seconds ends within the first frame, which then adds the node: too
        // late for its Frame, but in time for Started and FrameEnd.
        root.Count(0, 1, 0.01f, _ => { }).OnComplete(() => root.Add(new Diarist(diary)));
        player.Frame();
        Assert.Equal(["created", "enabled", "started", "end"], diary);
    }

    [Fact]
    public void Who_goes_because_he_is_hidden_takes_nobody_with_him_unheard()
    {
        var diary = new List<string>();
        using var player = new Player(_ => null);
        var leaving = new Node { Children = [new Node(), new Node { Children = [new Diarist(diary)] }] };
        var scene = player.World.Root.Add(new Node { Children = [leaving] });
        // Hiding the scene kills this count, and that destroys the parent while the hiding is
        // still under way. The diarist in the other branch must hear of both; it never started, as
        // no frame ran.
        leaving.Children[0].Count(0, 1, 1, _ => { }).OnKill(leaving.Destroy);
        scene.Visible = false;
        Assert.True(leaving.IsGone);
        Assert.Equal(["created", "enabled", "disabled", "destroyed"], diary);
    }

    sealed class Diarist(List<string> diary) : Node, IFrame, IFrameEnd
    {
        protected override void Created() => diary.Add("created");

        protected override void Enabled() => diary.Add("enabled");

        protected override void Started() => diary.Add("started");

        public void Frame() => diary.Add("frame");

        public void FrameEnd() => diary.Add("end");

        protected override void Disabled() => diary.Add("disabled");

        protected override void Destroyed() => diary.Add("destroyed");
    }
}
