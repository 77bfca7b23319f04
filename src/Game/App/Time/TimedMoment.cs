/*
 * Wraps a stored moment for Timekeeper, so that correcting a wrong clock puts back the number
 * remembered from before the jump.
 */
using System.Globalization;

namespace TessaSort.App;

/// <summary>When something has happened.</summary>
sealed class TimedMoment(DBInt moment) : TimedValue
{
    public override string Text
    {
        get => moment.Value.ToString(CultureInfo.InvariantCulture);
        set => moment.SetValue(int.Parse(value, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Timekeeper assigns the result to Text, which overwrites whatever was set since.
    /// </summary>
    public override string GoBack(string kept, int seen, int now) => kept;

    public override string Return(string left, string then, int seen, int now) => left;
}
