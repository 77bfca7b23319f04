using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Whatever an offer sells, without a look of its own: what can be had of it now, each thing with its price.</summary>
public sealed class PlainOfferView : OfferView
{
    public PlainOfferView(IAPStore store, IAPOffer offer, string intent)
        : base(store, offer, intent)
    {
        bool isChoice = offer.Type is GameOfferType.ChooseOne or GameOfferType.InfiniteLivesOffer;
        TessaIAPItem[] items = [.. (isChoice ? offer.Items : [offer.Item!]).Select(step => step.IAPItem).OfType<TessaIAPItem>()];
        Spacing = 72;
        Title = items.FirstOrDefault()?.Title ?? "";
        Content = [Time, .. items.SelectMany(Parts)];
    }

    IEnumerable<Widget> Parts(TessaIAPItem item)
    {
        var rewards = new Row { Spacing = 24 };
        foreach (var reward in item.Rewards)
            rewards.Add(new RewardItem(reward, 150));
        return [rewards, PriceOf(item)];
    }
}
