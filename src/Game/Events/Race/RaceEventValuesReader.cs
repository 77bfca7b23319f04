/*
 * Gathers the race's figures for the analytics reports, taking state, score and rank from the race
 * system and the losing streak and ghost flag from the ghost system, anew on each Read.
 */
using TessaSort.Analytics;
using TessaSort.LiveOps;
using static TessaSort.Events.RaceEventState;

namespace TessaSort.Events;

/// <summary>What the reports say of the race.</summary>
sealed class RaceEventValuesReader(RaceEventSystem race, LiveOpsGhostSystem ghost)
{
    // Behind all others.
    const int NoPosition = 5;

    public RaceEventValues Read()
    {
        var (state, run) = (race.State, race.UserData);
        // Without a running or finished race the score goes out as 0 and the position as 5, and no
        // rankings are asked for.
        bool isOn = state is not (InActive or InvitePending);
        return new()
        {
            IsActive = state == Active,
            Score = isOn ? run.Score : 0,
            Position = isOn ? race.GetRankings(run).CurrentRank : NoPosition,
            LifetimePlayed = race.RaceEventLifetimeParticipated,
            LifetimeWon = race.RaceEventLifetimeWon,
            LosingStreak = ghost.RaceEventUserLostStreak,
            IsGhostEnabled = ghost.RaceEventGhostEnabled,
        };
    }
}
