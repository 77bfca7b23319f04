using TessaSort.App;

namespace TessaSort.Store;

public sealed class IntentIAPInfo : FirebaseJsonData
{
    /// <summary>How long something is sold that the player needs just now, in seconds; below 1 without end.</summary>
    public int Duration = 3600;

    /// <summary>How often it can be bought in that time.</summary>
    public int PurchaseLimit = 1;
}
