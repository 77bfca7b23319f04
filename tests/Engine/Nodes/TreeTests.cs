/*
 * Checks the tree of nodes under changes made at awkward moments, and the scenes and templates of
 * its world. Each test has a player of its own, made with the test class and disposed after it.
 * Restless notes its callbacks and can be given one action to run in the middle of one of them;
 * Level and BrokenLevel are scenes that are built in steps. Most tests change the tree, run a
 * frame or wait, and then ask which nodes are still there.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;

namespace TessaSort.Engine.Tests.Nodes;

public sealed class TreeTests : IDisposable
{
    readonly Player _player = new(_ => null);

    Node Root => _player.World.Root;

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData("created")]
    [InlineData("enabled")]
    [InlineData("started")]
    [InlineData("frame")]
    [InlineData("disabled")]
    [InlineData("destroyed")]
    public void A_node_may_destroy_its_neighbours_and_itself_in_any_callback(string moment)
    {
        var nodes = new List<Restless>();
        var group = new Node { Children = [New("first"), New("second"), New("third"), New("fourth")] };
        // New has filled the list while the group was being built, so nodes[1] is the second
        // child. The action is set before the group joins the tree, or created would be over
        // already.
        nodes[1].At = (
            moment,
            () =>
            {
                nodes[0].Destroy();
                nodes[1].Destroy();
            }
        );
        Root.Add(group);
        _player.Frame();
        // Hiding and then destroying the group brings about the last two moments, which a frame
        // alone would not.
        group.Visible = false;
        group.Destroy();

        Assert.Empty(_player.Errors);
        Assert.All(nodes, node => Assert.True(node.IsGone));
        // No callback may come twice, even to a node destroyed in the midst of one or destroyed
        // again with its group.
        Assert.All(nodes, node => Assert.Equal(node.Diary.Distinct(), node.Diary));
        // The third and fourth stand behind the nodes that go and must miss nothing when the walk
        // goes on.
        Assert.All(nodes[2..], node => Assert.Equal(["created", "enabled", "started", "frame", "disabled", "destroyed"], node.Diary));

        Restless New(string name)
        {
            nodes.Add(new() { Name = name });
            return nodes[^1];
        }
    }

    [Fact]
    public void A_node_that_shows_itself_while_it_is_hidden_stays_in_the_game()
    {
        var node = Root.Add(new Restless());
        node.At = ("disabled", () => node.Visible = true);
        _player.Frame();
        node.Visible = false;
        // Only what follows is of interest: the node runs in the next frame as before, without a
        // second start.
        node.Diary.Clear();
        _player.Frame();
        Assert.True(node.IsActive);
        Assert.Equal(["frame"], node.Diary);
    }

    [Fact]
    public void What_is_made_for_a_destroyed_node_is_gone_too()
    {
        var nest = Root.Add(new Node());
        nest.Destroy();
        // A node made for a destroyed parent is gone at once, and a timer on it does no harm. One
        // that already lives, like the bird, survives being added there.
        var egg = nest.Add(new Node());
        egg.DestroyAfter(1);
        var bird = Root.Add(new Node());
        nest.Add(bird);
        Assert.False(egg.IsThere());
        Assert.True(bird.IsThere());
        // The bird would become a child of its own child, and such a ring is refused.
        Assert.Throws<InvalidOperationException>(() => bird.Add(new Node()).Add(bird));
    }

    [Fact]
    public void A_node_dies_after_its_time_also_when_it_is_hidden()
    {
        var node = Root.Add(new Node());
        node.DestroyAfter(0.5f);
        node.Visible = false;
        _player.Wait(0.4f);
        Assert.True(node.IsThere());
        _player.Wait(0.2f);
        Assert.False(node.IsThere());
    }

    [Fact]
    public void A_layer_is_that_of_the_whole_subtree()
    {
        var leaf = new Node();
        // The layer is set before the children are added and still reaches the leaf two levels
        // down; later changes and later children follow it as well.
        var tree = new Node { Layer = 3, Children = [new Node { Children = [leaf] }] };
        Assert.Equal(3, leaf.Layer);
        tree.Layer = 5;
        Assert.Equal(5, leaf.Layer);
        Assert.Equal(5, leaf.Add(new Node()).Layer);
    }

    [Fact]
    public void Scenes_load_beside_each_other_step_by_step()
    {
        var scenes = _player.World.Scenes;
        scenes.Add(0, () => new Scene { Name = "Menu" });
        scenes.Add(1, () => new Level());
        _player.World.Templates.Add("Coin", () => new Node());
        scenes.Load(0);
        _player.Frame();
        scenes.Activate(0);

        var load = scenes.Load(1);
        _player.Frame();
        // One frame has taken the building to its first yield, and the scene stays inactive until
        // the building is over. Progress then reads 1, though the last yield was 0.9.
        Assert.Equal(0.5f, load.Progress);
        var level = scenes.Loaded(1)!;
        Assert.False(level.IsActive);
        _player.WaitUntil(() => load.IsOver, atMost: 0.1f);
        Assert.True(level.IsActive);
        Assert.Equal(1, load.Progress);

        // Without a parent the coin goes to the active scene, here the menu, and leaves with it;
        // the other belongs to the level and stays.
        var free = _player.World.Templates.Create<Node>("Coin");
        var placed = _player.World.Templates.Create<Node>("Coin", scenes.Loaded(1));
        Assert.Equal("Coin", free.Name);
        scenes.Unload(0);
        Assert.False(free.IsThere());
        Assert.True(placed.IsActive);
        // Unloading the active scene does not make the loaded level active in its place.
        Assert.Null(scenes.Active);
        level.Destroy();
        Assert.Null(scenes.Loaded(1));
        Assert.Throws<KeyNotFoundException>(() => scenes.Load(2));
    }

    [Fact]
    public void A_scene_that_cannot_be_built_is_gone_and_keeps_nobody_waiting()
    {
        var scenes = _player.World.Scenes;
        scenes.Add(1, () => new BrokenLevel());
        var load = scenes.Load(1);
        // The load has to end in spite of the failure, or whoever waits for it would wait forever;
        // the half-built scene is dropped and the error logged once.
        _player.WaitUntil(() => load.IsOver, atMost: 0.1f);
        Assert.Null(scenes.Loaded(1));
        Assert.Single(_player.Errors);
    }

    sealed class BrokenLevel : Scene
    {
        protected override IEnumerable<float> Build()
        {
            yield return 0.5f;
            throw new InvalidDataException("Half of the board is missing.");
        }
    }

    sealed class Level : Scene
    {
        /// <summary>
        /// As an iterator this runs only up to the next yield at each step, so its nodes come in
        /// over several steps.
        /// </summary>
        protected override IEnumerable<float> Build()
        {
            Add(new Node());
            yield return 0.5f;
            Add(new Node());
            yield return 0.9f;
        }
    }

    sealed class Restless : Node, IFrame
    {
        public List<string> Diary { get; } = [];

        public (string Moment, Action Action)? At { get; set; }

        protected override void Created() => Note("created");

        protected override void Enabled() => Note("enabled");

        protected override void Started() => Note("started");

        public void Frame() => Note("frame");

        protected override void Disabled() => Note("disabled");

        protected override void Destroyed() => Note("destroyed");

        /// <summary>
        /// The moment is noted before the action runs, so entries stay in order when the action
        /// itself sets off further callbacks. At is cleared first, which lets the action run only
        /// once: Destroy called within it comes back here with disabled and destroyed.
        /// </summary>
        void Note(string moment)
        {
            Diary.Add(moment);
            if (At is not { } at || at.Moment != moment)
                return;
            At = null;
            at.Action();
        }
    }
}
