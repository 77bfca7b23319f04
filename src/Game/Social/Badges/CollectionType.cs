namespace TessaSort.Social;

/// <summary>Which album a card or a badge belongs to. Stored, and shown to others.</summary>
public enum CollectionType
{
    None,
    Festivity,
    Frosty,
    Spring,
    Artisan,
    Maple,
}
