using TessaSort.App;

namespace TessaSort.Daily;

/// <summary>
/// When there is something again, by a clock that may be wrong for a while. There is one gift for each day of the calendar: one that was taken
/// ahead is not there again when its day comes, and nobody waits longer than usual.
/// </summary>
/// <param name="key">Its name among what the player's device keeps.</param>
public sealed class GiftTimer(string key)
{
    // Nobody sets his clock ahead more often than this.
    const int MostWaits = 60;

    readonly DBString _waits = new($"{key}Waits", DBCollection.UserState) { Join = Join.Of<Waits>(Waits.Join) };

    /// <summary>The last second of the wait.</summary>
    public DBInt RefreshTime { get; } = new(key, DBCollection.UserState) { Join = Join.Greatest };

    /// <summary>Seconds to the end of the wait; below 0 when it is over.</summary>
    public int GetRemainingTime()
    {
        int now = ServerTime.NowEpoch;
        var waits = _waits.Read<Waits>();
        int longest = waits.Seconds > 0 ? waits.Seconds : 24 * 60 * 60;
        if (waits.Since == 0)
        {
            waits.Since = now;
            _waits.Write(waits);
        }
        if (waits.Ends.Find(end => end >= now && end - longest < now) is > 0 and var known)
        {
            if (RefreshTime != known)
                RefreshTime.SetValue(known);
        }
        else if (RefreshTime - (long)now > longest)
        {
            int end = EndOf(waits.Seconds);
            // The clock was ahead, and what the player took then was today's. But before his first day it can only be slow.
            if (now >= waits.Since)
            {
                waits.Ends.Remove(RefreshTime);
                waits.Ends.Add(end);
                _waits.Write(waits);
            }
            RefreshTime.SetValue(end);
        }
        return RefreshTime - now;
    }

    /// <param name="seconds">With 0, it ends with the day.</param>
    public void Begin(int seconds)
    {
        RefreshTime.SetValue(EndOf(seconds));
        _waits.Change<Waits>(waits =>
        {
            waits.Seconds = seconds;
            waits.Ends.Add(RefreshTime);
            if (waits.Ends.Count > MostWaits)
                waits.Ends.RemoveAt(0);
        });
    }

    /// <summary>For developers.</summary>
    public void End()
    {
        RefreshTime.SetValue(0);
        _waits.Write(new Waits());
    }

    static int EndOf(int seconds) =>
        seconds > 0 ? (int)Math.Min(int.MaxValue, (long)ServerTime.NowEpoch + seconds) : ServerTime.Now.EndOfDay().ToEpoch();

    sealed class Waits
    {
        /// <summary>When the player first looked.</summary>
        public int Since;

        /// <summary>How long the last one is; 0 for one that ends with its day.</summary>
        public int Seconds;

        /// <summary>The ends of the last ones.</summary>
        public List<int> Ends = [];

        public static Waits Join(Waits before, Waits here, Waits there)
        {
            if (here.Since > 0 && there.Since > 0)
                there.Since = Math.Min(here.Since, there.Since);
            there.Ends = TessaSort.Join.Unite(before.Ends, here.Ends, there.Ends);
            return there;
        }
    }
}
