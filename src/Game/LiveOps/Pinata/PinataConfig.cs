using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>The event's document. There are two: one for Halloween, which says when the event comes then, and one that always says what is won.</summary>
public sealed class PinataConfig(string key) : FirebaseJsonRemoteConfig<PinataData>(new(key, DBCollection.RemoteConfig))
{
    // Nobody wins more in an evening.
    const int MostSweets = 10_000;

    public int PinataMultiplier => Math.Clamp(Data.PinataMultiplier, 1, MostSweets);

    public bool IsValidDay(DayOfWeek day) => Data.PinataInfos.Exists(info => info.StartingDayOfWeek == day);

    /// <summary>What there is to break on a day. One that needs nothing is none, nor is one that nobody could fill.</summary>
    public List<PinataCheckPoint> GetCheckPoints(DayOfWeek day) =>
        Data.PinataInfos.Find(info => info.StartingDayOfWeek == day)
            ?.PinataCheckPoints.FindAll(static one => one.LevelsRequired is > 0 and <= MostSweets)
        ?? [];
}
