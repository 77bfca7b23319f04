/*
 * Checks where widgets end up: how they hang on a parent, how canvases fit the window and stack,
 * and how rows, columns, grids and cards place and measure their children. The tests build a small
 * tree, show it on a stage, change a size or a child and read the places back, through BoxOf or
 * the Player's PointOf. Many change something after a first layout, so a remembered place that is
 * not renewed makes them fail. One test uses Garbage to see that a still frame allocates nothing.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Tests.Interface;

public sealed class LayoutTests
{
    // Boxes are left, bottom, right, top in a parent of 400 x 200 whose middle is the canvas's.
    public static TheoryData<Widget, Box> Hanging =>
        new()
        {
            {
                new Widget { Size = new(100, 50) },
                new(-50, -25, 50, 25)
            },
            {
                new Widget { Size = new(100, 50), Offset = new(10, 20) },
                new(-40, -5, 60, 45)
            },
            {
                new Widget { Size = new(100, 50), Anchor = Anchor.TopLeft },
                new(-200, 50, -100, 100)
            },
            {
                new Widget
                {
                    // Without a pivot the widget's own corner meets the anchor, as in the row
                    // above. With a pivot of 0.5 its middle lies on the parent's corner (-200,
                    // 100) instead, so it spans -250 to -150 and 75 to 125.
                    Size = new(100, 50),
                    Anchor = Anchor.TopLeft,
                    Pivot = new(0.5f),
                },
                new(-250, 75, -150, 125)
            },
            {
                new Widget { Anchor = Anchor.Fill, Insets = new(10, 20, 30, 40) },
                new(-190, -60, 170, 80)
            },
            {
                new Widget
                {
                    // Across the filled direction the insets rule and the width of 7 is ignored:
                    // -200 + 10 to 200 - 30. Pivot y of 1 puts the top on the parent's bottom edge
                    // at -100, and the offset lifts it to -95.
                    Anchor = Anchor.FillBottom,
                    Size = new(7, 50),
                    Insets = new(10, 0, 30, 0),
                    Pivot = new(0, 1),
                    Offset = new(0, 5),
                },
                new(-190, -145, 170, -95)
            },
            {
                new Widget { Anchor = new(new(0.5f, 0), new(0.75f, 1)) },
                new(0, -100, 100, 100)
            },
            {
                new Widget
                {
                    // Scale grows from the pivot, here the bottom right corner, so 100 x 50
                    // becomes 200 x 100 towards the left and top.
                    Size = new(100, 50),
                    Anchor = Anchor.BottomRight,
                    Scale = new(2),
                },
                new(0, -100, 200, 0)
            },
        };

    [Theory]
    [MemberData(nameof(Hanging))]
    public void A_widget_hangs_on_its_parent(Widget widget, Box expected)
    {
        var parent = new Widget { Size = new(40, 20), Children = [widget] };
        using var player = Stage.Show(parent);

        // Asked once before, so that what it remembers is out of date.
        _ = BoxOf(widget);
        parent.Size = new(400, 200);
        Assert.Equal(expected, BoxOf(widget));

        // Moving the parent without resizing it must shift the child's place by the same amount.
        parent.Offset = new(5, 6);
        Assert.Equal(new(expected.Left + 5, expected.Bottom + 6, expected.Right + 5, expected.Top + 6), BoxOf(widget));
    }

    /// <summary>
    /// The last two numbers are half the canvas's size. A window of 540 x 960 is scaled by 1242 /
    /// 540 = 2.3, which makes it 2208 high, half of which is 1104. In the wide window the canvas
    /// keeps 1242 x 2208 and does not spread to the sides.
    /// </summary>
    [Theory]
    [InlineData(1242, 2208, 621, 1104)]
    [InlineData(1242, 2688, 621, 1344)]
    [InlineData(540, 960, 621, 1104)]
    [InlineData(2208, 1104, 621, 1104)]
    public void A_canvas_follows_the_window(float width, float height, float right, float top)
    {
        var corner = new Widget { Anchor = Anchor.TopRight };
        var sky = new Canvas { FillsWindow = true, Children = [new Widget { Anchor = Anchor.Fill }] };
        using var player = Stage.Show(corner);
        player.World.Root.Add(sky);

        player.World.Screen.Resize(new(width, height));

        Assert.Equal(new Vector3(right, top, 0), corner.WorldPosition);
        // A canvas with FillsWindow takes the whole window, also where the ordinary canvas leaves
        // room at the sides.
        Assert.Equal(player.World.Screen.Window, ((Widget)sky.Children[0]).ActualSize);
    }

    [Fact]
    public void A_canvas_below_a_widget_is_a_layer_of_its_own()
    {
        var low = new Button { Text = "low" };
        var high = new Button { Text = "high" };
        // The canvas with the higher order comes first in the tree, so plain tree order would draw
        // it below. Both buttons are in the middle, and the later canvas of order 1 lies between
        // them with a widget that stops touches.
        using var player = Stage.Show(new Canvas { Order = 2, Children = [high] }, low);
        player.World.Root.Add(new Canvas { Order = 1, Children = [new Widget { Size = new(50), StopsTouches = true }] });

        var list = new DrawList();
        list.Collect(player.World);
        var texts = list.Steps.ToArray().Select(step => step.Picture).OfType<Lettering>().Select(text => text.Text);
        Assert.Equal(["low", "high"], texts);
        // The same point is asked of the top and the bottom view. Each answers for its own layer
        // only, so the canvas between them hides neither button.
        Assert.Equal(high, player.World.Of<Views>().FromBelow[^1].Hit(default));
        Assert.Equal(low, player.World.Of<Views>().FromBelow[0].Hit(default));
    }

    /// <summary>
    /// Each text lists the middles of the visible children, each 45 x 25, in a parent of 800 x 75.
    /// In a row with a spacing of 10 the step is 55, so three stand at -55, 0 and 55. Align changes
    /// nothing there, as the row is just as wide as its children.
    /// </summary>
    public static TheoryData<Arrangement, int, string> Arrangements =>
        new()
        {
            {
                new Row { Spacing = 10 },
                3,
                "-55,0 0,0 55,0"
            },
            {
                new Row { Spacing = 10, Align = new(0, 1) },
                3,
                "-55,0 0,0 55,0"
            },
            {
                new Column { Spacing = 10 },
                3,
                "0,35 0,0 0,-35"
            },
            {
                new Column { Anchor = Anchor.FillTop, Align = new(0, 0.5f) },
                2,
                "-377.5,25 -377.5,0"
            },
            {
                new Grid { Spacing = 10, Columns = 3 },
                5,
                "-55,17.5 0,17.5 55,17.5 -27.5,-17.5 27.5,-17.5"
            },
            {
                new Grid { Spacing = 10, Columns = 3 },
                2,
                "-27.5,0 27.5,0"
            },
            {
                new Grid
                {
                    // Align x of 0 starts the short last line at the left, under the first
                    // columns, where the grid above centers it.
                    Spacing = 10,
                    Columns = 3,
                    Align = new(0, 1),
                },
                5,
                "-55,17.5 0,17.5 55,17.5 -55,-17.5 0,-17.5"
            },
            {
                new Grid
                {
                    // Zero columns means as many as fit: 800 - 600 leaves 200, room for four of
                    // 45. The fifth child stands alone in the middle of the second line.
                    Columns = 0,
                    Anchor = Anchor.FillTop,
                    Insets = new(300, 0, 300, 0),
                },
                5,
                "-67.5,25 -22.5,25 22.5,25 67.5,25 0,0"
            },
            {
                new Grid
                {
                    // Only 20 units are left, less than one child's width, yet there is still one
                    // column.
                    Columns = 0,
                    Anchor = Anchor.FillTop,
                    Insets = new(390, 0, 390, 0),
                },
                2,
                "0,25 0,0"
            },
        };

    [Fact]
    public void A_grid_of_fixed_cells_leaves_its_rest_at_the_left()
    {
        var grid = new CustomGridLayoutGroup { CellSpacing = new(4, 2) };
        for (int i = 0; i < 7; i++)
            grid.Add(new Widget());
        using var player = Stage.Show(grid);
        // Three columns with a step of 100 use 300 of the 350, so the first starts at the rest of
        // 50 plus the spacing of 4, which is 54. Downwards there is no rest, only the spacing of
        // 2.
        grid.SetLayoutPositions(new(350, 300), [.. grid.Children.Cast<Widget>()]);
        Assert.Equal([54, 154, 254, 54, 154, 254, 54], grid.Children.Cast<Widget>().Select(item => item.Offset.X));
        Assert.Equal([-2, -2, -2, -102, -102, -102, -202], grid.Children.Cast<Widget>().Select(item => item.Offset.Y));
    }

    /// <summary>
    /// The step is 60 across and 40 up, and filling starts at the bottom right. By rows, five
    /// children make a line of three and a centered line of two at 30 and -30. By columns, two rows
    /// make pairs, and the fifth child stands alone at the lower left.
    /// </summary>
    [Theory]
    [InlineData(false, 0.5f, "60,-20 0,-20 -60,-20 30,20 -30,20")]
    [InlineData(true, 0, "60,-20 60,20 0,-20 0,20 -60,-20")]
    public void A_centered_grid_fills_its_lines_from_any_corner(bool fillsColumns, float align, string expected)
    {
        var grid = new CenteredGridLayout
        {
            CellSize = new(50, 30),
            Spacing = 10,
            Align = new(align),
            FillsColumns = fillsColumns,
            Columns = 0,
            Rows = 2,
            StartsRight = true,
            StartsBelow = true,
        };
        for (int i = 0; i < 5; i++)
            grid.Add(new Widget());
        using var player = Stage.Show(grid);
        var places = grid.Children.Select(child => player.PointOf(child));
        Assert.Equal(expected, string.Join(' ', places.Select(point => FormattableString.Invariant($"{point.X},{point.Y}"))));
        // The cell decides the size of a child; these were added without one.
        Assert.All(grid.Children, child => Assert.Equal(grid.CellSize, ((Widget)child).ActualSize));
    }

    [Theory]
    [MemberData(nameof(Arrangements))]
    public void Children_stand_in_order_and_close_gaps(Arrangement arrangement, int count, string expected)
    {
        var parent = new Widget { Size = new(800, 75), Children = [arrangement] };
        using var player = Stage.Show(parent);
        // Adds one child more than count, since the second is hidden below and must leave no gap.
        for (int i = 0; i <= count; i++)
            arrangement.Add(new Widget { Size = new(45, 25), Anchor = Anchor.TopLeft });

        arrangement.Children[1].Visible = false;

        var shown = arrangement.Children.Where(child => child.Visible).Select(child => player.PointOf(child));
        Assert.Equal(expected, string.Join(' ', shown.Select(point => FormattableString.Invariant($"{point.X},{point.Y}"))));

        var last = (Widget)arrangement.Children[^1];
        var before = arrangement.ActualSize;
        // The arrangement's size is read again with no frame between, so it must notice a child's
        // new size by itself.
        last.Size *= 2;
        Assert.NotEqual(before, arrangement.ActualSize);
        // Of count + 1 children the last and the hidden one go, which leaves count - 1, without
        // waiting for a frame.
        last.Destroy();
        arrangement.Children[1].Destroy();
        Assert.Equal(count - 1, arrangement.Children.Count);
    }

    [Fact]
    public void A_card_grows_with_what_it_holds()
    {
        var text = new Widget { Size = new(100, 50) };
        var card = new Card
        {
            Lip = 10,
            Padding = new(10, 20, 30, 40),
            Children = [text],
        };
        using var player = Stage.Show(card);

        text.Size = new(200, 60);

        // Padding is left, top, right, bottom. The width is 200 + 10 + 30 = 240 and the height 60
        // + 20 + 40 + 10 for the lip = 130. The lip is at the bottom, so the text's lower edge is
        // 50 above the card's: -65 + 50 = -15.
        Assert.Equal(new Vector2(240, 130), card.ActualSize);
        Assert.Equal(new Box(-110, -15, 90, 45), BoxOf(text));
    }

    [Fact]
    public void A_quiet_frame_leaves_no_garbage()
    {
        using var player = Stage.Show(
            new Button { Text = "Continue" },
            new ScrollList { Content = new Column { Children = [new Switch(), new Slider(), new ProgressBar { Value = 0.5f }] } },
            new TabBar { Names = ["One", "Two"] },
            new Counter { Value = 12 }
        );
        player.World.Root.Add(new Popup { Title = "Well done!", HasRays = true });
        var list = new DrawList();
        // The first frames may allocate, while the popup still moves in and buffers grow, so a
        // hundred of them pass before measuring.
        for (int i = 0; i < 100; i++)
            Frame();

        Assert.Equal(0, Garbage.Of(Frame));

        void Frame()
        {
            player.Frame();
            list.Collect(player.World);
        }
    }

    /// <summary>
    /// Takes two opposite corners to the world, which is enough for a widget that is moved or
    /// scaled but not turned.
    /// </summary>
    static Box BoxOf(Widget widget)
    {
        var box = widget.Box;
        var low = widget.ToWorld(new(box.Left, box.Bottom, 0));
        var high = widget.ToWorld(new(box.Right, box.Top, 0));
        return new(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>A text finds its lines only when it is given its place.</summary>
    [Fact]
    public void Children_that_change_while_they_are_placed_still_close_up()
    {
        var texts = Enumerable
            .Range(0, 3)
            .Select(static _ => new Label { Text = "One two three four five six seven eight", Anchor = Anchor.FillMiddle })
            .ToArray();
        var column = new Column { Anchor = Anchor.FillMiddle, Spacing = 10 };
        foreach (var text in texts)
            column.Add(new Row { Anchor = Anchor.FillMiddle, Children = [new Widget { Size = new(50) }, text] });
        var room = new Widget { Size = new(900, 800), Children = [column] };
        using var player = Stage.Show(room);
        // Narrow and wide widths take turns, so the texts gain lines and lose them again, and the
        // rows' heights change both ways during placement.
        foreach (float width in new[] { 300f, 700, 200, 900 })
        {
            room.Size = new(width, 800);
            var boxes = column
                .Children.OfType<Widget>()
                .Select(static row => (Top: row.Middle.Y + row.ActualSize.Y / 2, Bottom: row.Middle.Y - row.ActualSize.Y / 2))
                .ToArray();
            // Neighbours must keep the column's spacing of 10, and the first top and last bottom
            // must lie equally far from the middle. Heights from an earlier width would break one
            // or the other.
            Assert.Equal(10, boxes[0].Bottom - boxes[1].Top, 0.01f);
            Assert.Equal(10, boxes[1].Bottom - boxes[2].Top, 0.01f);
            Assert.Equal(0, boxes[0].Top + boxes[2].Bottom, 0.01f);
        }
    }

    [Fact]
    public void Long_texts_keep_to_the_room_that_others_leave_them()
    {
        const string text = "Maximiliane von und zu Hohenstein the Younger";
        var wrapped = new Label { Text = text };
        var name = new Label { Text = text, Anchor = Anchor.FillMiddle };
        var score = new Widget { Size = new(200, 50) };
        var column = new Column
        {
            Anchor = Anchor.FillMiddle,
            Children =
            [
                wrapped,
                new Row
                {
                    Anchor = Anchor.FillMiddle,
                    Spacing = 20,
                    Children = [new Widget { Size = new(100) }, name, score],
                },
            ],
        };
        using var player = Stage.Show(new Widget { Size = new(800, 900), Children = [column] });
        Assert.InRange(wrapped.ActualSize.X, 400, 800);
        // The name gets what is left of 800: 800 - 100 - 200 - 2 * 20 = 460. The score ends at the
        // right edge, so its middle is at 400 - 100 = 300.
        Assert.Equal((460, 300), (name.ActualSize.X, score.Middle.X));

        // A wider neighbour takes its 100 units from the name, not from the room: 360 remain, and
        // the score's middle moves to 400 - 150 = 250.
        score.Size = new(300, 50);
        Assert.Equal((360, 250), (name.ActualSize.X, score.Middle.X));
    }
}
