using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>Opens the store.</summary>
/// <param name="purchased">The player has bought what he came for, and the store closes by itself.</param>
/// <param name="closed">It has closed, for whatever reason.</param>
public delegate UIView? StoreOpener(StoreOpenSource source, Action? purchased = null, Action? closed = null);
