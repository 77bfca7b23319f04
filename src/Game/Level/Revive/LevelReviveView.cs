/*
 * Offers the player a way to go on after a lost level and reports how he decided. The constructor
 * works out the offers once and lays them out with either the goals or the panel of what would be
 * lost. Each offer ends in Revive, which records the promised stacks, changes the reason for
 * closing and tells the game state. Closing then hands that reason to the listener, so Revive has
 * to run before Close.
 */
using System.Numerics;
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>The level is over, unless the player wants to go on: for coins, for a film, or the first time for nothing.</summary>
sealed class LevelReviveView : UIView, IRewardTarget
{
    const string Placement = "level_revive";
    const int MostEvents = 4;

    readonly LevelContent _level;
    readonly FailReason _failReason;
    readonly ReviveEconomyInfo _economy;
    readonly int _stacks;
    readonly GameEventsFailPanel _events;
    readonly Widget? _cards;
    readonly Row _goals = new() { Spacing = 36 };
    readonly Button[] _offers;
    int _pulses;
    /// <summary>
    /// Stays Fail unless Revive changes it, so closing by any other way counts as giving up.
    /// </summary>
    ViewCloseReason _reason = ViewCloseReason.Fail;

    /// <summary>The player goes on for nothing, or with something that he has bought. Coins and films for it are told where they go.</summary>
    public static event Action? RevivedWithGift;

    public LevelReviveView(IGameStateView listener, LevelContent level, FailReason failReason)
    {
        (_level, _failReason, _economy) = (level, failReason, level.Economy.EconomySystem.ReviveEconomyInfo);
        // Read once, so that the number on the button is the one that Revive later records.
        _stacks = Config.CoinPropellerCount(level.Economy.EconomySystem.RVRevivesShownCount);
        bool isTimeOut = failReason == FailReason.out_of_time;
        this.KeyWord = isTimeOut ? LevelReviveTimeOut : LevelReviveSpaceOut;
        TitleTone = HardLevelTag.ToneOf(level.Board);
        ShowActionType = GlobalViewActionType.Revive;
        PurchaseIntent = "play_on";
        HasClose = true;
        // Run to the end here, because the iterator reads _stacks, _economy and IsFree. The first
        // two must be set before, and IsFree can change once the player goes on.
        _offers = [.. Offers()];
        if (!IsFree)
            _cards = level.Economy.MakeOfferCards?.Invoke(StoreOpenSource.PlayOn, ReviveWithGift, "level_revive_offer_card", Close);
        _events = new(level.EventsWithFailPenalty, !level.Economy.LifeSystem.IsInfiniteLivesBoosterActive, MostEvents);
        // What is at stake, and cards with offers, take some of the picture's room.
        var (window, toy) =
            _events.CanShowRewardLosePanel ? (360, 540)
            : _cards is not null ? (440, 650)
            : (540, 800);
        Spacing = window < 540 ? 32 : 40;
        Lowered = _cards is null ? 0 : 30;
        foreach (var goal in GoalsToShow())
            _goals.Add(goal);
        // Goals and the panel of losses share one place, so just one of them shows. The cards
        // follow the goals, and Dismiss swaps the two.
        _goals.Visible = !_events.CanShowRewardLosePanel;
        _events.Visible = !_goals.Visible;
        _cards?.Visible = _goals.Visible;
        Content =
        [
            new Showcase(Niche.Day(window), 1.08f * toy)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(toy),
                        Offset = new(0, -24),
                        Picture = new Portrait(new Airlift(), 42),
                    },
                    new HardLevelTag(level.Board) { Anchor = Anchor.Top, Offset = new(0, 22) },
                ],
            },
            new Label
            {
                KeyWord = isTimeOut ? LevelReviveTimeKeepPlayingTxt : LevelReviveSpaceKeepPlayingTxt,
                Style = Palette.Current.Card.Text(50),
            },
            _goals,
            _events,
            .. _offers,
            .. _cards is null ? [] : new[] { _cards },
        ];
        Add(new LevelFailRevealButton(this, level.App.GlobalViewStateUpdate) { Anchor = Anchor.Bottom, Offset = new(0, 90) });
        // The field is read when the view closes, not now, and so carries what Revive has set by
        // then.
        Closed = () => listener.LevelReviveViewClose(_reason, failReason);
    }

    /// <summary>
    /// There is a first offer in every case: Offers yields the free one, or the coins, or the film
    /// if coins are off.
    /// </summary>
    Vector2 IRewardTarget.Landing => _offers[0].Middle;

    bool IRewardTarget.Takes(IAPRewardType type) => type == RewardTypes.PlayOn;

    ReviveConfig Config => _level.ReviveConfig;

    bool IsFirstFree => _level.IsFirstRevive && _level.PlayOnConfig.IsFirstFreePlayOnEnabled;

    /// <summary>
    /// Free either as the first revive or with a play-on in stock. ReviveWithGift takes one from
    /// the stock only in the second case.
    /// </summary>
    bool IsFree => IsFirstFree || _level.PlayOns > 0;

    protected override void Started()
    {
        // Clears what an earlier revive left. A film does not set it again, so ReviveSystem can
        // tell it from a paid revive.
        Config.UserRevivedWithCoins.SetValue(false);
        Feedbacks.Instance.OutOfSpace.Play();
        // The offers take turns: with two of them the index runs 0, 1, 0, 1.
        if (!IsFree)
            this.Breathe(() => _offers[_pulses++ % _offers.Length].PunchScale(new(0.06f), 0.5f, vibrato: 4));
    }

    // What is at stake is said first; only then may the player leave it.
    protected override void Dismiss()
    {
        // Perhaps he has just earned it.
        if (Find<RVButton>() is { IsUndecided: true })
            return;
        // With the panel of losses showing, the first attempt to close only swaps it for the
        // goals, and the second one closes. After a revive there is nothing left to warn of, so it
        // closes at once.
        if (!_events.Visible || _reason == ViewCloseReason.Revive)
        {
            Close();
            return;
        }
        _events.Visible = false;
        _goals.Visible = true;
        _cards?.Visible = true;
        _goals.Scale = default;
        _goals.ScaleTo(1, 0.45f).Eased(Ease.OutBack);
    }

    /// <summary>
    /// False sorts before true, so a goal at 5 of 5 comes before one at 3 of 5. The sort is stable,
    /// and goals that are alike in this keep their order.
    /// </summary>
    IEnumerable<GameHudGoalViewItem> GoalsToShow()
    {
        // Those that are met come first.
        foreach (var goal in _level.Board.LevelGoalTracker.Goals.OrderBy(goal => goal.Achieved < goal.Target))
        {
            if (goal.Type == LevelGoalType.None)
                continue;
            var item = new GameHudGoalViewItem(_level.Board, goal.Type);
            item.UpdateUI(goal, canAnimate: false);
            yield return item;
        }
    }

    /// <summary>
    /// A free revive is the only offer when there is one. Otherwise coins and film may both appear,
    /// and the film also stands in when coins are off, whatever its own switches say.
    /// </summary>
    IEnumerable<Button> Offers()
    {
        if (IsFree)
        {
            yield return Promising(
                _stacks,
                Config.CoinExtraTime,
                new()
                {
                    KeyWord = LevelReviveFree,
                    AnswersEnter = IsFirstFree,
                    Clicked = ReviveForFree,
                }
            );
            yield break;
        }
        if (_economy.IsCoinEnabled)
        {
            var button = new BuyButton
            {
                KeyWord = LevelRevivePlayOn,
                Price = _economy.CoinPrice,
                Clicked = ReviveForCoins,
            };
            yield return Promising(_stacks, Config.CoinExtraTime, button);
        }
        // There is always a way to go on.
        if (_economy.IsRVEnabled && _level.Economy.EconomySystem.FilmPlaces().PlayOn || !_economy.IsCoinEnabled)
        {
            // A film has its own number of stacks and its own extra time, apart from those for
            // coins.
            int stacks = Config.RewardedCellCount;
            var button = new RVButton
            {
                KeyWord = LevelReviveFree,
                Reward = new(Feature.None) { Placement = Placement, Callback = Close },
                Earned = () => Revive(stacks),
            };
            yield return Promising(stacks, Config.RvExtraTime, button);
        }
    }

    // At its corner stands what the player gets for it.
    Button Promising(int stacks, int seconds, Button button)
    {
        bool isTimeOut = _failReason == FailReason.out_of_time;
        button.Add(
            isTimeOut
                ? new PromiseTag(new Art("clock"), CustomUtilities.TimeFromSeconds(seconds))
                : new PromiseTag(Propeller.Icon, $"x{stacks}")
        );
        return button;
    }

    /// <summary>
    /// With too few coins the shop opens, and a purchase there goes on through ReviveWithGift. If
    /// Spend returns false, nothing changes and the popup stays open.
    /// </summary>
    void ReviveForCoins()
    {
        LogUIInteraction("revive_coin_button", UIViewAction.button_press, "revive_coin_button", "popup");
        if (_level.Economy.Coin.Balance < _economy.CoinPrice)
            _level.GameState.OpenShop(StoreOpenSource.PlayOn, purchased: ReviveWithGift, seen: Close);
        else if (_level.Economy.Coin.Spend(_economy.CoinPrice, GetUIName(), new RewardAnalyticsData(Placement, 1, "collection")))
        {
            RevivePaid();
            Close();
        }
    }

    void ReviveForFree()
    {
        LogUIInteraction("free_playon_used", UIViewAction.button_press, GetUIName(), "button");
        ReviveWithGift();
        Close();
    }

    // Promised in the frame in which he has paid. Room is made when he has seen what else he has bought.
    void ReviveWithGift()
    {
        StopOffering();
        // Has to be asked before RevivePaid, which clears IsFirstRevive. Asked afterwards, a free
        // first revive would cost a play-on too.
        if (!IsFirstFree)
            _level.PlayOns.ApplyChange(-1);
        RevivedWithGift.Tell();
        RevivePaid();
    }

    /// <summary>
    /// Gifts come through here as well as coins, so both count as paid when ReviveSystem decides
    /// whether to refresh the tray.
    /// </summary>
    void RevivePaid()
    {
        Config.UserRevivedWithCoins.SetValue(true);
        _level.IsFirstRevive.SetValue(false);
        Revive(_stacks);
    }

    void Revive(int stacks)
    {
        // Stored before the game state is told, because GetCellsToRemoveCount prefers this number
        // to the configured ones when room is made.
        Config.PromisedStacks.SetValue(stacks);
        _reason = ViewCloseReason.Revive;
        _level.GameState.Revive(_failReason);
    }
}
