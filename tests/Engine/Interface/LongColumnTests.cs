/*
 * Checks that a long column in a scroll list keeps only a handful of row widgets and fills them
 * with the right text. Thousand builds the list and its column, Stage.Show puts them before a
 * player, and drags, rolls and waits then move the list. AssertShown compares what the rows show
 * with their indices.
 */
using System.Numerics;
using TessaSort.Engine.Interface;

namespace TessaSort.Engine.Tests.Interface;

public sealed class LongColumnTests
{
    const string Bar = "-";

    int _filled;

    [Fact]
    public void A_thousand_rows_are_a_dozen_that_always_show_what_stands_where_the_list_is()
    {
        var (list, column) = Thousand();
        using var player = Stage.Show(list);
        player.Frame();
        AssertShown(column, 0);
        Assert.InRange(column.Children.Count, 10, 12);

        player.Drag(new Vector2(0, -300), new(0, 300), 0.3f);
        player.Wait(4);
        // A row takes 100 and its spacing 10, so the first row in view is the place divided by 110
        // and rounded down: 560 gives row 5.
        AssertShown(column, (int)(list.Place / 110));

        list.RollTo(column.PlaceOf(999), 0.35f);
        player.Wait(0.1f);
        // Amid the quick roll some rows carry the text of Skim instead of being filled, which
        // keeps the number of fills low.
        Assert.Contains(column.Rows, static row => row.Row.Text == Bar);
        player.Wait(0.5f);
        // The rows take 1000 * 110 - 10 = 109990 and the view 1000, so the end is 108990, and
        // 108990 / 110 gives row 990.
        AssertShown(column, 990);
        Assert.True(_filled < 60, $"{_filled} rows were filled, most of which nobody could read");
        Assert.Equal(list.End, list.Place);
        Assert.InRange(column.Children.Count, 10, 12);
    }

    [Fact]
    public void A_column_that_gets_other_rows_shows_no_old_ones()
    {
        var (list, column) = Thousand();
        using var player = Stage.Show(list);
        list.Place = column.PlaceOf(500);
        player.Frame();

        column.Count = 3;
        // Row 500 began at 55000, far past three rows, so the list gets time to come back.
        player.Wait(2);
        AssertShown(column, 0);
        Assert.Equal(3, column.Rows.Count());
        column.Count = 0;
        Assert.Empty(column.Rows);
    }

    (ScrollList, LongColumn<Label>) Thousand()
    {
        var column = new LongColumn<Label>(
            static () => new Label { Text = Bar },
            (row, index) =>
            {
                _filled++;
                row.Text = $"{index}";
            }
        )
        {
            RowHeight = 100,
            Spacing = 10,
            Skim = static (row, _) => row.Text = Bar,
            Count = 1000,
        };
        return (new ScrollList { Size = new(900, 1000), Content = column }, column);
    }

    static void AssertShown(LongColumn<Label> column, int first)
    {
        Assert.Equal(first, column.Rows.First().Index);
        Assert.All(column.Rows, row => Assert.Equal($"{row.Index}", row.Row.Text));
        Assert.All(column.Rows, row => Assert.Equal(-110f * row.Index, row.Row.Offset.Y));
    }
}
