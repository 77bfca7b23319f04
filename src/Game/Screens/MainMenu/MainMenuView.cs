using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Level;

namespace TessaSort.Screens;

/// <summary>The player's home between the levels: a world that a feature brings, the way into the next level, and whatever others have.</summary>
public sealed class MainMenuView : Scene, IMainMenuView, IRewardTarget, IFrame
{
    // In the column of the buttons above it.
    static readonly Vector2 BesidePlay = new(-130, 416);

    readonly AppContent _app;
    readonly EconomyContent _economy;
    readonly Device _device;
    readonly Canvas _canvas;
    readonly MainMenuWorld? _world;
    readonly MainMenuSides _sides;
    readonly Widget _tray = new() { Anchor = Anchor.Fill };
    readonly Widget _header = new();
    readonly Widget _goal = new();
    readonly Widget _footer = new() { Anchor = Anchor.Fill };
    readonly Func<bool> _isHardLevel;
    readonly MainMenuBar _bar;
    readonly MainMenuViewAnimation _animation;
    readonly Alert _answers = new() { Offset = new(-14, -14) };
    MainMenuPlayButton _play;
    Node? _turns;
    Routine? _filling;
    bool _isLevelComplete;
    bool _isHidden = true;
    bool _isLeaving;

    public MainMenuView(EconomyContent economy, Device device, Func<bool> isHardLevel)
    {
        (_app, _economy, _device, _isHardLevel) = (economy.App, economy, device, isHardLevel);
        _bar = new(_app.MainMenu);
        _sides = new() { PlaceOfPlay = () => Landing, DayChanged = _app.MainMenu.Refill };
        _world = _app.MainMenu.World?.Invoke();
        if (_world is not null)
            Add(_world);
        _canvas = Add(
            new Canvas
            {
                Order = 1,
                BackPressed = AskToQuit,
                // Words of those at the sides may lie over the goal.
                Children = [_goal, _sides, _footer, _header],
            }
        );
        Add(_bar);
        _footer.Add(_tray);
        _play = Announce();
        _header.Add(
            new RoundButton
            {
                Icon = new Art("gear"),
                Anchor = Anchor.TopRight,
                Clicked = () => Settings?.Invoke(),
                Children = [_answers],
            }
        );
        if (_world is not null)
            _footer.Add(
                new RoundButton
                {
                    Icon = new Art("island"),
                    Anchor = Anchor.BottomRight,
                    Pivot = new(0.5f),
                    Offset = BesidePlay,
                    Clicked = Explore,
                }
            );
        _animation = new()
        {
            Header = _header,
            Goal = _goal,
            Footer = _footer,
            LeftBar = _sides.Left,
            RightBar = _sides.Right,
            BottomBar = _bar.Items,
        };
        Add(_animation);
    }

    /// <summary>The player looks away from the menu, or closes the game.</summary>
    public static event Action? ApplicationQuit;

    public static event Action? ApplicationOpen;

    public Action? Play { get; set; }

    public Action? Settings { get; set; }

    /// <summary>Answers from those who help the player, which he finds in the settings.</summary>
    public Int UnreadMessages { get; init; } = new();

    /// <summary>The next level goes on where the player has left it.</summary>
    public Func<bool> HasBoard { get; init; } = static () => false;

    public bool IsLeaving => _isLeaving || _isHidden;

    /// <summary>What helps in levels goes where they begin.</summary>
    public Vector2 Landing => _play.Middle;

    public bool Takes(IAPRewardType type) => !type.IsCoins && !type.IsLives;

    /// <summary>The player looks at his world, and then the menu comes in over it.</summary>
    /// <param name="isLevelComplete">He comes from a level that he has won.</param>
    public void ShowMenuAndHeader(bool isLevelComplete)
    {
        _isLevelComplete = isLevelComplete;
        this.Run(Arrive());
    }

    public void ShowMainMenu()
    {
        // Whoever still has his turn from last time loses it.
        _turns?.Destroy();
        _isHidden = false;
        _turns = Add(new Node());
        _turns.Run(ShowSequence(_turns));
    }

    public void HideMainMenu()
    {
        _turns?.Destroy();
        _isHidden = true;
        this.Run(SlideOut());
    }

    public void PlayLevel()
    {
        if (IsLeaving)
            return;
        // He does not want to see what else there is. It comes at his next visit.
        _turns?.Destroy();
        _app.MainMenu.Queue.Clear();
        if (!_economy.LifeSystem.HasLife)
        {
            UIView.Open(() => new RefillLivesView(_economy) { Refilled = PlayLevel });
            return;
        }
        // What opened now would lie over the level.
        _isLeaving = true;
        UIView.LogUIInteraction(nameof(MainMenuView), UIView.UIViewAction.button_press, nameof(MainMenuView), "popup");
        CloseAll();
        _canvas.IsTouchable = _bar.IsTouchable = false;
        HapticsSystem.PlaySelectionHaptic();
        this.Run(HideSequence());
    }

    public void OnTabButtonPressed(MainMenuTabType tab) => _bar.OnTabButtonPressed(tab);

    /// <inheritdoc cref="MainMenuBar.LeadTo"/>
    public UIView? LeadTo(MainMenuTab tab) => _bar.LeadTo(tab);

    public void UpdateMainMenuBarColors(MainMenuBarColorInfo colors) => _bar.UpdateMainMenuBarColors(colors);

    protected override void Created()
    {
        _app.MainMenu.FillTray(_tray);
        _app.MainMenu.FillHeader(_header);
        _app.MainMenu.FillGoal(_goal);
    }

    protected override void Enabled()
    {
        _app.MainMenu.Entered(this);
        _app.MainMenu.Refilling += Refill;
        EconomyAnimationEvents.PlayButtonPunchAnim += PlayButtonJumpAnimation;
        World.Screen.Resized += Fit;
        _device.FocusChanged += FocusChanged;
        _device.Quitting += Quitting;
        Fit();
        _animation.HideState();
    }

    protected override void Disabled()
    {
        _app.MainMenu.Left(this);
        _app.MainMenu.Refilling -= Refill;
        EconomyAnimationEvents.PlayButtonPunchAnim -= PlayButtonJumpAnimation;
        World.Screen.Resized -= Fit;
        _device.FocusChanged -= FocusChanged;
        _device.Quitting -= Quitting;
    }

    // His progress may come from elsewhere while he is here, and with it another level.
    void IFrame.Frame()
    {
        if (_answers.IsUnread != UnreadMessages > 0)
            _answers.IsUnread = UnreadMessages > 0;
        if (_play.Announced == (_app.Level, _isHardLevel()))
            return;
        _play.Destroy();
        _play = Announce();
    }

    MainMenuPlayButton Announce() => _footer.Add(new MainMenuPlayButton(_app.Level, _isHardLevel()) { Clicked = PlayPressed });

    // What comes by itself may have come under the finger.
    void PlayPressed()
    {
        if (_app.MainMenu.Queue.Shown is null)
            PlayLevel();
    }

    // Wherever in it the player has pressed Play, and also what opens as another one closes. Only what still flies to his counters arrives.
    void CloseAll()
    {
        while (_app.MainMenu.Queue.Open.LastOrDefault(static view => view is not EconomyAnimationView) is { } view)
        {
            view.Close();
            // One that cannot be used just now does not close.
            if (view.IsOpen)
                view.Destroy();
        }
    }

    IEnumerator<Wait> Arrive()
    {
        if (_world is not null)
        {
            _app.GlobalViewStateUpdate.Raise(GlobalViewActionType.HideCoinAndLife);
            yield return Wait.Guarded(_world.Arrive());
        }
        ShowMainMenu();
    }

    IEnumerator<Wait> ShowSequence(Node turns)
    {
        bool isLevelComplete = _isLevelComplete;
        _isLevelComplete = false;
        _app.GlobalViewStateUpdate.Raise(GlobalViewActionType.SlideIn);
        // Also when the player ends the row.
        _filling?.Stop();
        _filling = this.Run(FillSides(isLevelComplete));
        yield return Wait.For(_animation.PlaySlideInAnimation());
        // He sees what he has won before anything lies over it.
        yield return Wait.Until(() => _sides.HasShownGains);
        yield return Wait.For(_app.MainMenu.Run(turns, isLevelComplete));
    }

    // What there is today depends on what the cloud knows of the player.
    IEnumerator<Wait> FillSides(bool isLevelComplete)
    {
        yield return Wait.Until(() => _app.IsFetchCompleted && !_app.MainMenu.IsHeldUp());
        _app.MainMenu.Open(isLevelComplete);
        Refill();
    }

    void Refill()
    {
        _sides.Fill(_app.MainMenu);
        _bar.ShowNews();
    }

    IEnumerator<Wait> HideSequence()
    {
        yield return Wait.For(SlideOut());
        Play?.Invoke();
    }

    IEnumerator<Wait> SlideOut()
    {
        _app.GlobalViewStateUpdate.Raise(GlobalViewActionType.SlideOut);
        yield return Wait.For(_animation.PlaySlideOutAnimation());
    }

    void Explore()
    {
        if (IsLeaving || !_app.MainMenu.Queue.CanOpenView)
            return;
        UIView.LogUIInteraction("meta_explore_view", UIView.UIViewAction.button_press, nameof(MainMenuView), "popup");
        HideMainMenu();
        _world!.Explore();
    }

    void PlayButtonJumpAnimation()
    {
        Feedbacks.Instance.BoosterClaim.Play();
        _play.PunchScale(new(0.1f), 0.5f, vibrato: 1);
    }

    void AskToQuit()
    {
        if (_app.MainMenu.Queue.CanOpenView)
            UIView.Open(() => new GameQuitPopUp(_device.Quit, HasBoard()));
    }

    static void FocusChanged(bool hasFocus) => (hasFocus ? ApplicationOpen : ApplicationQuit).Tell();

    static void Quitting() => ApplicationQuit.Tell();

    void Fit() => _header.Size = _goal.Size = MainMenuRoom.Of(World.Screen) - 2 * new Vector2(MainMenuRoom.Margin(World.Screen), 48);
}
