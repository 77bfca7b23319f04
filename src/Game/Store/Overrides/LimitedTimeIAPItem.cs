using TessaSort.App;

namespace TessaSort.Store;

/// <summary>
/// Something that is on sale for a time, or so many times, and after a rest again. The sale begins when the player first sees it.
/// </summary>
/// <param name="key">Its name among what the player's device keeps.</param>
public sealed class LimitedTimeIAPItem(string key) : ITessaIAPItem
{
    readonly DBInt _timeForExpiration = new($"{key}TimeForExpiration", DBCollection.UserState);
    readonly DBInt _nextAvailableTime = new($"{key}NextAvailableTime", DBCollection.UserState);
    readonly DBInt _remainingPurchasesCount = new($"{key}RemainingPurchasesCount", DBCollection.UserState);

    /// <summary>How long a sale lasts, in seconds; below 1 for ever.</summary>
    public int ExpireDuration { get; set; }

    /// <summary>How long it rests after a sale, in seconds.</summary>
    public int CooldownTime { get; set; }

    /// <summary>How often it can be bought in one sale; below 0 as often as one likes.</summary>
    public int MaxPurchaseCount { get; set; } = -1;

    /// <summary>How often the player has come to see it in this sale.</summary>
    public DBInt CircularSelectionIndex { get; } = new($"{key}CircularSelectionIndex", DBCollection.UserState);

    /// <summary>Whoever sells it.</summary>
    public ITessaIAPItem? Listener { get; init; }

    public string SellerName => key;

    public bool HasExpired() => _timeForExpiration < ServerTime.NowEpoch;

    public int GetRemainingTime() => _timeForExpiration - ServerTime.NowEpoch;

    /// <summary>Puts it on sale, if its time has come.</summary>
    /// <returns>The item with the end of its sale, or null when it is not sold now.</returns>
    public TessaIAPItem? SetTimer(TessaIAPItem item)
    {
        int now = ServerTime.NowEpoch;
        // The clock may have been ahead. That makes no sale longer, and brings none back.
        if (MaxPurchaseCount > 0 && _remainingPurchasesCount == 0 && _timeForExpiration >= now)
            End();
        bool isNew = _timeForExpiration <= 0 || ExpireDuration > 0 && _timeForExpiration > (long)now + ExpireDuration;
        bool hasRested = CooldownTime > 0 && _timeForExpiration < now && _nextAvailableTime < now;
        if (isNew || hasRested)
        {
            int end = ExpireDuration < 1 ? int.MaxValue : now + ExpireDuration;
            _timeForExpiration.SetValue(end);
            _nextAvailableTime.SetValue((int)Math.Min(int.MaxValue, (long)end + CooldownTime));
            _remainingPurchasesCount.SetValue(MaxPurchaseCount);
            CircularSelectionIndex.ResetToDefaultValue();
        }
        return HasExpired() ? null : item with { EndTime = ExpireDuration < 1 ? 0 : _timeForExpiration, Listener = this };
    }

    public void Purchased(string sku, string memo = "")
    {
        if (MaxPurchaseCount >= 0)
        {
            _remainingPurchasesCount.SetValue(Math.Max(0, _remainingPurchasesCount - 1));
            if (_remainingPurchasesCount == 0)
                End();
        }
        Listener?.Purchased(sku, memo);
    }

    /// <summary>The next one who sees it finds a new sale.</summary>
    public void DebugReset() => _timeForExpiration.SetValue(-1);

    void End()
    {
        int now = ServerTime.NowEpoch;
        _timeForExpiration.SetValue(now - 1);
        _nextAvailableTime.SetValue(now + CooldownTime);
    }
}
