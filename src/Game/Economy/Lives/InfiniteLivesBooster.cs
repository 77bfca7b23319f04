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
        // Nobody knows how far a clock that has gone back is behind. What he gets after what he still has must not be over when it is right again.
        bool isBehind = ServerTime.IsInDoubt || clock.Calendar.UtcDateTime < GameVersion.Made;
        int start = isBehind && IsBoosterActive ? Math.Max(CurrentTime, _boosterStartTime) : CurrentTime;
        long end = (long)start + GetRemainingTime() + seconds;
        _boosterStartTime.SetValue(start);
        _boosterExpireTime.SetValue((int)Math.Min(int.MaxValue, end));
    }

    public void DisableBooster() => _boosterExpireTime.SetValue(0);
}
