using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>A free gift in the calendar. Its height tells the time: sunk when it is over, raised when it is now.</summary>
sealed class DailyRewardDay : Widget
{
    public const float Width = 266;
    public const float Height = 240;

    /// <summary>The last one of a week lies across.</summary>
    public const float WideHeight = 220;

    static readonly Palette Colors = Palette.Current;

    // More from day to day.
    static readonly Func<Picture>[] Looks =
    [
        () => RewardTypes.Coins.Icon,
        () => new Portrait(Hoards.Few(), 32),
        () => new Portrait(Hoards.Stacks(), 32),
        () => new Portrait(Hoards.InPouch(), 32),
        () => new Portrait(Hoards.InBucket(), 32),
        () => new Portrait(Hoards.InCart(), 32),
        () => new Portrait(Hoards.InChest(), 30),
    ];
    static readonly Picture?[] Seen = new Picture?[Looks.Length];

    readonly Seal _got = Seal.Got;

    /// <param name="place">Its place in the week, from 0.</param>
    /// <param name="turn">Below 0 the player has had it; with 0 it is there now.</param>
    public DailyRewardDay(int day, int place, int coins, int turn)
    {
        bool isWide = place == Looks.Length - 1;
        Size = isWide ? new(3 * Width + 48, WideHeight) : new(Width, Height);
        if (turn == 0)
            Scale = new(isWide ? 1.04f : 1.14f);
        var tone =
            turn == 0 ? Colors.Yellow
            : isWide ? Colors.Violet
            : Colors.Inlay;
        var card = turn < 0 ? new Field() : new Card { Tone = tone, Lip = 12 };
        card.Anchor = Anchor.Fill;
        card.Rounding = 48;
        card.Shadow = turn == 0 ? 0.31f : 0;
        card.StopsTouches = false;
        Add(card);
        float side = isWide ? 150 : 0;
        card.Add(
            new Label
            {
                Anchor = Anchor.Top,
                Offset = new(side, isWide ? -24 : -8),
                KeyWord = turn == 0 ? DailyRewardsToday : DailyRewardDayText.With(day),
                Style = (card.Tone with { Ink = turn > 0 && !isWide ? Colors.Heading : card.Tone.Ink }).Text(isWide ? 56 : 42),
                Alpha = turn < 0 ? 0.6f : 1,
                MostWidth = Width - 30,
                Wraps = false,
            }
        );
        card.Add(
            new Widget
            {
                Size = new(isWide ? 250 : 114),
                Offset = new(isWide ? -230 : 0, isWide ? 16 : -2),
                Picture = Seen[place] ??= Looks[place](),
                Alpha = turn < 0 ? 0.55f : 1,
            }
        );
        if (turn < 0)
        {
            _got.Offset = new(side, 40);
            card.Add(_got);
        }
        else
            card.Add(
                new Label
                {
                    Anchor = Anchor.Bottom,
                    Offset = new(side, isWide ? 26 : 4),
                    Text = CustomUtilities.FormatNumberWithSpaces(coins),
                    Style = tone.Text(isWide ? 72 : 48),
                }
            );
    }

    /// <summary>The light around the one of today. It lies below its neighbours, whose words it would veil.</summary>
    public static Widget Glow() =>
        new()
        {
            Anchor = Anchor.Top,
            Pivot = new(0.5f),
            Size = new(417),
            Picture = new Spot(0.56f),
            Color = Color.Rgb(0xFFA91F, 0.85f),
        };

    /// <summary>The player has just taken it.</summary>
    public void PlayCollected()
    {
        _got.Scale = default;
        _got.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
    }
}
