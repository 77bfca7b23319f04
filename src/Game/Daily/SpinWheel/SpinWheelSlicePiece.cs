/*
 * Builds one sector of the wheel: a coloured field, a peg on its border, and a group with shadow,
 * icon and amount. The constructor turns the whole node to its place by index and makes the prize
 * smaller on crowded wheels. Appear then scales just the group, while Celebrate lights up the
 * field and punches the icon.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.Economy.Paints;

namespace TessaSort.Daily;

/// <summary>One slice of the wheel, with its prize on it.</summary>
sealed class SpinWheelSlicePiece : Node
{
    const float Thickness = 0.2f;
    const float Light = 0.3f;

    // Where an amount stands, an eighth of the wheel is so wide, in units of pictures.
    const float TextWidth = 104;

    readonly Model _field;
    readonly Node _things = new();
    readonly Sprite _icon;

    public SpinWheelSlicePiece(IAPReward reward, int index, int count)
    {
        Reward = reward;
        var color = SpinWheelToy.ColorOf(index);
        // On a full wheel things are smaller.
        float size = MathF.Min(1, 8f / count);
        // Slice 3 of 8 stands at 135 degrees. What is added below is placed as for slice 0 and
        // turns along with the node.
        Angles = new(0, 360f / count * index, 0);
        _field = Add(
            new Model
            {
                Mesh = SpinWheelToy.Slice(count),
                Color = color,
                Position = new(0, -Thickness, 0),
            }
        );
        Add(_things);
        _things.Position = new(0, 0.02f, 2.2f);
        _things.Add(
            new Sprite
            {
                Picture = new Spot(0.2f),
                Size = new(1.4f * size),
                Color = Color.Rgb(0x2A1C6B, 0.24f),
                Position = new(0, 0, -0.06f),
                Angles = new(90, 0, 0),
                Order = -1,
            }
        );
        _icon = _things.Add(
            new Sprite
            {
                Picture = reward.RewardType.Icon,
                Size = new(1.2f * size),
                Scale = new(reward.RewardType.IsCardPack ? 1.25f : 1),
                Angles = new(90, 0, 0),
            }
        );
        if (AmountOf(reward) is { Length: > 0 } amount)
        {
            bool isPale = SpinWheelToy.IsPale(index);
            var text = new Lettering(amount, new(46, isPale ? Ink : Color.White) { Outline = isPale ? null : color.Shaded() });
            // The amount is shrunk to fit but not enlarged: a text 208 wide gets scale 0.5 with 8
            // slices, and a third with 12, where size is 2/3.
            _things.Add(
                new Sprite
                {
                    Picture = text,
                    Position = new(0, 0, -0.76f),
                    Scale = new(MathF.Min(1, TextWidth * size / text.Size.X)),
                    Angles = new(90, 0, 0),
                    Order = 1,
                }
            );
        }
        // Half a slice further on, so the peg stands on the border to the next one: 22.5 degrees
        // with 8 slices. SpinWheelPointer.Follow counts on this half step.
        var (sin, cos) = MathF.SinCos(MathF.PI / count);
        Add(new Model { Mesh = SpinWheelToy.Peg, Position = SpinWheelToy.PegRadius * new Vector3(sin, 0, cos) });
    }

    public IAPReward Reward { get; }

    /// <summary>Lets its prize jump onto it.</summary>
    public void Appear(float delay)
    {
        // Hidden at once, or the prize would already stand there until the delay is over.
        _things.Scale = default;
        _things.ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(delay);
    }

    /// <summary>The pointer has chosen it.</summary>
    public void Celebrate(float seconds)
    {
        // Up and back take 0.24 seconds together, and doubling the whole number keeps them in
        // pairs: 1.3 seconds give 2 * 5 = 10 runs.
        this.Count(0, Light, 0.12f, glow => _field.Glow = glow).Repeated(2 * (int)(seconds / 0.24f), turningBack: true);
        _icon.PunchScale(0.35f * _icon.Scale, seconds, vibrato: 3);
    }

    // A pack shows what is in it.
    static string AmountOf(IAPReward reward) =>
        reward.RewardType switch
        {
            { IsCardPack: true } => "",
            { IsCoins: true } => CustomUtilities.FormatNumberWithSpaces(reward.Amount),
            _ => reward.GetRewardAmountText().ToLowerInvariant(),
        };
}
