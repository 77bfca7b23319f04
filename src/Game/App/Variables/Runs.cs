using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// What two devices keep of the player's run through an event. Amounts add up, runs do not: the later run counts as a whole, and of the same
/// run the record that is further. What either has paid stays paid, and what either still owes is owed.
/// </summary>
static class Runs
{
    // By the event's own names, where an event keeps it.
    const string Owed = nameof(Owed);

    /// <param name="before">What both had.</param>
    /// <returns>The text of the record that counts from now on.</returns>
    public static object? Merge(object? before, object? here, object? there)
    {
        if (Equals(here, before) || Tree(here) is not { } mine)
            return there;
        if (Equals(there, before) || Tree(there) is not { } others)
            return here;
        int later = Number(mine, nameof(EventRun.Run)).CompareTo(Number(others, nameof(EventRun.Run)));
        if (later != 0)
            return later > 0 ? here : there;
        bool isHereFurther = Number(mine, nameof(EventRun.Progress)) > Number(others, nameof(EventRun.Progress));
        var (further, other) = isHereFurther ? (mine, others) : (others, mine);
        var paid = Names(further).Union(Names(other)).ToList();
        further[nameof(EventRun.Paid)] = paid;
        if (further.GetValueOrDefault(Owed) is Dictionary<string, object?> owed)
        {
            foreach (var (name, reward) in other.GetValueOrDefault(Owed) as Dictionary<string, object?> ?? [])
                owed.TryAdd(name, reward);
            foreach (var name in paid.OfType<string>())
                owed.Remove(name);
        }
        return Json.Write(further);
    }

    static Dictionary<string, object?>? Tree(object? text) =>
        text is string { Length: > 0 } json && Json.TryRead<object>(json, out var tree) ? tree as Dictionary<string, object?> : null;

    static long Number(Dictionary<string, object?> record, string field) => record.GetValueOrDefault(field) as long? ?? 0;

    static IEnumerable<object?> Names(Dictionary<string, object?> record) =>
        record.GetValueOrDefault(nameof(EventRun.Paid)) as List<object?> ?? [];
}
