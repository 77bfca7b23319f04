using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Time in which no life is lost, for money or for a film. Who has taken one step may take the others, too; this one rests.</summary>
public sealed class InfiniteLivesView : OfferView
{
    const int Most = 3;
    const string Placement = "InfiniteLives_rv";

    readonly List<InfiniteLivesStep> _steps = [];

    public InfiniteLivesView(IAPStore store, IAPOffer offer, string intent)
        : base(store, offer, intent)
    {
        this.KeyWord = InfiniteLivesOfferButtonTitle;
        TitleTone = Palette.Current.Red;
        Crowned((OfferToys.FlyingHeart, 560));
        foreach (var step in offer.Items)
            if (_steps.Count < Most && (step.IAPItem ?? Film(step)) is { Rewards: [.., var reward] } item)
                _steps.Add(new(step, reward, step.IAPItem is null ? FilmFor(reward) : SmallPriceOf(item)));
        Content =
        [
            new Label { KeyWord = InfiniteLivesOfferDescriptionText, Style = Palette.Current.Card.Text(50) },
            new Row { Spacing = OfferPart.Gap, Children = [.. _steps] },
            Time,
        ];
    }

    /// <summary>Until when a step rests, in seconds since 1970; 0 for one that can be had.</summary>
    public required Func<IAPOfferData, int> RestsUntil { get; init; }

    /// <summary>The player has seen the film, and has its step.</summary>
    public Action? RvWatched { get; init; }

    protected override Feature Feature => Feature.InfiniteLivesOffer;

    public override void PurchaseSuccess(TessaIAPItem item) => Refresh();

    protected override void Created() => Refresh();

    // The store knows nothing of what costs a film.
    static TessaIAPItem? Film(IAPOfferData step) =>
        step.Sku.Contains("rv", StringComparison.OrdinalIgnoreCase) ? step.Describe(new(step.Sku, 0)) : null;

    void Refresh()
    {
        foreach (var step in _steps)
            step.Rest(RestsUntil(step.Data));
    }

    RVButton FilmFor(IAPReward reward) =>
        new()
        {
            KeyWord = GenericFree,
            Reward = new(Feature, reward)
            {
                Placement = Placement,
                AnimationType = RewardAnimationType.Economy,
                Callback = Refresh,
            },
            Earned = () => RvWatched?.Invoke(),
        };
}
