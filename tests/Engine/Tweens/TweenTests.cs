/*
 * Runs tweens on nodes through a player's own time and compares the values in between and at the
 * end with numbers worked out by hand. The constructor puts one plain node at the origin, and most
 * tests start a tween on it, call Wait and read the node or what the callbacks have noted. Waits
 * add up within a test, so an expected value depends on all the waits before it. Easing is set to
 * linear where a value halfway is to be read off the elapsed time.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Tweens;

public sealed class TweenTests : IDisposable
{
    readonly Player _player = new(_ => null);
    readonly Node _node;

    public TweenTests() => _node = _player.World.Root.Add(new Node());

    public void Dispose()
    {
        // Runs after each case, so errors that the player has gathered fail a test whose own
        // assertions have passed.
        Assert.Empty(_player.Errors);
        _player.Dispose();
    }

    [Fact]
    public void A_tween_goes_from_where_its_node_is_after_the_delay_and_calls_back()
    {
        var diary = new List<string>();
        var tween = _node
            .MoveTo(new(10, 0, 0), 0.5f)
            .Delayed(0.5f)
            .OnStart(() => diary.Add("start"))
            .OnUpdate(() => diary.Add("update"))
            .OnComplete(() => diary.Add("complete"))
            .OnKill(() => diary.Add("kill"));
        _player.Wait(0.4f);
        Assert.Empty(diary);
        // Moved at 0.4 s, within the delay of 0.5 s: the tween must take its start from here and
        // not from where the node was when MoveTo was called.
        _node.Position = new(2, 0, 0);
        _player.Wait(0.35f);
        // At 0.75 s the tween has run for 0.25 of its 0.5 s, which is half. It goes from 2 to 10,
        // hence the 8, and follows OutQuad although no easing was asked for.
        Assert.Equal(2 + 8 * Ease.OutQuad(0.5f), _node.Position.X, 0.01f);
        _player.Wait(0.3f);
        Assert.Equal(new(10, 0, 0), _node.Position);
        // Distinct keeps the order of first appearance, so this checks the sequence; the count
        // after it makes sure that start, complete and kill came once each.
        Assert.Equal(["start", "update", "complete", "kill"], diary.Distinct());
        Assert.Equal(3, diary.Count(entry => entry != "update"));
        Assert.True(tween.IsOver);
    }

    [Theory]
    [InlineData("stopped", "kill")]
    [InlineData("hidden", "kill")]
    [InlineData("destroyed", "kill")]
    [InlineData("completed", "complete kill")]
    public void A_tween_that_is_cut_short_completes_only_if_told_to(string how, string heard)
    {
        var diary = new List<string>();
        var tween = _node.MoveTo(new(10, 0, 0), 0.3f).Delayed(0.1f).OnComplete(() => diary.Add("complete")).OnKill(() => diary.Add("kill"));
        // The delay ends at 0.1 s, so the tween is cut short after a third of its way.
        _player.Wait(0.2f);
        if (how == "stopped")
            tween.Stop();
        else if (how == "hidden")
            _node.Visible = false;
        else if (how == "destroyed")
            _node.Destroy();
        else
            tween.Complete();
        // Long enough for the tween to have run to its end, had the cut not worked.
        _player.Wait(1);
        Assert.Equal(heard, string.Join(' ', diary));
        Assert.Equal(how == "completed", _node.Position.X == 10);
    }

    [Fact]
    public void Rounds_begin_anew_or_turn_back_and_an_endless_tween_never_completes()
    {
        int completed = 0;
        float sawtooth = 0;
        float wave = 0;
        _node.Count(0, 1, 1, value => sawtooth = value).Eased(Ease.Linear).Repeated(3).OnComplete(() => completed++);
        var endless = _node
            .Count(0, 1, 1, value => wave = value)
            .Eased(Ease.Linear)
            .Repeated(-1, turningBack: true)
            .OnComplete(() => completed++);
        _player.Wait(1.25f);
        // After 1.25 s both are a quarter into their second round: the one that begins anew is at
        // 0.25, the one that turns back at 1 - 0.25 = 0.75.
        Assert.Equal(0.25f, sawtooth, 0.001f);
        Assert.Equal(0.75f, wave, 0.001f);
        _player.Wait(5);
        // At 6.25 s the three rounds are long over and the value stays at 1. The endless one is in
        // its seventh round, which runs forwards again, hence 0.25.
        Assert.Equal(1, sawtooth);
        Assert.Equal(0.25f, wave, 0.001f);
        Assert.Equal(1, completed);
        // An endless tween has no end to reach, so Complete finishes it without the callback and
        // the count stays at 1.
        endless.Complete();
        Assert.Equal(1, completed);
        Assert.True(endless.IsOver);
    }

    [Fact]
    public void Pace_and_clock_are_the_tweens_own()
    {
        float[] values = new float[2];
        _node.Count(0, 1, 1, value => values[0] = value).Eased(Ease.Linear).Speed = 2;
        _node.Count(0, 1, 1, value => values[1] = value).Eased(Ease.Linear).InRealTime();
        _player.World.Clock.Scale = 0.5f;
        _player.Wait(0.5f);
        // The first runs at double speed on a clock of half speed, 0.5 * 2 * 0.5 = 0.5; the second
        // ignores the clock's scale and gets to 0.5 by itself.
        Assert.Equal([0.5f, 0.5f], values.Select(value => MathF.Round(value, 3)));
    }

    [Fact]
    public void Turning_takes_the_shortest_way_or_as_many_rounds_as_one_likes()
    {
        _node.Angles = new(0, 0, 350);
        _node.RotateTo(new(0, 0, 30), 1).Eased(Ease.Linear);
        _player.Wait(0.5f);
        // From 350 to 30 the short way is 40 degrees through zero, so half of it ends at 10; the
        // long way would be at 190.
        Assert.Equal(10, _node.Angles.Z, 0.1f);
        _player.Wait(0.6f);

        _node.RotateBy(new(0, 0, -720), 2).Eased(Ease.Linear);
        _player.Wait(0.25f);
        // RotateBy keeps whole turns: -720 in 2 s is -360 a second. After 0.25 s that is 30 - 90 =
        // -60, read as 300, and after 0.75 s 30 - 270 = -240, read as 120.
        Assert.Equal(300, _node.Angles.Z, 0.1f);
        _player.Wait(0.5f);
        Assert.Equal(120, _node.Angles.Z, 0.1f);
        _player.Wait(1.5f);
        Assert.Equal(30, _node.Angles.Z, 0.1f);
    }

    [Theory]
    [InlineData(180, 0, 0, 0, 1)]
    [InlineData(181, 0, 0, 0, -1)]
    [InlineData(0, 60, 180, -0.87f, 0.5f)]
    [InlineData(0, -60, -180, -0.87f, -0.5f)]
    public void What_lies_upside_down_turns_back_from_half_a_turn_and_on_from_more(float x, float y, float z, float upX, float upZ)
    {
        _node.Angles = new(x, y, z);
        _node.RotateTo(Vector3.Zero, 1).Eased(Ease.Linear);
        _player.Wait(0.5f);
        // Halfway from 180 back to 0 is 90, where up points along +Z. From 181 the short way leads
        // on to 360, halfway is 270.5 and up points along -Z. In the last two rows a roll of -180
        // gives the same X as one of 180, and the yaw decides the sign of Z.
        var up = Vector3.Transform(Vector3.UnitY, _node.Rotation);
        Assert.True(Vector3.Distance(new(upX, 0, upZ), up) < 0.05f, $"{up}");
    }

    [Fact]
    public void A_jump_comes_down_as_often_as_it_should()
    {
        // Lifts the parent so that local and world heights differ by 100, which tells JumpTo from
        // WorldJumpTo.
        _player.World.Root.Position = new(0, 100, 0);
        float highest = 0;
        int landings = 0;
        bool isUp = false;
        _node
            .JumpTo(new(4, 0, 2), power: 3, count: 2, seconds: 1)
            .OnUpdate(() =>
            {
                float height = _node.Position.Y;
                highest = MathF.Max(highest, height);
                // A landing is a fall from 0.5 or higher to below it, so standing on the ground
                // before the first jump does not count.
                if (isUp && height < 0.5f)
                    landings++;
                isUp = height >= 0.5f;
            });
        _player.Wait(1);
        Assert.Equal(2, landings);
        Assert.Equal(3, highest, 0.02f);
        Assert.Equal(new(4, 0, 2), _node.Position);
        _node.WorldJumpTo(new(0, 0, 0), 1, 1, 0.1f);
        _player.Wait(0.2f);
        // The world's origin lies 100 below the lifted parent.
        Assert.Equal(new(0, -100, 0), _node.Position);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_way_is_walked_at_even_speed(bool isThrough)
    {
        _node.Position = new(1, 0, 0);
        Vector3[] points = isThrough
            ? [new(1, 1, 0), new(5, 1, 0), new(5, 8, 0)]
            : [new(4, 4, 0), new(1, 2, 0), new(2, 4, 0), new(9, 1, 0), new(6, 4, 0), new(9, 3, 0)];
        var steps = new List<float>();
        var closest = points.Select(_ => float.MaxValue).ToArray();
        var last = _node.Position;
        var tween = isThrough ? _node.MoveThrough(points, 2) : _node.MoveAlong(points, 2);
        tween
            .Eased(Ease.Linear)
            .OnUpdate(() =>
            {
                steps.Add(Vector3.Distance(last, _node.Position));
                last = _node.Position;
                for (int i = 0; i < points.Length; i++)
                    closest[i] = MathF.Min(closest[i], Vector3.Distance(points[i], last));
            });
        _player.Wait(2);
        // MoveAlong takes its points in threes, and the way leads through the first of each three.
        // The last stop is therefore the third from the end, and the loop below goes in steps of
        // 3.
        Assert.Equal(points[isThrough ? ^1 : ^3], _node.Position);
        // The first and last steps are left out, since they may cover only part of a frame's way.
        Assert.InRange(steps[1..^1].Min() / steps[1..^1].Max(), 0.9f, 1);
        for (int i = 0; i < points.Length; i += isThrough ? 1 : 3)
            Assert.InRange(closest[i], 0, steps.Max());
    }

    [Fact]
    public void Widgets_models_and_cameras_have_changes_of_their_own()
    {
        var widget = _player.World.Root.Add(new Widget());
        var model = _player.World.Root.Add(new Model());
        var sprite = _player.World.Root.Add(new Sprite());
        var camera = _player.World.Root.Add(new Camera());
        widget.FadeTo(0, 0.1f);
        widget.ColorTo(Color.Black, 0.1f);
        model.FadeTo(0.5f, 0.1f);
        model.GlowTo(1, 0.1f);
        model.GreyTo(0.3f, 0.1f);
        sprite.FadeTo(0, 0.1f);
        camera.SizeTo(5, 0.1f);
        _player.Wait(0.2f);
        // FadeTo changes a widget's Alpha and leaves its Color to ColorTo, so both can run at
        // once; on models and sprites it changes the alpha within Color.
        Assert.Equal((0, Color.Black), (widget.Alpha, widget.Color));
        Assert.Equal((Color.White.Fade(0.5f), 1, 0.3f), (model.Color, model.Glow, model.Grey));
        Assert.Equal((0, 5), (sprite.Color.A, camera.Size));
    }

    [Fact]
    public void A_running_tween_allocates_nothing()
    {
        _node.MoveTo(new(1, 2, 3), 9).Eased(Ease.InOutBack);
        // Its first round ends at 1 s, within the measured time from 0.5 to 1.5 s, so the change
        // of rounds is measured too. The other tweens run for 8 or 9 s and stay under way
        // throughout.
        _node.RotateBy(new(0, 720, 0), 1).Repeated(-1);
        _node.ShakePosition(new(0.1f), 9);
        _player.World.Root.Add(new Node()).MoveThrough([new(1, 0, 0), new(2, 2, 0)], 9);
        _node.Sequence().Append(_node.Count(0, 1, 9, _ => { })).Join(_player.World.Root.Add(new Widget()).FadeTo(0, 8));
        // Lets the tweens start first, so that what starting allocates is not counted.
        _player.Wait(0.5f);
        Assert.Equal(0, Garbage.Of(() => _player.Wait(1)));
    }
}
