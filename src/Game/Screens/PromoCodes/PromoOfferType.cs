namespace TessaSort.Screens;

public enum PromoOfferType
{
    Reward = 0,

    /// <summary>The code opens something to buy.</summary>
    CommunityOffer = 1,
}
