namespace TessaSort.Store;

/// <summary>A part of a page of the store, as a document writes it.</summary>
public sealed class SectionData
{
    public string Title = "";
    public bool ShowTitle;
    public SectionType Type;

    /// <summary>The titles of what is sold there.</summary>
    public List<string> ItemIds = [];
}
