namespace TessaSort.App;

/// <summary>What a button leads to. Each kind has its place in the drawer.</summary>
public enum MainMenuButtonKind
{
    Event,
    Gift,

    /// <summary>One offer at the sides of the menu is enough; the others lie in the drawer.</summary>
    Offer,
}
