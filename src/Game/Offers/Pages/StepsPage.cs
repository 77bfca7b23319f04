using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Steps side by side, of which the player takes one after the other.</summary>
sealed class StepsPage : OfferPageView
{
    const float GoTime = 0.5f;

    readonly ScrollList _road;
    readonly OfferStep[] _steps;
    readonly Button _take;
    IAPOfferPayload _offer;

    public StepsPage(OfferPageData page, IAPOfferPayload offer)
        : base(page)
    {
        _offer = offer;
        _steps = [.. offer.OfferItems.Select(item => new OfferStep(RewardsOf(item), item.Price, Accent))];
        float height = _steps.Select(step => step.Size.Y).DefaultIfEmpty().Max();
        foreach (var step in _steps)
            step.Size = step.Size with { Y = height };
        _take = OfferPieces.Price("", Take);
        var time = OfferPieces.TimeUntil(offer.ExpiryTime);
        if (time.Visible)
            time.Ended = () => _take.IsEnabled = Index >= _steps.Length;
        _road = new()
        {
            // As wide as the card, whose edges let the next steps be guessed.
            Size = new(950, height + 110),
            IsSideways = true,
            Margin = 52,
            Content = new Row { Spacing = OfferPart.Gap, Children = [.. _steps] },
        };
        Content = [Words, time, _road, _take];
        Stand();
    }

    int Index => _offer.CurrentIndex;

    public override void Show(IAPOfferPayload offer)
    {
        bool isNext = offer.CurrentIndex != Index;
        _offer = offer;
        if (!isNext)
            return;
        // Until the next step is there, a second tap is still meant for the last one.
        _take.IsTouchable = false;
        Stand();
        _road
            .Count(_road.Place, PlaceOf(Index), GoTime, place => _road.Place = place)
            .Eased(Ease.InOutCubic)
            .OnKill(() => _take.IsTouchable = true);
    }

    protected override void Started()
    {
        base.Started();
        _road.Place = PlaceOf(Index);
    }

    void Take() => Post(Index < _steps.Length ? OfferPage.Buy : OfferPage.Close);

    void Stand()
    {
        for (int i = 0; i < _steps.Length; i++)
            _steps[i].Stand(i - Index);
        if (Index < _steps.Length)
            _take.Text = _offer.OfferItems[Index].Price;
        else
            _take.KeyWord = GenericContinue;
    }

    // The one before it stays in sight.
    float PlaceOf(int index) => Math.Clamp((index - 1) * (OfferStep.Width + OfferPart.Gap), 0, _road.End);
}
