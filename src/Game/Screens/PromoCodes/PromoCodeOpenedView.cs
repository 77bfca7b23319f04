namespace TessaSort.Screens;

/// <summary>Where the player types his code.</summary>
public enum PromoCodeOpenedView
{
    None = 0,
    PromoOffer = 1,
    ContentCreatorBoost = 2,
}
