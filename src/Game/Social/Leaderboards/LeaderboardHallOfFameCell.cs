using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>A past season and its best players. Of one with fewer there are fewer.</summary>
sealed class LeaderboardHallOfFameCell : Widget
{
    // In the middle, at the left, at the right.
    static readonly float[] Places = [0, -345, 345];

    // What the seasons of the year are known by.
    static readonly (uint Color, string Pattern)[] Seasons =
    [
        (0x6FA8F5, "snow"),
        (0x63C584, "clover"),
        (0x3FBFD0, "wave"),
        (0xD98BC9, "apple"),
    ];

    public LeaderboardHallOfFameCell(SocialContent social, string userId, DateTime start, IReadOnlyList<LeaderboardRow> rows)
    {
        Size = new(LeaderboardElement.Width, 550);
        int quarter = (start.Month - 1) / 3;
        var (color, pattern) = Seasons[quarter];
        Container = Add(
            new Card
            {
                Anchor = Anchor.Fill,
                Rounding = 64,
                Tone = Tone.Of(Color.Rgb(color)),
            }
        );
        for (int i = 0; i < 8; i++)
            Container.Add(
                new Widget
                {
                    Anchor = Anchor.At(0.07f + 0.123f * i, i % 2 == 0 ? 0.72f : 0.42f),
                    Pivot = new(0.5f),
                    Size = new(110),
                    Angles = new(0, 0, i % 3 * 20 - 20),
                    Picture = new Art(pattern),
                    Color = Color.White.Fade(0.16f),
                }
            );
        Container.Add(
            new Label
            {
                Anchor = Anchor.Top,
                Offset = new(0, -18),
                KeyWord = NameOf(start),
                Style = Container.Tone.Text(50),
            }
        );
        for (int i = Math.Min(rows.Count, Places.Length) - 1; i >= 0; i--)
            Container.Add(
                new LeaderboardHallOfFameCellElement(social, rows[i], i, rows[i].UserId == userId) { Offset = new(Places[i], 28) }
            );
    }

    /// <summary>All that slides in and out.</summary>
    public Card Container { get; }

    /// <summary>As in "Oct to Dec 2026".</summary>
    public static LocalizedText NameOf(DateTime start) => (LeaderboardQuarter1 + (start.Month - 1) / 3).With($"{start.Year}");
}
