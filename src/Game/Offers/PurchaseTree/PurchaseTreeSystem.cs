using TessaSort.Economy;

namespace TessaSort.Offers;

/// <summary>
/// The chain of gifts and purchases as the player sees it. The page and whoever has opened it both ask here where it stands.
/// </summary>
public sealed class PurchaseTreeSystem(GameOffersConfig offers, ChainedOffersConfig chains, IRewardManager rewards)
{
    /// <summary>What runs, behind its last step when the player has taken that.</summary>
    public IAPOffer? Offer { get; private set; }

    public int CurrentIndex => Offer?.CurrentIndex ?? 0;

    /// <summary>Looks for the chain that runs now. Of both kinds together there is only one.</summary>
    public void Init() =>
        Offer =
            offers.GetOfferForMainMenu(GameOfferType.ChainOffer) ?? offers.GetOfferForMainMenu(GameOfferType.ChainOfferWeeklyPersistent);

    public void DebugSetIndex(int index)
    {
        Init();
        if (Offer is not { } offer)
            return;
        chains.DebugSetIndex(offer, index);
        Init();
    }

    /// <summary>The player opens a chain, which may have gone on since its button was made.</summary>
    public IAPOffer Open(IAPOffer offer) => Offer = offers.GetOfferFromGameOffer(offer.GameOfferData) ?? offer;

    /// <summary>Gives the player the free step at which he stands, in the frame in which the chain goes on.</summary>
    /// <returns>False when it is not his to take, or its time is over.</returns>
    public bool TakeFreeStep(RewardOptions options)
    {
        if (Offer is not { Item: { } step } offer || !chains.TakeFreeStep(offer))
            return false;
        options = options with { Feature = Feature.ChainedOffer, Rewards = step.GetRewards() };
        rewards.GiveReward(options.For($"{offer.Id}:{offer.ExpiryTime}", offer.CurrentIndex));
        return true;
    }

    /// <summary>A step was taken, and the next one is the player's.</summary>
    public void GoOn()
    {
        if (Offer is { } offer)
            Offer = offers.GetOfferFromGameOffer(offer.GameOfferData) ?? offer with { CurrentIndex = offer.CurrentIndex + 1 };
    }
}
