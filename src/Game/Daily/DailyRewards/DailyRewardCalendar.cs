using TessaSort.Engine.Interface;

namespace TessaSort.Daily;

/// <summary>The free gifts of a week, or of as many days as there are.</summary>
sealed class DailyRewardCalendar : Widget
{
    const int Week = 7;
    const float Gap = 24;

    /// <summary>Shows the week in which the player is.</summary>
    public void Show(DailyRewardData data, bool isCollected = false)
    {
        foreach (var old in Children.ToArray())
            old.Destroy();
        var all = data.FreeRewards;
        bool isReady = data.HasCoinReward;
        int had = data.FreeRewardCurrentIndex < all.Count || !isReady ? Math.Min(data.FreeRewardCurrentIndex, all.Count) : 0;
        // A week that is over stays until the next one begins.
        int first = Math.Max(0, isReady ? had : had - 1) / Week * Week;
        int count = Math.Min(Week, all.Count - first);
        int cards = Math.Min(count, Week - 1);
        int lines = (cards + 2) / 3;
        bool hasLast = count == Week;
        Size = new(
            3 * DailyRewardDay.Width + 2 * Gap,
            lines * (DailyRewardDay.Height + Gap) - Gap + (hasLast ? Gap + DailyRewardDay.WideHeight : 0)
        );
        // The one of today lies over its neighbours.
        foreach (int place in Enumerable.Range(0, count).OrderBy(place => isReady && first + place == had))
        {
            int turn =
                first + place < had ? -1
                : isReady && first + place == had ? 0
                : 1;
            var day = new DailyRewardDay(first + place + 1, place, all[first + place].Count, turn)
            {
                Anchor = Anchor.Top,
                Pivot = new(0.5f),
            };
            int line = place / 3;
            // A line that is not full stands in the middle.
            int inLine = place == Week - 1 ? 1 : Math.Min(3, cards - 3 * line);
            day.Offset = new(
                (place % 3 - (inLine - 1) / 2f) * (DailyRewardDay.Width + Gap),
                -day.Size.Y / 2 - line * (DailyRewardDay.Height + Gap)
            );
            Add(day);
            if (isCollected && first + place == had - 1)
                day.PlayCollected();
            if (turn != 0 || place == Week - 1)
                continue;
            var glow = Add(DailyRewardDay.Glow());
            glow.Offset = day.Offset;
            MoveChild(glow, 0);
        }
    }
}
