using System.Reflection;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort.Tests.Level;

/// <summary>Each of these classes plays some of the levels, so that they can do so side by side.</summary>
public abstract class ManyLevelsTests
{
    // As fast as one can; and faster than anybody: the next stack is taken while tiles still fly.
    protected static void Play(int from, int to, float drag = 0.25f, float pause = 0.35f, int framesPerSecond = 15)
    {
        using var finger = new Finger(from, drag, pause, isQuiet: false) { UsesBoosters = true };
        finger.Player.FramesPerSecond = framesPerSecond;
        (int Nodes, long Memory) first = default;
        var always = Listeners(typeof(Cell)).Concat(Listeners(typeof(Tray))).ToList();
        while (finger.Game.App.Level <= to)
        {
            int level = finger.Game.App.Level;
            finger.PlayLevel();
            Assert.InRange(finger.Game.App.Level.Value, level, level + 1);
            Assert.Equal(always, Listeners(typeof(Cell)).Concat(Listeners(typeof(Tray))));
            // The main menu fits itself into the window, and so do the canvases.
            Assert.DoesNotContain(Listeners(typeof(Screen), finger.Player.World.Screen), name => name.Contains(nameof(GameLoop)));
            // What opens by itself in the menu has not been left behind, and the banner of an achievement is about to go. The menu
            // is made anew each time, and may still wait for what the player builds.
            int nodes = finger
                .Player.World.Root.FindAll<Node>()
                .Count(node =>
                    node.FindAbove<UIView>() is null
                    && node.FindAbove<MainMenuView>() is null
                    && node.FindAbove<AchievementBanner>() is null
                );
            GC.Collect();
            var left = (Nodes: nodes, Memory: GC.GetTotalMemory(forceFullCollection: false));
            // The first offer comes to the menu after level 10, the daily pass at level 25, and weekly missions at level 45. After a
            // level that was too much for the finger, they come one menu later.
            if (level < from + 4 || level is >= 10 and <= 14 or 19 or 20 or 24 or 25 or 44 or 45)
                first = left;
            else
            {
                Assert.InRange(left.Nodes, 0, first.Nodes + 10);
                Assert.InRange(left.Memory - first.Memory, long.MinValue, 20_000_000);
            }
        }
    }

    static IEnumerable<string> Listeners(Type type, object? owner = null) =>
        from field in type.GetFields((owner is null ? BindingFlags.Static : BindingFlags.Instance) | BindingFlags.NonPublic)
        from listener in (field.GetValue(owner) as MulticastDelegate)?.GetInvocationList() ?? []
        select $"{field.Name}: {listener.Method.DeclaringType}.{listener.Method.Name}";
}

[Long]
public sealed class FastestFingerTests : ManyLevelsTests
{
    [Fact]
    public void It_plays_25_levels_and_leaves_nothing_behind() => Play(1, 25, drag: 0.03f, pause: 0.03f, framesPerSecond: 60);
}

[Long]
public sealed class LevelsFrom1Tests : ManyLevelsTests
{
    [Fact]
    public void A_finger_plays_them_and_leaves_nothing_behind() => Play(1, 100);
}

[Long]
public sealed class LevelsFrom101Tests : ManyLevelsTests
{
    [Fact]
    public void A_finger_plays_them_and_leaves_nothing_behind() => Play(101, 200);
}

[Long]
public sealed class LevelsFrom201Tests : ManyLevelsTests
{
    [Fact]
    public void A_finger_plays_them_and_leaves_nothing_behind() => Play(201, 300);
}
