using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>The event's document. There are two: one for Halloween, which says when the event comes then, and one that always says what is won.</summary>
public sealed class PinataConfig(string key) : FirebaseJsonRemoteConfig<PinataData>(new(key, DBCollection.RemoteConfig))
{
    public int PinataMultiplier => Math.Max(1, Data.PinataMultiplier);

    public bool IsValidDay(DayOfWeek day) => Data.PinataInfos.Exists(info => info.StartingDayOfWeek == day);

    /// <summary>What there is to break on a day. One that needs nothing would never be filled.</summary>
    public List<PinataCheckPoint> GetCheckPoints(DayOfWeek day) =>
        Data.PinataInfos.Find(info => info.StartingDayOfWeek == day)?.PinataCheckPoints.FindAll(static one => one.LevelsRequired > 0) ?? [];
}
