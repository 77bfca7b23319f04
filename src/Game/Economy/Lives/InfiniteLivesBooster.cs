using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Economy;

/// <summary>A time in which no life is spent.</summary>
public sealed class InfiniteLivesBooster(Clock clock)
{
    // When it last became longer. While a clock is behind that, it is as long as it was then.
    readonly DBInt _boosterStartTime = new("InfiniteLivesStartTime", DBCollection.Local);
    readonly DBInt _boosterExpireTime = new("InfiniteLivesExpireTime", DBCollection.UserState) { Join = Join.TimeLeft };

    public bool IsBoosterActive => GetRemainingTime() > 0;

    int CurrentTime => clock.Calendar.UtcDateTime.ToEpoch();

    public void Connect(ServerTimeSystem serverTime)
    {
        serverTime.DeviceTimekeeper.AddMoment(_boosterStartTime);
        serverTime.DeviceTimekeeper.AddEnd(_boosterExpireTime);
    }

    /// <summary>In seconds; 0 when there is none.</summary>
    public int GetRemainingTime() => (int)Math.Clamp(_boosterExpireTime - (long)Math.Max(CurrentTime, _boosterStartTime), 0, int.MaxValue);

    /// <summary>Comes after what is left.</summary>
    public void GiveBooster(int seconds)
    {
        long end = (long)CurrentTime + GetRemainingTime() + seconds;
        _boosterStartTime.SetValue(CurrentTime);
        _boosterExpireTime.SetValue((int)Math.Min(int.MaxValue, end));
    }

    public void DisableBooster() => _boosterExpireTime.SetValue(0);
}
