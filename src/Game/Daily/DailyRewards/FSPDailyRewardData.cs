using TessaSort.App;

namespace TessaSort.Daily;

public sealed class FSPDailyRewardData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public int Frequency;

    /// <summary>For players who have never paid.</summary>
    public bool FreemiumUser;

    /// <summary>For players who have paid.</summary>
    public bool PremiumUser;

    /// <summary>Whoever has more coins than this is left alone; -1 for nobody.</summary>
    public int BalanceThreshold = -1;
    public int MaxOffersToShow = 1;

    /// <summary>The offers that come first, in this order.</summary>
    public List<string> OffersToPrioritize = [];
    public List<string> OffersToIgnore = [];
}
