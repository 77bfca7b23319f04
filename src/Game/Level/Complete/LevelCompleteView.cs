/*
 * Builds the card of a won level from its gains: at most three as counting cards, the others as
 * icons, with one button to go on or to claim and perhaps one for a film. Started pops the stars
 * in and then runs the cards up to their amounts. Next closes at once, while Claim and the film
 * both end in PourAndClose, which lets coins fly and closes the view 2.4 seconds later. Until then
 * touch stays off. The score reaches the listener through Closed.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Won: what it has brought is counted, and a film brings it once more.</summary>
sealed class LevelCompleteView : UIView
{
    const string RVPlacement = "level_completed_multiplier";
    const float TextAnimDelay = 1.1f;
    const float CountTime = 0.94f;
    const float CountAgainTime = 0.5f;

    // The coins are seen to arrive.
    const float PourTime = 2.4f;
    const int Coins = 8;
    const int MostCards = 3;

    readonly LevelContent _level;
    readonly EconomyRewardProduction _production = new();
    readonly IReadOnlyList<LevelGain> _gains;
    readonly List<GainCard> _cards;

    /// <param name="gains">What the player has now.</param>
    public LevelCompleteView(IGameStateView listener, LevelContent level, int score, IReadOnlyList<LevelGain> gains)
    {
        _level = level;
        bool wasHard = level.Board.HardLevelTagConfig.WasPreviousLevelHard;
        this.KeyWord = LevelCompleteAffirmation;
        TitleTone = wasHard ? Palette.Current.Violet : Palette.Current.Red;
        ShowActionType = GlobalViewActionType.Complete;
        HasRays = true;
        Spacing = 40;
        _gains = [.. gains.OrderBy(static gain => gain.Rank)];
        _cards = [.. _gains.Take(MostCards).Select(static gain => new GainCard(gain))];
        var row = new Row { Spacing = 26 };
        _cards.ForEach(card => row.Add(card));
        Widget? league = null;
        // The callback has to run before Tell returns, because league is read right below to
        // choose the title, the layout of the buttons and the size of the stars.
        level.MakeLeague.Tell(make => league = make());
        Content =
        [
            league ?? new Label { KeyWord = LevelCompleteTitle.With(level.App.Level - 1), Style = new(56, Palette.Current.Heading) },
            row,
            new OtherThings([.. _gains.Skip(MostCards).Select(static gain => gain.Icon)]),
            .. league is null ? Buttons() : new[] { SideBySide(Buttons()) },
        ];
        // A table needs the room of larger stars, and the header stays free of them.
        (Lowered, float height, float size) = league is null ? (150, 230, 1) : (190, 186, 0.76f);
        Crown.Offset = new(0, height);
        // Started delays each star by its place in Crown, so the order of these calls is the order
        // in which they pop in.
        AddStar(-320 * size, -20, 320 * size, 14, Stars.Smiling);
        AddStar(320 * size, -20, 320 * size, -14, Stars.Winking);
        AddStar(0, 70 * size, 450 * size, 0, wasHard ? Stars.Grim : Stars.Laughing);
        // Behind the card: the numbers on it are what the player wants to see.
        MoveChild(Add(new Confetti()), 1);
        Add(_production);
        Closed = () => listener.LevelCompleteViewClose(score);
    }

    LevelCompleteRemoteConfig Config => _level.LevelCompleteRemoteConfig;

    protected override void Started()
    {
        Feedbacks.Instance.LevelComplete.Play();
        HapticsSystem.PlayMediumHaptic();
        foreach (var card in _cards)
            card.CountTo(0, card.Gain.Amount, TextAnimDelay, CountTime);
        for (int i = 0; i < Crown.Children.Count; i++)
        {
            var star = Crown.Children[i];
            star.Scale = default;
            // The third star (i = 2) starts at 0.55 s and has its full size at 1.0 s, just before
            // the cards begin to count at 1.1 s. Breathing waits for the end, as both change the
            // scale.
            star.ScaleTo(1, 0.45f).Eased(Ease.OutBack).Delayed(0.25f + 0.15f * i).OnComplete(() => star.Breathe(0.05f));
        }
    }

    void AddStar(float x, float y, float size, float turn, Picture picture) =>
        Crown.Add(
            new Widget
            {
                Offset = new(x, y),
                Size = new(size),
                Angles = new(0, 0, turn),
                Picture = picture,
            }
        );

    IEnumerable<Widget> Buttons()
    {
        // Claim only comes up when there are free coins to take, since IsNextEnabled is also true
        // whenever these are off or amount to nothing.
        List<Button> buttons = [Config.IsNextEnabled ? Next() : Claim()];
        if (Config.IsCoinsOnRvEnabled)
            buttons.Add(Video());
        if (Config.Data.IsButtonArrangementInverted)
            buttons.Reverse();
        return buttons;
    }

    static Row SideBySide(IEnumerable<Widget> buttons)
    {
        var row = new Row { Spacing = 24 };
        foreach (var button in buttons)
            row.Add(button);
        // Only a pair is resized, to 300 + 24 + 520 = 844 across with the film as the narrow one;
        // a single button keeps its own width.
        if (row.Children is [_, _])
            foreach (var button in row.Children.OfType<Widget>())
                button.Size = new(button is RVButton ? 300 : 520, 196);
        return row;
    }

    Button Next() =>
        new()
        {
            KeyWord = GenericContinue,
            Size = new(760, 196),
            Rounding = 98,
            TextSize = 88,
            Tone = Config is { IsCoinsOnRvEnabled: true, Data.IsGreenRvButtonEnabled: true } ? Palette.Current.Blue : Palette.Current.Green,
            Clicked = () =>
            {
                LogPress("level_complete_coins");
                Close();
            },
        };

    // The player takes his coins himself.
    Button Claim()
    {
        int coins = Config.FreeCoinsAmount;
        return new()
        {
            KeyWord = LevelCompleteCollect,
            Size = new(760, 196),
            Price = coins,
            Clicked = () =>
            {
                // Comes before the coins are given: the view stays open while they pour, and a
                // second press in that time would give them again.
                IsTouchable = false;
                LogPress("level_complete_coins");
                _level.GiveCoins(coins, GetUIName());
                PourAndClose();
            },
        };
    }

    // Whoever has yet to take his coins gets them with the film.
    RVButton Video()
    {
        // With 40 free coins and X2 on, VideoCoins is 40. If Next is shown the film gives 40; if
        // Claim is shown it gives 80, because the film then replaces the claim and the view closes
        // without it.
        int coins = Config.VideoCoins + (Config.IsNextEnabled ? 0 : Config.FreeCoinsAmount);
        var button = new RVButton
        {
            Text = Config.Data.IsX2TextEnabled ? "X2" : $"+{Config.VideoCoins}",
            TextSize = 80,
            Tone = Config.Data.IsGreenRvButtonEnabled ? Palette.Current.Green : Palette.Current.Yellow,
            Reward = new(Feature.None, new IAPReward(coins, RewardTypes.Coins)) { Placement = RVPlacement, Callback = Double },
            Earned = () =>
            {
                WeeklyQuestEvents.CoinsWon(coins);
                // Goes through all gains and not just the cards, so those shown only as icons are
                // given again too.
                foreach (var gain in _gains)
                    gain.Again.Tell();
            },
        };
        if (Config.Data.IsFreeTextEnabled)
            button.KeyWord = GenericFree;
        button.Add(new PromiseTag(RewardTypes.Coins.Icon, $"+{coins}"));
        // It also fills what the level has filled.
        if (_gains.FirstOrDefault(static gain => gain is { Room: > 0, More: > 0 }) is { } filled)
            button.Add(new PromiseTag(filled.Icon, $"+{filled.More}") { Anchor = Anchor.TopRight, Offset = new(-20, 4) });
        return button;
    }

    void Double()
    {
        IsTouchable = false;
        // Counts on from where the first run ended: an Amount of 20 with 5 More runs from 20 to
        // 25. Cards without More stand still.
        foreach (var card in _cards.Where(static card => card.Gain.More > 0))
            card.CountTo(card.Gain.Amount, card.Gain.Amount + card.Gain.More, 0, CountAgainTime);
        PourAndClose();
    }

    void PourAndClose()
    {
        // Coins have rank 0, so their gain is sorted to the front and has a card if there is one.
        // Without it the point falls back to default.
        var coins = _cards.Find(static card => card.Gain.Icon == RewardTypes.Coins.Icon);
        _production.PourCoins(Coins, () => coins?.Middle ?? default);
        this.After(
            PourTime,
            () =>
            {
                IsTouchable = true;
                Close();
            }
        );
    }
}
