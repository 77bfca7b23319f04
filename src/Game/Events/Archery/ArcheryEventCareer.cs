using TessaSort.Analytics;
using TessaSort.App;

namespace TessaSort.Events;

/// <summary>What the player's days of archery leave behind.</summary>
public sealed class ArcheryEventCareer(MMRConfig rating)
{
    /// <summary>Days on which he has passed all checkpoints.</summary>
    public DBInt ArcheryEventWins { get; } = new("ArcheryEventWins", DBCollection.LiveoOps) { Join = Join.Count };

    /// <summary>Days on which he has missed a checkpoint.</summary>
    public DBInt ArcheryEventFails { get; } = new("ArcheryEventFails", DBCollection.LiveoOps) { Join = Join.Count };

    public DBInt ArcheryEventBestScore { get; } = new("ArcheryEventBestScore", DBCollection.LiveoOps) { Join = Join.Record };

    /// <summary>In per cent.</summary>
    public float FailRate => 100f * ArcheryEventFails / Math.Max(1, ArcheryEventWins + ArcheryEventFails);

    public float CurrentEventMMR => rating.ArcheryEventCurrentMMR;

    /// <summary>A day has ended.</summary>
    public void Add(ArcheryEventUserData run)
    {
        (run.HasCompletedAllCheckpoints ? ArcheryEventWins : ArcheryEventFails).ApplyChange(1);
        ArcheryEventBestScore.SetValue(Math.Max(ArcheryEventBestScore, run.Score));
        rating.UpdateArcheryEventMMR(
            run.Rules.MMRData.CalculateMMR(CurrentEventMMR, run.Rank, run.HasCompletedAllCheckpoints, FailRate, run.InactivePenaltyCount)
        );
        if (run.Rank == 1)
            foreach (var key in AchievementFamily.Of(AchievementKey.SharpHawkeyeI).Keys)
                AchievementEvents.ReportAchievementProgress(key, 1);
    }
}
