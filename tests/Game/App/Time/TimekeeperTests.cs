/*
 * Tests how a Timekeeper treats a saved run when the clock jumps. The constructor registers the
 * run and plays number 4, and each test then plays number 5 at right and wrong moments. Play lets
 * the keeper look at the time and then writes, and Now reads back what is stored.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class TimekeeperTests : IDisposable
{
    const int Hour = 60 * 60;
    const int Noon = 1_800_000_000;

    readonly Player _player = new(static device =>
    {
        Statics.Begin(device);
        return null;
    });
    readonly Timekeeper _keeper = new("Keeper");
    readonly DBString _run = new("Run", DBCollection.LiveoOps) { Join = Join.Run };

    public TimekeeperTests()
    {
        _keeper.AddRun(_run);
        Play(Noon - 12 * Hour, run: 4, progress: 2);
    }

    public void Dispose()
    {
        _player.Dispose();
        Statics.Forget();
    }

    [Theory]
    [InlineData(3)]
    [InlineData(-20)]
    [InlineData(300)]
    public void What_was_done_in_the_next_run_by_a_wrong_clock_is_done_when_it_comes(int hours)
    {
        // The clock is 3 or 300 hours ahead, or 20 behind, while run 5 gets its progress and
        // payment. Beginning run 5 at the right time must bring both back.
        Play(Noon + hours * Hour, run: 5, progress: 3, paid: "1");
        _keeper.Look(Noon);
        Play(Noon + 60, run: 5, progress: 0);
        Assert.Equal((5, 3, "1"), Now);
    }

    [Fact]
    public void On_the_morning_after_the_clock_was_put_right_the_day_is_not_forgotten()
    {
        Play(Noon, run: 5, progress: 0);
        // The clock goes back by 20 minutes, within the run that has already begun.
        Play(Noon - Hour / 3, run: 5, progress: 0);
        Play(Noon + Hour, run: 5, progress: 7, paid: "2");
        _keeper.Look(Noon + 20 * Hour);
        Assert.Equal((5, 7, "2"), Now);
    }

    (int Run, int Progress, string Paid) Now
    {
        get
        {
            var run = _run.Read<Trip>();
            return (run.Run, run.Progress, string.Concat(run.Paid));
        }
    }

    void Play(int now, int run, int progress, string paid = "")
    {
        // The keeper has to see the time before the run is read or written, as it may change what
        // is stored.
        _keeper.Look(now);
        // He is in it already.
        if (progress == 0 && Now.Run == run)
            return;
        // Each character of the text becomes one entry, so "12" means that "1" and "2" were paid.
        _run.Write(
            new Trip
            {
                Run = run,
                Progress = progress,
                Paid = [.. paid.Select(static name => $"{name}")],
            }
        );
    }

    sealed class Trip : EventRun;
}
