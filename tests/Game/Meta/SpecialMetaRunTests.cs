/*
 * Sets the clock and the kept record of a special island's run, then reads what the run makes of
 * them. Begin does the setting for both tests, with times in seconds from Start, and writes the
 * record only when the restarted game has its time and its config.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Meta;

namespace TessaSort.Tests.Meta;

/// <summary>What a run says at any time. He can join for an hour, and then has a day.</summary>
public sealed class SpecialMetaRunTests : IDisposable
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    static readonly DateTime Start = new(2027, 1, 15, 10, 0, 0);

    readonly Player _player;
    Game _game = null!;

    public SpecialMetaRunTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "SpecialMetaConfig", """{"IsEnabled": true, "IsFeatureEnabled": true}""");
            return _game = new(device);
        });

    SpecialMetaRun Run => _game.Meta.SpecialMetaSystem.Run;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// A run before its start and a missed invitation are both Inactive, and HasTimeExpired tells
    /// them apart. A joined run stays Active after its day and only reports that the time is over.
    /// </summary>
    [Theory]
    [InlineData(SpecialMetaMacroState.InvitePending, -60, SpecialMetaMacroState.Inactive, false)]
    [InlineData(SpecialMetaMacroState.InvitePending, Hour - 60, SpecialMetaMacroState.InvitePending, false)]
    [InlineData(SpecialMetaMacroState.InvitePending, Hour + 60, SpecialMetaMacroState.Inactive, true)]
    [InlineData(SpecialMetaMacroState.Active, Day - 60, SpecialMetaMacroState.Active, false)]
    [InlineData(SpecialMetaMacroState.Active, Day + 60, SpecialMetaMacroState.Active, true)]
    public void It_goes_by_the_clock(SpecialMetaMacroState kept, int after, SpecialMetaMacroState state, bool isOver)
    {
        Begin(kept, joined: 0, now: after);
        Assert.Equal((state, isOver), (Run.State, Run.HasTimeExpired));
    }

    [Theory]
    [InlineData(-Hour)]
    [InlineData(30 * Day)]
    public void Nobody_has_longer_because_his_clock_was_ahead_when_he_joined(int joined)
    {
        Begin(SpecialMetaMacroState.Active, joined, now: 0);
        Run.FollowClock();
        // A join in the future counts as now: for 30 days ahead Math.Min gives 0 and a day is
        // left. A join an hour ago leaves 23 hours. The 60 seconds allow for time that passes
        // during the start.
        Assert.InRange(Run.ExpiryTime - ServerTime.NowEpoch, Math.Min(joined, 0) + Day - 60, Math.Min(joined, 0) + Day);
    }

    void Begin(SpecialMetaMacroState state, int joined, int now)
    {
        _player.Time.Calendar = new(Start.AddSeconds(now), default);
        _player.KillAndRestart();
        _player.WaitUntil(() => ServerTime.IsAvailable && !_game.Meta.SpecialMetaSystem.SpecialMetaConfig.IsDisabled);
        // Written after the restart, into the record of the new game, so that the start does not
        // act on it first.
        Run.Record.Write(
            new SpecialMetaUserData
            {
                Run = Start.ToEpoch(),
                CurrentStateId = state,
                MetaWorldName = "bakery",
                JoinTimeEpoch = Start.AddSeconds(joined).ToEpoch(),
                Rules = new() { InviteDuration = Hour, ActiveDuration = Day },
            }
        );
    }
}
