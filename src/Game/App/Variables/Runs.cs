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

    // What has been won in an earlier run while another device had begun the later one.
    const string Unpaid = nameof(Unpaid);

    /// <param name="before">What both had.</param>
    /// <returns>The text of the record that counts from now on.</returns>
    public static object? Merge(object? before, object? here, object? there)
    {
        if (Equals(here, before) || Tree(here) is not { } mine)
            return there;
        if (Equals(there, before) || Tree(there) is not { } others)
            return here;
        long later = Number(mine, nameof(EventRun.Run)) - Number(others, nameof(EventRun.Run));
        if (later != 0)
            return later > 0 ? WithDebts(mine, others, Tree(before)) : WithDebts(others, mine, Tree(before));
        bool isHereFurther = Number(mine, nameof(EventRun.Progress)) > Number(others, nameof(EventRun.Progress));
        var (further, other) = isHereFurther ? (mine, others) : (others, mine);
        var paid = Names(further).Union(Names(other)).ToList();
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

    /// <summary>An event pays what the player has won in an earlier run, as if he were back in it.</summary>
    /// <param name="pay">What the event does when such a run is over. All of it is kept in this frame.</param>
    public static void Settle(this DBString record, Action pay)
    {
        if (Tree(record.Value) is not { } run || !run.Remove(Unpaid, out object? unpaid))
            return;
        record.SetValue(Json.Write(unpaid));
        pay.Tell();
        record.SetValue(Json.Write(run));
    }

    // Who has gone on to a later run was paid for what both knew.
    static string WithDebts(Dictionary<string, object?> later, Dictionary<string, object?> earlier, Dictionary<string, object?>? before)
    {
        if (before is not null && Number(before, nameof(EventRun.Run)) == Number(earlier, nameof(EventRun.Run)))
            foreach (var (name, _) in OwedBy(before))
                OwedBy(earlier).Remove(name);
        bool isOver = Number(earlier, nameof(EventRun.Progress)) is 0 or EventRun.AtEnd;
        if (earlier.ContainsKey(Owed) ? OwedBy(earlier).Count > 0 : !isOver)
            later[Unpaid] = earlier;
        return Json.Write(later);
    }

    static Dictionary<string, object?>? Tree(object? text) =>
        text is string { Length: > 0 } json && Json.TryRead<object>(json, out var tree) ? tree as Dictionary<string, object?> : null;

    static long Number(Dictionary<string, object?> record, string field) => record.GetValueOrDefault(field) as long? ?? 0;

    static IEnumerable<object?> Names(Dictionary<string, object?> record) =>
        record.GetValueOrDefault(nameof(EventRun.Paid)) as List<object?> ?? [];

    static Dictionary<string, object?> OwedBy(Dictionary<string, object?> record) =>
        record.GetValueOrDefault(Owed) as Dictionary<string, object?> ?? [];
}
