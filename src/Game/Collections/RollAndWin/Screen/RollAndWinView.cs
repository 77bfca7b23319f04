/*
 * Shows one round and lets the player roll in it. A press or a watched film asks the system for a
 * result, Play hands it to DiceRollRoutine, and that throws the dice, celebrates, collects a card
 * and has the reward given. While _isRolling is set, input is locked and Refresh does nothing;
 * SetRolling(false) opens both again. Refresh also notices when the system has gone on to another
 * round, and then a new view replaces this one.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>
/// Three dice on a podium, and what they bring above them. A roll is won when its button is pressed; then the dice are thrown and end on what was
/// won.
/// </summary>
public sealed class RollAndWinView : UIView
{
    const int DiceLayer = 21;
    const float Tilt = 40;

    static readonly Vector2 PodiumPlace = new(0, -230);

    static readonly FeedbackPlayer Jackpot = new(() => Effects.Fanfare("D5 G5 B5 . G5+D6"));

    readonly RollAndWinSystem _system;
    readonly RollAndWinContent _content;
    /// <summary>
    /// Taken once in the constructor and kept. Table, dice and prices are built from it, so a new
    /// round needs a new view.
    /// </summary>
    readonly RollAndWinUserData _round;
    readonly SolidLayer _solid = new(DiceLayer, Tilt) { Order = 100 };
    readonly RollAndWinDiceHandler _dice = new();
    readonly Canvas _front = new() { Order = 100 };
    readonly RollAndWinMultiplierTable _table;
    readonly RollAndWinCardPack _cardPack;
    readonly Pill _wallet = new()
    {
        Size = new(250, 116),
        Rounding = 58,
        Tone = Palette.Current.Dark,
        Icon = RewardTypes.DiceRoll.Icon,
        IconSize = 96,
        TextSize = 56,
    };
    readonly Row _counters = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 346),
        Spacing = 110,
    };
    /// <summary>
    /// Holds both roll buttons in the same place; ShowButtons lets at most one of them be seen.
    /// </summary>
    readonly Widget _buttons = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 90),
        Size = new(700, 212),
    };
    readonly Button _coinButton = new()
    {
        Size = new(700, 212),
        Rounding = 106,
        Lip = 22,
        TextSize = 104,
    };
    readonly RollAndWinRvButton _rvButton;
    readonly Label _finished = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 120),
        Style = Palette.Current.Dark.Text(60),
        MostWidth = 1000,
    };
    readonly GameEventHead _head;

    // Behind the dice when three are alike.
    readonly Widget _glory = new()
    {
        Offset = PodiumPlace + new Vector2(0, 120),
        Size = new(2500),
        Picture = new Rays(12),
        Color = Color.Rgb(0xFFE27A, 0.85f),
        Alpha = 0,
        Children = [new Glow(0, 1900, 0xFFF0B8, 0.9f)],
    };
    RollAndWinTutorial? _tutorial;
    RollType _rollType;
    /// <summary>
    /// Carries the result of a roll paid with a film from Earned to the callback that plays it;
    /// null if the system gave none.
    /// </summary>
    RollAndWinDiceRollResult? _film;
    bool _isRolling;

    internal RollAndWinView(RollAndWinContent content)
    {
        (_content, _system) = (content, content.RollAndWinSystem);
        // Yesterday's may be over.
        _system.Initialize();
        // Read only after Initialize, which may have put another round in place.
        _round = _system.UserData;
        UIName = "rollnwin_view";
        PurchaseIntent = "rollnwin";
        ShowActionType = GlobalViewActionType.None;
        IsFullScreenView = true;
        Darkness = 1;
        _table = new(_round.RewardsOnDice) { Anchor = Anchor.Top, Offset = new(0, -318) };
        _cardPack = new(_round.Rules.Rewards.FinalReward);
        // Earned makes the roll and keeps it, and the callback reads _film only when it is called,
        // so it gets the result just stored.
        _rvButton = new(content.Interstitials, _round.Rules.IsInterstitialAd)
        {
            Size = new(700, 212),
            Rounding = 106,
            Lip = 22,
            TextSize = 104,
            KeyWord = RollAndWinMMRollTxt,
            Reward = new(Feature.Collections) { Placement = "rollnwin_rv_button", Callback = () => Play(_film) },
            // Won in the same frame as the film, whatever happens then.
            Earned = () => _film = _system.RollDices(RollType.Rv),
        };
        _coinButton.Clicked = OnCoinButtonPressed;
        // When the clock in the head runs out, Refresh decides between a new round and a finished
        // one.
        _head = new(RollAndWinTitle, _system.ExpiryTime, Close, () => OpenInfo()) { Time = { Ended = Refresh } };
        BackPressed = () =>
        {
            if (!_isRolling)
                Close();
        };

        Add(MakeSky());
        Add(_glory);
        // Dice that fly high pass in front of it.
        Add(_table);
        _solid.Add(_dice);
        _dice.Position = SolidLayer.Place(PodiumPlace, 50);
        _dice.Angles = _solid.Upright;
        Add(_solid);
        Add(_front);
        MakeFront();
        if (_round.RewardsOnDice.Count > 0)
            _dice.Init(_round.RewardsOnDice, _round.LastDiceRollResults.Results is { Count: 3 } last ? last : [0, 1, 2]);
    }

    protected override void Enabled()
    {
        base.Enabled();
        // Whatever was going on when it was hidden is over.
        _glory.Alpha = 0;
        // Unlocks the buttons and, if the view is active, chooses them anew through Refresh.
        SetRolling(false);
    }

    protected override void Started()
    {
        // There is nothing to roll for him any more.
        if (_round.RewardsOnDice.Count == 0)
        {
            Close();
            return;
        }
        _system.MarkViewOpened();
        _coinButton.Breathe(0.05f);
        if (_system.HasSeenFtue)
            return;
        // If the info view does not open, no handler is attached, and the introduction is not
        // marked as shown.
        OpenInfo()?.Closed += () =>
        {
            _system.MarkFtueShown();
            // Asked when the info closes and not when it opens, as the player may have rolled or
            // left by then.
            if (_system.FirstTime && !_isRolling && !IsGone)
                _tutorial = _front.Add(new RollAndWinTutorial(_counters, _buttons));
        };
    }

    static Widget MakeSky() =>
        new()
        {
            Anchor = Anchor.Fill,
            Picture = new Gradient(Color.Rgb(0x2C2B8F), Color.Rgb(0x5B57D9), Color.Rgb(0x9C86FF)),
            Children =
            [
                new FaintHexagons(),
                new Glow(-60, 1900, 0xFFE3B0, 0.6f),
                new Widget
                {
                    Offset = new(0, 40),
                    Size = new(2300),
                    Picture = new Rays(12),
                    Color = Color.White.Fade(0.2f),
                },
            ],
        };

    void MakeFront()
    {
        _front.Add(_head);
        _counters.Add(_cardPack);
        _counters.Add(_wallet);
        _front.Add(_counters);
        _buttons.Add(_coinButton);
        _buttons.Add(_rvButton);
        _front.Add(_buttons);
        _front.Add(_finished);
        _cardPack.Show(_round.CardsCollected, _round.Rules.CardsRequiredForCompletion);
    }

    UIView? OpenInfo() => Open(() => new RollAndWinInfoView(_round.Rules));

    /// <summary>
    /// Skipped in the middle of a roll, so that buttons and dice do not change under it; the end of
    /// the roll calls it again.
    /// </summary>
    void Refresh()
    {
        if (_isRolling || !IsOpen)
            return;
        _system.Initialize();
        // The start time tells rounds apart: the same one only needs its buttons chosen again,
        // another one needs the whole view rebuilt.
        if (_system.UserData.StartTime == _round.StartTime)
            ShowButtons();
        else
            BeginDay();
    }

    // Its dice have other faces.
    void BeginDay()
    {
        // Cleared first, so those waiting for this view to close are not told so while it is
        // merely being replaced.
        Closed = null;
        Close();
        Open(() => new RollAndWinView(_content));
    }

    // How the next roll is paid.
    void ShowButtons()
    {
        // A first roll overrides the way of paying on the screen: even if the type is Rv, the
        // ordinary button is shown, marked as free and without a price.
        bool isFirst = _system.FirstTime;
        bool isOver = _system.IsCompleted || !_system.IsActive;
        _rollType = _system.GetRollType();
        bool isFilm = _rollType == RollType.Rv && !isFirst;
        _finished.Visible = isOver;
        // The order matters, as several can hold at once: a full album is named before a completed
        // round, and only what remains is called finished.
        _finished.KeyWord =
            _system.IsAlbumFull ? RollAndWinAlbumFullTxt
            : _system.IsCompleted ? RollAndWinFinishedTxt
            : GenericEventFinished;
        _head.Time.Visible = !_system.IsAlbumFull;
        _coinButton.Visible = !isOver && !isFilm;
        _rvButton.Visible = !isOver && isFilm;
        _coinButton.KeyWord = isFirst ? GenericFree : RollAndWinMMRollTxt;
        _coinButton.Price = isFirst || _rollType == RollType.Wallet ? null : _round.Rules.CoinsRequiredForRoll;
        ShowWallet();
    }

    void ShowWallet()
    {
        // Hidden at zero instead of showing an empty wallet.
        _wallet.Visible = _system.DiceRollsCount > 0;
        _wallet.Text = $"{_system.DiceRollsCount.Value}";
    }

    void OnCoinButtonPressed()
    {
        // Named before rolling, from the same state that chose the button's words and price.
        LogPress(
            _system.FirstTime ? "rollnwin_free_button"
            : _rollType == RollType.Coin ? "rollnwin_coin"
            : "rollnwin_wallet"
        );
        // No result means no roll was made. If coins were to pay and the round is still active,
        // the shop opens and gets Refresh to call; otherwise the buttons are just chosen again.
        if (_system.RollDices(_rollType) is { } result)
            Play(result);
        else if (_rollType == RollType.Coin && _system.IsActive)
            _content.OpenShop(Refresh);
        else
            Refresh();
    }

    /// <summary>
    /// The roll is already decided here. Without a result the buttons are refreshed; if the view is
    /// gone, the root of the world gives the reward without any show; otherwise the dice are thrown
    /// first.
    /// </summary>
    void Play(RollAndWinDiceRollResult? result)
    {
        _tutorial?.EndTutorial();
        _tutorial = null;
        if (result is null)
            Refresh();
        else if (IsGone)
            World.Root.Run(_system.GiveReward(result));
        else
            this.Run(DiceRollRoutine(result));
    }

    // However it ends, the player can go on.
    IEnumerator<Wait> DiceRollRoutine(RollAndWinDiceRollResult result)
    {
        SetRolling(true);
        try
        {
            yield return Wait.For(_dice.ThrowDices(result.Results));
            // A card counts as a win whatever its amount; anything else must have an amount above
            // 0. Three alike with an amount of 0 are thus told as no match.
            bool hasWon = result.Reward.IsCard || result.Reward.RewardItem.Amount > 0;
            if (!hasWon)
                GenericFloaterView.Create(RollAndWinNoMatchTxt);
            // All three show the same face here, so the first one is enough to find the field in
            // the table.
            if (hasWon && result.ResultType == RollAndWinDiceRollResultType.ThreeOfAKind)
                yield return Wait.For(Celebrate(result.Results[0]));
            else
                yield return Wait.For(_dice.Tell(result.Results, hasWon));
            // ShowCards runs inside this, before GiveReward, so the system's card count must
            // already be the new one by then.
            if (result.Reward.IsCard)
                yield return Wait.For(_cardPack.Collect(_front, PodiumPlace, ShowCards));
            yield return Wait.For(_system.GiveReward(result));
        }
        finally
        {
            // Reached after an exception or a disposed routine as well; otherwise buttons, head
            // and the back key would stay locked.
            SetRolling(false);
        }
    }

    // What he has hoped for all the time gets a moment of its own.
    IEnumerator<Wait> Celebrate(int face)
    {
        // Neither this nor the turning is waited for; both run along with the dice.
        _glory.FadeTo(1, 0.3f);
        _glory.RotateBy(new(0, 0, -50), 2.2f).Eased(Ease.OutSine);
        Jackpot.Play();
        _table.Celebrate(face);
        yield return Wait.For(_dice.Celebrate());
        _front.Add(new Confetti { Delay = 0 });
        yield return Wait.Seconds(0.6f);
        // Not waited for either, so a card can come out while the rays still fade.
        _glory.FadeTo(0, 0.6f);
    }

    void ShowCards()
    {
        // With 3 cards of 5 the message says 2 are missing; at 5 of 5 there is confetti instead.
        int needed = _round.Rules.CardsRequiredForCompletion;
        int cards = _system.UserData.CardsCollected;
        _cardPack.Show(cards, needed);
        if (cards < needed)
        {
            GenericFloaterView.Create(RollAndWinFloaterTxt.With(needed - cards));
            return;
        }
        _front.Add(new Confetti { Delay = 0 });
        Feedbacks.Instance.ConfettiFeedbacks.Play();
    }

    void SetRolling(bool isRolling)
    {
        // Set before Refresh is called below, which would otherwise return at once.
        _isRolling = isRolling;
        _buttons.IsTouchable = _head.IsTouchable = _coinButton.IsEnabled = !isRolling;
        // Needed at the start of a roll too, when Refresh does not run, so the wallet shows the
        // dice left at the throw.
        ShowWallet();
        if (!isRolling && IsActive)
            Refresh();
    }
}
