namespace TessaSort.App;

/// <summary>What a button leads to. Each kind has its place in the drawer.</summary>
public enum MainMenuButtonKind
{
    Event,
    Gift,

    /// <summary>One of them in sight is enough.</summary>
    Offer,
}
