namespace TessaSort.Offers;

/// <summary>An offer that has begun once for the player. Times are seconds since 1970.</summary>
public sealed class GameOfferUserData
{
    /// <summary>The <see cref="Index"/> of what is over for good.</summary>
    public const int Over = 100;

    /// <summary>The offer's tag.</summary>
    public string Id = "";
    public string OfferId = "";
    public int PurchaseCount;

    /// <summary>The step at which it stands.</summary>
    public int Index;

    /// <summary>When it began, or the step at which it stands.</summary>
    public int StartTime;

    /// <summary>0 for never.</summary>
    public int ExpiryTime;
    public bool MainMenuPopupShown;
    public int MainMenuPopupShownCount;
    public int MainMenuPopupLastLevel;
    public int MainMenuPopupCurrentLevelIndex;
    public int MainMenuPopupShowTime;
    public bool MainMenuPopupOpened;

    /// <summary>What the player has taken of an offer whose steps come again.</summary>
    public List<InfiniteLivesOffersPurchaseData> PurchaseDataList = [];

    /// <summary>Two devices have let it begin in the same days.</summary>
    public bool IsSame(GameOfferUserData other) =>
        (Id, OfferId) == (other.Id, other.OfferId) && !IsTimeUp(other.StartTime) && !other.IsTimeUp(StartTime);

    /// <summary>Of the two, the one with the later step, and all that the player has bought and seen.</summary>
    public GameOfferUserData Join(GameOfferUserData other)
    {
        var (further, rest) = Index > other.Index ? (this, other) : (other, this);
        further.PurchaseCount = Math.Max(PurchaseCount, other.PurchaseCount);
        further.MainMenuPopupShownCount = Math.Max(MainMenuPopupShownCount, other.MainMenuPopupShownCount);
        further.MainMenuPopupLastLevel = Math.Max(MainMenuPopupLastLevel, other.MainMenuPopupLastLevel);
        further.MainMenuPopupCurrentLevelIndex = Math.Max(MainMenuPopupCurrentLevelIndex, other.MainMenuPopupCurrentLevelIndex);
        further.MainMenuPopupShowTime = Math.Max(MainMenuPopupShowTime, other.MainMenuPopupShowTime);
        further.MainMenuPopupOpened |= rest.MainMenuPopupOpened;
        further.PurchaseDataList =
        [
            .. further
                .PurchaseDataList.Concat(rest.PurchaseDataList)
                .GroupBy(static step => step.Sku)
                .Select(static same => same.MaxBy(static step => (step.PurchaseCount, step.CooldownExpirationTime))!),
        ];
        return further;
    }

    /// <summary>Lets it begin at a step.</summary>
    /// <param name="duration">In seconds; 0 without end.</param>
    public void Begin(int index, int now, int duration)
    {
        (Index, StartTime, MainMenuPopupShown) = (index, now, false);
        ExpiryTime = duration > 0 ? (int)Math.Min(int.MaxValue, (long)now + duration) : 0;
    }

    public bool IsTimeUp(int now) => ExpiryTime > 0 && now >= ExpiryTime;

    /// <summary>What is to begin yet has begun by a clock that was ahead. It lasts no longer for that.</summary>
    /// <returns>False when it has begun as it should.</returns>
    public bool SetBack(int now)
    {
        if (StartTime <= now)
            return false;
        if (ExpiryTime > 0)
            ExpiryTime -= StartTime - now;
        StartTime = now;
        return true;
    }

    /// <summary>It may open by itself at this level.</summary>
    public bool CheckLevel(GameOfferDataWhere where, int currentLevel, int currentSessionNumber, int now)
    {
        // One that is to come was shown by a clock that was ahead.
        bool isTired = now >= MainMenuPopupShowTime && now - MainMenuPopupShowTime < where.CooldownTime;
        bool isMeant = IsRelative(where, currentLevel)
            ? where.RelativeLevelCompleteFrequency.Length > 0 && currentLevel - MainMenuPopupLastLevel >= Gap(where)
            : where.AbsoluteLevelComplete.Contains(currentLevel);
        return isMeant
            && !isTired
            && currentSessionNumber >= where.MinDailySessionCount
            && (where.LifeTimeShowCount < 0 || MainMenuPopupShownCount < where.LifeTimeShowCount);
    }

    /// <summary>It has opened by itself.</summary>
    public void Shown(GameOfferDataWhere where, int currentLevel, int now)
    {
        if (IsRelative(where, currentLevel))
            MainMenuPopupCurrentLevelIndex++;
        MainMenuPopupShown = true;
        MainMenuPopupShownCount++;
        (MainMenuPopupLastLevel, MainMenuPopupShowTime) = (currentLevel, now);
    }

    static bool IsRelative(GameOfferDataWhere where, int level) => where.AbsoluteLevelComplete is not [.., var last] || last < level;

    int Gap(GameOfferDataWhere where) =>
        where.RelativeLevelCompleteFrequency[
            Math.Clamp(MainMenuPopupCurrentLevelIndex, 0, where.RelativeLevelCompleteFrequency.Length - 1)
        ];
}
