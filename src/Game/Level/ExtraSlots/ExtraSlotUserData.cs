using TessaSort.App;

namespace TessaSort.Level;

/// <summary>Counts what a player opens. It goes with the board, which never leaves the device either.</summary>
public sealed class ExtraSlotUserData(ExtraSlotConfig config, Bool premiumUser)
{
    const int NotPlanned = -1;

    readonly DBString _saveJson = new("ExtraSlotUserData", DBCollection.Local);

    public ExtraSlotUserSaveInfo Info => _saveJson.Read<ExtraSlotUserSaveInfo>();

    ExtraSlotRVInfo Films => config.Data.RVData;

    /// <summary>A board is laid anew. One that comes back has its slots and its prices as they were.</summary>
    public void LevelStart() =>
        Change(info =>
        {
            if (!IsWaiting(info.RefillTime))
                info.AvailableRV = Films.RVLimit;
            info.RVAvailable = info.AvailableRV > 0;
            info.SlotsUnlocked = 0;
            info.IndexInfos.Clear();
        });

    /// <summary>After each win, who has bought something may come to pay with coins alone, or no longer.</summary>
    public void LevelCompleted() =>
        Change(info =>
        {
            var coins = config.Data.CoinData;
            if (!(config.IsTestEnabled && coins is { IsEnabled: true, ApplyPermanentOnceConverted: true } && premiumUser))
            {
                (info.IsCoinOnly, info.LevelForConversion) = (false, NotPlanned);
                return;
            }
            if (info.LevelForConversion == NotPlanned)
                info.LevelForConversion = info.LastLevel + coins.LevelDeltaForConversion - 1;
            info.IsCoinOnly |= info.LastLevel >= info.LevelForConversion;
        });

    public void SpendCoin() => Change(info => info.SlotsUnlocked++);

    public void SpendRV()
    {
        if (!Films.IsRVCapped)
            return;
        Change(info =>
        {
            if (info.AvailableRV == Films.RVLimit)
                info.RefillTime = ServerTime.NowEpoch + Cooldown;
            info.AvailableRV = Math.Max(0, info.AvailableRV - 1);
        });
    }

    public void Change(Action<ExtraSlotUserSaveInfo> change) => _saveJson.Change(change);

    int Cooldown => Films.CooldownTimeInMinutes * 60;

    // One that takes longer than it can was begun by a clock that was ahead.
    bool IsWaiting(int refillTime) =>
        refillTime > 0 && refillTime >= ServerTime.NowEpoch && refillTime <= (long)ServerTime.NowEpoch + Cooldown;
}
