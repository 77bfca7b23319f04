using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>What can be won, or is paid out now, side by side in a sunk field, the best in the middle. Of many it shows three, and counts the others.</summary>
sealed class GameEventPrizes : Widget
{
    const int Shown = 3;
    const float Width = 846;

    /// <param name="prizes">The best first.</param>
    /// <param name="badgeOf">Where each is for a place: what says for which, from 1 on.</param>
    public GameEventPrizes(IReadOnlyList<IAPReward> prizes, Func<int, Widget>? badgeOf = null)
    {
        Size = new(Width, 250);
        Picture = new Groove(250, 56, Color.Rgb(0xDDE4FF));
        Visible = prizes.Count > 0;
        IAPReward[] row = [.. prizes.Take(Shown)];
        if (row.Length == Shown)
            (row[0], row[1]) = (row[1], row[0]);
        for (int i = 0; i < row.Length; i++)
        {
            float x = Width / row.Length * (i - (row.Length - 1) / 2f);
            Put(row[i], x, isBest: 2 * i == row.Length - 1);
            if (badgeOf?.Invoke(row.Length == Shown && i < 2 ? 2 - i : i + 1) is not { } badge)
                continue;
            badge.Offset = new(x - 100, 84);
            Add(badge);
        }
        if (prizes.Count > Shown)
            Add(
                new Pill
                {
                    Anchor = Anchor.TopRight,
                    Pivot = new(0.5f),
                    Offset = new(-36, -6),
                    Size = new(124, 76),
                    Rounding = 38,
                    Lip = 8,
                    Tone = Palette.Current.Dark,
                    Text = $"+{prizes.Count - Shown}",
                    TextSize = 44,
                }
            );
    }

    /// <summary>As in "1,500", "x2" or "1h".</summary>
    public static string AmountOf(IAPReward prize) =>
        prize.RewardType.IsCoins ? CustomUtilities.FormatNumberWithSpaces(prize.Amount) : RewardItem.AmountOf(prize);

    void Put(IAPReward prize, float x, bool isBest)
    {
        if (isBest)
            Add(
                new Widget
                {
                    Offset = new(x, 20),
                    Size = new(330),
                    Picture = new Spot(0),
                    Color = Color.Rgb(0xFFE27A, 0.9f),
                }
            );
        Add(new Toy(prize.RewardType.Icon, isBest ? 196 : 160) { Offset = new(x, isBest ? 34 : 28) });
        Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(x, 6),
                Text = AmountOf(prize),
                Style = new(60, Color.White) { Outline = Palette.Current.Dark.Bottom },
            }
        );
    }
}
