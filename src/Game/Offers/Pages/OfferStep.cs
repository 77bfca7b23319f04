using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Offers;

/// <summary>What one step brings, and whether the player has taken it, may take it now, or has others before it.</summary>
sealed class OfferStep : Widget
{
    const int InSight = 3;

    public static readonly float Width = OfferPart.WidthOf(InSight);

    const float Small = 0.9f;

    readonly IReadOnlyList<IAPReward> _rewards;
    readonly string _price;
    readonly Tone _accent;
    int? _ahead;

    /// <param name="accent">Its colour while it may be taken.</param>
    public OfferStep(IReadOnlyList<IAPReward> rewards, string price, Tone accent)
    {
        (_rewards, _price, _accent) = (rewards, price, accent);
        Size = new OfferPart(rewards, InSight, accent).Size;
    }

    /// <param name="ahead">How many steps lie before it; below 0 it has been taken.</param>
    public void Stand(int ahead)
    {
        ahead = Math.Sign(ahead);
        if (_ahead == ahead)
            return;
        bool isNews = _ahead is not null;
        _ahead = ahead;
        foreach (var old in Children.ToArray())
            old.Destroy();
        var card = Add(new OfferPart(_rewards, InSight, ahead == 0 ? _accent : Palette.Current.Inlay) { Size = Size, IsCentered = true });
        card.Alpha = ahead < 0 ? 0.6f : 1;
        Add(
            new Pill
            {
                Anchor = Anchor.Top,
                Pivot = new(0.5f),
                // "EUR 119.99" is as wide as its card.
                Size = new(210, 76),
                Growth = 60,
                Lip = 8,
                Tone = ahead == 0 ? Palette.Current.Green : Palette.Current.Dark,
                TextSize = 44,
                Text = _price,
                Visible = ahead >= 0,
                IsTouchable = false,
            }
        );
        if (ahead != 0)
            Add(ahead < 0 ? Seal.Got : Seal.Locked);
        float scale = ahead == 0 ? 1 : Small;
        if (isNews)
            this.ScaleTo(scale, 0.4f).Eased(Ease.OutBack);
        else
            Scale = new(scale);
    }
}
