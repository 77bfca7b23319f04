/*
 * Makes a scroll list whose column is given a way to make rows and one to fill them by index, so
 * players are computed from the index and not stored.
 */
using TessaSort.Engine.Interface;
using TessaSort.Social;

namespace TessaSort.Bench;

/// <summary>A thousand players, each with a name of his own.</summary>
static class LongList
{
    /// <summary>
    /// 7919 shares no factor with 10,000, so the 1000 names differ: index 1 gives Player7919, 2
    /// gives Player5838. The value 3000 - index falls to 2001.
    /// </summary>
    public static ScrollList Of(SocialContent social) =>
        new()
        {
            Size = new(1200, 1400),
            Content = new LongColumn<LeaderboardElement>(
                () => new(social),
                static (row, index) =>
                    row.Init(
                        new()
                        {
                            Name = $"Player{index * 7919 % 10_000}",
                            AvatarId = index % 30,
                            FrameId = index % 6,
                        },
                        index + 1,
                        3000 - index,
                        isUser: false
                    )
            )
            {
                RowHeight = LeaderboardElement.Height,
                Spacing = 12,
                Skim = static (row, _) => row.Skim(isUser: false),
                Count = 1000,
            },
        };
}
