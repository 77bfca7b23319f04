using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>Decides what each extra slot of a level is opened for. Its prices count, whatever the player's other prices are.</summary>
public sealed class ExtraSlotConfig : FirebaseJsonRemoteConfig<ExtraSlotInfo>
{
    const int UsualPrice = 20;

    readonly GridSystem _grid;
    readonly Int _level;
    readonly Coin _coin;
    readonly EconomySystem _prices;

    public ExtraSlotConfig(GridSystem grid, Int level, Coin coin, Bool premiumUser, EconomySystem prices)
        : base(new("ExtraSlotConfig", DBCollection.RemoteConfig))
    {
        (_grid, _level, _coin, _prices) = (grid, level, coin, prices);
        UserData = new(this, premiumUser);
    }

    public ExtraSlotUserData UserData { get; }

    public bool IsTestEnabled => Data is { IsEnabled: true, IsFeatureEnabled: true };

    public bool CanShowPlusIcon =>
        IsTestEnabled && Data is { EnablePlusIcon: true, CoinData.IsEnabled: true, RVData.IsEnabled: true } && !IsCoinOnly;

    /// <summary>A film opens a slot in this level.</summary>
    public bool IsRVAvailable =>
        HasFilms
        && (
            !IsTestEnabled
            || !IsCoinOnly && HasRVAvailable && (Data.RVData.IsEnabled || Data.CoinData.CanShowRVOnLowBalance && HasLowBalance)
        );

    /// <summary>Of the next slot that is opened for coins.</summary>
    public int CoinCost
    {
        get
        {
            var prices = Data.CoinData.CoinCostList;
            return prices.Count == 0 ? UsualPrice : Math.Max(0, prices[Math.Min(UserData.Info.SlotsUnlocked, prices.Count - 1)]);
        }
    }

    public bool HasLowBalance => _coin.Balance < CoinCost;

    public bool CanOpenShopOnLowBalance => Data.CoinData.OpenDirectShopOnLowBalance || IsCoinOnly;

    public bool IsRvOnLeft => Data.IsRvButtonOnLeft;

    /// <summary>Who pays with coins alone does so everywhere.</summary>
    public bool CanSplitRV => IsTestEnabled && Data.SplitRVAndCoin && !IsCoinOnly;

    /// <summary>The slots of the board that are still closed.</summary>
    internal IReadOnlyList<RvCellState> Locked =>
        [.. _grid.Cells.Values.Where(cell => cell.State == CellState.RV).Select(cell => cell.ACellStateObject).OfType<RvCellState>()];

    bool HasFilms => _prices.FilmPlaces().Slots;

    bool IsCoinOnly => UserData.Info.IsCoinOnly || !HasFilms;

    bool HasRVAvailable => !Data.RVData.IsRVCapped || UserData.Info.RVAvailable;

    bool IsCoinEnabled => IsTestEnabled && Data.CoinData.IsEnabled && !(HasLowBalance && Data.CoinData.CanShowRVOnLowBalance);

    bool IsSplitLevel => !Data.IsHybirdSetupConditional || Data.SplitCellList.Contains(_level);

    /// <summary>What a slot of the board takes.</summary>
    public ExtraSlotKind GetCellState((int Row, int Col) cell)
    {
        // It is decided for the level in any case: who has had slots is remembered by it.
        var kind = KindOfLevel();
        if (!CanSplitRV)
            return kind;
        return IsSplitLevel ? SplitCellesForHybirdSetup(cell) : ExtraSlotKind.Video;
    }

    /// <summary>For the reports: how many closed slots take coins, and how many a film.</summary>
    public (int Coins, int Videos) GetCurrentRVCoinHexCount()
    {
        var locked = Locked;
        return (locked.Count(slot => slot.Kind == ExtraSlotKind.Coin), locked.Count(slot => slot.Kind == ExtraSlotKind.Video));
    }

    ExtraSlotKind KindOfLevel()
    {
        var info = UserData.Info;
        if (info.LastLevel == _level && Data.PersistExtraSlotsState && info.PreviousCellState != ExtraSlotKind.None)
            return info.PreviousCellState;
        var kind = KindNow();
        if ((info.LastLevel, info.PreviousCellState) != (_level, kind))
            UserData.Change(info => (info.LastLevel, info.PreviousCellState) = (_level, kind));
        return kind;
    }

    ExtraSlotKind KindNow()
    {
        if (CanShowPlusIcon)
            return ExtraSlotKind.Plus;
        if (!IsCoinEnabled || Data.PrioritizeRV)
            return IsRVAvailable ? ExtraSlotKind.Video : ExtraSlotKind.Coin;
        return IsRVAvailable && HasLowBalance && !Data.CoinData.OpenPopUpOnLowBalance ? ExtraSlotKind.Video : ExtraSlotKind.Coin;
    }

    // A level has the same ones for films and for coins each time.
    ExtraSlotKind SplitCellesForHybirdSetup((int Row, int Col) cell)
    {
        if (UserData.Info.IndexInfos.Find(info => (info.Item1, info.Item2) == cell) is { } known)
            return known.CellState;
        var locked = Locked;
        int index = locked.ToList().FindIndex(slot => slot.Index == cell);
        var kind = (ExtraSlotKind)CustomHybirdCellListGenerator.GetSplit(index, locked.Count, Data.CustomHybirdSetup, _level);
        UserData.Change(info => info.IndexInfos.Add(new(cell.Row, cell.Col, kind)));
        return kind;
    }
}
