namespace TessaSort.Store;

/// <summary>The sections of the store, for those who have bought something and for those who have not.</summary>
public sealed class StoreData
{
    /// <summary>Who comes from elsewhere than the main menu sees a few things at first, and the full store if he wants to.</summary>
    public bool IsCompactShopAvailable;

    /// <summary>What few things they are goes by how much he has spent.</summary>
    public bool IsPayerSegmentationAvailable;
    public StorePayerSegmentationData PayerSegmentationData = new();
    public List<SectionData> InGameFullShopSectionsPayer = [];
    public List<SectionData> InGameFullShopSectionsNonPayer = [];
    public List<SectionData> MainMenuFullShopSectionsPayer = [];
    public List<SectionData> MainMenuFullShopSectionsNonPayer = [];
    public List<SectionData> CompactShopSectionsPayer = [];
    public List<SectionData> CompactShopSectionsNonPayer = [];

    /// <summary>Everything that the sections may name.</summary>
    public List<StoreViewItemData> AllItems = [];
}
