using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>How long a booster is free, and whether it still is in this level.</summary>
/// <param name="timedReward">What makes it longer.</param>
/// <param name="coins">What is given for it in a daily gift when there are no such times.</param>
public sealed class TimedBoosterStatus(Booster booster, IAPRewardType timedReward, int coins)
{
    public string Name => booster.Name;

    public BoosterType Type => booster.Type;

    public IAPRewardType Reward => booster.Reward;

    public IAPRewardType TimedReward => timedReward;

    public bool IsUnlocked => booster.IsUnlocked;

    public int Coins => coins;

    /// <summary>In seconds since 1970.</summary>
    public DBInt ExpiryTime { get; } = new($"Timed{booster.Name}ExpiryTime", DBCollection.UserState) { Least = 0, Join = Join.TimeLeft };

    /// <summary>It was free at some moment of this level, and so it stays until it is used.</summary>
    public DBBool ActiveStatus { get; } = new($"Timed{booster.Name}ActiveStatus", DBCollection.Local);

    public DBBool UsedInLevel { get; } = new($"Timed{booster.Name}UsedInLevel", DBCollection.Local);

    public DBInt LifeTimeUsed { get; } = new($"Timed{booster.Name}LifeTimeUsed", DBCollection.UserState) { Join = Join.Count };

    public bool IsFree(int now)
    {
        if (!ActiveStatus && !UsedInLevel && ExpiryTime >= now)
            ActiveStatus.SetValue(true);
        return ActiveStatus;
    }

    public void LevelStarted()
    {
        ActiveStatus.SetValue(false);
        UsedInLevel.SetValue(false);
    }

    public void Used()
    {
        ActiveStatus.SetValue(false);
        UsedInLevel.SetValue(true);
        LifeTimeUsed.ApplyChange(1);
    }

    public void Reset()
    {
        ExpiryTime.SetValue(0);
        ActiveStatus.SetValue(false);
    }
}
