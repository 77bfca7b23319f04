using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using static TessaSort.App.GlobalViewActionType;

namespace TessaSort.Screens;

/// <summary>
/// The header with the player's coins and lives, which outlives every scene. What it shows follows from the screen he is on and from the
/// topmost view over it, and so is right in whatever order they close.
/// </summary>
public sealed class GlobalView : Node, IFrameEnd
{
    /// <summary>Above all popups.</summary>
    public const int SHOW_ORDER_NUMBER = 900;

    /// <summary>Above the screens, and below whatever opens over them.</summary>
    public const int HIDE_ORDER_NUMBER = 50;

    // In the menu the player's face stands before them.
    const float FaceRoom = 168;

    // Whatever shows what was given may need one to open.
    const int PatientFrames = 2;

    const float SecondsBetweenHearts = 0.1f;
    const float SecondsAfterHearts = 1.5f;

    readonly EconomyContent _economy;
    readonly List<UIView> _views = [];
    readonly CoinCounter _coins;
    readonly LivesCounter _lives;
    readonly HeaderSlot _coinsSlot;
    readonly HeaderSlot _livesSlot;
    GlobalViewActionType _scene = None;
    Routine? _refilling;
    int _quietFrames;
    bool _isAway;

    // The player looks at the board behind all popups.
    bool _isRevealing;

    public GlobalView(EconomyContent economy)
    {
        _economy = economy;
        _coins = new(economy.Coin);
        _lives = new(economy.LifeSystem) { Clicked = () => App.GlobalViewListener?.LivesTapped() };
        _coinsSlot = Add(new HeaderSlot(_coins));
        _livesSlot = Add(new HeaderSlot(_lives));
    }

    enum Place
    {
        Away,
        Behind,
        Front,
    }

    AppContent App => _economy.App;

    bool IsInStore => _views.Exists(static view => view is { IsActive: true, ShowActionType: Shop });

    bool IsRefilling => _refilling is { IsOver: false };

    protected override void Enabled()
    {
        UIView.OnViewStateUpdated += ViewStateUpdated;
        App.GlobalViewStateUpdate.Handler += ChangeViewState;
        Coin.CoinUpdated += CoinUpdated;
        _economy.LifeSystem.Giving += Given;
    }

    protected override void Disabled()
    {
        UIView.OnViewStateUpdated -= ViewStateUpdated;
        App.GlobalViewStateUpdate.Handler -= ChangeViewState;
        Coin.CoinUpdated -= CoinUpdated;
        _economy.LifeSystem.Giving -= Given;
    }

    void IFrameEnd.FrameEnd()
    {
        // What was given comes with the view that is open, and by itself without one.
        _quietFrames = _views.Count > 0 || IsRefilling ? 0 : _quietFrames + 1;
        if (_quietFrames > PatientFrames)
        {
            _coins.CountUp();
            _lives.CountUp();
        }
        // In the store they stand as they do in the menu, and leave the corner to its close button.
        bool isInLevel = _scene == Gameplay && !IsInStore;
        var (coins, lives) = Places();
        // Over a popup it does nothing.
        _coins.Plus = _scene == MainMenu && coins != Place.Front ? _coins.Clicked : null;
        float start = MainMenuRoom.Margin(World.Screen) - MainMenuRoom.Of(World.Screen).X / 2 + (IsInStore ? 0 : FaceRoom);
        Show(_coinsSlot, coins, isInLevel ? new(442, -91) : new(start + 178, -64));
        Show(_livesSlot, lives, isInLevel ? new(-420, -91) : new(start + 508, -64));
    }

    static void Show(HeaderSlot slot, Place place, Vector2 at)
    {
        slot.Order = place == Place.Front ? SHOW_ORDER_NUMBER : HIDE_ORDER_NUMBER;
        slot.IsTouchable = place == Place.Behind;
        slot.Show(place != Place.Away, at);
    }

    (Place Coins, Place Lives) Places() =>
        (IsRefilling ? LivesRefillAnim : TopmostAction()) switch
        {
            _ when _isRevealing => (Place.Away, Place.Away),
            Refill or Revive or Reset or Fail or DailyReward => (Place.Front, Place.Front),
            Piggy or Shop when _scene == MainMenu && IsInStore => (Place.Front, Place.Front),
            Complete or Piggy or Shop or BoosterRefill => (Place.Front, Place.Away),
            InfiniteLivesOffer => (Place.Away, Place.Front),
            LivesRefillAnim => (Place.Behind, Place.Front),
            InfoView => (Place.Away, Place.Away),
            _ when _isAway => (Place.Away, Place.Away),
            _ when _scene == MainMenu => (Place.Behind, Place.Behind),
            // The goals stand where lives would.
            _ when _scene == Gameplay => (Place.Behind, Place.Away),
            _ => (Place.Away, Place.Away),
        };

    // A view that says nothing leaves it to the one below, and all of them to the screen. What is asked in the store lets its header be.
    GlobalViewActionType TopmostAction()
    {
        for (int i = _views.Count - 1; i >= 0; i--)
            if (
                _views[i] is { IsActive: true, ShowActionType: not (None or TimeBasedGamePlay or TimeBasedShop or TimeBasedShop2) } view
                && !(view.ShowActionType == Pause && IsInStore)
            )
                return view.ShowActionType;
        return None;
    }

    void ViewStateUpdated(UIView view, bool shown)
    {
        if (shown)
            _views.Add(view);
        else
            _views.Remove(view);
    }

    void CoinUpdated(int change, bool isSpent) => Given();

    void Given() => _quietFrames = 0;

    void ChangeViewState(GlobalViewActionType action)
    {
        switch (action)
        {
            case MainMenu or Gameplay:
                SceneChanged(action);
                break;
            case SlideOut or BoosterOverlayShow or HideCoinAndLife:
                _isAway = true;
                break;
            case SlideIn or BoosterOverlayHide:
                _isAway = false;
                break;
            case FailRevealShow or FailRevealHide:
                _isRevealing = action == FailRevealShow;
                break;
            case LivesRefillAnim when !IsRefilling:
                _refilling = this.Run(PlayLivesRefillAnimation());
                break;
        }
    }

    void SceneChanged(GlobalViewActionType scene)
    {
        (_scene, _isAway) = (scene, false);
        _coinsSlot.Clear();
        _livesSlot.Clear();
        _coins.Clicked = _economy.OpenStore is null ? null : () => App.GlobalViewListener?.CoinsTapped();
        _coins.Size = _coins.Size with { X = scene == MainMenu ? 320 : 270 };
    }

    // Begins before the lives are there: as many hearts fly as are missing.
    IEnumerator<Wait> PlayLivesRefillAnimation()
    {
        int hearts = _economy.LifeSystem.MaxLivesCount - _economy.LifeSystem.GetLivesCount();
        _lives.StartAnimatingHearts();
        for (int i = 0; i < hearts; i++)
        {
            yield return Wait.Seconds(SecondsBetweenHearts);
            _livesSlot.Add(new LivesRefillAnimation(_lives));
        }
        yield return Wait.Seconds(SecondsAfterHearts);
        _lives.CountUp();
    }
}
