using TessaSort.App;
using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// How one value comes of two, when a player has changed it on two devices since they last knew the same. Every variable that leaves the
/// device names its own. Where only one device has changed it, that one counts, and nobody is asked.
/// </summary>
/// <remarks>A record of numbers or lists, as a text, joins each of its fields in the same way.</remarks>
/// <param name="join">Makes one of what both had, which is null where they knew nothing, what is here, and what is there.</param>
public sealed class Join(Func<object?, object?, object?, object?> join, bool isGrowing = false)
{
    /// <summary>It only gets better, whatever a device has written that was away, or is older.</summary>
    public bool IsGrowing => isGrowing;

    /// <summary>A record, which never gets smaller.</summary>
    public static readonly Join Record = new(static (_, here, there) => Number(here) > Number(there) ? here : there, isGrowing: true);

    /// <summary>How often he has done something: both count, and it never gets less.</summary>
    public static readonly Join Count = new(
        static (before, here, there) =>
            Add(here, there, Math.Max(Math.Max(Number(here), Number(there)), Number(here) + Number(there) - Number(before))),
        isGrowing: true
    );

    /// <summary>What the player has chosen or seen: what is there counts. So it is where a variable says nothing.</summary>
    public static readonly Join Choice = new(static (_, _, there) => there);

    /// <summary>It belongs to the device, and stays when another player comes to it.</summary>
    public static readonly Join Device = new(static (_, here, _) => here);

    /// <summary>What is won and spent: both count.</summary>
    public static readonly Join Sum = Each(static (before, here, there) => Add(here, there, Number(here) + Number(there) - Number(before)));

    /// <summary>A record, or a moment up to which something is done: the larger one counts.</summary>
    public static readonly Join Greatest = Each(static (_, here, there) => Number(here) > Number(there) ? here : there);

    /// <summary>A rank: the smaller one counts, and it never gets larger.</summary>
    public static readonly Join Least = new(static (_, here, there) => Number(here) < Number(there) ? here : there, isGrowing: true);

    /// <summary>The end of something that was bought: what is left on both adds up.</summary>
    public static readonly Join TimeLeft = new(static (before, here, there) => AddTime(before, here, there, Clocks));

    /// <summary>
    /// A list: what either has added is in it, and what either has taken out is not. A text that is none is a row of names, each followed by a
    /// comma.
    /// </summary>
    public static readonly Join Union = Each(Unite);

    /// <summary>An <see cref="EventRun"/>: one of the two counts.</summary>
    public static readonly Join Run = new(Runs.Merge);

    /// <summary>A record whose fields are of several kinds says itself how two become one. What both had may be unknown.</summary>
    public static Join Of<T>(Func<T?, T, T, T> join)
        where T : class =>
        new(
            (before, here, there) =>
                !Json.TryRead<T>($"{here}", out var mine) ? there
                : !Json.TryRead<T>($"{there}", out var others) ? here
                : Json.Write(join(Json.TryRead<T>($"{before}", out var both) ? both : null, mine, others))
        );

    /// <inheritdoc cref="Join"/>
    public object? Merge(object? before, object? here, object? there) =>
        isGrowing ? join(before, here, there)
        : IsSame(here, before) ? there
        : IsSame(there, before) ? here
        : join(before, here, there);

    public static bool IsSame(object? one, object? other) => Equals(one, other) || Json.Write(one) == Json.Write(other);

    /// <param name="clocks">The latest that is not over counts as now, since nobody knows by which of them the end was set.</param>
    internal static object? AddTime(object? before, object? here, object? there, params int[] clocks)
    {
        double now = clocks.Where(clock => clock <= Number(here)).DefaultIfEmpty(int.MaxValue).Max();
        double later = Math.Max(Number(here), Number(there));
        return Add(here, there, Math.Max(later, Number(there) + Number(here) - Math.Max(Number(before), now)));
    }

    // What the clocks say that the game goes by.
    static int[] Clocks => [ServerTime.NowEpoch, Statics.Device.World.Clock.Calendar.DateTime.ToEpoch()];

    static Join Each(Func<object?, object?, object?, object?> join)
    {
        return new(
            (before, here, there) =>
                Tree(here) is { } mine && Tree(there) is { } others ? Json.Write(Fields(Tree(before), mine, others))
                : Tree(here) is not null ? here
                : Tree(there) is not null ? there
                : join(before, here, there)
        );

        object? Fields(object? before, object? here, object? there) =>
            here is not Dictionary<string, object?> mine || there is not Dictionary<string, object?> others
                ? here is null || there is null || IsSame(here, before)
                    ? there ?? here
                    : IsSame(there, before)
                        ? here
                        : join(before, here, there)
                : others
                    .Keys.Union(mine.Keys)
                    .ToDictionary(
                        static key => key,
                        key =>
                            Fields(
                                (before as Dictionary<string, object?>)?.GetValueOrDefault(key),
                                mine.GetValueOrDefault(key),
                                others.GetValueOrDefault(key)
                            )
                    );
    }

    static object? Unite(object? before, object? here, object? there) =>
        here is List<object?> mine && there is List<object?> others ? United(before as List<object?> ?? [], mine, others).ToList()
        : here is string && there is string ? string.Concat(United(Names(before), Names(here), Names(there)))
        : there;

    // Lists from a file have whole numbers of one kind, which can be compared.
    static IEnumerable<object?> United(List<object?> before, List<object?> here, List<object?> there) =>
        there.Except(before.Except(here)).Union(here.Except(before.Except(there)));

    static List<object?> Names(object? text) =>
        [.. $"{text}".Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static name => $"{name},")];

    static object? Tree(object? text) => text is string and ['{' or '[', ..] json && Json.TryRead<object>(json, out var tree) ? tree : null;

    static double Number(object? value) => value is int or long or float or double ? Convert.ToDouble(value) : 0;

    static object Add(object? here, object? there, double sum) =>
        here is float or double || there is float or double ? Math.Max(0, sum) : (object)(long)Math.Max(0, sum);
}
