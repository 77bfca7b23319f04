using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// Brings together what was earned and spent in two places since they last knew the same. Amounts add up, of two moments the later one
/// counts, and lists have the entries of both. A record within a list goes by the first text in it, as in a card's name.
/// </summary>
static class Earnings
{
    // Moments are seconds since 1970. No amount is so large.
    const double FirstMoment = 1_000_000_000;

    /// <param name="before">What both had. Null stands for nothing, here as elsewhere.</param>
    /// <param name="clocks">
    /// What the clocks say that the game goes by. With them, a moment ahead is the end of something bought, and what is left here follows
    /// what is left there.
    /// </param>
    public static object? Merge(object? before, object? here, object? there, params int[] clocks) =>
        IsSame(here, before) ? there
        : IsSame(there, before) ? here
        : (here, there) switch
        {
            (string mine, string others) => MergeTexts(before as string, mine, others),
            (Dictionary<string, object?> mine, Dictionary<string, object?> others) => NameOf(mine) == NameOf(others)
                ? MergeFields(before as Dictionary<string, object?>, mine, others)
                : others,
            (List<object?> mine, List<object?> others) => MergeFields(ByName(before as List<object?>), ByName(mine)!, ByName(others)!)
                .Values.ToList(),
            _ => IsNumber(here) && IsNumber(there) ? Add(before, here!, there!, clocks) : there,
        };

    public static bool IsNumber(object? value) => value is int or long or float or double;

    static bool IsSame(object? one, object? other) => Json.Write(one) == Json.Write(other);

    static object Add(object? before, object here, object there, int[] clocks)
    {
        double was = IsNumber(before) ? Convert.ToDouble(before) : 0;
        double mine = Convert.ToDouble(here);
        double others = Convert.ToDouble(there);
        double later = Math.Max(mine, others);
        double now = clocks.Where(clock => clock <= mine).DefaultIfEmpty(int.MaxValue).Max();
        double sum = later < FirstMoment ? Math.Max(0, others + mine - was) : Math.Max(later, others + mine - Math.Max(was, now));
        return here is int or long ? (object)(long)sum : sum;
    }

    static string MergeTexts(string? before, string here, string there) =>
        AreNames(here) && (there.Length == 0 || AreNames(there)) ? string.Concat(NamesIn(there).Union(NamesIn(here)))
        : Tree(here) is not { } mine ? there
        : Tree(there) is not { } others ? here
        : Json.Write(Merge(Tree(before), mine, others));

    // Each followed by a comma.
    static bool AreNames(string text) => text.EndsWith(',');

    static IEnumerable<string> NamesIn(string text) =>
        text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static name => $"{name},");

    static object? Tree(string? text) => text is ['{' or '[', ..] && Json.TryRead<object>(text, out var tree) ? tree : null;

    static Dictionary<string, object?> MergeFields(
        Dictionary<string, object?>? before,
        Dictionary<string, object?> here,
        Dictionary<string, object?> there
    )
    {
        var merged = new Dictionary<string, object?>();
        foreach (string key in there.Keys.Union(here.Keys))
            if (Merge(before?.GetValueOrDefault(key), here.GetValueOrDefault(key), there.GetValueOrDefault(key)) is { } value)
                merged[key] = value;
        return merged;
    }

    static Dictionary<string, object?>? ByName(List<object?>? entries)
    {
        if (entries is null)
            return null;
        var named = new Dictionary<string, object?>();
        foreach (object? entry in entries)
        {
            string name = NameOf(entry) ?? Json.Write(entry);
            while (!named.TryAdd(name, entry))
                name += "'";
        }
        return named;
    }

    static string? NameOf(object? entry) => (entry as Dictionary<string, object?>)?.Values.OfType<string>().FirstOrDefault();
}
