/*
 * Puts the season on the screen as the player last saw it and then plays what is new. The
 * constructor builds the scene, the key bar, the cards and the bank from the stored last seen
 * state; Started then sets the scroll place and starts the Replay routine. _seen is the border
 * they share: cards, buttons, key bar and track line go by it, so a checkpoint that is reached but
 * not yet played still looks closed. Frame watches for a touch, which ends the leading of the
 * list, and for a change of the pass.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>
/// The season: its scene, the keys on the way to the next checkpoint, and all checkpoints below each other with the bank at their end. What has
/// happened since the player last looked happens now, one thing after the other, and goes on at the next visit if he leaves.
/// </summary>
public sealed partial class BattlePassView : UIView, IFrame
{
    const float SceneHeight = 650;
    /// <summary>
    /// 650 + 146 = 796 from the upper edge. The list's inset and the hems both use it, so they stay
    /// together when the scene's height changes.
    /// </summary>
    const float ListTop = SceneHeight + 146;

    // A wide window shows so much more at each side.
    internal const float Beyond = 2000;

    /// <summary>
    /// One step of the key bar's run. ShowKeys sets the bar's time to 0 for a moment and must put
    /// this back.
    /// </summary>
    const float StepTime = 0.5f;

    // However many slots a pass opens, the player waits no longer for all of them.
    const float LongestActivation = 3;

    readonly BattlePassSystem _system;
    readonly BattlePassTheme _theme;
    /// <summary>
    /// Holds what is seen above the ground, the bubbles of Tell included; only the ground and
    /// _production hang on the view itself.
    /// </summary>
    readonly Canvas _front = new() { Order = 100 };
    readonly ScrollList _list = new()
    {
        Anchor = Anchor.Fill,
        Insets = new(0, ListTop, 0, BattlePassBar.Height),
        Margin = 36,
    };
    /// <summary>
    /// The filled part of the track. MakeList lays it over the dark line at the same offset, and
    /// ShowKeys gives it its length.
    /// </summary>
    readonly Widget _line = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -BattlePassCard.Step / 2),
        Picture = Plain.White,
        Color = Color.Rgb(0xFFC02B),
    };
    /// <summary>
    /// The index here is the checkpoint's index, which PlaceOf(_seen - 1) and the comparison with
    /// _seen rely on.
    /// </summary>
    readonly List<BattlePassCard> _cards = [];
    readonly BattlePassViewBonusBank _bank;
    readonly Button _keyBar;
    readonly ProgressBar _keys = new()
    {
        Offset = new(6, 0),
        Size = new(740, 84),
        Rounding = 42,
        Tone = Palette.Current.Yellow,
        HasNumber = true,
        IsGlossy = true,
        Seconds = StepTime,
    };
    readonly Label _next = new() { Offset = new(0, 4), Style = Palette.Current.Dark.Text(72) };
    readonly Countdown _time;
    readonly BattlePassBar _bar;
    readonly Sparkles _sparks = new();
    readonly BattlePassFlight _flight;
    /// <summary>
    /// Shared with _flight, which gets it in the constructor; the view adds it to itself last.
    /// </summary>
    readonly EconomyRewardProduction _production = new() { Config = new() { BoosterFinalDelay = 0.07f } };
    /// <summary>
    /// The pass as the buttons last showed it. Frame compares it with the system to notice a
    /// purchase.
    /// </summary>
    bool _hasPass;
    /// <summary>
    /// How many checkpoints the player has seen, not the index of the last one: at 3 the cards 0, 1
    /// and 2 are shown as reached.
    /// </summary>
    int _seen;
    Tween? _scroll;
    Routine? _replay;
    Widget? _hand;
    TapBubble? _bubble;

    // Until the player scrolls himself, the list follows what happens.
    bool _isLed = true;

    public BattlePassView(BattlePassSystem system)
    {
        (_system, _theme, _hasPass) = (system, system.GetTheme(), system.HasPremiumPass);
        UIName = "battle_pass_view";
        ShowActionType = GlobalViewActionType.None;
        IsFullScreenView = true;
        HasClose = true;
        Darkness = 1;
        var run = system.Season;
        // Must be read before MakeList, which shows the cards by it.
        _seen = run.LastSeenCheckPointIndex;
        _flight = new(_production, ShowCounters);
        _bank = new(system, BankPressed);
        _bar = new(OnActivatePremiumPass, ClaimAll, Play);
        _time = new()
        {
            Anchor = Anchor.TopLeft,
            Offset = new(46, -48),
            EndTime = run.LastTime,
        };
        var ground = Color.Mix(_theme.Tone.Top, Color.White, 0.3f);
        Add(new Widget { Anchor = Anchor.Fill, Picture = new Gradient(ground, ground, Color.Mix(ground, Color.Rgb(0xB48CF8), 0.6f)) });
        Add(_front);
        // Above a very tall canvas there is more sky.
        _front.Add(
            new Widget
            {
                Anchor = Anchor.FillTop,
                Insets = new(-Beyond, 0, -Beyond, 0),
                Pivot = new(0.5f, 0),
                Offset = new(0, -4),
                Size = new(0, Beyond),
                Picture = Plain.White,
                Color = Color.Rgb(_theme.Scene.Sky.Top),
            }
        );
        _front.Add(new SeasonStage(_theme) { Insets = new(-Beyond, 0, -Beyond, 0) });
        _front.Add(MakeSide(BattlePassViewTxtFree, -BattlePassCard.Side, _theme.Tone));
        _front.Add(MakeSide(BattlePassViewTxtGoldPass, BattlePassCard.Side, Palette.Current.Yellow));
        // The order of adding matters from here: the coloured sides come before the list and the
        // hems after it, so that cards fade out under the hems when they scroll up.
        MakeList(run);
        _front.Add(_list);
        _front.Add(MakeHem(-BattlePassCard.Side, _theme.Tone));
        _front.Add(MakeHem(BattlePassCard.Side, Palette.Current.Yellow));
        _front.Add(_keyBar = MakeKeyBar());
        _front.Add(
            new Label
            {
                Anchor = Anchor.Top,
                Offset = new(0, -150),
                KeyWord = _theme.Name,
                Style = new(112, Color.White) { Outline = _theme.Tone.Outline },
                MostWidth = 1000,
                Wraps = false,
            }
        );
        _front.Add(_time);
        _front.Add(new CornerButton("close", Close) { Offset = new(-46, -44), Size = new(125, 137) });
        _front.Add(_bar);
        _front.Add(_flight);
        _front.Add(_sparks);
        Add(_production);
        ShowKeys();
        ShowButtons();
        ShowEnd();
    }

    BattlePassRecord Season => _system.Season;

    protected override void Started()
    {
        Feedbacks.Instance.BattlePassBgSound.Play();
        // With 10 cards: 0 seen takes the fixed share of the whole way, 4 seen goes to card 3, the
        // last one reached, and 10 seen goes to the very end, where the bank is.
        _list.Place =
            _seen == 0 ? NormalizedScrollStartPosition * _list.End
            : _seen >= _cards.Count ? _list.End
            : PlaceOf(_seen - 1);
        _replay = this.Run(Replay());
    }

    void IFrame.Frame()
    {
        if (World.Of<Pointer>().IsDown)
        {
            _scroll?.Stop();
            _isLed = false;
        }
        // Wherever he has bought it.
        if (_hasPass == _system.HasPremiumPass)
            return;
        // Stored before the next two calls, since ShowButtons reads it, and so that Activate
        // starts once for a change and not again at the next frame.
        _hasPass = _system.HasPremiumPass;
        ShowButtons();
        this.Run(Activate());
    }

    /// <summary>
    /// A strip 46 high that goes from the side's colour to nothing. Its width of 520 and its x have
    /// to match those of MakeSide, or the edge of the side shows.
    /// </summary>
    static Widget MakeHem(float x, Tone tone) =>
        new()
        {
            Anchor = Anchor.Top,
            Offset = new(x, -ListTop),
            Size = new(520, 46),
            Picture = new Gradient(tone.Top, tone.Top.Fade(0.6f), tone.Top.Fade(0)),
        };

    /// <summary>
    /// Stretches from 680 below the upper edge to 100 beyond the lower one, which puts the lower
    /// corners, rounded by 64, out of sight. The list begins at 796, so 116 remain for the name.
    /// </summary>
    static Card MakeSide(LocalizationKeywords name, float x, Tone tone) =>
        new()
        {
            Anchor = new(new(0.5f, 0), new(0.5f, 1)),
            Insets = new(0, SceneHeight + 30, 0, -100),
            Offset = new(x, 0),
            Size = new(520, 0),
            Rounding = 64,
            Tone = tone,
            Children =
            [
                new Label
                {
                    Anchor = Anchor.Top,
                    Offset = new(0, -46),
                    KeyWord = name,
                    Style = tone.Text(56),
                    MostWidth = 460,
                    Wraps = false,
                },
            ],
        };

    void MakeList(BattlePassRecord run)
    {
        // The bank begins 40 below this height and is 470 high, so it ends at height + 510; the
        // content is height + 530 long and leaves 20 below it.
        float height = run.CheckPointsCount * BattlePassCard.Step;
        var content = new Widget { Size = new(0, height + BattlePassViewBonusBank.Height + 60) };
        // Begins half a step down and ends at height + 60, which is 20 behind the bank's upper
        // edge, so no gap shows between track and bank.
        content.Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = _line.Offset,
                Size = new(44, height - BattlePassCard.Step / 2 + 60),
                Picture = Plain.White,
                Color = Color.Rgb(0x6C63C9),
            }
        );
        content.Add(_line);
        for (int i = 0; i < run.CheckPointsCount; i++)
        {
            _cards.Add(content.Add(new BattlePassCard(_system, i, SlotPressed)));
            _cards[i].Show(i < _seen);
        }
        _bank.Offset = new(0, -height - 40);
        content.Add(_bank);
        _list.Content = content;
    }

    Button MakeKeyBar() =>
        new()
        {
            Anchor = Anchor.Top,
            Offset = new(0, -SceneHeight + 72),
            Size = new(1020, 150),
            Rounding = 75,
            Tone = Palette.Current.Card,
            Clicked = ExplainKeys,
            Children =
            [
                _keys,
                new Widget
                {
                    Anchor = Anchor.Left,
                    Offset = new(-26, 6),
                    Size = new(196),
                    Picture = _theme.CollectibleIcon,
                },
                new Widget
                {
                    Anchor = Anchor.Right,
                    Offset = new(14, 4),
                    Size = new(156, 150),
                    Picture = new Hexagon(Color.Rgb(0x7B6FD0)) { Lip = 10 },
                    Children = [_next],
                },
            ],
        };

    /// <summary>
    /// Gifts from _seen on are left out, though they may be claimable already: their cards have not
    /// been opened before the player's eyes yet.
    /// </summary>
    void ShowButtons() => _bar.Show(_hasPass, _system.ClaimableSlots.Count(slot => slot.CheckPoint < _seen));

    void Play()
    {
        // His cards are next, and not for the level.
        if (_flight.BringsPacks)
            return;
        LogPress(GetUIName());
        Close();
        _system.Play();
    }

    void ShowKeys()
    {
        var run = Season;
        bool isDone = _seen >= run.CheckPointsCount;
        // With 10 checkpoints, 0 seen gives 1, 4 gives 4 and 10 gives 9. The inner Max keeps the
        // upper bound from falling below 1, for which Clamp would throw.
        int next = Math.Clamp(_seen, 1, Math.Max(1, run.CheckPointsCount - 1));
        _keys.Most = _system.GetKeysCount(next);
        // The next one begins empty, and nothing runs back.
        _keys.Seconds = 0;
        _keys.Value = isDone ? _keys.Most : run.LastSeenCheckPointKeyCount;
        _keys.Seconds = StepTime;
        _next.Text = $"{next}";
        float way = isDone || _seen == 0 ? 0 : _keys.Value / _keys.Most;
        // Whole steps between the seen cards plus the share of the next one: 3 seen and half of
        // the keys make (3 - 1 + 0.5) = 2.5 steps. With none seen the Max turns -1 into 0, and
        // when all are seen the line ends at the last card.
        _line.Size = new(44, MathF.Max(0, _seen - 1 + way) * BattlePassCard.Step);
    }

    /// <summary>
    /// The cases are tried in order: claim, offer the pass, say that it is taken, show several
    /// rewards, ask for more keys. A claimable gift at or after _seen is not given yet and goes on
    /// to the later cases.
    /// </summary>
    void SlotPressed(BattlePassRewardCard card)
    {
        var slot = card.Slot;
        // Nothing that happens on the screen keeps him waiting.
        if (slot.CheckPoint < _seen && _system.IsClaimable(slot))
        {
            var gift = card.Gift;
            // The gift flies only if the claim has brought something; the card is drawn anew in
            // either case.
            if (_system.Claim(_flight.HasFlown, [slot]).Count > 0)
                _flight.Fly(gift);
            card.Show(isSeen: true, isNew: true);
            Claimed();
        }
        else if (slot.IsPaid && !_hasPass)
        {
            card.ShakeLock();
            OnActivatePremiumPass();
        }
        else if (_system.IsTaken(slot))
            Tell(card, GenericRewardCollected);
        else if (card.Rewards.Count > 1)
            Tell(card, TapBubble.Of(card.Rewards));
        else
            Tell(card, BattlePassToolTipCollectMoreKeys.With(new LocalizedText(_theme.CollectionTargetName)));
    }

    /// <summary>
    /// Refreshes the bar after a claim. The first claim also ends the introduction: the flag is
    /// cleared in the stored season, the hand goes, and the keys are explained once. Later claims
    /// stop at the check.
    /// </summary>
    void Claimed()
    {
        ShowButtons();
        LeaveBar();
        if (!Season.CanShowBattlePassFTUE)
            return;
        _system.Change(static run => run.CanShowBattlePassFTUE = false);
        _hand?.Destroy();
        ExplainKeys();
    }

    void ExplainKeys()
    {
        // When all checkpoints are seen there is nothing left to unlock, and a press does nothing.
        if (_seen < _cards.Count)
            Tell(_keys, BattlePassToolTipCollectKeysToUnlock.With(new LocalizedText(_theme.CollectionTargetName)));
    }

    void BankPressed()
    {
        // With a pass, but stages still to do, the shaking lock is the whole answer.
        _bank.ShakeLock();
        if (!_hasPass)
            OnActivatePremiumPass();
    }

    /// <summary>
    /// Does not wait for an outcome. If the pass is bought, Frame sees the changed flag and starts
    /// the activation.
    /// </summary>
    void OnActivatePremiumPass()
    {
        LogUIInteraction("battle_pass_view_activate", UIViewAction.open, "battle_pass_view_activate", "popup");
        Open(() => _system.MakeIAPView());
    }

    /// <summary>
    /// Given to _flight as a callback. The countdown and the counters take turns: one is hidden
    /// while the other is shown.
    /// </summary>
    void ShowCounters(bool areShown) =>
        (ShowActionType, _time.Visible) = (areShown ? GlobalViewActionType.DailyReward : GlobalViewActionType.None, !areShown);

    void Tell(Widget owner, LocalizedText text) =>
        Tell(
            owner,
            new Label
            {
                KeyWord = text,
                Style = new(46, Palette.Current.Card.Ink) { IsHeavy = false },
                MostWidth = 600,
            }
        );

    /// <summary>
    /// All bubbles go through the one _bubble field, passed by reference so that Toggle can replace
    /// what it holds.
    /// </summary>
    void Tell(Widget owner, Widget content) => TapBubble.Toggle(ref _bubble, _front, owner, content);
}
