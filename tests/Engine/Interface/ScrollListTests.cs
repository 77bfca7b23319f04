/*
 * Checks how a scroll list shares the finger with what lies in it and where it comes to rest. The
 * tests build lists of buttons or plain widgets, show them on a stage and move them by taps,
 * drags, the wheel or by setting Place. Buttons made here raise the one counter _clicks, which
 * tells a tap that reached a button from one the list kept. Place grows from 0 to End as the
 * finger moves up, or to the left in a sideways list.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tests.Interface;

public sealed class ScrollListTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so the count starts at 0 each time.
    /// </summary>
    int _clicks;

    [Fact]
    public void A_list_takes_the_finger_from_the_button_under_it_once_it_drags()
    {
        var list = TenButtons();
        using var player = Stage.Show(list);

        player.Tap(new Vector2(0, 10));
        Assert.Equal((1, 0), (_clicks, list.Place));

        // The finger goes up by 200 and the list follows by about as much; the button it started
        // on must not count this as a click.
        player.Drag(new Vector2(0, -100), new(0, 100), 0.1f);
        Assert.Equal(1, _clicks);
        Assert.InRange(list.Place, 150, 250);

        float released = list.Place;
        player.Wait(0.3f);
        Assert.True(list.Place > released + 100, "it glides on");

        // The first tap only stops the gliding list, so the count stays at 1; the next one finds
        // it at rest and clicks.
        player.Tap(new Vector2(0, 10));
        Assert.Equal(1, _clicks);
        player.Tap(new Vector2(0, 10));
        Assert.Equal(2, _clicks);

        player.Drag(new Vector2(0, 100), new Vector2(0, -100), 0.1f);
        player.WaitUntil(() => list.Place == Next(), 5);

        // The last place is kept, to see that two frames show the same.
        float Next()
        {
            float place = list.Place;
            player.Frame();
            return place;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_list_goes_to_one_of_its_rows(bool isSideways)
    {
        Arrangement rows = isSideways ? new Row() : new Column();
        for (int i = 0; i < 30; i++)
            rows.Add(new Widget { Size = new(100) });
        var list = new ScrollList
        {
            IsSideways = isSideways,
            Size = new(1000),
            Margin = 40,
            Content = rows,
        };
        using var player = Stage.Show(list);
        // The list is rolled away first, because PlaceOf must give the place of a row wherever the
        // list stands at that moment.
        list.Place = 700;

        list.Place = list.PlaceOf((Widget)rows.Children[12]);
        var seen = player.PointOf(rows.Children[12]);
        // The row comes to the near edge of the view, behind the margin: half the view is 500,
        // less 40 of margin and half a row of 50, which leaves 410.
        Assert.Equal(new Vector2(isSideways ? -410 : 0, isSideways ? 0 : 410), seen);
        // Less than a view of rows follows the last one, so it cannot come to the near edge and
        // its place is held at End.
        Assert.Equal(list.End, list.PlaceOf((Widget)rows.Children[29]));
    }

    [Fact]
    public void A_list_that_loses_most_of_its_rows_under_the_finger_comes_back_to_the_rest()
    {
        var rows = new Column { Children = [.. Enumerable.Range(0, 30).Select(_ => new Widget { Size = new(500, 100) })] };
        var list = new ScrollList { Content = rows };
        using var player = Stage.Show(list);
        list.Place = 1200;
        while (rows.Children.Count > 12)
            rows.Children[^1].Destroy();

        // No frame runs between the loss of the rows and this drag, so the finger takes hold of a
        // list whose place still belongs to thirty rows.
        player.Drag(new Vector2(0, 0), new(0, 100));
        player.Wait(3);
        Assert.Equal(list.End, list.Place);
    }

    [Fact]
    public void A_list_follows_the_wheel_under_the_pointer()
    {
        var list = TenButtons();
        using var player = Stage.Show(list);

        player.Device.Pointer.Move(new(0, 10));
        player.Device.Pointer.Wheel(new(0, -1));
        // The wheel rolls the list over some time, so its place is read only once it has settled.
        player.Wait(2);
        Assert.InRange(list.Place, 150, 250);
    }

    [Theory]
    [InlineData(-250, 250)]
    [InlineData(250, -250)]
    public void A_list_comes_back_from_beyond_its_ends(float from, float to)
    {
        var list = TenButtons();
        using var player = Stage.Show(list);
        // A finger that moves up pushes past End, one that moves down past 0, so the list starts
        // at the end it is to be pushed over.
        list.Place = to > from ? list.End : 0;
        float end = list.Place;

        player.Device.Pointer.Press(new(0, from));
        player.Device.Pointer.Move(new(0, to));
        player.Wait(0.5f);
        // The finger has gone 500 but the list gives way by less, and it stays out there as long
        // as it is held.
        Assert.InRange(MathF.Abs(list.Place - end), 50, 400);

        player.Device.Pointer.Release(new(0, to));
        player.WaitUntil(() => list.Place == end, 2);
    }

    [Fact]
    public void What_is_cut_off_is_neither_touched_nor_drawn()
    {
        var inner = TenButtons();
        var outer = new ScrollList
        {
            Size = new(500, 1000),
            Content = new Column { Children = [new Widget { Size = new(600) }, inner] },
        };
        using var player = Stage.Show(outer);

        // The outer list reaches from -250 to 250 across and from -500 to 500 in height. Its first
        // widget takes the upper 600, so the inner list begins at -100 and is cut off at -500. The
        // first tap lies below the outer list, the second beside it though still within the inner
        // one's width of 600, and only the third lies in both.
        player.Tap(new Vector2(0, -510));
        player.Tap(new Vector2(260, -200));
        Assert.Equal(0, _clicks);
        player.Tap(new Vector2(240, -200));
        Assert.Equal(1, _clicks);

        var list = new DrawList();
        list.Collect(player.World);
        // Of ten buttons, three lie within both lists; the shadow of a fourth just reaches in.
        Assert.InRange(list.Steps.Length, 1, 4);
        Assert.All(list.Steps.ToArray(), step => Assert.Equal(new Box(-250, -500, 250, -100), step.Clip));
    }

    [Fact]
    public void Each_list_takes_the_drags_of_its_own_direction()
    {
        var inner = new ScrollList
        {
            IsSideways = true,
            Size = new(600, 200),
            Content = new Row { Children = Buttons(5) },
        };
        var slider = new Slider();
        var outer = new ScrollList
        {
            Size = new(600, 600),
            Content = new Column { Children = [inner, slider, .. Buttons(5)] },
        };
        using var player = Stage.Show(outer);

        // The drag goes 200 sideways and 10 up, so it belongs to the inner list; the slanting drag
        // on the slider is likewise the slider's alone, and the outer list stays at exactly 0.
        player.Drag(new Vector2(100, 200), new(-100, 210), 1);
        Assert.True(inner.Place > 100);
        player.Drag(player.PointOf(slider), player.PointOf(slider) + new Vector2(150, 30), 1);
        Assert.True(slider.Value > 0.6f);
        Assert.Equal(0, outer.Place);

        // This one starts on the inner list too but goes mostly up, so the outer list takes it.
        player.Drag(new Vector2(0, 200), new(10, 300), 1);
        Assert.True(outer.Place > 50);
        Assert.Equal(0, _clicks);
    }

    ScrollList TenButtons() =>
        new()
        {
            Size = new(600, 600),
            Content = new Column { Children = Buttons(10) },
        };

    Node[] Buttons(int count) => [.. Enumerable.Range(0, count).Select(_ => new Button { Clicked = () => _clicks++ })];
}
