namespace TessaSort.Offers;

/// <summary>Everything of a kind that has ever begun for the player, the oldest first.</summary>
public sealed class GameOfferUserDataList
{
    const int MAX_USER_DATA_LIMIT = 50;

    public List<GameOfferUserData> List = [];

    /// <summary>Without what has begun anew since. That does not come back, whatever documents say later.</summary>
    public IEnumerable<GameOfferUserData> Latest =>
        List.AsEnumerable().Reverse().DistinctBy(record => (record.Id, record.OfferId)).Reverse();

    public GameOfferUserData? UserDataForOffer(IAPOffer offer) =>
        List.FindLast(record => record.Id == offer.Tag && (record.OfferId.Length == 0 || record.OfferId == offer.Id));

    /// <summary>What has begun on either device has begun, and what was bought on either is bought.</summary>
    public static GameOfferUserDataList Join(GameOfferUserDataList before, GameOfferUserDataList here, GameOfferUserDataList there)
    {
        List<GameOfferUserData> others = [.. there.List];
        foreach (var mine in here.List)
            if (others.Find(mine.IsSame) is { } same)
                others[others.IndexOf(same)] = mine.Join(same);
            else
                others.Add(mine);
        return new() { List = [.. others.OrderBy(static record => record.StartTime).TakeLast(MAX_USER_DATA_LIMIT)] };
    }

    public void Add(GameOfferUserData record)
    {
        List.Add(record);
        List.RemoveRange(0, Math.Max(0, List.Count - MAX_USER_DATA_LIMIT));
    }
}
