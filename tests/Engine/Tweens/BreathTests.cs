/*
 * Checks that two widgets which begin to breathe 2.3 s apart still move in the same frames, and
 * that nothing changes on screen between breaths, by counting frames over ten breaths.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Tweens;

public sealed class BreathTests
{
    [Fact]
    public void Whatever_is_idle_breathes_together_and_the_picture_rests_in_between()
    {
        using var player = new Player(_ => null);
        var canvas = player.World.Root.Add(new Canvas());
        var gift = Add();
        gift.Breathe(0.1f);
        player.Wait(2.3f);
        var bell = Add();
        bell.Breathe(() => bell.PunchAngles(new(0, 0, 20), 0.5f));
        player.Wait(1);

        var viewer = new Viewer(player.World);
        // Uses up the news of the widgets' first appearance, which would otherwise count as
        // movement.
        viewer.SeesNews();
        int moving = 0;
        int together = 0;
        while (player.World.Clock.Now < 3 + 10 * Clock.BreathEvery)
        {
            player.Frame();
            moving += viewer.SeesNews() ? 1 : 0;
            together += gift.Scale != Vector3.One && bell.Angles != Vector3.Zero ? 1 : 0;
        }
        // About 30 moving frames for each breath; breathing in turn would give the two widgets
        // nearly twice as many.
        Assert.InRange(moving, 10 * 28, 10 * 32);
        Assert.InRange(together, 10 * 27, moving);

        Widget Add() => canvas.Add(new Widget { Size = new(100), Picture = Plain.White });
    }
}
