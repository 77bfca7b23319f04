using TessaSort.Engine.Nodes;

namespace TessaSort.Offers;

/// <summary>Whoever has opened an offer's page, and does what the player asks for there.</summary>
public interface IWebOffersView
{
    /// <summary>What it sells, as it stands now; null for what no document of offers has.</summary>
    IAPOffer? Offer => null;

    /// <summary>The player wants to leave.</summary>
    void ViewClosed();

    /// <summary>He wants to have it.</summary>
    void PurchaseItem();

    /// <summary>The page lies above its host, and goes with it. Every view can do this.</summary>
    T Add<T>(T page, bool keepWorldPlace = false)
        where T : Node;
}
