using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>What every card with an offer has.</summary>
static class OfferPieces
{
    /// <summary>Puts toys on the title's ribbon, side by side in a light of its colour: their pictures, and how large they are.</summary>
    public static Row Crowned(this Popup card, params ReadOnlySpan<(Picture? Toy, float Size)> toys)
    {
        float height = 0;
        var row = new Toys
        {
            Anchor = Anchor.Bottom,
            // Their feet are behind the ribbon's upper edge.
            Offset = new(0, 70),
            Spacing = 24,
            Align = new(0.5f, 0),
        };
        foreach (var (toy, size) in toys)
        {
            row.Add(new Widget { Size = new(size), Picture = toy });
            height = MathF.Max(height, size);
        }
        card.Crown.Add(
            new Widget
            {
                Offset = new(0, 70 + height / 2),
                Size = new(1150, 2.2f * height),
                Picture = new Spot(0),
                Color = card.TitleTone.Top.Fade(0.8f),
            }
        );
        card.Crown.Add(row);
        card.Lowered = height / 2;
        return row;
    }

    /// <summary>What is left of its time; nowhere for one without end.</summary>
    /// <param name="end">In seconds since 1970, or 0.</param>
    public static Countdown TimeUntil(int end) =>
        new()
        {
            EndTime = end,
            Size = new(420, 92),
            IconSize = 60,
            TextSize = 48,
            Visible = end != 0,
        };

    /// <summary>The one thing to do on the card.</summary>
    public static Button Price(string price, Action clicked) =>
        new BuyButton
        {
            Text = price,
            AnswersEnter = false,
            Clicked = clicked,
        };

    sealed class Toys : Row
    {
        protected override void Started()
        {
            // They spring up behind the ribbon when the card has come.
            Scale = default;
            this.ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(0.2f);
            foreach (var toy in Children)
                toy.Breathe(0.05f);
        }
    }
}
