using System.Globalization;
using TessaSort.App;
using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// How one value comes of two, when a player has changed it on two devices since they last knew the same. Every variable that leaves the
/// device names its own. Where only one device has changed it, that one counts, and nobody is asked.
/// </summary>
/// <param name="join">Makes one of what both had, what is here, and what is there.</param>
/// <param name="isGrowing">It never gets less, whatever a device writes that was away, or is older: it is always asked.</param>
public sealed class Join(Func<object, object, object, object> join, bool isGrowing = false)
{
    /// <summary>It only counts, and nobody is in a hurry to tell of it.</summary>
    public bool IsGrowing => isGrowing;

    /// <summary>What the player has chosen or seen: who changed it last counts. So it is where a variable says nothing.</summary>
    public static readonly Join Choice = new(static (_, _, there) => there);

    /// <summary>A purse, from which he also takes: what both have won and spent counts.</summary>
    public static readonly Join Sum = new(static (before, here, there) => Add(here, there, Number(here) + Number(there) - Number(before)));

    /// <summary>How often he has done something: both count, and it never gets less.</summary>
    public static readonly Join Count = new(
        static (before, here, there) =>
            Add(here, there, Math.Max(Math.Max(Number(here), Number(there)), Number(here) + Number(there) - Number(before))),
        isGrowing: true
    );

    /// <summary>The best that he has done, or a flag that stays: the larger one counts, and it never gets less.</summary>
    public static readonly Join Record = new(static (_, here, there) => Number(here) > Number(there) ? here : there, isGrowing: true);

    /// <summary>A rank, where the smaller one is the better one, or a flag that is there until something has happened.</summary>
    public static readonly Join Least = new(static (_, here, there) => Number(here) < Number(there) ? here : there, isGrowing: true);

    /// <summary>A moment: the later one counts. It may be put back where only one device has done so.</summary>
    public static readonly Join Greatest = new(static (_, here, there) => Number(here) > Number(there) ? here : there);

    /// <summary>The end of something that was bought: what is left on both adds up.</summary>
    public static readonly Join TimeLeft = new(
        static (before, here, there) =>
            AddTime(before, here, there, ServerTime.NowEpoch, Statics.Device.World.Clock.Calendar.DateTime.ToEpoch())
    );

    /// <summary>Names in a row, each followed by a comma: those that either has added, without those that either has taken out.</summary>
    public static readonly Join Union = new(
        static (before, here, there) => string.Concat(Unite(Names(before), Names(here), Names(there)).Select(static name => $"{name},"))
    );

    /// <summary>An <see cref="EventRun"/>: one of the two counts.</summary>
    public static readonly Join Run = new(Runs.Join);

    /// <summary>A record says itself how two become one: what both had, what is here, and what is there, of which it may use the parts.</summary>
    /// <param name="isGrowing">It asks also where only one device has changed it.</param>
    public static Join Of<T>(Func<T, T, T, T> join, bool isGrowing = false)
        where T : new() =>
        new(
            (before, here, there) =>
                !Json.TryRead<T>($"{here}", out var mine) ? there
                : !Json.TryRead<T>($"{there}", out var others) ? here
                : Json.Write(join(Json.TryRead<T>($"{before}", out var both) ? both : new(), mine, others)),
            isGrowing
        );

    /// <inheritdoc cref="Join"/>
    public object Merge(object before, object here, object there) =>
        isGrowing ? join(before, here, there)
        : IsSame(here, before) ? there
        : IsSame(there, before) ? here
        : join(before, here, there);

    /// <summary>What either has added to a list is in it, and what either has taken out is not.</summary>
    public static List<T> Unite<T>(IReadOnlyCollection<T> before, IReadOnlyCollection<T> here, IReadOnlyCollection<T> there) =>
        [.. there.Except(before.Except(here)).Union(here.Except(before.Except(there)))];

    /// <summary>Purses by their names.</summary>
    public static Dictionary<string, int> SumEach(
        Dictionary<string, int> before,
        Dictionary<string, int> here,
        Dictionary<string, int> there
    ) =>
        there
            .Keys.Union(here.Keys)
            .ToDictionary(
                static name => name,
                name => Math.Max(0, here.GetValueOrDefault(name) + there.GetValueOrDefault(name) - before.GetValueOrDefault(name))
            );

    /// <summary>Whole numbers come back from a file as larger ones.</summary>
    public static bool IsSame(object one, object other) =>
        one is string || other is string ? Equals(one, other) : Number(one).Equals(Number(other));

    /// <param name="clocks">The latest that is not over counts as now, since nobody knows by which of them the end was set.</param>
    internal static object AddTime(object before, object here, object there, params int[] clocks)
    {
        double now = clocks.Where(clock => clock <= Number(here)).DefaultIfEmpty(int.MaxValue).Max();
        double later = Math.Max(Number(here), Number(there));
        return Add(here, there, Math.Max(later, Number(there) + Number(here) - Math.Max(Number(before), now)));
    }

    static string[] Names(object text) => $"{text}".Split(',', StringSplitOptions.RemoveEmptyEntries);

    static double Number(object value) => value is string ? 0 : Convert.ToDouble(value, CultureInfo.InvariantCulture);

    static object Add(object here, object there, double sum) =>
        here is float or double || there is float or double ? Math.Max(0, sum) : (object)(long)Math.Max(0, sum);
}
