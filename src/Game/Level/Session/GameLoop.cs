using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>
/// One level from its first tile to its end. It builds the board or brings a saved one back, keeps it while it is played, and turns what
/// the board decides into a win or a loss.
/// </summary>
public sealed class GameLoop : Node, IBoardListener, IBoardInputListener
{
    // A loss that is not for want of room waits so long after the last clear.
    const float DELAY_DURATION = 3;

    // A board is looked at so long after it has come: the player sees it first.
    const float FirstLook = 2;

    readonly LevelContent _level;
    readonly Device _device;
    readonly IGameLoop _listener;
    readonly GameHud _hud;
    readonly Camera _camera;
    readonly Node _gridContainer = new() { Name = "GridContainer" };
    readonly BoardInput _boardInput;
    readonly TessaSortMerge _merge;
    readonly HudWarning _warning;
    readonly ReviveSystem _reviveSystem;
    LevelConfig _levelConfig = new();
    Routine? _failing;
    bool _isFailed;
    bool _isEnded;

    public GameLoop(LevelContent level, Device device, IGameLoop listener, GameHud hud, Camera camera)
    {
        (_level, _device, _listener, _hud, _camera) = (level, device, listener, hud, camera);
        _boardInput = new(Board.GridSystem, camera) { Listener = this };
        _boardInput.Add(_gridContainer);
        GridParent.Add(_boardInput);
        Add(GridParent);
        Tray = Add(new Tray(Board, camera));
        _warning = Add(new HudWarning(Board.GridSystem));
        Add(new TextAffirmations(Board.GameplaySounds, camera));
        Add(new HexCollectionAnimation(camera, Add(new MergeFlights(camera))));
        _reviveSystem = Add(new ReviveSystem(Board, Tray));
        _merge = Add(new TessaSortMerge(Board, this, GridParent, camera));
    }

    /// <summary>What spins when the level is won.</summary>
    public Node GridParent { get; } = new() { Name = "GridParent" };

    public Tray Tray { get; }

    public bool IsFail => _merge.IsFail;

    public bool IsComplete => _merge.IsComplete;

    bool IBoardInputListener.IsOver => IsFail || IsComplete;

    bool IBoardInputListener.CanConsumeInput => false;

    BoardContent Board => _level.Board;

    int Level => _level.App.Level;

    /// <summary>Picks the level: the one the player was in, or his next.</summary>
    public void SetupLevelConfig()
    {
        bool isSame = _level.LastPlayedLevel == Level || Board.SaveSystem.Load()?.Level == Level;
        _levelConfig = _listener.GetLevelConfig(isSame ? _level.LastLevelLoadedHash : "");
        Cell.FLIP_TIME = _levelConfig.FlipTime;
    }

    public void Fail(FailReason failReason)
    {
        if (IsComplete)
            return;
        Tray.DisableDrag();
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
        Save(BoardStateInfo.Placement.Home);
        return true;
    }

    public void CompleteAnimationStarted()
    {
        _level.InAppReview?.LoadRequestInfo();
        Tray.Hide();
        _hud.Hide();
        _warning.Hide();
    }

    public void CompleteAnimationCompleted() => Complete();

    public void Complete()
    {
        if (_isFailed || _isEnded)
            return;
        _failing?.Stop();
        _isEnded = _merge.IsComplete = true;
        Board.SaveSystem.RemoveExistingSave();
        Tray.DisableDrag();
        Tray.RemoveMediumTray();
        _listener.Complete(Board.LevelGoalTracker.TotalHexMerged);
        _level.RolodexLevelAttempts.ResetToDefaultValue();
    }

    public void Revive(FailReason failReason)
    {
        _isFailed = _merge.IsFail = false;
        _reviveSystem.Execute(_hud, () => Save(BoardStateInfo.Placement.Quit));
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
        Save(BoardStateInfo.Placement.Home);
        _isEnded = true;
    }

    /// <summary>For developers: so many red tiles count as cleared.</summary>
    public void AddScore(int score)
    {
        Board.LevelGoalTracker.HexMerged(score, HexType.Red);
        _hud.AllGoalsUpdated(canAnimate: true);
        Board.ReValidateSorting.Invoke();
    }

    public void CellTapped(Cell? cell) { }

    protected override void Started()
    {
        StartGame();
        Tray.PiecePlaced += PiecePlaced;
        Board.ColorBlindEnabled.AddListener(SymbolsToggled);
        _device.FocusChanged += FocusChanged;
        _device.PauseChanged += PauseChanged;
        _device.Quitting += Quitting;
        World.Screen.Resized += Adjust;
    }

    protected override void Destroyed()
    {
        Tray.PiecePlaced -= PiecePlaced;
        Board.ColorBlindEnabled.RemoveListener(SymbolsToggled);
        _device.FocusChanged -= FocusChanged;
        _device.PauseChanged -= PauseChanged;
        _device.Quitting -= Quitting;
        World.Screen.Resized -= Adjust;
        Board.GridSystem.Cleanup();
    }

    void StartGame()
    {
        var save = _listener.CanSave() ? Board.SaveSystem.Load() : null;
        if (save?.Level != Level)
            save = null;
        if (save is not null)
            Board.LevelGoalTracker.LevelResume(_levelConfig, save.Score, save.Goals);
        else
        {
            _level.RolodexLevelAttempts.ApplyChange(1);
            Board.LevelGoalTracker.LevelStart(_levelConfig);
        }
        _hud.Initialize(save is not null);
        Board.TotalHexCreatedInLevel.SetValue(save?.TotalHexCreatedInLevel ?? _levelConfig.PreCreatedHex);
        Board.GridSystem.Init(_gridContainer, save?.LevelData ?? _levelConfig.LevelData, _merge, _hud);
        Tray.Init(_levelConfig, _merge);
        if (save is not null)
            Tray.LoadPieces(save.LevelData.Pieces);
        else
        {
            Tray.InitialSpawn();
            Tray.RemoveMediumTray();
        }
        _level.LastPlayedLevel.SetValue(Level);
        _level.LastLevelLoadedHash.SetValue(_levelConfig.Hash);
        Adjust();
        _listener.LevelStarted(save is not null, Board.GridSystem, _levelConfig);
        this.AfterReal(FirstLook, Board.ReValidateSorting.Invoke);
        Save(BoardStateInfo.Placement.Quit);
    }

    void Adjust() => _boardInput.SetCameraCurve(LevelAdjuster.AdjustLevel(Board.GridSystem, GridParent, _gridContainer, _camera));

    void GameplayFailed(FailReason failReason)
    {
        if (IsComplete || _isEnded)
            return;
        _isFailed = _merge.IsFail = true;
        Board.SaveSystem.RemoveExistingSave();
        Tray.DisableDrag();
        _listener.Fail(failReason);
    }

    // A process may end at any moment, so the board is kept after every move of the player.
    void PiecePlaced(int index, bool isDeadMove, int tilesCount) => Save(BoardStateInfo.Placement.Quit);

    void Save(BoardStateInfo.Placement placement)
    {
        if (!_isEnded && !IsFail)
            Board.SaveSystem.Save(_listener.CanSave() ? new(Board, _level.LastPlayedLevel, placement) : null);
    }

    void SymbolsToggled()
    {
        foreach (var block in FindAll<Block>().ToArray())
            block.SetType(block.HexType);
    }

    void FocusChanged(bool hasFocus)
    {
        if (hasFocus)
        {
            _listener.AppOpen();
            return;
        }
        Leave();
        _listener.AppQuit();
    }

    void PauseChanged(bool isPaused)
    {
        if (isPaused)
            Leave();
    }

    void Quitting()
    {
        Leave();
        _listener.AppQuit();
    }

    void Leave() => Save(Board.LevelGoalTracker.IsComplete ? BoardStateInfo.Placement.Home : BoardStateInfo.Placement.Quit);
}
