/*
 * Tests the ghost a player races against, which is made from the level times of his own earlier
 * race. Win records a race and begins the next one, after which GetLevelsCompletedInDuration tells
 * how many levels the ghost has done by a given time. The factory sets the percentages and the
 * reset count again at each start and points _ghost to the new system.
 */
using TessaSort.Engine.Play;
using TessaSort.LiveOps;

namespace TessaSort.Tests.LiveOps;

public sealed class GhostTests : IDisposable
{
    readonly Player _player;
    LiveOpsGhostSystem _ghost = null!;

    public GhostTests() =>
        _player = new(device =>
        {
            var game = new Game(device);
            _ghost = game.LiveOps.GhostSystem;
            _ghost.PercentageChanges = static () => [0, 20];
            _ghost.CountToResetGhost = static () => 3;
            return game;
        });

    public void Dispose()
    {
        // The errors are looked at after disposing, so the check covers the whole life of the
        // player.
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_player_races_against_his_last_victory_until_he_has_lost_too_often()
    {
        _ghost.NewLeagueStarted();
        // Without a victory there is a default pace, which the end of this test comes back to.
        Assert.Equal((3, 15), (_ghost.GetLevelsCompletedInDuration(1020), _ghost.GetLevelsCompletedInDuration(24300)));

        Win(100, 250, 400);
        // After its last level it goes on as it was on the whole.
        Assert.Equal([0, 1, 3, 3, 4], new[] { 99, 249, 400, 533, 534 }.Select(_ghost.GetLevelsCompletedInDuration));
        _ghost.EventEnded(userFinishRank: 2);
        // Rank 2 makes the ghost 20 percent faster: 100, 250 and 400 become 80, 200 and 320.
        Assert.Equal([1, 2, 3], new[] { 199, 200, 320 }.Select(_ghost.GetLevelsCompletedInDuration));

        // The clock was set back while he raced, and nobody could follow such a ghost.
        Win(300, 250);
        // The times 300, 250 run backwards and are not taken over, so the ghost of 80, 200 and 320
        // still has 3 levels at 400.
        Assert.Equal(3, _ghost.GetLevelsCompletedInDuration(400));
        _ghost.EventEnded(userFinishRank: 4);
        _ghost.EventEnded(userFinishRank: 3);
        _ghost.NewLeagueStarted();
        // Ranks 2, 4 and 3 make three races not won, the count set in the constructor, so the
        // default pace is back.
        Assert.Equal(1, _ghost.GetLevelsCompletedInDuration(400));
    }

    [Fact]
    public void A_race_that_was_joined_begins_with_clean_times_and_keeps_its_ghost_whatever_happens()
    {
        Win(100, 250, 400);
        for (int i = 0; i < 20; i++)
        {
            int before = _ghost.GhostIndex;
            _ghost.NewLeagueStarted();
            // Twenty rounds make it unlikely that an index which can repeat itself slips through.
            Assert.NotEqual(before, _ghost.GhostIndex);
            Assert.InRange(_ghost.GhostIndex, 0, 3);
        }
        int ghost = _ghost.GhostIndex;
        _player.Frame();
        _player.KillAndRestart();
        Assert.Equal(ghost, _ghost.GhostIndex);
        _ghost.LevelCompleted(50);
        _ghost.UpdateGhostForNextEvent();
        // The new race holds only the time 50, so 1 level is done at 99. With the earlier times
        // left in it, 50 would follow 400, and the old ghost would have done none by 99.
        Assert.Equal(1, _ghost.GetLevelsCompletedInDuration(99));
    }

    /// <summary>
    /// The first call clears the times, the update turns the recorded ones into the ghost, and the
    /// last call starts the race against it.
    /// </summary>
    void Win(params int[] times)
    {
        _ghost.NewLeagueStarted();
        foreach (int time in times)
            _ghost.LevelCompleted(time);
        _ghost.UpdateGhostForNextEvent();
        _ghost.NewLeagueStarted();
    }
}
