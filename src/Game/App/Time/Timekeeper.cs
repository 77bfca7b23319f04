namespace TessaSort.App;

/// <summary>
/// Whoever had a wrong clock for a while loses nothing by it, and wins nothing. Nobody can tell a clock that jumps ahead from a player who was
/// away: so what hangs on the time is remembered from before each jump. When the clock turns out to have been ahead, it goes on from there, and
/// when it was behind, from where it was before.
/// </summary>
/// <param name="key">By which its memory lies on the device.</param>
public sealed class Timekeeper(string key)
{
    // In seconds. Devices and servers differ by some minutes.
    const int Tolerance = 10 * 60;

    // No more is kept of a clock that is right.
    const int Step = 60;

    // Who has lived by a clock for so long has the right one.
    const int Trust = 24 * 60 * 60;
    const int MostJumps = 4;
    const int MostLeft = 30;
    const int LongestMemory = 40 * Trust;

    readonly DBString _json = new(key, DBCollection.Local);

    // What the clock last showed.
    readonly DBInt _seen = new($"{key}Seen", DBCollection.Local);
    readonly Dictionary<string, TimedValue> _values = [];

    // What there was at the last look at the clock, of all that has changed since.
    readonly Dictionary<string, string> _before = [];

    // What the clock showed by which the player's progress was last kept, on whatever device.
    DBInt? _shared;
    bool _isCorrecting;

    /// <summary>The clock has gone back lately, and nobody knows yet which time is the right one. What seems to begin only later stays as it is.</summary>
    public bool IsInDoubt => Known.Behind is not null;

    TimekeeperMemory Known => field ??= _json.Read<TimekeeperMemory>();

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>A run through an event.</summary>
    public void AddRun(DBString run)
    {
        _values[run.Key] = new TimedRun(run);
        int number = TimedRun.NumberOf(run);
        run.Changing = next =>
        {
            Note(run.Key);
            int last = number;
            number = TimedRun.NumberOf(next);
            if (_isCorrecting || number == last)
                return next;
            // The event was reset, and the player begins anew.
            if (number == 0)
                Known.Left.Clear();
            else
                next = Change(run.Key, run, next);
            Save();
            return next;
        };
    }

    /// <summary>The end of something that was bought.</summary>
    public void AddEnd(DBInt end)
    {
        _values[end.Key] = new TimedEnd(end);
        end.Changing = next =>
        {
            Note(end.Key);
            return next;
        };
    }

    /// <summary>When something has happened. What has happened by a wrong clock is forgotten.</summary>
    public void AddMoment(DBInt moment) => _values[moment.Key] = new TimedMoment(moment);

    /// <inheritdoc cref="TimedSale(IDBVariable, Func{int})"/>
    public void AddSale(string key, IDBVariable sale, Func<int> countPayments) => _values[key] = new TimedSale(sale, countPayments);

    /// <summary>From now on it also hears of the clocks of the player's other devices.</summary>
    public void Share() => _shared = new($"{key}Clock", DBCollection.UserState);

    /// <summary>The clock shows this, in seconds since 1970. Only afterwards may anything begin or end by it.</summary>
    public void Look(int now)
    {
        // What has come from a device whose clock is ahead is not true yet. How far this one was ahead itself is seen to below.
        if (_shared is { } shared && shared - Tolerance > Math.Max(now, _seen))
        {
            Correct(_before, (value, _, kept) => value.GoBack(kept, shared, now));
            shared.SetValue(now);
        }
        _before.Clear();
        int seen = _seen;
        if (Math.Abs((long)now - seen) < Step)
            return;
        _seen.SetValue(now);
        _shared?.SetValue(now);
        if (seen > 0 && now > seen + Tolerance)
            Advance(seen, now);
        else if (now < seen - Tolerance)
            GoBack(seen, now);
        else
            return;
        Save();
    }

    /// <summary>Another player comes.</summary>
    public void Forget()
    {
        (Known.Jumps, Known.Behind, Known.Left) = ([], null, []);
        _before.Clear();
        Save();
    }

    void Advance(int seen, int now)
    {
        Known.Jumps.RemoveAll(jump => jump.To < now - LongestMemory);
        Known.Jumps.Add(
            new()
            {
                From = seen,
                To = now,
                Values = Read(),
            }
        );
        // The shortest jump can do the least harm, and is forgotten first.
        if (Known.Jumps.Count > MostJumps)
            Known.Jumps.Remove(Known.Jumps.MinBy(static jump => jump.To - jump.From)!);
        if (Known.Behind is not { } behind)
            return;
        if (now >= behind.From - Tolerance)
            Correct(
                behind.Values,
                (value, key, left) =>
                    behind.Then.TryGetValue(key, out string? then) && value.Text != then ? value.Return(left, then, seen, now) : left
            );
        if (now >= behind.From - Tolerance || now > behind.To + Trust)
            Known.Behind = null;
    }

    void GoBack(int seen, int now)
    {
        var before = Read();
        int index = Known.Jumps.FindIndex(jump => now >= jump.From - Tolerance && now < jump.To - Tolerance);
        if (index >= 0)
        {
            Correct(Known.Jumps[index].Values, (value, _, kept) => value.GoBack(kept, seen, now));
            Known.Jumps.RemoveRange(index, Known.Jumps.Count - index);
        }
        if (Known.Behind is null || Known.Behind.From < seen)
            Known.Behind = new()
            {
                From = seen,
                To = now,
                Values = before,
                Then = Read(),
            };
    }

    void Correct(Dictionary<string, string> values, Func<TimedValue, string, string, string> correct)
    {
        _isCorrecting = true;
        foreach (var (key, text) in values)
            if (_values.TryGetValue(key, out var value) && value.Text is var here && here != text)
                value.Text = correct(value, key, text) is var next && value is TimedRun ? Change(key, here, next) : next;
        _isCorrecting = false;
    }

    // Whatever the player has done and taken in a run is done and taken, also when he left it by a wrong clock and comes back.
    string Change(string key, string last, string next)
    {
        if (TimedRun.NumberOf(last) == TimedRun.NumberOf(next))
            return next;
        Known.Left.Remove(TimedRun.NameOf(key, last));
        Known.Left[TimedRun.NameOf(key, last)] = last;
        if (Known.Left.Count > MostLeft)
            Known.Left.RemoveAt(0);
        if (Known.Left.TryGetValue(TimedRun.NameOf(key, next), out string? left))
            return TimedRun.IsOver(left) ? TimedRun.GoOn(next, left) : TimedRun.GoOn(left, next);
        return next;
    }

    void Note(string key)
    {
        if (!_isCorrecting && !_before.ContainsKey(key))
            _before[key] = _values[key].Text;
    }

    Dictionary<string, string> Read() => _values.ToDictionary(static entry => entry.Key, static entry => entry.Value.Text);

    void Save() => _json.Write(Known);
}
