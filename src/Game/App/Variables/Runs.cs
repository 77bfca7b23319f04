using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// What two devices keep of the player's run through an event. Amounts add up, runs do not: the later run counts as a whole, and of the same
/// run the record that is further. What either has paid stays paid, and what either still owes is owed, also by an earlier run.
/// </summary>
public static class Runs
{
    // By the event's own names, where an event keeps it.
    const string Owed = nameof(Owed);

    /// <param name="before">What both had.</param>
    /// <returns>The text of the record that counts from now on.</returns>
    public static object Join(object before, object here, object there)
    {
        if (Tree(here) is not { } mine)
            return there;
        if (Tree(there) is not { } others)
            return here;
        long later = Number(mine, nameof(EventRun.Run)) - Number(others, nameof(EventRun.Run));
        if (later != 0)
            return later > 0 ? WithDebts(mine, others, Tree(before)) : WithDebts(others, mine, Tree(before));
        bool isHereFurther = Number(mine, nameof(EventRun.Progress)) > Number(others, nameof(EventRun.Progress));
        var (further, other) = isHereFurther ? (mine, others) : (others, mine);
        var paid = ListOf(further, nameof(EventRun.Paid)).Union(ListOf(other, nameof(EventRun.Paid))).ToList();
        further[nameof(EventRun.Paid)] = paid;
        if (further.GetValueOrDefault(Owed) is Dictionary<string, object?> owed)
        {
            foreach (var (name, reward) in OwedBy(other))
                owed.TryAdd(name, reward);
            foreach (var name in paid.OfType<string>())
                owed.Remove(name);
        }
        return Json.Write(further);
    }

    /// <summary>The earlier runs that still owe something, for the event to pay in this frame. It does not find them again.</summary>
    public static IReadOnlyList<T> TakeEarlier<T>(this DBString record)
        where T : EventRun, new()
    {
        var run = record.Read<T>();
        if (run.Earlier is not { Count: > 0 } earlier)
            return [];
        run.Earlier = [];
        record.Write(run);
        return [.. earlier.Select(static run => Json.Read<T>(Json.Write(run)))];
    }

    // Who has gone on to a later run was paid for what both knew.
    static string WithDebts(Dictionary<string, object?> later, Dictionary<string, object?> earlier, Dictionary<string, object?>? before)
    {
        if (before is not null && Number(before, nameof(EventRun.Run)) == Number(earlier, nameof(EventRun.Run)))
            foreach (var (name, _) in OwedBy(before))
                OwedBy(earlier).Remove(name);
        List<object?> unpaid = [.. ListOf(later, nameof(EventRun.Earlier)), .. ListOf(earlier, nameof(EventRun.Earlier))];
        earlier.Remove(nameof(EventRun.Earlier));
        bool isOver = Number(earlier, nameof(EventRun.Progress)) is 0 or EventRun.AtEnd;
        if (earlier.ContainsKey(Owed) ? OwedBy(earlier).Count > 0 : !isOver)
            unpaid.Add(earlier);
        if (unpaid.Count > 0)
            later[nameof(EventRun.Earlier)] = unpaid;
        return Json.Write(later);
    }

    static Dictionary<string, object?>? Tree(object text) =>
        Json.TryRead<object>($"{text}", out var tree) ? tree as Dictionary<string, object?> : null;

    static long Number(Dictionary<string, object?> record, string field) => record.GetValueOrDefault(field) as long? ?? 0;

    static List<object?> ListOf(Dictionary<string, object?> record, string field) => record.GetValueOrDefault(field) as List<object?> ?? [];

    static Dictionary<string, object?> OwedBy(Dictionary<string, object?> record) =>
        record.GetValueOrDefault(Owed) as Dictionary<string, object?> ?? [];
}
