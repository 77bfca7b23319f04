namespace TessaSort.Offers;

/// <summary>An offer that has begun for the player. Times are seconds since 1970.</summary>
public sealed class RemoveAdsOfferData
{
    public string Id = "";
    public int StartTimeEpoch;

    /// <summary>In seconds; below 0 without end.</summary>
    public int Duration;

    /// <summary>0 for never.</summary>
    public int EndTimeEpoch => Duration < 0 ? 0 : (int)Math.Min(int.MaxValue, (long)StartTimeEpoch + Duration);

    public bool IsExpired(int now) => Duration >= 0 && now >= EndTimeEpoch;
}
