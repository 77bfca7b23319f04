namespace TessaSort.Quests;

/// <summary>
/// A player's season. Its progress are all his keys. What he has taken is in its list, by the names of the slots and of the passes: so what
/// he has paid for counts on all his devices, and nothing is given twice.
/// </summary>
public sealed class BattlePassRecord : EventRun
{
    /// <summary>He is in it, and has not been paid what he has not taken.</summary>
    public bool IsRunning;

    /// <summary>Its end, by the game's clock.</summary>
    public int LastTime;

    /// <summary>When he began it. There is one a month.</summary>
    public int LastPlayedDate;

    /// <summary>It is his first, and he has yet to take his welcome.</summary>
    public bool CanShowBattlePassFTUE;

    /// <summary>The month whose looks it has, from 0.</summary>
    public int ThemeIndex;

    public BattlePassRemoteData Rules = new();

    /// <summary>The checkpoint towards which keys count. Those before it are open.</summary>
    public int CheckPointIndex = 1;

    public int KeysCountForCheckPoint;

    /// <summary>Coins that wait for the end of the season.</summary>
    public int BonusBankPendingReward;

    public int KeysCountForBonusBank;

    /// <summary>How often the season had ended already, by a clock that was ahead, and the bank was paid.</summary>
    public int BonusBanksPaid;

    /// <summary>What he took while there were card packs. It goes on to be shown as what it was.</summary>
    public List<string> TakenWithPacks = [];

    /// <summary>Up to where he has seen his progress: the checkpoint, and the keys on the way to it.</summary>
    public int LastSeenCheckPointIndex;
    public int LastSeenCheckPointKeyCount;

    /// <summary>The same for the bank: its coins, and the keys of its next step.</summary>
    public int LastSeenBonusBankReward;
    public int LastSeenBonusBankKeyCount;

    public int CheckPointsCount => Rules.CheckPoints.Count;

    public bool HasCompletedAllStages => CheckPointIndex >= CheckPointsCount;

    public bool IsBonusBankFull => BonusBankPendingReward >= Rules.BonusBankMaxReward || Rules.BonusBankKeysPerStep < 1;

    /// <summary>The bank's name among what he has taken. After one that was paid too soon there is another.</summary>
    internal string BonusBank => BonusBanksPaid == 0 ? "battle_pass_bonus_bank" : $"battle_pass_bonus_bank_{BonusBanksPaid}";

    /// <summary>A won level brings a key. What one checkpoint does not need counts for the next.</summary>
    /// <returns>False when there is nothing left that it could open.</returns>
    public bool AddKey(bool hasPass, bool hasPacks)
    {
        if (HasCompletedAllStages)
            return hasPass && AddBankKey();
        Progress++;
        KeysCountForCheckPoint++;
        while (!HasCompletedAllStages && GetKeysCount(CheckPointIndex, hasPacks) is var need && KeysCountForCheckPoint >= need)
        {
            KeysCountForCheckPoint -= need;
            CheckPointIndex++;
        }
        return true;
    }

    /// <summary>How many keys a checkpoint needs. Beyond the last one there are only more like it.</summary>
    public int GetKeysCount(int index, bool hasPacks) => Math.Max(1, GetCheckPoint(index, hasPacks).KeysCount);

    /// <summary>What a checkpoint brings, with cards or without.</summary>
    public BattlePassCheckPoint GetCheckPoint(int index, bool hasPacks)
    {
        var variant = hasPacks ? Rules.CollectionCheckPoints.Find(one => one.Index == index)?.CheckPoint : null;
        return variant ?? Rules.CheckPoints.ElementAtOrDefault(Math.Clamp(index, 0, Math.Max(0, CheckPointsCount - 1))) ?? new();
    }

    bool AddBankKey()
    {
        if (IsBonusBankFull)
            return false;
        Progress++;
        if (++KeysCountForBonusBank >= Rules.BonusBankKeysPerStep)
        {
            KeysCountForBonusBank = 0;
            BonusBankPendingReward += Rules.BonusBankRewardPerStep;
        }
        return true;
    }
}
