namespace TessaSort.App;

/// <summary>How many seconds the player has had the game before him, over its whole life.</summary>
public sealed class TotalAppTimeInt(string key, DBCollection collection) : DBInt(key, collection)
{
    long _startTime;

    static long NowTime => Statics.Device.World.Clock.Calendar.ToUnixTimeSeconds();

    public void SetStartTime() => _startTime = NowTime;

    public void SaveTime()
    {
        if (_startTime == 0)
            return;
        // A clock that was set back takes nothing away.
        ApplyChange((int)Math.Max(0, NowTime - _startTime));
        _startTime = 0;
    }

    /// <summary>Saves what has run up to now, while the player goes on.</summary>
    public void SaveTimeSoFar()
    {
        if (_startTime == 0)
            return;
        SaveTime();
        SetStartTime();
    }

    /// <summary>Together with the time that runs now.</summary>
    public override int GetValue() => Value + (_startTime == 0 ? 0 : (int)Math.Max(0, NowTime - _startTime));
}
