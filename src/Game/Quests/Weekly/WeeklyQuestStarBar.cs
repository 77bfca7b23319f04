/*
 * Builds the card with the week's bar, its star count and its chests, each placed along the bar by
 * the stars it needs. The constructor lays everything out from the saved run and sets Collected
 * last. From then on that setter keeps bar, count and chests in step, and Next and Find search the
 * same chests.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Quests;

/// <summary>How many stars of the week the player has, and which chests they open.</summary>
sealed class WeeklyQuestStarBar : Card
{
    const float Length = 840;
    /// <summary>
    /// Where the bar begins: its own offset of -30 less half its length, so -450. It must follow
    /// when the bar is moved.
    /// </summary>
    const float Left = -30 - Length / 2;

    static readonly Tone Violet = Palette.Current.Violet;

    // The last one is the noblest.
    static readonly ChestType[] Types = [ChestType.Gold, ChestType.Silver, ChestType.Bronze];

    readonly List<WeeklyQuestChest> _chests = [];
    readonly WeeklyQuestSaveData _run;
    readonly Label _count = new()
    {
        Anchor = Anchor.TopLeft,
        Offset = new(64, -64),
        Style = Violet.Text(84),
    };
    readonly ProgressBar _bar = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(-30, 50),
        Size = new(Length, 84),
        Rounding = 42,
        Seconds = 0.3f,
        Tone = Palette.Current.Yellow,
        Groove = Color.Rgb(0x5A2BAE),
        IsGlossy = true,
    };

    public WeeklyQuestStarBar(
        float width,
        WeeklyQuestSaveData run,
        IReadOnlyList<WeeklyQuestReward> chests,
        Action<WeeklyQuestChest> tapped
    )
    {
        _run = run;
        Size = new(width, 440);
        Rounding = 72;
        Lip = 22;
        Tone = Violet;
        _bar.Most = run.TotalStars;
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Insets = new(8),
                Clips = true,
                Children =
                [
                    new Widget
                    {
                        Offset = new(0, -40),
                        Size = new(1500),
                        Picture = new Rays(12),
                        Color = Color.White.Fade(0.2f),
                    },
                ],
            }
        );
        Add(_bar);
        Add(
            new Widget
            {
                Anchor = Anchor.BottomLeft,
                Offset = new(30, 2),
                Size = new(200),
                Picture = Stars.Smiling,
            }
        );
        Add(_count);
        for (int i = 0; i < chests.Count; i++)
        {
            // Counted from the end: of five chests the last is gold, the fourth silver, and the
            // first three bronze.
            var type = Types[Math.Min(chests.Count - 1 - i, Types.Length - 1)];
            // Declared before it is made, because its own tap handler hands it on.
            WeeklyQuestChest chest = null!;
            // The nobler, the larger: bronze gets 226, silver 252, gold 278.
            chest = new(chests[i], type, 226 + 26 * (Types.Length - 1 - Array.IndexOf(Types, type)), run.StarsFor(chests[i]))
            {
                // With 20 stars in the week, a chest at 50 percent needs 10 and stands at -450 +
                // 840 * 10 / 20 = -30, the middle of the bar.
                Offset = new(Left + Length * run.StarsFor(chests[i]) / run.TotalStars, 112),
                IsCollected = run.IsCollected(chests[i]),
                Tapped = () => tapped(chest),
            };
            _chests.Add(Add(chest));
        }
        // Only after the chests are in the list, since the setter marks those that are reached.
        Collected = run.StarsCollected;
    }

    /// <summary>The stars that have arrived.</summary>
    public int Collected
    {
        get;
        set
        {
            field = value;
            _bar.Value = value;
            _count.Text = $"{value}/{_run.TotalStars}";
            foreach (var chest in _chests)
                chest.IsReached = value >= _run.StarsFor(chest.Chest);
        }
    }

    /// <summary>To which the player's next stars go.</summary>
    public WeeklyQuestChest Next => _chests.Find(static chest => !chest.IsReached) ?? _chests[^1];

    /// <summary>
    /// Compared by percentage, not by reference, so a reward read anew from the save still finds
    /// its chest. Null when none has it.
    /// </summary>
    public WeeklyQuestChest? Find(WeeklyQuestReward reward) =>
        _chests.Find(chest => chest.Chest.RewardAtStarsCount == reward.RewardAtStarsCount);
}
