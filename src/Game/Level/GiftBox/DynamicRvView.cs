/*
 * Offers the content of a gift box for a film, and closes itself when the level ends beneath it.
 * The film button leads to two handlers that share one flag: Earned clears the kept gift and notes
 * whether the window was still in use, and UseBooster presses the booster in the level only if
 * that flag is set. Refusing also clears the kept gift, while a level that ends leaves it for
 * another time.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>What was in the gift box, for a film. A booster is used at once.</summary>
sealed class DynamicRvView : UIView, IFrame
{
    const string Placement = "dynamic_rv";

    readonly DynamicRVSystem _system;
    readonly GameLoop _loop;
    readonly IAPReward _gift;
    readonly Widget _toy;
    bool _isUsed;

    public DynamicRvView(DynamicRVSystem system, GameLoop loop, IAPReward gift)
    {
        (_system, _loop, _gift) = (system, loop, gift);
        ShowActionType = GlobalViewActionType.BoosterRefill;
        this.KeyWord = DynamicRvAffirmation;
        HasClose = true;
        HasRays = true;
        Spacing = 44;
        _toy = new()
        {
            Size = new(450),
            Offset = new(0, 14),
            Picture = gift.RewardType.Icon,
        };
        // Coins get the economy animation; a booster gets none, because UseBooster may put it to
        // work straight away.
        var film = new RVButton
        {
            KeyWord = GenericFree,
            Size = new(780, 196),
            Rounding = 98,
            Lip = 20,
            TextSize = 80,
            Reward = new(Feature.DynamicRv, gift)
            {
                Placement = Placement,
                AnimationType = gift.RewardType.IsBooster ? RewardAnimationType.None : RewardAnimationType.Economy,
                Callback = UseBooster,
            },
            Earned = Earned,
        };
        Content =
        [
            new Showcase(Niche.Day(540), 360)
            {
                Children =
                [
                    _toy,
                    new Label
                    {
                        Anchor = Anchor.Bottom,
                        Offset = new(0, 24),
                        Text = $"x{gift.Amount}",
                        Style = Palette.Current.Violet.Text(96),
                    },
                ],
            },
            new Label { KeyWord = DynamicRvDescription, Style = Palette.Current.Card.Text(54) },
            film,
        ];
    }

    protected override void Started() => _toy.Breathe(0.05f);

    protected override void Dismiss()
    {
        // Clears the stored gift before closing, or the same box would come again in a later
        // level.
        _system.Forget();
        Close();
    }

    // The tiles go on below it, and may win the level.
    void IFrame.Frame()
    {
        // A missing loop fails the pattern too and closes the window. Forget is not called here,
        // so the gift stays stored.
        if (_loop is not { IsComplete: false, IsFail: false })
            Close();
    }

    // Some say late that a film was seen. Who has closed this by then does something else, and finds his booster at its button.
    void Earned()
    {
        _system.Forget();
        // Read before Close, so that it tells how the window stood when the reward came in.
        _isUsed = IsTouchable;
        Close();
    }

    void UseBooster()
    {
        // Coins match no booster action, so nothing is pressed for them.
        if (_isUsed && _loop.Boosters.Actions.FirstOrDefault(action => action.Booster.Reward == _gift.RewardType) is { } booster)
            _loop.Boosters.Press(booster);
    }
}
