using System.Diagnostics;
using System.Globalization;

namespace TessaSort.Bench;

/// <summary>
/// What the processor has done, in milliseconds. Unlike a clock, it says the same on a machine that has others to serve meanwhile.
/// </summary>
readonly record struct Work(double Here, double Others)
{
    // Without a graphics card, the drawing is shared among all cores; a small machine has so many.
    const int Cores = 4;

    public static Work Now
    {
        get
        {
            double here = OfThisThread();
            return new(here, Math.Max(Environment.CpuUsage.TotalTime.TotalMilliseconds - here, 0));
        }
    }

    public double Whole => Here + Others;

    /// <summary>How long a machine needs for it that has nothing else to do.</summary>
    public double Time => Here + Others / Cores;

    public static Work operator -(Work now, Work then) => new(now.Here - then.Here, now.Others - then.Others);

    static double OfThisThread()
    {
        // Elsewhere a clock must do.
        const string account = "/proc/thread-self/schedstat";
        return OperatingSystem.IsLinux()
            ? double.Parse(File.ReadAllText(account).Split(' ')[0], CultureInfo.InvariantCulture) / 1e6
            : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
    }
}
