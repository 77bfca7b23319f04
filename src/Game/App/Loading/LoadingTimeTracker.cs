/*
 * Sums the stretches between start and stop in _elapsed, which SplashStateExit cuts to whole
 * seconds and saves. SplashScreenTimeCalculation drives the same watch when focus or pause
 * changes. The stored record is read on first use and then kept, so each save writes all its
 * values.
 */
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Measures how long the player waits for the game to start. Time in which he looks at something else does not count.</summary>
public sealed class LoadingTimeTracker(DBString loadingTimeTrackerJson, Clock clock)
{
    double _elapsed;
    double? _runningSince;

    public int FirstSessionLoadingTime => Info.FirstSessionLoadingTime;

    public int CurrentSessionLoadingTime => Info.CurrentSessionLoadingTime;

    public int CurrentSessionSplash => Info.CurrentSessionSplash;

    LoadingTimeInfo Info => field ??= loadingTimeTrackerJson.Read<LoadingTimeInfo>();

    /// <summary>
    /// A start while the watch runs keeps the earlier moment, so no time is lost.
    /// </summary>
    public void StartStopWatch() => _runningSince ??= clock.Real;

    public void StopStopWatch()
    {
        // The subtraction binds before ??, so a stopped watch adds 0: started at 2 and stopped at
        // 5 and again at 6, it adds 3, then nothing.
        _elapsed += clock.Real - _runningSince ?? 0;
        _runningSince = null;
    }

    public void SplashStateStart() => StartStopWatch();

    public void SplashStateExit()
    {
        StopStopWatch();
        if (Info.FirstSessionLoadingTime == -1)
            Info.FirstSessionLoadingTime = (int)_elapsed;
        Info.CurrentSessionLoadingTime = (int)_elapsed;
        Save();
    }

    public void SetCurrentSessionSplash()
    {
        Info.CurrentSessionSplash = (int)clock.Real;
        Save();
    }

    void Save() => loadingTimeTrackerJson.Write(Info);
}
