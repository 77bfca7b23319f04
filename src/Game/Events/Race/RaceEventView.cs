/*
 * Shows the race as cars on a track with profiles, chests and buttons laid over it. The
 * constructor takes the record and rankings once, and row i, car i and profile i belong together
 * from then on. Started then runs one of two routines, the joining show or the drive from the last
 * shown score to the present one, while Frame keeps the overlays on their cars and steps. The end
 * panel comes from that drive or from the head's timer, whichever finds the race over first, and
 * the buttons there and below close the view.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The race: everybody drives on from where the player has seen him last. When it is over for the player, it says how he has done.</summary>
public sealed class RaceEventView : UIView, IFrame
{
    // How long the road runs when everybody is where he belongs. A still picture costs nothing.
    const float RunningTime = 10;
    /// <summary>
    /// Seconds before a rewards bubble begins to shrink, which takes another 0.15.
    /// </summary>
    const float BubbleTime = 2.5f;

    // Between two who come in.
    const float Interval = 0.5f;

    readonly RaceEventSystem _system;
    readonly RaceEventRecord _run;
    readonly RaceEventRankings _rankings;
    readonly RaceEventTrack _track;
    readonly bool _hasJustJoined;
    readonly FadeGroup _scene = new();
    readonly Canvas _front = new() { Order = 100 };
    readonly List<RaceEventProfile> _profiles;
    readonly List<RaceEventPodiumItem> _podium = [];
    readonly Widget _bottom = new() { Anchor = Anchor.Bottom };
    readonly GameEventHead _head;
    Widget? _bubble;
    /// <summary>
    /// Null until the race has ended for the player; being set also keeps a second end panel from
    /// being added.
    /// </summary>
    RaceEventEndView? _end;

    public RaceEventView(RaceEventSystem system, bool hasJustJoined)
    {
        (_system, _hasJustJoined) = (system, hasJustJoined);
        // Comes before the record, rankings and state are read, so that whatever it changes is
        // already in them.
        system.MainMenuOpened();
        _run = system.UserData;
        _rankings = system.GetRankings(_run);
        UIName = "race_event";
        (Darkness, IsFullScreenView, ShowActionType) = (1, true, GlobalViewActionType.None);
        BackPressed = CloseView;

        var avatars = system.Social.UserProfileAvatars;
        _track = new(_rankings.RankInfos, avatars);
        _profiles = [.. _rankings.RankInfos.Select((row, i) => new RaceEventProfile(row, Total, Karts.ColorOf(i), avatars))];
        // Cars stand at the score shown last time, which gives MoveCarsToCurrentPosition a way to
        // drive.
        foreach (var (i, row) in _rankings.RankInfos.Index())
            _track.Cars[i].SetCarToLastPosition(row.LastShownScore, Total);
        _head = new(RaceEventTitle, _run.EndTimeEpoch, CloseView, () => Open(() => new RaceEventInfoView(_system)))
        {
            Time = { Ended = TimeIsUp, Visible = !IsOver },
        };

        _scene.Add(
            new Canvas
            {
                Order = 100,
                FillsWindow = true,
                Children =
                [
                    new Widget
                    {
                        Anchor = Anchor.Fill,
                        Picture = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0x9CCBFF), Color.Rgb(0xD6EEFF)),
                    },
                ],
            }
        );
        _scene.Add(_track);
        for (int place = 1; place <= RaceEventRecord.Places; place++)
            _podium.Add(_front.Add(new RaceEventPodiumItem(place, ShowFloater)));
        // Only the order of adding is reversed; _profiles itself keeps the order of the rows, on
        // which Frame and ShowBadges depend.
        foreach (var profile in _profiles.AsEnumerable().Reverse())
            _front.Add(profile);
        _front.Add(_head);
        MakeBottom();
        _scene.Add(_front);
        Add(_scene);
    }

    int Total => _run.Race.LevelsToComplete;

    /// <summary>
    /// Asked of the system each time, so the answer can change while the view is open. Every state
    /// but Active counts as over.
    /// </summary>
    bool IsOver => _system.State != RaceEventState.Active;

    /// <summary>The player wants to go, which he can as soon as the race has started.</summary>
    public void CloseView()
    {
        // The back key comes here too, so hiding the close button during the joining show blocks
        // both ways out.
        if (_head.Close.Visible)
            Close();
    }

    protected override void Started()
    {
        _system.RaceViewOpened();
        Feedbacks.Instance.RaceEventViewBG.Play();
        // A fade that is cut short still ends with the scene fully visible.
        this.Count(0, 1, 0.2f, alpha => _scene.Alpha = alpha).OnKill(() => _scene.Alpha = 1);
        this.Run(_hasJustJoined ? PlayJoiningAnimation() : MoveCarsToCurrentPosition());
    }

    protected override void Leaving()
    {
        base.Leaving();
        Feedbacks.Instance.RaceEventViewBG.Stop();
        // Starts from the present alpha, so leaving during the fade-in makes no jump.
        this.Count(_scene.Alpha, 0, 0.2f, alpha => _scene.Alpha = alpha);
    }

    void IFrame.Frame()
    {
        foreach (var (i, profile) in _profiles.Index())
        {
            var car = _track.Cars[i];
            profile.Visible = car is { Visible: true, Presence: > 0 };
            profile.Scale = new(car.Presence);
            // The point 2.3 above the car is carried over to the screen, then raised by 0.8 of the
            // profile's height: 80 for a height of 100.
            profile.Offset = _track.Seen(car, new(0, 2.3f, 0)) + new Vector2(0, 0.8f * profile.Size.Y);
        }
        foreach (var item in _podium)
            item.Put(_track.SeenChest(item.Place), _track.SeenStep(item.Place));
    }

    void MakeBottom()
    {
        // With nitros left, the play button and the level text move 180 to the right to make room
        // for the nitro button.
        bool hasNitros = _run.NitrosAvailable > 0;
        _bottom.Visible = !IsOver;
        _bottom.Add(
            new FootButton
            {
                Offset = new(hasNitros ? 180 : 0, 90),
                KeyWord = GenericPlay,
                Clicked = OnPlayButtonPressed,
            }
        );
        if (hasNitros)
            _bottom.Add(new RaceEventNitroRvButton(_system, OnPlayButtonPressed) { Anchor = Anchor.Bottom, Offset = new(-366, 90) });
        _bottom.Add(
            new Pill
            {
                Anchor = Anchor.Bottom,
                Offset = new(hasNitros ? 180 : 0, 284),
                Size = new(560, 84),
                Rounding = 42,
                Tone = Palette.Current.Dark,
                KeyWord = RaceEventLevelDescription.With(_system.TargetLevel),
                TextSize = 44,
            }
        );
        _front.Add(_bottom);
    }

    // The cars roll in, and the first time the player reads the rules before it starts.
    IEnumerator<Wait> PlayJoiningAnimation()
    {
        _head.Close.Visible = _bottom.Visible = false;
        // Each car starts 0.1 seconds after the one before, so the fourth waits 0.3.
        foreach (var (i, car) in _track.Cars.Index())
            car.PlayRaceStartAnimation(0.1f * i);
        ShowBadges();
        yield return Wait.Seconds(1.5f);
        // Open may give nothing, and then the show goes on without waiting for the rules to be
        // closed.
        if (!_system.RaceEventInfoPopupShown && Open(() => new RaceEventInfoView(_system)) is { } rules)
            yield return Wait.Until(() => !rules.IsThere());
        _head.Close.Visible = _bottom.Visible = true;
        _bottom.Scale = default;
        _bottom.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
        Cry();
        ShowFloater(_podium[0]);
        _track.Road.IsRunning = true;
        yield return Wait.Seconds(RunningTime);
        _track.Road.IsRunning = false;
    }

    IEnumerator<Wait> MoveCarsToCurrentPosition()
    {
        _track.Road.IdleAnimation();
        yield return Wait.Seconds(0.5f);
        float seconds = 0;
        foreach (var (i, row) in _rankings.RankInfos.Index())
        {
            // Those who came in follow each other by half a second: FinishedIndex 1 starts at
            // once, 3 after one second, and 0 does not wait either. The longest drive decides how
            // long the routine waits.
            seconds = MathF.Max(seconds, _track.Cars[i].MoveCar(row.Score, Total, Interval * Math.Max(0, row.FinishedIndex - 1)));
            _profiles[i].Show(row.Score);
        }
        yield return Wait.Seconds(seconds);
        ShowBadges();
        // Checked only after the drive, so a race that ended meanwhile gets its end panel here.
        if (IsOver)
            SetupRaceEventFinishedState();
        else
            yield return Wait.Seconds(RunningTime);
        _track.Road.IsRunning = false;
    }

    // Nobody has a place before somebody has won a level. Afterwards only who has come in keeps his.
    void ShowBadges()
    {
        foreach (var (i, row) in _rankings.RankInfos.Index())
            if (row.Score > 0 && (!IsOver || row.Score >= Total))
                _profiles[i].SetupRankBadge(row.Rank);
    }

    void Cry()
    {
        var cry = _front.Add(
            new Label
            {
                Offset = new(0, 60),
                KeyWord = RaceEventReadySetGo,
                Style = Palette.Current.Yellow.Text(130),
                MostWidth = 1100,
                Scale = default,
            }
        );
        cry.Sequence()
            .Append(cry.ScaleTo(1, 0.35f).Eased(Ease.OutBack))
            .Wait(0.7f)
            .Append(cry.ScaleTo(0, 0.2f).Eased(Ease.InBack))
            .OnKill(cry.Destroy);
    }

    // While he looks.
    void TimeIsUp()
    {
        // While the joining show hides the bottom, or the system still says Active, nothing
        // happens here.
        if (_end is not null || !_bottom.Visible || !IsOver)
            return;
        _system.MainMenuOpened();
        _track.Road.IsRunning = false;
        SetupRaceEventFinishedState();
    }

    void SetupRaceEventFinishedState()
    {
        if (_end is not null)
            return;
        _bottom.Visible = false;
        _bubble?.Destroy();
        // Read again, since _run and _rankings date from the opening of the view.
        var run = _system.UserData;
        _end = _front.Add(new RaceEventEndView(run, _system.GetRankings(run).CurrentRank, OnFinishedButtonPressed));
    }

    void ShowFloater(RaceEventPodiumItem item)
    {
        // Must be found out before the old bubble goes: a second tap on the same chest only closes
        // it, a tap on another one moves the bubble there.
        bool isOpen = _bubble.IsThere() && _bubble.Parent == item;
        _bubble?.Destroy();
        _bubble = null;
        var rewards = _system.GetPositionRewards(_run, item.Place);
        if (isOpen || rewards.Count == 0)
            return;
        _track.HopChest(item.Place);
        // The timer holds this very bubble and not the field, so it cannot shrink one opened
        // later.
        var bubble = _bubble = item.ShowRewards(rewards);
        item.After(
            BubbleTime,
            () =>
            {
                if (bubble.IsThere())
                    bubble.ScaleTo(0, 0.15f).OnKill(bubble.Destroy);
            }
        );
    }

    void OnPlayButtonPressed()
    {
        // The nitro button ends here too. Once the view is no longer open, a further press neither
        // logs nor plays.
        if (!IsOpen)
            return;
        LogPress("race_event_play");
        Close();
        _system.Play();
    }

    void OnFinishedButtonPressed()
    {
        LogPress("race_event_finished");
        // Both are read before the claim, which may change what is owed, and are still needed
        // afterwards to hide the right chest.
        bool hasChest = _system.IsOwing;
        int place = _system.UserData.OwedPlace;
        _system.ClaimRewards(hasChest ? _track.SeenChest(place) : null);
        if (hasChest)
            _track.HideChest(place);
        Close();
    }
}
