using TessaSort.Engine.Nodes;

namespace TessaSort.Services;

/// <summary>Tells the log what is new: with a crash, the log is the report.</summary>
public sealed class EmbeddedReportKeys(string tag, Failures failures) : IReportKeys
{
    readonly Dictionary<string, string?> _values = [];

    public void Set(string key, string? value)
    {
        if (failures.Reports is not (Failure.None or Failure.Slow))
            throw new IOException("The report service does not answer.");
        if (_values.TryGetValue(key, out string? old) && old == value)
            return;
        _values[key] = value;
        // Players send it to others, who need not know who they are.
        Log.Info(tag, $"{key} = {(Guid.TryParse(value, out _) ? "…" : value)}");
    }
}
