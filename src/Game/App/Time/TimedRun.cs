using TessaSort.Engine.Storage;

namespace TessaSort.App;

/// <summary>A run through an event. One that has ended by a wrong clock goes on, and pays nothing twice.</summary>
sealed class TimedRun(DBString record) : TimedValue
{
    // Some events have a last step after the end.
    const int Over = EventRun.AtEnd - 1;

    public override string Text
    {
        get => record.Value;
        set => record.SetValue(value);
    }

    public static int NumberOf(string record) => HeadOf(record).Run;

    public static string NameOf(string key, string record) => $"{key}/{NumberOf(record)}";

    public static bool IsOver(string record) => HeadOf(record).Progress >= Over;

    /// <summary>As it was, but with all that it has paid since.</summary>
    public static string GoOn(string kept, string since)
    {
        if (kept.Length == 0 || NumberOf(kept) != NumberOf(since) || !Json.TryRead<Dictionary<string, object?>>(since, out var other))
            return kept;
        other[nameof(EventRun.Progress)] = -1;
        return (string)Join.Run.Merge("", kept, Json.Write(other));
    }

    public override string GoBack(string kept, int seen, int now) =>
        NumberOf(kept) == NumberOf(Text) && !IsOver(Text) ? Text : GoOn(kept, Text);

    // The later run has come by now, whoever began it.
    public override string Return(string left, string then, int seen, int now)
    {
        var (here, before) = (HeadOf(Text), HeadOf(left));
        return here.Run > before.Run || here.Run == before.Run && here.Progress > before.Progress && !IsOver(Text)
            ? GoOn(Text, left)
            : GoOn(left, Text);
    }

    static Head HeadOf(string record) => Json.TryRead<Head>(record, out var head) ? head : new();

    sealed class Head : EventRun;
}
