using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>
/// The player's last race, with the rules with which it began. It owes him the chest of a place, also if he drove the same race on another
/// device.
/// </summary>
public sealed class RaceEventRecord : OwingRun<int>
{
    /// <summary>So many find a chest.</summary>
    public const int Places = 3;

    public const string Chest = "chest";

    public RaceEventState State;

    /// <summary>By the game's clock, in seconds.</summary>
    public int StartTimeEpoch;
    public int EndTimeEpoch;
    public RaceEventInfo Race = new();

    /// <summary>What is in the chests of this race.</summary>
    public List<RaceEventPositionRewardInfo> CurrentRaceRewardData = [];
    public RaceEventBotData Bots = new();

    /// <summary>The won levels that count.</summary>
    public int Score;

    /// <summary>How many of them he has seen on the road.</summary>
    public int LastShownScore;

    /// <summary>Where he came in; 0 while he drives.</summary>
    public int FinishRank;

    /// <summary>He has yet to be shown how it has ended.</summary>
    public bool CanShowFinishView = true;

    public int NitrosAvailable;
    public int NitrosUsed;

    /// <summary>The next won level counts double.</summary>
    public bool IsNitroEnabled;

    public bool IsNitroAvailable => !IsNitroEnabled && NitrosUsed < NitrosAvailable;

    /// <summary>The place whose chest waits for him; 0 if none does.</summary>
    public int OwedPlace => Owed.GetValueOrDefault(Chest);

    public bool HasPendingRewards => OwedPlace > 0;

    public int ElapsedSeconds => Math.Clamp(ServerTime.NowEpoch - StartTimeEpoch, 0, Race.Time);

    public void StartAt(int epoch) => (StartTimeEpoch, EndTimeEpoch) = (epoch, epoch + Race.Time);

    /// <summary>The level for which it was armed is over.</summary>
    public void SpendNitro()
    {
        if (IsNitroEnabled)
            (IsNitroEnabled, NitrosUsed) = (false, NitrosUsed + 1);
    }

    /// <summary>The player crosses the line.</summary>
    public void Finish()
    {
        (State, FinishRank) = (RaceEventState.Claimable, ++Bots.FinishedIndex);
        if (FinishRank <= Places)
            Owed.TryAdd(Chest, FinishRank);
    }

    /// <summary>What is in the chest of a place, which is counted from 1.</summary>
    public List<IAPReward> RewardsOf(int place) =>
        [
            .. (CurrentRaceRewardData.Find(info => (int)info.Position == place - 1)?.Rewards ?? [])
                .Select(static info => RewardTypes.Find(info.Reward.Type) is { } type ? new IAPReward(info.Reward.Amount, type) : null)
                .OfType<IAPReward>(),
        ];
}
