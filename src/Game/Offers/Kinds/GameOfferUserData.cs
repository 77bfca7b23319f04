namespace TessaSort.Offers;

/// <summary>An offer that has begun once for the player. Times are seconds since 1970.</summary>
public sealed class GameOfferUserData
{
    /// <summary>The offer's tag.</summary>
    public string Id = "";
    public string OfferId = "";
    public int PurchaseCount;

    /// <summary>The step at which it stands.</summary>
    public int Index;

    /// <summary>0 for never.</summary>
    public int ExpiryTime;
    public bool MainMenuPopupShown;
    public int MainMenuPopupShownCount;
    public int MainMenuPopupLastLevel;
    public int MainMenuPopupCurrentLevelIndex;
    public int MainMenuPopupShowTime;
    public bool MainMenuPopupOpened;

    /// <summary>It may open by itself at this level.</summary>
    public bool CheckLevel(GameOfferDataWhere where, int currentLevel, int currentSessionNumber, int now)
    {
        // One that is to come was shown by a clock that was ahead.
        bool isTired = now >= MainMenuPopupShowTime && now - MainMenuPopupShowTime < where.CooldownTime;
        bool isMeant = IsRelative(where, currentLevel)
            ? where.RelativeLevelCompleteFrequency.Length > 0 && currentLevel >= MainMenuPopupLastLevel + Gap(where)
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
