using TessaSort.App;

namespace TessaSort.Offers;

/// <summary>Every offer that there may be, for whom and when, the most important first.</summary>
public sealed class GameOffers : FirebaseJsonData
{
    /// <summary>How many buttons of events and offers stand at one side of the main menu.</summary>
    public int MaxAllowedConsecutiveEventsCount;
    public List<GameOfferData> Offers = [];

    public GameOffers() => IsEnabled = true;
}
