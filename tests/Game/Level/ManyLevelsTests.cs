using System.Reflection;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class ManyLevelsTests
{
    [Theory]
    // As fast as one can, from the first level to the last; and faster than anybody: the next stack is taken while tiles still fly.
    [InlineData(0.25f, 0.35f, 300, 15)]
    [InlineData(0.03f, 0.03f, 25, 60)]
    public void A_finger_plays_many_levels_and_leaves_nothing_behind(float drag, float pause, int levels, int framesPerSecond)
    {
        using var finger = new Finger(1, drag, pause, isQuiet: false) { UsesBoosters = true };
        finger.Player.FramesPerSecond = framesPerSecond;
        (int Nodes, long Memory) first = default;
        var always = Listeners(typeof(Cell)).Concat(Listeners(typeof(Tray))).ToList();
        while (finger.Game.App.Level <= levels)
        {
            int level = finger.Game.App.Level;
            finger.PlayLevel();
            Assert.InRange(finger.Game.App.Level.Value, level, level + 1);
            Assert.Equal(always, Listeners(typeof(Cell)).Concat(Listeners(typeof(Tray))));
            // The main menu fits itself into the window, and so do the canvases.
            Assert.DoesNotContain(Listeners(typeof(Screen), finger.Player.World.Screen), name => name.Contains(nameof(GameLoop)));
            // What opens by itself in the menu has not been left behind.
            int nodes = finger.Player.World.Root.FindAll<Node>().Count(node => node.FindAbove<UIView>() is null);
            var left = (Nodes: nodes, Memory: GC.GetTotalMemory(forceFullCollection: true));
            // The first offer comes to the menu after level 10, the piggy bank after level 19, and the last things at level 24. After a
            // level that was too much for the finger, they come one menu later.
            if (level < 4 || level is 10 or 11 or 19 or 20 or 24 or 25)
                first = left;
            else
            {
                Assert.InRange(left.Nodes, 0, first.Nodes + 5);
                Assert.InRange(left.Memory - first.Memory, long.MinValue, 20_000_000);
            }
        }
    }

    static IEnumerable<string> Listeners(Type type, object? owner = null) =>
        from field in type.GetFields((owner is null ? BindingFlags.Static : BindingFlags.Instance) | BindingFlags.NonPublic)
        from listener in (field.GetValue(owner) as MulticastDelegate)?.GetInvocationList() ?? []
        select $"{field.Name}: {listener.Method.DeclaringType}.{listener.Method.Name}";
}
