using TessaSort.Engine.Nodes;

namespace TessaSort.Analytics;

/// <summary>Reports what goes wrong in the game. Some things do so in every frame, so each is told once.</summary>
sealed class ErrorReports(AnalyticsReports reports, AnalyticsSystem system) : Node
{
    // Whoever counts his failures has a new text for each.
    const int MostErrors = 200;

    // Files that fail are named in full, and so is whoever they belong to.
    static readonly string Home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    readonly HashSet<string> _known = [];

    protected override void Enabled() => Log.Written += Written;

    protected override void Disabled() => Log.Written -= Written;

    // From any thread.
    void Written(LogLine line)
    {
        if (line.Level != LogLevel.Error || reports.IsBuilding)
            return;
        lock (_known)
            if (_known.Count == MostErrors || !_known.Add(line.Message))
                return;
        // What follows an exception's first line says where it happened.
        string text = Home.Length > 1 ? $"{line}".Replace(Home, "~") : $"{line}";
        string[] parts = text.Split('\n', 2);
        system.LogMessageReceived(parts[0].TrimEnd(), parts.ElementAtOrDefault(1) ?? "", line.Level);
    }
}
