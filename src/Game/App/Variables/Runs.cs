using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// What two devices keep of the player's run through an event. Amounts add up, runs do not: the later run counts as a whole, and of the same
/// run the record that is further. What either has paid stays paid, and what either still owes is owed, also by an earlier run.
/// </summary>
public static class Runs
{
    const string Owed = nameof(OwingRun<>.Owed);

    /// <param name="before">What both had.</param>
    /// <returns>The text of the record that counts from now on.</returns>
    public static object Join(object before, object here, object there)
    {
        if (Tree(here) is not { } mine)
            return there;
        if (Tree(there) is not { } others)
            return here;
        // What one of them has left behind may be what the other is still in.
        var runs = WithEarlier(others).Concat(WithEarlier(mine)).GroupBy(NumberOf).OrderBy(static run => run.Key).ToArray();
        var known = Tree(before);
        var last = runs[^1].MaxBy(ProgressOf)!;
        List<object?> earlier = [];
        foreach (var run in runs)
        {
            var paid = run.SelectMany(static record => ListOf(record, nameof(EventRun.Paid))).Distinct().ToList();
            // Who has gone on to a later run was paid for what both knew.
            if (run != runs[^1] && known is not null && NumberOf(known) == run.Key)
                paid = [.. paid.Union(OwedBy(known).Keys)];
            // Where one device has ended it, what the other has in it besides still has to be settled.
            foreach (
                var records in run.GroupBy(static record => ProgressOf(record) == EventRun.AtEnd).OrderByDescending(static one => one.Key)
            )
            {
                var further = Unite(records, paid);
                paid = [.. paid, .. OwedBy(further).Keys];
                if (further != last && IsOwing(further))
                    earlier.Add(further);
            }
        }
        if (earlier.Count > 0)
            last[nameof(EventRun.Earlier)] = earlier;
        return Json.Write(last);
    }

    /// <summary>The earlier runs that still owe something, for the event to pay in this frame. It does not find them again.</summary>
    /// <param name="settle">Says what they owe. Where it says nothing yet, they stay.</param>
    public static IReadOnlyList<(TRun Run, TOwed Owed)> TakeEarlier<TRun, TOwed>(this DBString record, Func<TRun, TOwed?> settle)
        where TRun : EventRun, new()
        where TOwed : class
    {
        List<(TRun, TOwed)> taken = [];
        List<object?> left = [];
        foreach (object? text in record.Read<TRun>().Earlier)
            if (Json.Read<TRun>(Json.Write(text)) is var run && settle(run) is { } owed)
                taken.Add((run, owed));
            else
                left.Add(text);
        if (taken.Count > 0)
            record.Change<TRun>(last => last.Earlier = left);
        return taken;
    }

    static IEnumerable<Dictionary<string, object?>> WithEarlier(Dictionary<string, object?> run)
    {
        var earlier = ListOf(run, nameof(EventRun.Earlier));
        run.Remove(nameof(EventRun.Earlier));
        return earlier.OfType<Dictionary<string, object?>>().Prepend(run);
    }

    // Of the same run, the record that is further, with what all of them owe and nothing that was paid.
    static Dictionary<string, object?> Unite(IEnumerable<Dictionary<string, object?>> records, List<object?> paid)
    {
        var further = records.MaxBy(ProgressOf)!;
        further[nameof(EventRun.Paid)] = paid;
        if (!further.ContainsKey(Owed))
            return further;
        foreach (var (name, reward) in records.SelectMany(OwedBy).ToArray())
            OwedBy(further).TryAdd(name, reward);
        foreach (string name in paid.OfType<string>())
            OwedBy(further).Remove(name);
        return further;
    }

    // Nobody has ended it, or he has not taken all.
    static bool IsOwing(Dictionary<string, object?> run) => OwedBy(run).Count > 0 || ProgressOf(run) is not (0 or EventRun.AtEnd);

    static long NumberOf(Dictionary<string, object?> run) => Number(run, nameof(EventRun.Run));

    static long ProgressOf(Dictionary<string, object?> run) => Number(run, nameof(EventRun.Progress));

    static Dictionary<string, object?>? Tree(object text) =>
        Json.TryRead<object>($"{text}", out var tree) ? tree as Dictionary<string, object?> : null;

    static long Number(Dictionary<string, object?> record, string field) => record.GetValueOrDefault(field) as long? ?? 0;

    static List<object?> ListOf(Dictionary<string, object?> record, string field) => record.GetValueOrDefault(field) as List<object?> ?? [];

    static Dictionary<string, object?> OwedBy(Dictionary<string, object?> record) =>
        record.GetValueOrDefault(Owed) as Dictionary<string, object?> ?? [];
}
