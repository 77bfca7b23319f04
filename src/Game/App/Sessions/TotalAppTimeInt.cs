namespace TessaSort.App;

/// <summary>How many seconds the player has had the game before him, over its whole life.</summary>
public sealed class TotalAppTimeInt(string key, DBCollection collection) : DBInt(key, collection)
{
    // It is saved more often than that. When more has gone by, the machine has slept.
    const double Longest = 60;

    double? _startTime;

    static double NowTime => Statics.Device.World.Clock.Real;

    double Running => NowTime - _startTime ?? 0;

    public void SetStartTime() => _startTime = NowTime;

    public void SaveTime()
    {
        SaveTimeSoFar();
        _startTime = null;
    }

    /// <summary>Saves what has run up to now, while the player goes on.</summary>
    public void SaveTimeSoFar()
    {
        if (_startTime is null)
            return;
        double running = Running;
        ApplyChange(Counted(running));
        _startTime = NowTime - running % 1;
    }

    /// <summary>Together with the time that runs now.</summary>
    public override int GetValue() => Value + Counted(Running);

    static int Counted(double seconds) => (int)Math.Min(seconds, Longest);
}
