/*
 * Plays out one step of the quest from the advance that the constructor takes from the system,
 * which holds the player counts before and after that step. The constructor sets up the state
 * before it. Started reports the advance as seen and runs Tell, which moves crowd and counters
 * according to the reason. Whether the story runs to its end or SkipAnimation cuts it short, Rest
 * follows, shows the final state and unlocks the ways out: the reward view, the next level, or
 * closing.
 */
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
/// The quest itself. At first the players gather on a stone; later everybody who has won jumps to the next one, and the others fall. A tap
/// hurries that.
/// </summary>
public sealed class CloudQuestEventView : UIView, IFrameEnd
{
    const float SearchTime = 2.2f;

    readonly CloudQuestEventSystem _system;
    readonly CloudQuestAdvance _advance;
    /// <summary>
    /// The path makes one stone more than this number: stone 0 is for no wins yet, and the last
    /// stone is reached with the last win.
    /// </summary>
    readonly CloudQuestPath _path = new(CloudQuestEventSystem.MaxLevelsToComplete);
    readonly CloudQuestCrowd _crowd;
    readonly CloudQuestEventFloater _floater;
    readonly Canvas _front = new() { Order = 100 };
    readonly Sparkles _sparks = new();
    readonly Pill _pot;
    readonly GameEventHead _head;
    readonly Pill _levels = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(-306, 346),
        Size = new(236, 116),
        Tone = Palette.Current.Dark,
        Icon = CloudQuestPictures.Stone,
        IconSize = 88,
        TextSize = 54,
    };
    readonly Pill _players = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(130, 346),
        Size = new(600, 116),
        Tone = Palette.Current.Dark,
        TextSize = 54,
    };
    readonly FootButton _button = new() { TextSize = 104 };
    /// <summary>
    /// Null until Started, so a tap before that counts neither as busy nor as something to skip.
    /// </summary>
    Routine? _story;

    public CloudQuestEventView(CloudQuestEventSystem system)
    {
        (_system, _advance) = (system, system.Advance());
        // IsLost reads _advance, so this has to come after the assignment above.
        UIName = IsLost ? "treasure_quest_failed_view" : "treasure_quest_view";
        (Darkness, IsFullScreenView, ShowActionType) = (1, true, GlobalViewActionType.None);
        BackPressed = CloseView;
        _crowd = new(system, _path, _advance);
        _floater = new(system, _path, _advance.NewUsers) { IsBusy = () => _story is { IsOver: false }, Hurried = SkipAnimation };
        _pot = MakePot();
        _head = new(
            TreasureQuestEventViewTxt1,
            system.UserData.StateEndTime,
            CloseView,
            () => Open(() => new CloudQuestEventInfoView(system))
        )
        {
            // The clock can end while the story still runs. TimeIsUp then does nothing, and Rest
            // calls it again.
            Time = { Ended = TimeIsUp, Visible = !IsOver && !system.IsOwing },
        };
        // Sky, path, clouds and front share the same Order, so the order of adding stacks them:
        // stones in front of the sky, sinking ones behind the clouds, and cards and counters over
        // everything.
        Add(MakeSky());
        Add(_path);
        Add(MakeClouds());
        Add(_front);
        foreach (var part in new Widget[] { _crowd, _floater, _head, _pot, _levels, _players, _button })
            _front.Add(part);
        _front.Add(_sparks);
        // Both counters start with the state before the step; the story or Rest brings them to the
        // new one.
        ShowCount(_advance.OldUsers);
        ShowLevel(_advance.Stone);
    }

    bool IsLost => _advance.Reason == EventViewOpenReason.LevelFail;

    /// <summary>
    /// Covers only a lost level and an event that has ended. A reward still to be paid is a
    /// separate case, asked through IsOwing.
    /// </summary>
    bool IsOver => IsLost || _advance.Reason == EventViewOpenReason.EventOver;

    /// <summary>The player wants to go, which he can as soon as everybody stands where he belongs.</summary>
    public void CloseView()
    {
        // The visible cross serves as the lock for the back key too: it is hidden from Started
        // until Rest, and stays hidden while a reward is owed.
        if (_head.Close.Visible)
            Close();
    }

    protected override void Started()
    {
        _system.Saw(_advance);
        _head.Info.Visible = _head.Close.Visible = _button.Visible = false;
        _story = this.Run(Tell());
    }

    // The player has tapped, and does not want to wait for the others.
    void SkipAnimation()
    {
        // Without news, or once the story is over, a tap changes nothing, so Rest is not run a
        // second time from here.
        if (_story is not { IsOver: false } story || !_advance.HasNews)
            return;
        // The story has to stop first, or its remaining steps would go on changing the counters
        // and reach Rest again.
        story.Stop();
        _crowd.Settle();
        ShowCount(_advance.NewUsers);
        Rest();
    }

    /// <summary>
    /// Set anew each frame, so this overrides the offset from MakePot. Nearness stays 0 up to the
    /// last stone but one and is 1 at the last, so the pot slides from 392 down to 224, halfway at
    /// 308, while the treasure grows.
    /// </summary>
    void IFrameEnd.FrameEnd() => _pot.Offset = new(0, 392 - 168 * _path.Nearness);

    static Widget Clouds(float height, float start, float strength, uint top, uint bottom) =>
        new()
        {
            Anchor = Anchor.FillBottom,
            Size = new(0, height),
            Picture = new CloudBank(start, Color.Rgb(top, strength), Color.Rgb(bottom, strength)),
        };

    static Canvas MakeSky() =>
        new()
        {
            Order = 100,
            FillsWindow = true,
            Children =
            [
                new Widget { Anchor = Anchor.Fill, Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF)) },
                new FaintHexagons(),
                new Glow(600, 1000, 0xFFF1B8, 0.9f),
                new Widget
                {
                    Offset = new(0, 600),
                    Size = new(1500),
                    Picture = new Rays(),
                    Color = Color.White.Fade(0.4f),
                },
                Clouds(860, 0.4f, 0.5f, 0xD9D2FF, 0xD9C0FF),
                Clouds(640, 2.4f, 0.8f, 0xEBE2FF, 0xDCC2FF),
            ],
        };

    // What sinks goes down behind them.
    static Canvas MakeClouds() =>
        new()
        {
            Order = 100,
            FillsWindow = true,
            Children = [Clouds(330, 1.4f, 1, 0xF8F1FF, 0xE2CDFF)],
        };

    /// <summary>
    /// A method and not a field initializer, because it reads _system, which is only set in the
    /// constructor.
    /// </summary>
    Pill MakePot() =>
        new()
        {
            Offset = new(0, 392),
            Size = new(350, 104),
            Tone = Palette.Current.Yellow,
            Icon = RewardTypes.Coins.Icon,
            IconSize = 76,
            Text = CustomUtilities.FormatNumberWithSpaces(_system.TotalRewardAmount),
            TextSize = 60,
        };

    /// <summary>
    /// An event that is over has no case here and goes straight to Rest. After a lost level the
    /// count is not run down, since Rest replaces it with a message.
    /// </summary>
    IEnumerator<Wait> Tell()
    {
        switch (_advance.Reason)
        {
            case EventViewOpenReason.InviteAccepted:
                yield return Wait.For(Search());
                break;
            case EventViewOpenReason.LevelComplete:
                yield return Wait.Seconds(0.5f);
                yield return Wait.For(_crowd.Advance());
                yield return Wait.For(CountDown());
                break;
            case EventViewOpenReason.LevelFail:
                yield return Wait.Seconds(0.5f);
                yield return Wait.For(_crowd.Advance());
                break;
        }
        Rest();
    }

    // Nobody is looked for: all who play are there already.
    IEnumerator<Wait> Search()
    {
        // The count stands alone during the search, widened to about the room of both pills; the
        // layout is put back below.
        _levels.Visible = false;
        (_players.Offset, _players.Size) = (new(0, 346), new(860, 116));
        // Not waited for: it gets the same time as the counter below, so faces and number arrive
        // together.
        _crowd.PopIn(SearchTime);
        yield return Wait.For(
            this.Count(
                    1,
                    _advance.NewUsers,
                    SearchTime,
                    count => _players.KeyWord = TreasureQuestMatchMakingViewTxt1.With((int)count, CloudQuestEventSystem.MaxUsers)
                )
                .Eased(Ease.InOutSine)
        );
        Sparkle(_players);
        yield return Wait.Seconds(0.5f);
        (_players.Offset, _players.Size) = (new(130, 346), new(600, 116));
        _levels.Visible = true;
        ShowCount(_advance.NewUsers);
    }

    IEnumerator<Wait> CountDown()
    {
        ShowLevel(_advance.Run.StreakCount);
        Sparkle(_levels);
        yield return Wait.Seconds(0.3f);
        // Rounded, because cutting off the fraction would show each lower number too early, such
        // as 60 already at 60.9.
        yield return Wait.For(this.Count(_advance.OldUsers, _advance.NewUsers, 0.8f, count => ShowCount((int)MathF.Round(count))));
        Sparkle(_players);
        yield return Wait.Seconds(0.4f);
    }

    // Everything has been seen, and the player goes on.
    void Rest()
    {
        bool isOwing = _system.IsOwing;
        _head.Info.Visible = !IsOver && !isOwing;
        _head.Close.Visible = _button.Visible = !isOwing;
        ShowLevel(_advance.Run.StreakCount);
        // With a reward owed there is neither button nor cross; the reward view opens after a
        // short look at the treasure, and closing that one closes this.
        if (isOwing)
        {
            _path.Cheer();
            this.After(0.4f, TryGivingRewards);
            return;
        }
        _button.KeyWord = IsOver ? GenericContinue : GenericPlay;
        _button.Clicked = IsOver ? Close : Play;
        _button.Scale = default;
        _button.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        this.Breathe(_path.Cheer);
        this.Breathe(_crowd.Cheer);
        if (IsOver)
        {
            (_players.Offset, _players.Size) = (new(0, 346), new(1080, 116));
            (_levels.Visible, _players.KeyWord) = (false, IsLost ? TreasureQuestEventViewTxt8 : TreasureQuestEventViewTxt10);
        }
        else if (!_system.CloudQuestEventFtueShown)
        {
            // Marked as shown before it plays, so leaving in the middle does not bring it back.
            _system.CloudQuestEventFtueShown.SetValue(true);
            _floater.PlayFtue();
        }
        // Makes up for a clock that ended during the story, when the button was still hidden.
        TimeIsUp();
    }

    // It may run out while he looks. Then he is told, and wins no level for nothing.
    void TimeIsUp()
    {
        // The visible button means that the story is done and no reward is owed. A view that is
        // over needs no notice, as its button only closes it.
        if (IsOver || !IsOpen || !_button.Visible || _system.State != CloudQuestEventMacroState.EventOver)
            return;
        Close();
        _system.MainMenuIconPressed();
    }

    /// <summary>
    /// If the reward view does not open, the cross appears, because otherwise nothing on this view
    /// would let the player leave.
    /// </summary>
    void TryGivingRewards()
    {
        // It pays what it shows, and there is nothing to do here afterwards.
        if (Open(() => new CloudQuestEventRewardView(_system)) is { } reward)
            reward.Closed = Close;
        else
            _head.Close.Visible = true;
    }

    void ShowCount(int count) => _players.KeyWord = TreasureQuestEventViewTxt2.With(count);

    void ShowLevel(int wins) => _levels.Text = $"{wins}/{CloudQuestEventSystem.MaxLevelsToComplete}";

    void Sparkle(Widget counter)
    {
        counter.PunchScale(new(0.16f), 0.4f);
        _sparks.Burst(14, new(counter.Middle, 0), Color.White);
        Feedbacks.Instance.BoosterClaim.Play();
    }

    void Play()
    {
        LogPress(GetUIName());
        Close();
        _system.Play();
    }
}
