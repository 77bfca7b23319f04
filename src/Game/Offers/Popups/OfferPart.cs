using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>One of several cards side by side in an offer: a line for each thing that comes with it, and below them perhaps a button.</summary>
sealed class OfferPart : Card
{
    public const float Gap = 24;

    const float Margin = 44;

    readonly Column _things;

    /// <param name="count">How many cards stand side by side.</param>
    public OfferPart(IReadOnlyList<IAPReward> rewards, int count, Tone tone)
    {
        float width = WidthOf(count);
        // Where it is narrow, and there is little to show, each thing stands large above its amount.
        bool isStacked = count > 2 && rewards.Count < 3;
        float line = count < 3 ? 132 : 80;
        (Rounding, Lip, Shadow, Tone) = (56, 14, 0, tone);
        _things = new()
        {
            Anchor = Anchor.Top,
            Offset = new(0, -Margin - 12),
            Spacing = 0.14f * line,
            Align = new(isStacked ? 0.5f : 0, 0.5f),
            Children = [.. rewards.Select(reward => isStacked ? Stacked(reward) : Line(reward))],
        };
        Add(_things);
        Size = new(width, 2 * Margin + 24 + rewards.Count * (isStacked ? 216 : 1.14f * line));

        Widget Line(IAPReward reward) =>
            new Caption
            {
                Icon = reward.RewardType.Icon,
                IconSize = line,
                Spacing = 0.12f * line,
                Text = CardRewards.TextOf(reward),
                Style = tone.Text(MathF.Max(46, 0.5f * line)),
                Room = new(width - 32, line),
            };

        Widget Stacked(IAPReward reward) =>
            new Column
            {
                Spacing = 2,
                Children =
                [
                    new Widget { Size = new(136), Picture = reward.RewardType.Icon },
                    new Label
                    {
                        Text = CardRewards.TextOf(reward),
                        Style = tone.Text(54),
                        MostWidth = width - 32,
                    },
                ],
            };
    }

    /// <summary>What is on it stands in its middle, however high its neighbours make it.</summary>
    public bool IsCentered
    {
        init => (_things.Anchor, _things.Offset) = value ? (Anchor.Center, default) : (_things.Anchor, _things.Offset);
    }

    /// <summary>What the player presses to have it.</summary>
    public Widget? Foot
    {
        init
        {
            if (value is null)
                return;
            (value.Anchor, value.Offset) = (Anchor.Bottom, new(0, 18));
            Add(value);
            Size += new Vector2(0, value.Size.Y);
        }
    }

    public static float WidthOf(int count) => (846 - (count - 1) * Gap) / count;

    /// <summary>All as high as the highest.</summary>
    public static Row Beside(params IReadOnlyList<OfferPart> parts)
    {
        float height = parts.Max(part => part.Size.Y);
        foreach (var part in parts)
            part.Size = part.Size with { Y = height };
        return new() { Spacing = Gap, Children = [.. parts] };
    }

    /// <summary>It comes on top of the one before.</summary>
    public void AddPlus() =>
        Add(
            new Card
            {
                Anchor = Anchor.Left,
                Pivot = new(0.5f),
                Offset = new(-Gap / 2, 0),
                Size = new(84),
                Rounding = 42,
                Lip = 8,
                Tone = Palette.Current.Red,
                IsTouchable = false,
                Children = [new Widget { Size = new(50), Picture = new Art("plus") }],
            }
        );
}
