/*
 * Lays out a card for each entry of `RewardTypes.All`, with its icon in two sizes and its name.
 * The constructor builds everything once, and the page has no state or behaviour after that, so a
 * new reward type appears as soon as it is in that list.
 */
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Shots;

/// <summary>Everything that players can be given, large, and as small as on a button.</summary>
sealed class RewardsPage : Node
{
    public RewardsPage()
    {
        Add(new Ground());
        // Four cards of 270 and three gaps of 26 make the grid 1158 units wide. A fifth column
        // would need smaller cards.
        var grid = new Grid { Columns = 4, Spacing = 26 };
        // The cards follow the order of the list, four to a row, and the last row may be shorter.
        foreach (var type in RewardTypes.All)
            grid.Add(
                new Card
                {
                    Size = new(270, 330),
                    Rounding = 46,
                    Children =
                    [
                        new Widget
                        {
                            // The same icon is used at 200 and again at 70, to show whether it can
                            // still be recognised when small. The name below may take 250 of the
                            // card's 270 units and stays on one line, so it has to shrink from 30,
                            // down to 20 at the least.
                            Anchor = Anchor.Top,
                            Offset = new(0, -16),
                            Size = new(200),
                            Picture = type.Icon,
                        },
                        new Widget
                        {
                            Anchor = Anchor.BottomLeft,
                            Offset = new(14, 54),
                            Size = new(70),
                            Picture = type.Icon,
                        },
                        new Label
                        {
                            Anchor = Anchor.Bottom,
                            Offset = new(0, 12),
                            Text = type.Name.Replace("IAPRewardType_", ""),
                            Style = Palette.Current.Card.Text(30),
                            MostWidth = 250,
                            LeastSize = 20,
                            Wraps = false,
                        },
                    ],
                }
            );
        Add(new Canvas { Children = [grid] });
    }
}
