using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Collections;

/// <summary>What it takes to exchange a pack in which nothing was new.</summary>
public sealed class ReRollCardPacksInfo : FirebaseJsonData
{
    public bool IsEnabledForPremiumUsers;
    public bool IsEnabledForFreemiumUsers;

    /// <summary>What comes in the place of a pack is not exchanged again.</summary>
    public bool OncePerCardPack;

    /// <summary>Who has too few coins sees a film.</summary>
    public bool ShowRvOnLowBalance;
    public List<ReRollCardPacksData> ReRollCardPacksData = [];
}

/// <param name="Price">Counts for nothing where the exchange is free, or costs a film.</param>
public sealed record ReRollCardPacksData(CardPackType PackType, StoreCurrencyType Currency, int Price);
