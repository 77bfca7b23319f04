using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>
/// A level in play, from the player's side: what he wins and loses by it, and where he goes afterwards. A restart enters it again.
/// </summary>
public sealed class GameState(LevelContent level, Device device) : AppState, IGameLoop, IGameHud, IGameStateView, IGlobalView
{
    public const int SCENE_INDEX = 1;

    // For a level that was won without a cleared tile.
    const int LeastScore = 300;

    // The player sees the full board, and his last stack on it, before a card covers both.
    const float LastLook = 0.8f;

    // The player has seen what he has won.
    const float ReviewDelay = 3.5f;

    GameHud? _gameHud;
    UIView? _pauseView;
    UIView? _shop;
    bool _isRestart;

    /// <summary>A level begins, or comes back as it was left.</summary>
    public static event Action<bool>? LevelStarted;

    /// <summary>A level is won, and the player's next one is already his.</summary>
    public static event Action? LevelCompleted;

    /// <summary>A level is lost for good; the reason's name.</summary>
    public static event Action<string>? LevelFailed;

    public static event Action? LevelRestarted;

    /// <summary>The player goes on after a loss.</summary>
    public static event Action? LevelRevived;

    /// <summary>The board is full; the player may still go on.</summary>
    public static event Action? LevelFailStarted;

    /// <summary>The player left a level, by which menu.</summary>
    public static event Action<string>? Abandoned;

    public static event Action<string, FailReason>? LevelStep;

    /// <summary>The player looks into the store in the middle of a level.</summary>
    public static event Action? ShopOpened;

    public static event Action? ApplicationOpen;

    public static event Action? ApplicationQuit;

    /// <summary>The level in play.</summary>
    public GameLoop? GameLoop { get; private set; }

    /// <summary>The level in play, or the last one.</summary>
    public LevelConfig? LevelConfig { get; private set; }

    Node Root => device.World.Root;

    LifeSystem LifeSystem => level.Economy.LifeSystem;

    public override IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
    {
        _isRestart = prevState == this;
        Loading.Init();
        if (_isRestart)
            Loading.SceneProgress = 1;
        else
            yield return Wait.For(SceneLoader.Load(SCENE_INDEX));
        yield return Wait.For(base.Init(listener, prevState));
        _isRestart = false;
        level.App.BackgroundSounds.PlayLevelSound();
        StartLevel();
    }

    /// <summary>The board is built with the next frame. What cannot be played leads back to the main menu.</summary>
    public override IEnumerator<Wait> Execute()
    {
        yield return Wait.Frame;
        if (GameLoop is { IsBuilt: false })
            throw new InvalidOperationException($"Level {LevelConfig?.Name} cannot be built.");
    }

    public override IEnumerator<Wait> Exit()
    {
        Reset();
        // The stage stays for the next try.
        if (!_isRestart)
            SceneLoader.UnloadScene(SCENE_INDEX);
        yield break;
    }

    public LevelConfig GetLevelConfig(string levelHash)
    {
        var catalog = level.Board.CatalogSystem.GetCurrentCatalog();
        level.Board.IsInRolodex.SetValue(catalog.IsInRollodex);
        return LevelConfig = catalog.GetLevel(levelHash);
    }

    public bool CanSave() => true;

    public void AppOpen() => ApplicationOpen.Tell();

    public void AppQuit() => ApplicationQuit.Tell();

    void IGameLoop.LevelStarted(bool isResume, GridSystem grid, LevelConfig levelConfig) => LevelStarted.Tell(isResume);

    public void Complete(int score)
    {
        level.IsLevelComplete.SetValue(true);
        // The cloud may have taken the player further while he was in it.
        if (level.App.Level.Value == level.LastPlayedLevel.Value)
            level.App.Level.ApplyChange(1);
        _gameHud?.Hide();
        _pauseView?.Destroy();
        // What he wanted in the store was for this level.
        _shop?.Close();
        score = score == 0 ? LeastScore : score;
        level.LastLevelCompleteScore.SetValue(score);
        // First all hear of it, then it is said what it has brought, and where the player stands now.
        LevelCompleted.Tell();
        ShowWin(score, level.CollectGains(score));
        level.KeepWin();
    }

    public void Fail(FailReason failReason)
    {
        LifeSystem.SpendLife();
        _gameHud?.Hide();
        _pauseView?.Destroy();
        // What he wanted in the store was for this level.
        _shop?.Close();
        // Nobody pays for room that cannot be made.
        if (failReason == FailReason.out_of_space && !ReviveCells.CanMakeRoom(level.Board.GridSystem))
        {
            ReviveViewClose(failReason);
            AfterLastLook(() => Root.Add(new LevelFailView(this, level)));
            return;
        }
        level.OpenLoss.SetValue($"{failReason}");
        LevelFailStarted.Tell();
        AfterLastLook(() =>
        {
            Root.Add(new LevelReviveView(this, level, failReason));
            LevelStep.Tell(listener => listener("level_revive", failReason));
        });
    }

    /// <summary>The player has paid for another try. It is his from this frame on, though he has yet to see it.</summary>
    public void Revive(FailReason failReason)
    {
        LifeSystem.GiveBackLife();
        level.OpenLoss.SetValue("");
        GameLoop?.KeepRevived();
        LevelRevived.Tell();
    }

    public bool Restart()
    {
        if (!LifeSystem.HasLife)
        {
            // There is no life left for another try. So this one goes on, and the life that was taken for it comes back.
            if (GameLoop is { IsFail: false })
                LifeSystem.GiveBackLife();
            _pauseView = UIView.Open(() =>
                new RefillLivesView(level.Economy)
                {
                    Refilled = () => LevelResetViewClose(ViewCloseReason.Reset),
                    Declined = () => LevelResetViewClose(ViewCloseReason.Close),
                }
            );
            return false;
        }
        GameLoop?.OnRestart();
        LevelRestarted.Tell();
        Listener?.ChangeState(this, this);
        return true;
    }

    public void GameplayQuit(int score)
    {
        level.MainMenuOpenIntent.SetValue(level.IsLevelComplete ? "level_completed" : "level_fail_close");
        GoToMainMenu();
    }

    public void LevelResetViewClose(ViewCloseReason reason)
    {
        bool isLost = GameLoop is not { IsFail: false };
        if (reason is ViewCloseReason.Reset or ViewCloseReason.Abandon)
        {
            // A lost level has cost its life already. Who is down to his last ones has trouble enough.
            if (isLost)
                Leave(reason);
            else
                Between(LifeSystem.GetLivesCount() > 2 ? "level_abandoned" : null, () => GiveUp(reason));
        }
        else if (isLost)
            Root.Add(new LevelFailView(this, level) { CanPlaySound = false });
        else
            _gameHud?.Show();
    }

    public void LevelPauseViewClose(ViewCloseReason reason)
    {
        // Tiles go on under the menu. What they have decided is not to be left any more.
        if (GameLoop is not { IsComplete: false, IsFail: false })
            return;
        switch (reason)
        {
            case ViewCloseReason.Reset or ViewCloseReason.Abandon:
                _gameHud?.Hide();
                _pauseView = Root.Add(new GameResetView(this, level, reason));
                break;
            case ViewCloseReason.Home:
                LevelStep.Tell(listener => listener("level_pause", FailReason.none));
                level.MainMenuOpenIntent.SetValue("level_abandoned");
                GoToMainMenu();
                break;
        }
    }

    public void ReviveViewClose(FailReason failReason)
    {
        level.OpenLoss.SetValue("");
        LevelFailed.Tell($"{failReason}");
    }

    /// <summary>Who has ended the game when he was asked whether he goes on has lost the level.</summary>
    public void CloseLoss()
    {
        if (Enum.TryParse(level.OpenLoss, out FailReason failReason))
            ReviveViewClose(failReason);
    }

    public bool CanQuit() => level.Board.GridSystem.CanLevelQuit;

    public void LevelCompleteViewClose(int score) => Between("level_complete", () => GameplayQuit(score));

    public void LevelFailViewClose(ViewCloseReason reason)
    {
        if (reason == ViewCloseReason.Reset)
            Between(LifeSystem.HasLife ? "level_fail_replay" : null, () => Restart());
        else
            Between("level_fail_mainmenu", () => GameplayQuit(0));
    }

    public void LevelReviveViewClose(ViewCloseReason reason, FailReason failReason)
    {
        if (reason == ViewCloseReason.Revive)
        {
            GameLoop?.Revive(failReason);
            return;
        }
        Root.Add(new LevelFailView(this, level));
        ReviveViewClose(failReason);
    }

    public void CoinsTapped() => OpenShop(StoreOpenSource.Default);

    /// <inheritdoc cref="StoreOpener"/>
    public UIView? OpenShop(
        StoreOpenSource openSource,
        Action? purchased = null,
        Action? closed = null,
        string intent = "",
        Action? seen = null
    )
    {
        _shop = level.Economy.OpenStore?.Invoke(openSource, purchased, closed, intent, seen);
        ShopOpened.Tell();
        return _shop;
    }

    public void LivesTapped() => UIView.Open(() => new RefillLivesView(level.Economy));

    void StartLevel()
    {
        level.App.GlobalViewListener = this;
        level.App.GlobalViewStateUpdate.Raise(GlobalViewActionType.Gameplay);
        var scene = (LevelScene)device.World.Scenes.Loaded(SCENE_INDEX)!;
        _gameHud = new(level) { SettingsPressed = OpenSettings };
        GameLoop = new(level, device, this, _gameHud, scene.Camera);
        GameLoop.SetupLevelConfig();
        GameLoop.Add(new GameplayFtue(level, GameLoop));
        scene.Add(_gameHud);
        scene.Add(GameLoop);
    }

    void OpenSettings()
    {
        // What is lost cannot be left by its menu.
        if (GameLoop is { IsFail: false })
            _pauseView = Root.Add(new InGameSettings(level, this));
    }

    void AfterLastLook(Action showCard)
    {
        GameLoop!.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(LastLook);
            // Perhaps he gets coins meanwhile, to go on with.
            yield return Wait.Until(() => !_shop.IsThere());
            showCard();
        }
    }

    void ShowWin(int score, IReadOnlyList<LevelGain> gains)
    {
        UIView.Open(() => new LevelCompleteView(this, level, score, gains));
        if (level.InAppReview is { } review)
            Root.After(ReviewDelay, review.TriggerInAppRatingFlow);
    }

    void GiveUp(ViewCloseReason reason)
    {
        if (GameLoop is not { IsComplete: false, IsFail: false })
            return;
        LifeSystem.SpendLife();
        Leave(reason);
    }

    void Leave(ViewCloseReason reason)
    {
        // A level that is lost was reported as that, and is not given up as well.
        bool isGivenUp = GameLoop is { IsFail: false };
        if (reason == ViewCloseReason.Reset)
        {
            if (Restart() && isGivenUp)
                Abandoned.Tell("level_restart");
            return;
        }
        GameLoop?.OnRestart();
        LevelRestarted.Tell();
        if (isGivenUp)
            Abandoned.Tell("level_quit");
        Listener?.ChangeState(this, level.App.MainMenuState);
    }

    // What may come between two levels comes before anything is changed.
    void Between(string? placement, Action next)
    {
        if (placement is null || level.ShowInterstitial(placement) is not { IsCompleted: false } interstitial)
            next();
        else
            Root.Run(After(interstitial, next));
    }

    static IEnumerator<Wait> After(Task interstitial, Action next)
    {
        yield return Wait.For(interstitial);
        next();
    }

    void GoToMainMenu()
    {
        GameLoop?.OnGotoHome();
        Listener?.ChangeState(this, level.App.MainMenuState);
    }

    void Reset()
    {
        GameLoop?.Destroy();
        _gameHud?.Destroy();
        (GameLoop, _gameHud) = (null, null);
    }
}
