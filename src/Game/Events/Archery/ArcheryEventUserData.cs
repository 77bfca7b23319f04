using TessaSort.App;
using TessaSort.Economy;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>A player's day of archery. It is named by its last second, and over when he has seen how it has ended.</summary>
public sealed class ArcheryEventUserData : OwingRun<List<RewardData>>
{
    /// <summary>The name of what a place brings, among what is <see cref="OwingRun{T}.Owed"/>.</summary>
    public const string Position = "position";

    const int SecondsOfDay = 24 * 60 * 60;

    /// <summary>The invitation has come, and was closed.</summary>
    public bool WasInvited;
    public int JoinLevel;

    /// <summary>The group in which he is.</summary>
    public string CurrentEventKey = "";

    /// <summary>As whom he joined it. He stays in it when he goes on as somebody else.</summary>
    public string UserId = "";
    public GameEventState State;

    /// <summary>His place in the group when it was last read, from 1 on; 0 for none.</summary>
    public int Rank;
    public int Score;

    /// <summary>How many checkpoints he has passed.</summary>
    public int CheckpointIndex;

    /// <summary>What the next win counts, as a step of the multipliers.</summary>
    public int MultiplierIndex;

    /// <summary>Where he was when he lost a level with which he may still go on.</summary>
    public int PrevActiveMultiplierIndex;
    public int TotalPlayersCount;
    public int LastPlayTimeEpoch;
    public int InactivePenaltyCount;

    /// <summary>What he has last seen at the event's button, and on its screen.</summary>
    public int LastSeenRank;

    /// <inheritdoc cref="LastSeenRank"/>
    public int LastSeenMMButtonMultiplierIndex;

    /// <inheritdoc cref="LastSeenRank"/>
    public int LastSeenViewMultiplierIndex;

    /// <inheritdoc cref="LastSeenRank"/>
    public int LastSeenViewScore;

    public ArcheryEventConfigData Rules = new();

    public bool HasCompletedAllCheckpoints => CheckpointIndex >= Rules.CheckpointRewards.Count;

    public bool HasTimeExpired => !HasTimeAt(ServerTime.NowEpoch);

    /// <summary>The points towards the next checkpoint, or all of them when there is none.</summary>
    public int CurrentCheckpointScore => HasCompletedAllCheckpoints ? Score : Math.Max(0, Score - Rules.GetScoreOf(CheckpointIndex));

    /// <summary>What all that he has not taken brings together, what his place brings first.</summary>
    public IReadOnlyList<IAPReward> OwedRewards => OwedSteps.SelectMany(static step => step.Rewards).SumByType();

    /// <inheritdoc cref="OwedRewards"/>
    public IReadOnlyList<OwedStep> OwedSteps =>
        [.. Owed.OrderByDescending(static one => one.Key == Position).Select(static one => new OwedStep(one.Key, RewardsOf(one.Value)))];

    public static IReadOnlyList<IAPReward> RewardsOf(IEnumerable<RewardData> rewards) =>
        [
            .. rewards
                .Select(static reward => RewardTypes.Find(reward.Type) is { } type ? new IAPReward(reward.Amount, type) : null)
                .OfType<IAPReward>(),
        ];

    /// <summary>The name of what a checkpoint brings, among what is <see cref="OwingRun{T}.Owed"/>.</summary>
    public static string Checkpoint(int index) => $"checkpoint_reward_{index + 1}";

    // The clock was ahead when one began that is longer than a day.
    public bool HasTimeAt(int time) => Run - time is > 0 and <= SecondsOfDay;

    /// <summary>He has won a level, and may pass one checkpoint with it.</summary>
    /// <returns>The points that it has brought.</returns>
    public int AddWin()
    {
        int points = Rules.BaseScore * Rules.GetMultiplierAtIndex(MultiplierIndex);
        Progress = Score += points;
        if (Rules.GetCheckpointRewardAtIndex(CheckpointIndex) is { } reward && Score >= Rules.GetScoreOf(CheckpointIndex + 1))
            Owe(Checkpoint(CheckpointIndex++), reward);
        MultiplierIndex = Math.Max(0, Math.Min(MultiplierIndex + 1, Rules.Multipliers.Count - 1));
        PrevActiveMultiplierIndex = 0;
        return points;
    }

    /// <summary>The day is over, and his place is known.</summary>
    public void End()
    {
        State = GameEventState.Finished;
        // It is further than any day that still runs; only the step in which the player is paid comes after it.
        Progress = AtEnd - 1;
        if (Rules.GetPositionReward(Rank) is { Rewards.Count: > 0 } reward)
        {
            State = GameEventState.RewardPending;
            Owe(Position, reward);
        }
        ApplyInactivityPenalty();
    }

    public void ApplyInactivityPenalty()
    {
        // Nobody has to play on when the day is over.
        int now = Math.Min(ServerTime.NowEpoch, Run);
        InactivePenaltyCount += Rules.MMRData.GetPenaltyCount(now - LastPlayTimeEpoch);
        LastPlayTimeEpoch = now;
    }

    // What was paid on whatever device is not owed again.
    public void Owe(string name, ArcheryEventReward reward)
    {
        if (reward.Rewards.Count > 0 && !Paid.Contains(name))
            Owed.TryAdd(name, reward.Rewards);
    }
}
