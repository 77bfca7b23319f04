using System.Globalization;

namespace TessaSort.App;

/// <summary>The end of something that was bought: what was bought by a wrong clock is as long as anything else.</summary>
sealed class TimedEnd(DBInt end) : TimedValue
{
    public override string Text
    {
        get => end.Value.ToString(CultureInfo.InvariantCulture);
        set => end.SetValue(Number(value));
    }

    public override string GoBack(string kept, int seen, int now) => Extend(Number(kept), Number(kept), seen, now);

    public override string Return(string left, string then, int seen, int now) => Extend(Number(left), Number(then), seen, now);

    // What is left of the time that was bought meanwhile comes after what there was before.
    string Extend(int before, int then, int seen, int now)
    {
        int more = Math.Max(0, end - Math.Max(then, seen));
        return $"{(more > 0 ? (int)Math.Min(int.MaxValue, (long)Math.Max(before, now) + more) : before)}";
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
