using TessaSort.Ads;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Time in which no life is lost, for money or for a film. Who has taken one step may take the others, too; this one rests.</summary>
public sealed class InfiniteLivesOfferView : OfferView
{
    const int Most = 3;
    const string Placement = "InfiniteLives_rv";

    readonly InfiniteLivesOffersConfig _rules;
    readonly List<InfiniteLivesOfferViewItem> _steps = [];

    public InfiniteLivesOfferView(IAPStore store, IAPOffer offer, string intent, InfiniteLivesOffersConfig rules)
        : base(store, offer, intent)
    {
        _rules = rules;
        this.KeyWord = InfiniteLivesOfferButtonTitle;
        TitleTone = Palette.Current.Blue;
        this.Crowned((OfferToys.FlyingHeart, 640));
        Sunk = 74;
        foreach (var step in offer.Items)
            if (_steps.Count < Most && (step.IAPItem?.Rewards[^1] ?? InfiniteLivesOffersConfig.Film(step)) is { } reward)
                _steps.Add(new(step.Sku, reward, step.IAPItem is { } item ? SmallPriceOf(item) : FilmFor(step.Sku, reward)));
        Content =
        [
            new Label
            {
                KeyWord = InfiniteLivesOfferDescriptionText,
                Style = Palette.Current.Card.Text(50),
                Wraps = false,
            },
            new Row { Spacing = OfferPart.Gap, Children = [.. _steps] },
            Time,
        ];
        Refresh();
    }

    // The player may want more of it.
    public override void PurchaseSuccess(TessaIAPItem item) { }

    // What he has bought rests at once, and not only when all has been shown.
    protected override void Purchased(TessaIAPItem item) => Refresh();

    void Refresh()
    {
        foreach (var step in _steps)
            step.Rest(_rules.GetExpiryTime(Offer, step.Sku));
    }

    RVButton FilmFor(string sku, IAPReward reward) =>
        new()
        {
            KeyWord = DynamicRvFree,
            Reward = new(Feature.InfiniteLivesOffer, reward)
            {
                Placement = Placement,
                AnimationType = RewardAnimationType.Economy,
                Callback = Refresh,
            },
            Earned = () => _rules.RvWatched(sku),
        };
}
