using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>The boosters of a level in play: who is at work, and what the player still has.</summary>
sealed class BoosterPlay : Node, IFrame
{
    readonly LevelContent _level;
    readonly Device _device;
    readonly GameHud _hud;
    readonly GameLoop _loop;
    readonly Action _keep;
    readonly BoosterCameraAnimation _camera;
    BoosterOverlay? _overlay;
    bool _isExecuting;
    bool _isFree;

    /// <param name="keep">Keeps the board as it is now.</param>
    public BoosterPlay(LevelContent level, Device device, GameHud hud, GameLoop loop, Camera camera, Action keep)
    {
        (_level, _device, _hud, _loop, _keep) = (level, device, hud, loop, keep);
        _camera = Add(new BoosterCameraAnimation(camera, level.Board.GridSystem));
        Targets = Add(new BoosterTargets(level.Board.GridSystem, camera));
        var boosters = level.BoosterSystem;
        Actions =
        [
            Add(new HammerBooster(this, boosters.HammerBooster)),
            Add(new ReplaceBooster(this, boosters.ReplaceBooster, camera)),
            Add(new ShuffleBooster(this, boosters.RefreshBooster)),
            .. level.Economy.EconomySystem.VacuumEconomyConfig.IsBoosterEnabled
                ? [Add(new VacuumBooster(this, boosters.VacuumBooster))]
                : Array.Empty<BoosterAction>(),
        ];
    }

    /// <summary>A booster was chosen, by its name in the reports.</summary>
    public static event Action<string>? BoosterClickedEvent;

    /// <summary>It has taken effect.</summary>
    public static event Action<string>? BoosterUsedEvent;

    /// <summary>In the order of their buttons.</summary>
    public IReadOnlyList<BoosterAction> Actions { get; }

    /// <summary>The one that waits for a target or works.</summary>
    public BoosterAction? Active { get; private set; }

    public BoardContent Board => _level.Board;

    public Tray Tray => _loop.Tray;

    /// <summary>The level is won or lost, and nothing helps any more.</summary>
    public bool IsOver => _loop.IsFail || _loop.IsComplete;

    /// <summary>They stand higher while the player looks for one.</summary>
    public BoosterTargets Targets { get; }

    public ITimedBoosterButton TimedBoosters => _level.TimedBoosters;

    /// <summary>The player taps a booster's button.</summary>
    public void Press(BoosterAction action)
    {
        if (Active is not null || !action.Booster.IsUnlocked || IsOver || _loop.IsReviving)
            return;
        if (IsFree(action) || action.Booster.Count > 0)
            Begin(action);
        else
            Buy(action);
    }

    /// <summary>A tap on the board while a booster waits for a target. Beside the board he wants none.</summary>
    public void CellTapped(Cell? cell)
    {
        if (_isExecuting || Active is not { } action)
            return;
        if (cell is null)
            Cancel();
        else if (action.CanExecute(cell))
            Execute(action, cell);
        else
            cell.PunchScale(new(0.04f), 0.2f);
    }

    /// <summary>Nothing has happened, and nothing is spent. What works already is not stopped any more.</summary>
    public void Cancel()
    {
        if (!_isExecuting)
            End();
    }

    /// <summary>It is new, and looks like a present.</summary>
    public bool IsPresent(Booster booster) =>
        booster is { IsUnlocked: true, TotalUsedCount: 0, Count: > 0 }
        && _level.App.Level == booster.LevelToUnlock
        && _level.BoosterButtonRemoteConfig.FreeBoosterTagEnabled;

    public bool IsFree(BoosterAction action) => TimedBoosters.CanUseBoosterOfType(action.Booster.Type);

    /// <summary>Starts the work on a target that was found in another way than by a tap.</summary>
    public void Execute(BoosterAction action, Cell? cell)
    {
        if (IsOver)
        {
            End();
            return;
        }
        _isExecuting = true;
        TessaSortMerge.UseBooster();
        Targets.Hide(cell);
        _overlay?.DisableCloseButton();
        this.Run(Work(action, cell));
    }

    /// <summary>The booster is spent, and the board is kept with what it has done: both or neither.</summary>
    internal void Used(BoosterAction action)
    {
        var booster = action.Booster;
        if (_isFree)
            TimedBoosters.BoosterUsedOfType(booster.Type);
        else
            booster.Used();
        _keep();
        string name = (_isFree ? "timed_" : "") + booster.AnalyticsName;
        BoosterUsedEvent.Tell(name);
    }

    void IFrame.Frame()
    {
        if (IsOver)
            Cancel();
    }

    protected override void Enabled()
    {
        _device.FocusChanged += FocusChanged;
    }

    protected override void Disabled()
    {
        _device.FocusChanged -= FocusChanged;
    }

    void FocusChanged(bool hasFocus)
    {
        if (!hasFocus)
            Cancel();
    }

    void Begin(BoosterAction action)
    {
        (Active, _isFree) = (action, IsFree(action));
        TessaSortMerge.PauseSorting(this, true);
        Tray.DisableDrag(this);
        BoosterClickedEvent.Tell(action.Booster.AnalyticsName);
        AnalyticsEvents.CalculateTrayPlacements();
        if (!action.NeedsTarget)
        {
            Execute(action, null);
            return;
        }
        _hud.Hide();
        var color = BoosterOverlayConfig.GetColor(_level.WorldProgress?.Invoke() ?? 0);
        _overlay = Add(new BoosterOverlay(action.Booster, color, _level.App.GlobalViewStateUpdate, _device.Pointer.Point, Cancel));
        _camera.Activate();
        Tray.IsAside = action.HidesTray;
        Targets.Show(action.CanExecute);
        action.Activate();
    }

    IEnumerator<Wait> Work(BoosterAction action, Cell? cell)
    {
        yield return Wait.Guarded(() => action.Execute(cell));
        _isExecuting = false;
        End();
    }

    void End()
    {
        if (Active is not { } action)
            return;
        Active = null;
        action.Inactivate();
        Targets.Hide();
        _overlay?.Leave();
        _overlay = null;
        _camera.Deactivate();
        Tray.IsAside = false;
        Tray.EnableDrag(this);
        TessaSortMerge.PauseSorting(this, false);
        Board.ReValidateSorting.Invoke();
        // Who has won sees his goals.
        if (!_loop.IsFail)
            _hud.Show();
    }

    // What he gets is used at once.
    void Buy(BoosterAction action)
    {
        var (booster, prices) = (action.Booster, action.Booster.EconomyInfo);
        var coin = _level.Economy.Coin;
        bool canPay = coin.Balance >= prices.CoinPrice;
        if (canPay && prices.IsDirectCoinPurchaseEnabled)
        {
            coin.Spend(prices.CoinPrice, "game_hud", new RewardAnalyticsData(booster.AnalyticsName, 1, "booster"));
            _level.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(1, booster.Reward)));
            Press(action);
        }
        else if (!canPay && prices.IsDirectShopOpenEnabled)
            _level.GameState.OpenShop(booster.StoreOpenSource, seen: () => Press(action), intent: $"direct_{booster.AnalyticsName}");
        else
            UIView.Open(() => new BoosterRefillView(_level, booster, () => Press(action)));
    }
}
