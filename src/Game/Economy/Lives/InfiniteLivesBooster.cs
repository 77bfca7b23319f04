using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Economy;

/// <summary>A time in which no life is spent.</summary>
public sealed class InfiniteLivesBooster(Clock clock)
{
    // The start follows the clock, so that nobody makes the time longer by setting his clock back. A step a minute is enough.
    const int Step = 60;

    readonly DBInt _boosterStartTime = new("InfiniteLivesStartTime", DBCollection.Local);
    readonly DBInt _boosterExpireTime = new("InfiniteLivesExpireTime", DBCollection.UserState) { Join = Join.TimeLeft };

    public bool IsBoosterActive => GetRemainingTime() > 0;

    int CurrentTime => clock.Calendar.UtcDateTime.ToEpoch();

    /// <summary>In seconds; 0 when there is none, or while a clock that was set back has yet to catch up.</summary>
    public int GetRemainingTime()
    {
        int seen = Math.Min(CurrentTime, _boosterExpireTime);
        if (seen < _boosterStartTime)
            return 0;
        if (seen - _boosterStartTime >= Step || seen == _boosterExpireTime && seen > _boosterStartTime)
            _boosterStartTime.SetValue(seen);
        return _boosterExpireTime - seen;
    }

    /// <summary>Comes after what is left, also of a time that waits for a clock that was set back.</summary>
    public void GiveBooster(int seconds)
    {
        int now = CurrentTime;
        long left = Math.Max(0, _boosterExpireTime - Math.Max(now, _boosterStartTime));
        _boosterStartTime.SetValue(now);
        _boosterExpireTime.SetValue((int)Math.Min(int.MaxValue, now + left + seconds));
    }

    public void DisableBooster() => _boosterExpireTime.SetValue(0);
}
