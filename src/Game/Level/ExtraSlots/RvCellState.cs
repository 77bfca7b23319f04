using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>An extra slot: room that the player can have when he needs it, for a film or for coins.</summary>
sealed class RvCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.RV);

    // Reports count by these words.
    const string Placement = "slot_unlock";
    const string DirectPlacement = "slot_unlock_direct";

    // The player does not wait longer for a film.
    const float Patience = 10;

    readonly LevelContent _level;
    readonly RvHex _slot;
    readonly Quote<int> _price;
    bool _isPaid;

    public RvCellState(CellStateSetup setup, LevelContent level)
        : base(setup)
    {
        _level = level;
        _slot = Show(new RvHex { IsItsTurn = IsItsTurn });
        _price = new(Cell, () => Rules.CoinCost, price => _slot.Show(Kind, price));
    }

    /// <summary>A slot was opened, and how: "slot_unlock_coin" or "slot_unlock_rv".</summary>
    public static event Action<string>? ExtraSlotBoosterUsedEvent;

    public ExtraSlotKind Kind { get; private set; }

    public (int Row, int Col) Index => Cell.Index;

    ExtraSlotConfig Rules => _level.ExtraSlotConfig;

    /// <summary>Nobody pays for room that he has already, or does not need any more.</summary>
    public bool IsWanted => !_isPaid && Cell is { IsGone: false, State: CellState.RV } && !GoalTracker.IsComplete;

    public override void PostInit()
    {
        Kind = Grid.IsTutorial ? ExtraSlotKind.Video : Rules.GetCellState(Index);
        _price.Show();
    }

    public override void Tapped()
    {
        _slot.Press();
        if (Kind == ExtraSlotKind.Video)
            AnalyticsButtonClickLogger.LogButtonClickEvent(Placement, "button_press", Placement, "button");
        if (InTransitionState || !IsWanted)
            return;
        if (Rules.CanShowPlusIcon)
            Offer();
        else if (Kind != ExtraSlotKind.Coin)
            WatchFilm();
        else if (!_price.Holds())
            return;
        else if (!Rules.HasLowBalance)
            BuySlotWithCoin(_price, DirectPlacement);
        else if (Rules.CanOpenShopOnLowBalance)
            WaitFor(OpenShop(DirectPlacement, () => BuySlotWithCoin(_price, DirectPlacement)));
        else
            Offer();
    }

    /// <summary>What is paid for is open on the kept board, also while the film's last picture is still to be seen.</summary>
    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (_isPaid)
            data.BecomeOpen();
    }

    /// <param name="quote">The price where the player has pressed.</param>
    /// <returns>False when there are too few coins, or nothing to buy any more, or only for another price.</returns>
    public bool BuySlotWithCoin(Quote<int> quote, string placement)
    {
        int price = Rules.CoinCost;
        if (!IsWanted || !quote.Holds() || !_level.Economy.Coin.Spend(price, placement, new RewardAnalyticsData(placement, 1, "booster")))
            return false;
        Rules.UserData.SpendCoin();
        Paid("slot_unlock_coin");
        Open(price);
        foreach (var other in Rules.Locked)
            other._price.Show();
        return true;
    }

    /// <summary>The player has seen a film for it. The slot is his at once, and opens when he is back.</summary>
    public void BuySlotWithRV()
    {
        if (!IsWanted)
            return;
        Rules.UserData.SpendRV();
        Paid("slot_unlock_rv");
        Queue(OpenAfterFilm());
    }

    /// <summary>Sells him coins for it.</summary>
    public UIView? OpenShop(string intent, Action purchased) => _level.GameState.OpenShop(StoreOpenSource.Coins, purchased, intent: intent);

    // It is kept with the board in this frame.
    void Paid(string how)
    {
        _isPaid = true;
        _level.Economy.EconomySystem.ExtraSlotsUnlockedInLevel.ApplyChange(1);
        Cell.Content.KeepBoard.Invoke();
        ExtraSlotBoosterUsedEvent.Tell(how);
    }

    // Stacks can be put there from now on.
    void Open(int price)
    {
        Cell.SetState(CellState.Open);
        Cell.Run(Reveal(price));
        ReValidateSorting();
    }

    IEnumerator<Wait> Reveal(int price)
    {
        yield return Wait.For(_slot.Open(price, () => Cell.Blocks.Count > 0));
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
        foreach (var neighbour in Cell.Neighbours)
            neighbour.PunchPosition(new(0, 0.16f, 0), 0.35f, 3);
    }

    void Offer() => WaitFor(UIView.Open(() => new ExtraSlotView(_level, this)));

    // The level is not lost while the player decides.
    void WaitFor(UIView? view) => Queue(Until(view));

    static IEnumerator<Wait> Until(UIView? view)
    {
        yield return Wait.Until(() => !view.IsThere());
    }

    void WatchFilm()
    {
        if (Connectivity.CheckInternet() && RewardedAd.Instance is { } ad)
            Queue(Film(ad));
    }

    IEnumerator<Wait> Film(RewardedAd ad)
    {
        var loading = ad.Load();
        double latest = Cell.World.Clock.Now + Patience;
        _slot.IsWaiting = true;
        // Other advertisements come unasked, and do not take his film from him.
        yield return Wait.Until(() => loading.IsCompleted && !FullScreenAd.IsAnyShowing || Cell.World.Clock.Now > latest);
        _slot.IsWaiting = false;
        // The level was won meanwhile.
        if (!IsWanted)
            yield break;
        yield return Wait.For(ad.Show(new(Feature.None) { Placement = Placement }, earned: BuySlotWithRV));
    }

    IEnumerator<Wait> OpenAfterFilm()
    {
        yield return Wait.Until(() => !FullScreenAd.IsAnyShowing);
        Open(price: 0);
    }

    // Of several that want the same, one after the other calls.
    bool IsItsTurn()
    {
        var alike = Rules.Locked.Where(slot => slot.Kind == Kind).ToList();
        return alike.Count < 2 || alike[(int)(Cell.World.Clock.Now / Cell.World.Clock.BreathPause) % alike.Count] == this;
    }
}
