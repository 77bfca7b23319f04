using System.Diagnostics;

namespace TessaSort.Bench;

/// <summary>
/// Measures what the game costs, without a graphics card and with everything on, and says which limits hold. Each figure has a process of
/// its own; who names one gets it alone.
/// </summary>
static class Program
{
    public const int Width = 540;
    public const int Height = 960;

    static readonly Dictionary<string, Action<string>> Figures = new()
    {
        ["start"] = FirstLevel.Report,
        ["frames"] = Frames.Report,
        ["moves"] = static _ => MoveSearch.Report(),
        ["menu"] = static data => Still.Report(data, isInLevel: false),
        ["level"] = static data => Still.Report(data, isInLevel: true),
        ["hour"] = static _ => Hour.Report(),
    };

    static void Main(string[] args)
    {
        if (args is [var name] && Figures.TryGetValue(name, out var report))
        {
            string data = Directory.CreateTempSubdirectory("tessasort-").FullName;
            report(data);
            Directory.Delete(data, recursive: true);
            return;
        }
        foreach (string each in Figures.Keys)
        {
            using var process = Process.Start(Environment.ProcessPath!, each);
            process.WaitForExit();
        }
    }
}
