/*
 * Runs the event's screen: input goes to the system, which changes the record first, and the view
 * then plays what came of it. A tap passes from Tapped through PieceTapped to the system, then the
 * card flips and Collect sends a finished sticker to the album. The frame hook waits until _work
 * and _flights are over, and only then starts GoOn for a finished stage or PlayHint for a kept
 * hint. The cards on show can therefore belong to an older stage than _run, which IsBehind tells;
 * whatever acts on them has to reckon with that.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// The cards, and above them the album for what lies below. The record is always ahead: all that the player finds and wins is his before it
/// is shown, and what he sees follows as soon as nothing flies any more.
/// </summary>
public sealed class StickerHuntView : UIView, IStickerHuntView, IFrame
{
    // What lies above the cards, and below them.
    const float Top = 976;
    const float Bottom = 236;
    /// <summary>
    /// Cards and sky get the same time, so that they move as one when the stage changes.
    /// </summary>
    const float SlideTime = 0.8f;

    // As long as the last card of a sticker turns.
    const float FlipTime = 0.4f;

    readonly StickerHuntSystem _system;
    readonly Canvas _front = new() { Order = 100 };
    readonly StickerHuntViewTexture _sky = new();
    readonly StickerHuntViewGridSpawner _table;
    readonly StickerHuntBook _book;
    readonly StickerHuntViewBookRewardTab _rewardsTab;
    readonly StickerHuntFlipsCounter _counter = new();
    readonly StickerHuntCardFlipsRvBooster _flipsBooster;
    readonly StickerHuntHintRvBooster _hintBooster;
    readonly Button _revealAll = new()
    {
        Size = new(560, 156),
        Rounding = 78,
        KeyWord = StickerHuntRevealAllTxt,
        TextSize = 64,
        AnswersEnter = false,
    };
    readonly GameEventHead _head;
    readonly StickerHuntFailedMoves _failedMoves = new();
    readonly StickerHuntHintTrail _trail = new();
    readonly StickerHuntSpeechBubble _bubble = new();
    /// <summary>
    /// Stickers on their way to the album. Finished ones stay in the list until Frame clears it, so
    /// its count does not say whether something still flies.
    /// </summary>
    readonly List<Activity> _flights = [];
    /// <summary>
    /// Renewed in UpdateUI and in GoOn. A value that is needed from before a change must be taken
    /// out before that.
    /// </summary>
    StickerHuntSaveData _run;
    /// <summary>
    /// The one long sequence that may run: revealing all, a hint, or the step to the next stage. A
    /// new one starts only when the last is over.
    /// </summary>
    Activity? _work;
    /// <summary>
    /// The type of the sticker that a newcomer is led to; null when nobody is led.
    /// </summary>
    int? _guided;

    public StickerHuntView(StickerHuntSystem system)
    {
        (_system, _run) = (system, system.UserData);
        UIName = "sticker_hunt_view";
        ShowActionType = GlobalViewActionType.None;
        IsFullScreenView = true;
        HasClose = true;
        Darkness = 1;
        _head = new(StickerHuntTitle, _run.ExpirationTime, Close, () => Open(() => new StickerHuntInfoView(system)));
        _book = new(system, this) { Anchor = Anchor.Top, Offset = new(0, -286) };
        _flipsBooster = new(system, this, _counter);
        _hintBooster = new(system, this);
        // Rest repeats the Y of Offset, because Turn brings the tab back to Rest. Were they
        // different, the tab would hang elsewhere after its first turn.
        _rewardsTab = new(GetRewards, ChestButtonPressed)
        {
            Anchor = Anchor.Top,
            Offset = new(486, -190),
            Rest = -190,
        };
        _rewardsTab.Show(_run.StageIndex);
        _counter.Clicked = CardCounterPressed;
        _revealAll.Clicked = RevealAllButtonPressed;
        _table = new(Tapped) { Anchor = Anchor.Fill, Insets = new(0, Top, 0, Bottom) };
        Add(_sky);
        Add(_front);
        // Later children lie in front, so the tab must be added before the album that hides its
        // lower end.
        _front.Add(_rewardsTab);
        _front.Add(_book);
        _front.Add(_table);
        _front.Add(_head);
        _front.Add(
            new Row
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 50),
                Spacing = 30,
                Children = [_counter, _flipsBooster, _hintBooster, _revealAll],
            }
        );
        _front.Add(_failedMoves);
        _front.Add(_trail);
        Add(_bubble);
        if (!_run.HasCompletedAllStages)
            _table.Spawn(_run);
        UpdateUI();
    }

    /// <summary>
    /// True for everything that runs in _work, so also during a hint or while all is revealed, not
    /// just at the end of a stage.
    /// </summary>
    public bool IsStageCompletionAnimating => _work is { IsOver: false };

    StickerHuntViewGrid? Grid => _table.Grid;

    bool IsFlying => _flights.Exists(static flight => !flight.IsOver);

    // The player has finished what he sees, and the next stage is dealt.
    bool IsBehind => Grid is not null && Grid.StageIndex < _run.StageIndex;

    public bool IsFinalStage(int stageIndex) => stageIndex + 1 == _run.StagesData.Count;

    /// <summary>
    /// Returns the type below the card, or a negative number if no card may turn. A type of 0 turns
    /// the card but sends no sticker.
    /// </summary>
    public int PieceTapped(int x, int y)
    {
        // While the view is behind, x and y would point into the grid of the next stage. This
        // refusal is silent; only one from the system asks for more flips.
        if (IsStageCompletionAnimating || IsBehind)
            return -1;
        int type = _system.TryPieceReveal(x, y);
        UpdateUI();
        if (type < 0)
            AskForFlips();
        return type;
    }

    public void ChestButtonPressed(Widget chest, IReadOnlyList<IAPReward> rewards) =>
        _bubble.ToggleBubble(chest, new RewardBubble(rewards, isBelow: true) { Anchor = Anchor.Bottom, Offset = new(0, 40) });

    /// <summary>
    /// Plays nothing itself. Frame starts the hint once the record has KeptHints and nothing else
    /// moves.
    /// </summary>
    public void ShowHint(int pieceCount)
    {
        _system.HintEarned(pieceCount);
        UpdateUI();
    }

    public void CardFlipRvSeen()
    {
        _counter.Jump();
        UpdateUI();
    }

    public int GetAvailableHintCount() => IsStageCompletionAnimating || IsBehind ? 0 : _run.TokensNeeded;

    public void AnimateRewardsTab(int nextPageIndex) => _rewardsTab.Turn(nextPageIndex);

    protected override void Started()
    {
        this.Run(WatchDay());
        if (_run.HasCompletedAllStages)
            ShowAlbum();
        if (_run.HasHadFinalChance && _run.CardsCount > 0)
            this.After(0.3f, SayThatItIsOver);
        if (!_system.Lifetime.IsFirstRun)
            return;
        // Only an untouched first stage with flips in hand is led, and to the sticker with the
        // smallest area, which takes the fewest cards.
        if (_run is { StageIndex: 0, CardsCount: > 0 } && Grid is { IsNew: true })
            _guided = _run.PieceDataList.MinBy(static piece => piece.Area())!.Type;
        Guide();
        _system.TutorialShown();
    }

    // What was left of the flips has become a booster.
    protected override void Leaving()
    {
        base.Leaving();
        Open(_system.TakeLeftover);
    }

    void IFrame.Frame()
    {
        if (IsStageCompletionAnimating || IsFlying || FullScreenAd.IsAnyShowing)
            return;
        // All of them are over here, so nothing is lost, and the list does not grow with each
        // sticker.
        _flights.Clear();
        // The stage goes before the hint, because a hint's cells belong to the record's grid and
        // would turn the wrong cards while the old ones still lie there.
        if (IsBehind || _system.GetOwedStages(_run).Any())
            _work = this.Run(GoOn());
        else if (_run.KeptHints > 0 && !_run.HasCompletedAllStages)
            _work = this.Run(PlayHint());
    }

    // Films come back with the next day.
    IEnumerator<Wait> WatchDay()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (_system.CheckRvBoostersExpiration())
                UpdateUI();
        }
    }

    void SayThatItIsOver()
    {
        var words = new Label
        {
            KeyWord = StickerHuntEventEndedTooltipTxt,
            MostWidth = 760,
            Style = Palette.Current.Card.Text(50),
        };
        _bubble.ToggleBubble(_counter, new Bubble(words) { Anchor = Anchor.Top });
    }

    /// <summary>
    /// An empty list makes the tab show its check mark. With StageIndex 2, stages 0 and 1 give
    /// nothing, and 2 asks the system.
    /// </summary>
    IReadOnlyList<IAPReward> GetRewards(int stage) => stage < _run.StageIndex ? [] : _system.GetRewards(stage);

    // It is full, and there is nothing else to see.
    void ShowAlbum()
    {
        _rewardsTab.Visible = _counter.Visible = false;
        _book.MoveTo(_book.Position with { Y = -620 }, SlideTime).Eased(Ease.InOutBack);
        _book.ScaleTo(1.5f, SlideTime).Eased(Ease.InOutBack);
        _front.Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 420),
                KeyWord = StickerHuntBookCompletedTxt,
                Style = new(104, Color.White) { Outline = Color.Rgb(0x6A4BC8) },
                MostWidth = 1100,
            }
        );
        _front.Add(new FootButton { KeyWord = GenericContinue, Clicked = Close });
    }

    void UpdateUI()
    {
        _run = _system.UserData;
        bool canRevealAll = _system.CanShowRevealAll;
        // With the last sticker the rest becomes a booster, which comes when he leaves.
        _counter.Show(_run.CardsCount + _run.ConvertedCardsCount, canRevealAll);
        // Offered only while no card of the current stage is turned. The hint booster below
        // follows this value, so it has to be set first.
        _revealAll.Visible = canRevealAll && Grid is { IsNew: true } && !IsBehind;
        _hintBooster.IsSuppressed = _revealAll.Visible;
        _flipsBooster.UpdateUI();
        _hintBooster.UpdateUI();
        _failedMoves.Show(_run, _system.ShowLevelFailedMoves, _system.ShowEventFailedMoves);
    }

    void Tapped(StickerHuntViewPiece card)
    {
        int type = PieceTapped(card.X, card.Y);
        if (type < 0)
            return;
        // The record may have reached the next stage by now, but Grid is still the one that was
        // tapped, since only GoOn replaces it.
        Grid!.Flip(card);
        // UpdateUI ran inside PieceTapped, when this card still counted as unturned, and may have
        // left the button visible.
        _revealAll.Visible = false;
        Collect(type);
        Guide();
    }

    // A newcomer goes on until he has his first sticker, or no flips.
    void Guide()
    {
        if (_guided is not { } type || Grid is null)
            return;
        // Called again after each tap, so the hand moves on to the next card above the same
        // sticker until it is found.
        if (_run.CardsCount > 0 && !_run.IsPieceCollected(type))
        {
            Grid.Lead(type);
            return;
        }
        _guided = null;
        Grid.StopLeading();
    }

    void Collect(int type)
    {
        // GetSticker finds nothing for a sticker that was collected before these cards were laid
        // out, and then nothing flies.
        if (type > 0 && _run.IsPieceCollected(type) && Grid?.GetSticker(type) is { } sticker)
            _flights.Add(this.Run(Fly()));

        IEnumerator<Wait> Fly()
        {
            // The card needs 0.36 seconds to turn, so it is out of the way when the sticker
            // leaves.
            yield return Wait.Seconds(FlipTime);
            yield return Wait.Guarded(() => _book.Collect(type, sticker));
        }
    }

    void AskForFlips()
    {
        _counter.Jump();
        if (_run.CardsCount > 0)
            return;
        // A negative cap means no limit. With a cap of 3, a player who has watched 2 films is
        // pointed to the booster, and after 3 he gets the floating text.
        if (_run.Rules is { RvCardFlipsEnabled: true, FlipRVCap: var most } && (most < 0 || _run.FlipRVWatchedCount < most))
            _flipsBooster.PlayCTA();
        else
            GenericFloaterView.Create(_system.HasStateTimeExpired ? StickerHuntOutOfFlipsTxt : StickerHuntPlayLevelsFloaterTxt);
    }

    /// <summary>
    /// With flips left a press does nothing. Without them the offer opens only while the event is
    /// active; otherwise he gets the same answer as for a tap without flips.
    /// </summary>
    void CardCounterPressed()
    {
        if (_run.CardsCount > 0 || _run.HasCompletedAllStages)
            return;
        if (_system.State == GameEventState.Active)
            Open(_system.MakeMissingView);
        else
            AskForFlips();
    }

    void RevealAllButtonPressed()
    {
        if (IsStageCompletionAnimating || IsFlying || !_revealAll.Visible)
            return;
        LogUIInteraction("reveal_all", UIViewAction.button_press, GetUIName(), "button");
        // Taken before the system reveals them, because UpdateUI renews _run, whose pieces may
        // then be those of the next stage.
        int[] hidden = [.. _run.PieceDataList.Select(static piece => piece.Type)];
        _system.RevealAllStickers();
        UpdateUI();
        _revealAll.Visible = false;
        _work = this.Run(Reveal(hidden));
    }

    /// <summary>
    /// All cards go first, then the stickers start one by one: four of them at 0, 0.4, 0.8 and 1.2
    /// seconds. The last flight may outlast this routine, and Frame waits for it too.
    /// </summary>
    IEnumerator<Wait> Reveal(int[] types)
    {
        yield return Wait.For(Grid!.AnimateCleanup());
        foreach (int type in types)
        {
            Collect(type);
            yield return Wait.Seconds(FlipTime);
        }
    }

    IEnumerator<Wait> PlayHint()
    {
        var cells = _system.GetHintIndices();
        // Read before UpdateUI renews _run. Several cells can lie above one sticker, which must
        // fly only once: types 3, 3, 5 give 3 and 5.
        int[] types = [.. cells.Select(cell => _run.LevelGrid.Grid[cell]).Distinct()];
        UpdateUI();
        yield return Wait.Guarded(_hintBooster.PlayMagicWandAnimation);
        var cards = cells.ConvertAll(Grid!.GetPiece);
        yield return Wait.For(_trail.Fly(_hintBooster.Wand, cards));
        cards.ForEach(Grid.Flip);
        foreach (int type in types)
        {
            Collect(type);
            yield return Wait.Seconds(FlipTime);
        }
        _hintBooster.UpdateUI();
    }

    // What a stage has won comes first. Who left before he took it finds it when he comes back.
    IEnumerator<Wait> GoOn()
    {
        if (IsBehind)
            yield return Wait.For(Grid!.AnimateCleanup());
        yield return Wait.For(_head.Title.GiveWay(Wait.Guarded(() => _system.TakeStages(_rewardsTab.Middle))));
        // Read anew after the stages are taken, so that the check below and the next cards go by
        // the latest record.
        _run = _system.UserData;
        // Not so when just a reward was owed from an earlier visit: then the cards stay where they
        // are.
        if (IsBehind)
        {
            // From here on IsBehind is false, as the new cards have the record's stage, or Grid is
            // null after the last one. Without this Frame would start GoOn again and again.
            _table.SpawnNextGrid(_run, SlideTime);
            _sky.AnimateTexture(SlideTime);
            // Nothing looks out of a closed album.
            _rewardsTab.Visible = !_run.HasCompletedAllStages;
            _rewardsTab.Turn(_run.StageIndex);
            yield return Wait.Guarded(() => _book.FlipPage(_run.StageIndex));
            if (_run.HasCompletedAllStages)
            {
                ShowAlbum();
                _front.Add(new Confetti());
                Feedbacks.Instance.StickerHuntConfettiSound.Play();
            }
        }
        UpdateUI();
    }
}
