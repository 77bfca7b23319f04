/*
 * Shows one run of the level streak in layers under a single fading group: the sky, the tower, the
 * near clouds, and in front the controls. The constructor builds them, then SetupUI picks the
 * button, the words and the ways out by the system's state. That state follows the clock and may
 * change while the popup is open, so handlers read it again and don't rely on what was shown.
 * Joining runs SetupUI a second time in the same popup, while claiming and playing close it. The
 * animations report the climb through ShowProgress.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>The tower of the level streak. It invites the player, shows how he climbs, and pays him at the end.</summary>
public sealed class StackStreakEventPopup : UIView
{
    readonly LevelStreakSystem _system;
    /// <summary>
    /// Holds all that is seen, so that one alpha fades the whole popup in and out.
    /// </summary>
    readonly FadeGroup _scene = new();
    readonly Canvas _front = new() { Order = 100 };
    readonly StackStreakPopupAnimations _animations;
    readonly GameEventHead _head;
    readonly ProgressBar _progress = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 346),
        Size = new(760, 116),
        Rounding = 58,
        Groove = Palette.Current.Dark.Top,
        Tone = Palette.Current.Yellow,
    };
    readonly Label _words = new()
    {
        Style = Palette.Current.Dark.Text(52) with { Outline = Palette.Current.Dark.Lip },
        MostWidth = 980,
        Wraps = false,
    };
    readonly FootButton _button = new() { TextSize = 104 };
    /// <summary>
    /// Null unless SetupFTUE has made it, which is how Started knows whether there is a hint to
    /// show.
    /// </summary>
    Widget? _hint;
    Tween? _arriving;

    /// <param name="avatar">The player, who is seen climbing.</param>
    public StackStreakEventPopup(LevelStreakSystem system, Widget avatar)
    {
        _system = system;
        UIName = "stack_streak_event";
        (Darkness, IsFullScreenView, ShowActionType) = (1, true, GlobalViewActionType.None);
        // The back button takes the same way as the cross, and so obeys the same condition.
        BackPressed = CloseView;

        // An index past the last chest sums all of them: with chests after 3, 5 and 7 wins the
        // tower gets 15 steps.
        var tower = new StackStreakTower(
            system.Rules.CountUntil(system.Rules.CheckPointRewards.Length),
            StackStreakTheme.GetCurrentTheme((GameEventTheme)system.UserData.StackStreakActiveThemeType)
        );
        var bar = new StackStreakProgressBar(system, tower);
        // Shared by two owners: the animations receive it to work with, and the sky's canvas holds
        // it, behind the tower.
        var glory = new Widget
        {
            Children =
            [
                new Glow(0, 1100, 0xE3B8FF, 0.55f),
                new Widget
                {
                    Size = new(1200),
                    Picture = new Rays(),
                    Color = Color.Rgb(0xFFF0B8, 0.3f),
                },
                new Glow(0, 560, 0xFFF0B8, 0.8f),
            ],
        };
        _animations = new(system, tower, bar, avatar, glory, ShowProgress);
        _head = new(StackStreakEventTitle, system.Standing.ExpiryTime, CloseView, OnInfoPress);
        _progress.Add(_words);
        _scene.Add(
            new Canvas
            {
                Order = 100,
                FillsWindow = true,
                Children =
                [
                    new Widget { Anchor = Anchor.Fill, Picture = new NightFall() },
                    Stars(-1),
                    Stars(0),
                    Stars(1),
                    new Glow(-300, 1900, 0xFFD9F2, 0.5f),
                    Cloud(470, 150, 130),
                    Cloud(-480, 370, 96),
                    glory,
                ],
            }
        );
        // The three canvases have the same Order, so the sequence of these calls matters: sky,
        // tower, near clouds, front.
        _scene.Add(tower);
        _scene.Add(
            new Canvas
            {
                Order = 100,
                FillsWindow = true,
                Children =
                [
                    Clouds(480, 0.4f, Color.Rgb(0xFFE3F0, 0.9f), Color.Rgb(0xFFD0E4)),
                    Clouds(350, 2.4f, Color.Rgb(0xFFF7FB), Color.Rgb(0xFFDCEB)),
                ],
            }
        );
        foreach (var part in new Widget[] { bar, avatar, _animations, _head, _progress, _button })
            _front.Add(part);
        _scene.Add(_front);
        Add(_scene);
        SetupUI();
        SetupFTUE();
    }

    /// <summary>The player wants to go, which he can as long as nothing is left to be taken.</summary>
    public void CloseView()
    {
        // The cross doubles as the flag. SetupUI hides it while a reward is pending, and then
        // neither it nor the back button closes the popup; only ClaimButton does, by calling Close
        // itself.
        if (_head.Close.Visible)
            Close();
    }

    protected override void Started()
    {
        // Hidden on its way, it would stay pale.
        _arriving = this.Count(0, 1, 0.2f, alpha => _scene.Alpha = alpha).OnKill(() => _scene.Alpha = 1);
        if (_hint is null)
            return;
        // Cleared only once the popup has started, so a hint that was built but not shown is still
        // due next time.
        _system.CanShowStreakRushFTUE.SetValue(false);
        // The end value is set on the kill as well, so a tween cut short doesn't leave the hint
        // half visible.
        _hint.FadeTo(1, 0.3f).Delayed(0.3f).OnKill(() => _hint.Alpha = 1);
    }

    protected override void Leaving()
    {
        base.Leaving();
        // Both tweens write the alpha of the scene. If the first still ran, it would work against
        // the fade out.
        _arriving?.Stop();
        this.Count(1, 0, 0.2f, alpha => _scene.Alpha = alpha);
    }

    /// <summary>
    /// Places -1, 0 and 1 put three fields of 1242 side by side, so the stars also reach the edges
    /// of a wide window.
    /// </summary>
    static Widget Stars(int place) =>
        new()
        {
            Anchor = Anchor.Top,
            Offset = new(1242 * place, 0),
            Size = new(1242, 1400),
            Picture = new Starlight(),
        };

    static Widget Cloud(float x, float y, float size) =>
        new()
        {
            Offset = new(x, y),
            Size = new(size),
            Picture = StackStreakPictures.Cloud,
        };

    static Widget Clouds(float height, float start, Color top, Color bottom) =>
        new()
        {
            Anchor = Anchor.FillBottom,
            Size = new(0, height),
            Picture = new CloudBank(start, top, bottom),
        };

    /// <summary>
    /// Runs in the constructor and again after joining. The branch that adds the reward bubble
    /// can't add a second one, since JoinButtonPressed comes here only with an active run.
    /// </summary>
    void SetupUI()
    {
        // Joining moves this from the end of the invitation to the end of the run, so the head's
        // first value is then out of date.
        _head.Time.EndTime = _system.Standing.ExpiryTime;
        bool isActive = _system.State == LevelStreakEventMacroState.Active;
        // Outside a run the bar only carries a sentence, and is wider for it.
        _progress.Size = new(isActive ? 760 : 1060, 116);
        switch (_system.State)
        {
            case LevelStreakEventMacroState.InvitePending:
                (_button.KeyWord, _button.Clicked) = (StackStreakEventJoin, JoinButtonPressed);
                _words.KeyWord = StackStreakCompleteWithoutLosingLevels;
                break;
            case LevelStreakEventMacroState.RewardPending:
                (_button.KeyWord, _button.Clicked) = (GenericClaim, ClaimButton);
                _words.KeyWord = StackStreakEventEndedClaimReward;
                _front.Add(
                    new Widget
                    {
                        Anchor = Anchor.Bottom,
                        Offset = new(0, 480),
                        // A second row would hide him on his last steps.
                        Children = [new RewardBubble(_system.OwedRewards, mostInRow: 6)],
                    }
                );
                _head.Close.Visible = _head.Time.Visible = _head.Info.Visible = false;
                break;
            // The words are left alone here, because ShowProgress writes them from the player's
            // count.
            default:
                (_button.KeyWord, _button.Clicked) = (GenericPlay, Play);
                break;
        }
    }

    /// <summary>
    /// Takes the index of the chest ahead and the wins since the last one. With a chest after 5
    /// wins and a count of 2, the bar stands at 2 of 5 and the words ask for 3 more.
    /// </summary>
    void ShowProgress(int next, int count)
    {
        // Without this the count would overwrite the words of the invitation or of the ended run.
        if (_system.State != LevelStreakEventMacroState.Active)
            return;
        int most = _system.GetCheckpoint(_system.Rules, next).Count;
        (_progress.Most, _progress.Value) = (most, count);
        _words.KeyWord = StackStreakEventWinLevelsRow.With(most - count);
    }

    void JoinButtonPressed()
    {
        LogPress("streak_rush_invite");
        // Returns nothing and does nothing if the invitation is gone, so only the state read
        // afterwards tells whether he has joined.
        _system.InviteAccepted();
        // The invitation may have run out before he accepted it.
        if (_system.State != LevelStreakEventMacroState.Active)
        {
            Close();
            return;
        }
        SetupUI();
        // A new run begins at the foot: no wins yet, and the first chest ahead.
        ShowProgress(0, 0);
        _animations.PlayFirstDrop();
    }

    // Nobody should lose his first step before he knows that he can.
    void SetupFTUE()
    {
        // With a reward pending the info button, on which the hint would hang, is hidden.
        if (!_system.CanShowStreakRushFTUE || _system.State == LevelStreakEventMacroState.RewardPending)
            return;
        _hint = _head.Info.Add(
            new Bubble(
                new Label
                {
                    KeyWord = StackStreakEventLoose,
                    Style = Palette.Current.Card.Text(42),
                    MostWidth = 350,
                },
                tail: 0.12f,
                isBelow: true
            )
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, -16),
                Alpha = 0,
            }
        );
    }

    void ClaimButton()
    {
        LogPress("streak_rush_claim");
        // Pays all owed chests and makes the run inactive. It has to come before Close, as the
        // popup offers no other way to the reward.
        _system.EvenEnded();
        Close();
    }

    void Play()
    {
        Close();
        // Without a menu view the popup just closes.
        _system.Menu.View?.PlayLevel();
    }

    void OnInfoPress()
    {
        // The hint says the same as the second step of the rules, so it goes when they open.
        _hint?.Destroy();
        Open(() => new StackStreakInfoView());
    }
}
