/*
 * Places a row at several heights in a list and checks on which side it sticks out and whether it
 * still counts as visible.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class WidgetExtensionsTests
{
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(460, 0, true)]
    [InlineData(490, 1, true)]
    [InlineData(510, 1, false)]
    [InlineData(-460, 0, true)]
    [InlineData(-490, -1, true)]
    [InlineData(-2000, -1, false)]
    public void A_row_is_seen_above_below_or_in_its_list(float height, int state, bool isVisible)
    {
        // The list reaches 500 from its middle and the row 50 from its own. At 460 the row ends at
        // 510, within the margin of 20; at 490 it ends at 540 and counts as above.
        var row = new Widget { Size = new(400, 100), Offset = new(0, height) };
        // The offset of 70 shows whether heights are taken relative to the list.
        var list = new Widget
        {
            Size = new(400, 1000),
            Offset = new(0, 70),
            Children = [new Widget { Children = [row] }],
        };
        using var player = new Player(device =>
        {
            device.World.Root.Add(new Canvas { Children = [list] });
            return null;
        });
        Assert.Equal(state, list.GetVerticalStateOfElement(row, 20));
        Assert.Equal(isVisible, list.IsChildVisible(row));
    }
}
