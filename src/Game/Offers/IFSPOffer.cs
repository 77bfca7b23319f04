using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>An offer that can open by itself after the free gift.</summary>
public interface IFSPOffer
{
    GameOfferType Type { get; }

    /// <summary>What the reports call it.</summary>
    string GetUIName();

    /// <param name="intent">Why the player might buy just now.</param>
    UIView? OpenFSP(string intent);
}
