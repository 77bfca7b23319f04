using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>Opens the store.</summary>
/// <param name="purchased">The player has bought what he came for, and the store closes by itself.</param>
/// <param name="closed">It has closed, for whatever reason.</param>
/// <param name="intent">What the player needs the money for, if no view below the store says it.</param>
/// <param name="seen">He has also seen what he has bought: what was waiting for it can go on.</param>
public delegate UIView? StoreOpener(
    StoreOpenSource source,
    Action? purchased = null,
    Action? closed = null,
    string intent = "",
    Action? seen = null
);
