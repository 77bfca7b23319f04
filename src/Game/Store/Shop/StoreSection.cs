using TessaSort.Engine.Interface;

namespace TessaSort.Store;

/// <summary>A part of a page of the store, with what can be bought there now.</summary>
public sealed record StoreSection(SectionData Data, IReadOnlyList<TessaIAPItem> Items)
{
    /// <summary>When all of it changes, in seconds since 1970; 0 for never.</summary>
    public int EndTime { get; init; }

    /// <summary>Makes what stands beside its title.</summary>
    public Func<Widget>? Aside { get; init; }

    /// <summary>The player taps the picture of a thing, and wants to know more of it.</summary>
    public Action<Widget, TessaIAPItem>? Asked { get; init; }
}
