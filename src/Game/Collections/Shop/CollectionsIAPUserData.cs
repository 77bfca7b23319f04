namespace TessaSort.Collections;

/// <summary>What is known of the offers round an album. Another album, or the same for the second time, begins with none.</summary>
public sealed class CollectionsIAPUserData
{
    /// <summary>When the player last opened the shop out of his album; 0 for never.</summary>
    public int OffersLastSeenEpoch;

    /// <summary>The album to which they belong. Of two devices with the same one, that counts on which the player has bought more.</summary>
    public int Run;
    public int Progress;
    public List<CollectionsIAPData> IAPs = [];
}
