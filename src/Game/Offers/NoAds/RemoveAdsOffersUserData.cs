namespace TessaSort.Offers;

/// <summary>What the player has been shown of the offers for peace from advertisements.</summary>
public sealed class RemoveAdsOffersUserData
{
    /// <summary>How often the screen has opened by itself.</summary>
    public int AutoFSPShowCount;
    public int LasShownFSPLevel;
    public int LastShownFSPTimeEpoch;
    public List<RemoveAdsOfferData> Offers = [];
}
