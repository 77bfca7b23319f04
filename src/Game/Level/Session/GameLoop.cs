using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>
/// One level from its first tile to its end. It builds the board or brings a saved one back, and turns what the board decides into a
/// win or a loss.
/// </summary>
public sealed class GameLoop : Node, IBoardListener, IBoardInputListener, IKeptBoard
{
    // A loss that is not for want of room waits so long after the last clear.
    const float DELAY_DURATION = 3;

    // A board is looked at so long after it has come: the player sees it first.
    const float FirstLook = 2;

    // How long the player enjoys his last tick, and how long the card waits for it.
    const float Joy = 0.5f;
    const float Patience = 3;

    readonly LevelContent _level;
    readonly IGameLoop _listener;
    readonly BoardKeeper _keeper;
    readonly GameHud _hud;
    readonly Camera _camera;
    readonly Node _gridContainer = new() { Name = "GridContainer" };
    readonly BoardInput _boardInput;
    readonly TessaSortMerge _merge;
    readonly ReviveSystem _reviveSystem;
    LevelConfig _levelConfig = new();
    Routine? _failing;
    Routine? _seeing;
    EndlessTutorial? _tutorial;
    bool _isFailed;
    bool _isEnded;

    public GameLoop(LevelContent level, Device device, IGameLoop listener, GameHud hud, Camera camera)
    {
        (_level, _listener, _hud, _camera) = (level, listener, hud, camera);
        // The first of all below this node: it looks at the board before anything moves on it.
        _keeper = Add(new BoardKeeper(device, Board.SaveSystem, this));
        _boardInput = new(Board.GridSystem, camera) { Listener = this };
        _boardInput.Add(_gridContainer);
        GridParent.Add(_boardInput);
        Add(GridParent);
        Tray = Add(new Tray(Board, camera));
        Add(new HudWarning(Board));
        Add(new TextAffirmations(Board.GameplaySounds, camera));
        Add(new ExtraSlotCoinAnimation(camera));
        var sky = Add(new MergeFlights(camera));
        BlockMergeParticle.FlyIn(sky);
        Add(new HexCollectionAnimation(camera, sky));
        _reviveSystem = Add(new ReviveSystem(Board, Tray, level.ReviveConfig));
        _merge = Add(new TessaSortMerge(Board, this, GridParent, camera));
        Boosters = Add(new BoosterPlay(level, device, hud, this, camera, _keeper.Keep));
        hud.ShowBoosters(Boosters);
    }

    /// <summary>What spins when the level is won.</summary>
    public Node GridParent { get; } = new() { Name = "GridParent" };

    public Tray Tray { get; }

    /// <summary>The board stands, and can be played.</summary>
    public bool IsBuilt { get; private set; }

    public bool IsFail => _merge.IsFail;

    public bool IsComplete => _merge.IsComplete;

    /// <summary>Room is being made. The board is not kept meanwhile, and so nobody may pay for anything on it.</summary>
    public bool IsReviving { get; private set; }

    bool IKeptBoard.IsOpen => IsBuilt && !_isEnded && !IsFail;

    bool IKeptBoard.IsMoving => IsMoving;

    bool IKeptBoard.IsWon => Board.LevelGoalTracker.IsComplete;

    bool IBoardInputListener.IsOver => IsFail || IsComplete;

    bool IBoardInputListener.CanConsumeInput => Boosters.Active is not null || _tutorial is { IsGone: false };

    internal BoosterPlay Boosters { get; }

    /// <summary>The level goes on, and it is the player's turn.</summary>
    internal bool IsAtRest => !IsMoving && !IsFail && !IsComplete && Boosters.Active is null;

    BoardContent Board => _level.Board;

    bool IsMoving => _merge.IsSorting || _merge.IsMerging || _merge.ShouldCheckSort || _merge.ShouldCheckMerge;

    int Level => _level.App.Level;

    /// <summary>Picks the level: the one the player was in, or his next.</summary>
    public void SetupLevelConfig()
    {
        _levelConfig = _listener.GetLevelConfig(_level.LastPlayedLevel == Level ? _level.LastLevelLoadedHash : "");
        Cell.FLIP_TIME = _levelConfig.FlipTime;
    }

    public void Fail(FailReason failReason)
    {
        if (IsComplete)
            return;
        Tray.DisableDrag(this);
        if (failReason != FailReason.out_of_space && World.Clock.Now - _merge.LastActionTime < DELAY_DURATION)
            _failing = this.After(DELAY_DURATION, () => GameplayFailed(FailReason.out_of_time));
        else
            GameplayFailed(failReason);
    }

    /// <summary>From this moment the level is won, whatever happens to the window: the kept board has its goals met.</summary>
    public bool CheckLevelComplete()
    {
        if (!Board.LevelGoalTracker.IsComplete)
            return false;
        _keeper.Keep();
        return true;
    }

    public void CompleteAnimationStarted()
    {
        _level.InAppReview?.LoadRequestInfo();
        // The display stays until the card comes: what has been won still lands there.
        _hud.IsTouchable = false;
        _seeing = this.Run(SeeGoals());
        Tray.Hide();
    }

    public void CompleteAnimationCompleted() => this.Run(CompleteWhenSeen());

    public void Complete()
    {
        if (_isFailed || _isEnded)
            return;
        _failing?.Stop();
        _isEnded = _merge.IsComplete = true;
        Board.SaveSystem.RemoveExistingSave();
        Tray.DisableDrag(this);
        Tray.RemoveMediumTray();
        _listener.Complete(Board.LevelGoalTracker.TotalHexMerged);
        _level.RolodexLevelAttempts.ResetToDefaultValue();
    }

    /// <inheritdoc cref="BoardKeeper.KeepRevived"/>
    public void KeepRevived() => _keeper.KeepRevived();

    public void Revive(FailReason failReason)
    {
        _isFailed = _merge.IsFail = false;
        MakeRoom();
        Tray.EnableDrag(this);
    }

    public void OnRestart()
    {
        _isEnded = true;
        Board.SaveSystem.RemoveExistingSave();
        Tray.RemoveMediumTray();
    }

    /// <summary>The board is kept as it is now, whatever still moves on it until the main menu stands.</summary>
    public void OnGotoHome()
    {
        _keeper.KeepForHome();
        _isEnded = true;
    }

    /// <summary>For developers: so many red tiles count as cleared.</summary>
    public void AddScore(int score)
    {
        Board.LevelGoalTracker.HexMerged(score, HexType.Red);
        _hud.AllGoalsUpdated(canAnimate: true);
        Board.ReValidateSorting.Invoke();
    }

    public void CellTapped(Cell? cell)
    {
        if (IsReviving)
            return;
        if (Boosters.Active is null)
            cell?.Tapped();
        else
            Boosters.CellTapped(cell);
    }

    protected override void Started()
    {
        StartGame();
        Tray.PiecePlaced += PiecePlaced;
        Board.ColorBlindEnabled.AddListener(SymbolsToggled);
        Board.KeepBoard.Handler += _keeper.Keep;
        World.Screen.Resized += Adjust;
    }

    protected override void Destroyed()
    {
        Tray.PiecePlaced -= PiecePlaced;
        Board.ColorBlindEnabled.RemoveListener(SymbolsToggled);
        Board.KeepBoard.Handler -= _keeper.Keep;
        World.Screen.Resized -= Adjust;
        Board.GridSystem.Cleanup();
    }

    void StartGame()
    {
        var save = _listener.CanSave() ? Board.SaveSystem.Load() : null;
        bool isResume = save?.Level == Level && TryResume(save);
        if (!isResume)
            Begin();
        _level.LastPlayedLevel.SetValue(Level);
        _level.LastLevelLoadedHash.SetValue(_levelConfig.Hash);
        Adjust();
        IsBuilt = true;
        _listener.LevelStarted(isResume, Board.GridSystem, _levelConfig);
        this.AfterReal(FirstLook, Board.ReValidateSorting.Invoke);
        if (isResume && save!.IsRevived)
            MakeRoom();
        else
            _keeper.Keep();
    }

    void Begin()
    {
        _level.RolodexLevelAttempts.ApplyChange(1);
        Board.LevelGoalTracker.LevelStart(_levelConfig);
        Board.RainbowLauncherUsedInLevel.SetValue(0);
        _level.ExtraSlotConfig.UserData.LevelStart();
        Build(_levelConfig.LevelData, _levelConfig.PreCreatedHex, isResume: false);
        Tray.InitialSpawn();
        Tray.RemoveMediumTray();
        if (_levelConfig.TutorialSteps != 0 && Board.SpawningAlgorithm.TutorialIndices.Count > 1)
            _tutorial = Add(new EndlessTutorial(Board, Tray, _camera, () => !IsMoving));
    }

    bool TryResume(BoardStateInfo save)
    {
        try
        {
            Board.LevelGoalTracker.LevelResume(_levelConfig, save.Score, save.Goals);
            Board.GridSystem.LastIndexAdded = (save.LastRow, save.LastCol);
            Build(save.LevelData, save.TotalHexCreatedInLevel, isResume: true);
            Tray.LoadPieces(save.LevelData.Pieces);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error("GameLoop", $"The kept board cannot be played, and the level begins anew: {exception}");
            foreach (var node in _gridContainer.Children.ToArray())
                node.Destroy();
            Tray.TrayItems.ForEach(item => item.DestroyPieces());
            return false;
        }
    }

    void Build(LevelData board, int createdHex, bool isResume)
    {
        Board.TotalHexCreatedInLevel.SetValue(createdHex);
        Board.GridSystem.Init(_gridContainer, board, _hud, isResume);
        Tray.Init(_levelConfig, _merge);
        _hud.Initialize(isResume);
    }

    IEnumerator<Wait> SeeGoals()
    {
        double latest = World.Clock.Now + Patience;
        yield return Wait.Until(() => _hud.ShowsAllMet || World.Clock.Now > latest);
        yield return Wait.Seconds(Joy);
    }

    IEnumerator<Wait> CompleteWhenSeen()
    {
        yield return Wait.For(_seeing!);
        Complete();
    }

    void MakeRoom()
    {
        IsReviving = true;
        _reviveSystem.Execute(
            _hud,
            () =>
            {
                IsReviving = false;
                _keeper.Keep();
            }
        );
    }

    void Adjust() => _boardInput.SetCameraCurve(LevelAdjuster.AdjustLevel(Board.GridSystem, GridParent, _gridContainer, _camera));

    void GameplayFailed(FailReason failReason)
    {
        if (IsComplete || _isEnded)
            return;
        _isFailed = _merge.IsFail = true;
        Board.SaveSystem.RemoveExistingSave();
        Tray.DisableDrag(this);
        _listener.Fail(failReason);
    }

    void PiecePlaced(int index, bool isDeadMove, int tilesCount) => _keeper.Keep();

    BoardStateInfo? IKeptBoard.Record(BoardStateInfo.Placement placement) =>
        _listener.CanSave() ? new(Board, _level.LastPlayedLevel, placement) : null;

    void IKeptBoard.Left() => _listener.AppQuit();

    void IKeptBoard.CameBack() => _listener.AppOpen();

    void SymbolsToggled()
    {
        foreach (var block in FindAll<Block>().ToArray())
            block.SetType(block.HexType);
        foreach (var grass in FindAll<GrassHex>())
            grass.SymbolsToggled();
        foreach (var symbol in FindAll<ColorSymbol>())
            symbol.SymbolsToggled();
    }
}
