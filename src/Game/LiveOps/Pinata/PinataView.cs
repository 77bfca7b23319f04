/*
 * Shows the running event and lets the player break a filled piñata. The constructor copies the
 * record and builds the scene from that copy, and Started then plays what has been won since the
 * last visit and stores how far it was shown. ShowState chooses between two ways on: Play closes
 * the view and goes to the next level, while FallNight clears the stage and lays a Bat over it,
 * whose first hit calls Break. Changes go through the system to the stored record and do not reach
 * the copy, so what must be current, such as IsReady, is asked of the system.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>
/// The party: a piñata hangs over a bar that sweets fill, and what is in it waits along the bar. When it is full, night falls, and the player
/// breaks it.
/// </summary>
public sealed class PinataView : UIView, IFrame
{
    const int PinataLayer = 25;
    const float PinataSize = 2.7f;
    const float BarWidth = 805;
    const float BarHeight = -610;
    const float StepTime = 0.5f;
    const float CheckpointSize = 158;
    const float LastCheckpointSize = 216;

    readonly PinataSystem _system;
    /// <summary>
    /// The record as it was at opening. It keeps the old "last seen" values while the stored ones
    /// move on, and the animation counts from them.
    /// </summary>
    readonly PinataRecord _run;
    readonly PinataThemesInfo _theme;
    readonly SolidLayer _solid = new(PinataLayer, PinataSwing.Tilt) { Order = 100 };
    readonly PinataSwing _pinata;
    readonly Canvas _front = new() { Order = 100 };
    readonly Widget _party = new() { Anchor = Anchor.Fill };
    /// <summary>
    /// It lies ready but transparent until FallNight fades it in.
    /// </summary>
    readonly Widget _night = new() { Anchor = Anchor.Fill, Alpha = 0 };
    readonly ProgressBar _bar = new()
    {
        Offset = new(0, BarHeight),
        Size = new(BarWidth, 96),
        Rounding = 48,
        Groove = Color.Rgb(0x9A6CD8),
        Tone = Palette.Current.Yellow,
        IsGlossy = true,
        HasNumber = true,
        Seconds = StepTime,
    };
    readonly List<PinataViewRewardCheckpoint> _checkpoints = [];
    readonly Sparkles _sparks = new();
    readonly Label _message = new()
    {
        Offset = new(0, BarHeight - 116),
        Style = new(56, Color.White) { Outline = Color.Rgb(0x8A4BB8) },
        MostWidth = 1060,
        MostHeight = 120,
    };
    readonly FootButton _button = new() { TextSize = 100 };
    /// <summary>
    /// Its scale starts at zero, so it stays unseen until FallNight lets it grow.
    /// </summary>
    readonly Label _prompt = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 190),
        KeyWord = PinataViewBreakTxt,
        Style = new(76, Color.White) { Outline = Color.Rgb(0xC23A8C) },
        MostWidth = 1100,
        Scale = default,
    };
    Widget? _info;
    /// <summary>
    /// The checkpoint whose bubble the present touch has closed. Without it, a tap on that
    /// checkpoint would close the bubble and open it again at once.
    /// </summary>
    PinataViewRewardCheckpoint? _closed;
    /// <summary>
    /// Whether the finger has been up since the bubble opened. Until then a touch does not count as
    /// a new one that closes it.
    /// </summary>
    bool _wasLifted;

    public PinataView(PinataSystem system, bool isInvitePopup)
    {
        (_system, _run, _theme) = (system, system.UserData, system.GetPinataThemesInfo);
        UIName = isInvitePopup ? "pinata_invite_view" : "pinata_view";
        ShowActionType = GlobalViewActionType.None;
        IsFullScreenView = true;
        HasClose = true;
        Darkness = 1;
        _pinata = new(system.Toy, _solid, PinataSize) { Place = new(34, 190) };
        // A wide window shows more of them.
        for (int i = -3; i < 3; i++)
        {
            // Neighbours differ in height and tilt, so that the garlands swing up and down along
            // the row. The places run from 26 - 2220 to 26 + 1480, well past the sides of a narrow
            // window.
            bool rises = i % 2 == 0;
            var place = SolidLayer.Place(new(26 + 740 * i, rises ? 820 : 860), 80);
            _solid.Add(new Bunting(7.4f, rises ? 0.4f : -0.4f, 1.3f, 8, _theme.ThemeCheckPoint[0].Papers) { Position = place });
        }
        _solid.Add(_pinata);
        Add(MakeSky());
        Add(_night);
        Add(_solid);
        Add(_front);
        MakeParty();
        _front.Add(_party);
        _front.Add(_button);
        _front.Add(_prompt);
        ShowState();
    }

    /// <summary>
    /// Asked anew each time, since the debt can change while the view is open.
    /// </summary>
    bool IsReady => _system.IsOwing;

    protected override void Started()
    {
        // This clears the flag in the stored record. The copy in _run still has it, and the check
        // at the end of this method relies on that.
        _system.Change(static run => run.IsPinataFirstTimeOpening = false);
        _pinata.Push(7, 2);
        _pinata.Breathe(() => _pinata.Push(1.6f, 0.5f));
        foreach (var (i, checkpoint) in _checkpoints.Index())
        {
            // They pop up one after another: the third, with i = 2, begins after 0.1 + 0.16 = 0.26
            // seconds.
            checkpoint.Scale = default;
            checkpoint.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Delayed(0.1f + 0.08f * i);
        }
        if (IsReady)
            _button.Breathe(0.08f);
        this.Run(AnimateFillBar());
        // What is best waits at the end.
        if (_run.IsPinataFirstTimeOpening)
            this.After(StepTime, () => OpenInfo(_checkpoints[^1]));
    }

    /// <summary>
    /// A new press anywhere closes the open bubble, and CloseInfo notes whose it was. That note
    /// lasts until the finger is up, so CheckpointPressed has to come before it is cleared here.
    /// </summary>
    void IFrame.Frame()
    {
        // The finger that has opened it is still down.
        if (!World.Of<Pointer>().IsDown)
            (_wasLifted, _closed) = (true, null);
        else if (_wasLifted && _info is not null)
            CloseInfo();
    }

    Widget MakeSky()
    {
        // The night is filled here too, though it is a layer of its own. Its glows take their
        // height from the reward animation, so that the light stays where the piñata bursts if
        // that place is moved.
        _night.Picture = Plain.White;
        _night.Color = Color.Rgb(0x1C0E46, 0.9f);
        _night.Add(new Glow(PinataRewardAnimation.BurstPlace.Y, 1900, 0xFF7AC8, 0.5f));
        _night.Add(new Glow(PinataRewardAnimation.BurstPlace.Y, 1100, 0xFFE2A0, 0.5f));
        var sky = _theme.Sky;
        return new()
        {
            Anchor = Anchor.Fill,
            Picture = new Gradient(sky.Top, sky.Middle, sky.Bottom),
            Children =
            [
                new FaintHexagons(),
                new Glow(180, 1900, 0xFFF3D0, 0.75f),
                new Widget
                {
                    Offset = new(30, -270),
                    Size = new(760, 120),
                    Picture = new Spot(0.1f),
                    Color = Color.Rgb(0x5A2A8A, 0.26f),
                },
            ],
        };
    }

    void MakeParty()
    {
        // When the time runs out over the open view, ShowState changes the message and the button
        // to fit.
        _party.Add(new GameEventHead(PinataTitleTxt, _run.EventEndTimeEpoch, Close) { Time = { Ended = ShowState } });
        _party.Add(_message);
        // Asking for more piñatas than there are gives the sum of them all. This must be set
        // before MakeCheckpoints, which divides by it. The value starts at what the player saw
        // last, and AnimateFillBar takes it on from there.
        _bar.Most = _run.GetCombinedLevelCount(int.MaxValue);
        _bar.Value = _run.LastSeenTotalLevelCount;
        _party.Add(_bar);
        MakeCheckpoints();
        var candy = _party.Add(
            new Widget
            {
                Offset = new(-BarWidth / 2 - 20, BarHeight),
                Size = new(190),
                Picture = _theme.ThemeCollectionIcon,
            }
        );
        if (_run.MultiplierValue > 1)
            candy.Add(
                new Label
                {
                    Anchor = Anchor.Top,
                    Offset = new(-14, 24),
                    Text = $"x{_run.MultiplierValue}",
                    Style = Palette.Current.Violet.Text(64),
                }
            );
        _party.Add(_sparks);
    }

    void MakeCheckpoints()
    {
        int count = _run.PinataCheckPoints.Count;
        // Each stands where the bar will be when it is full. If three need 5, 10 and 15 sweets,
        // the sums are 5, 15 and 30, and the places are 805 * (5 / 30 - 0.5) = -268, then 0 and
        // 402.5, the right end of the bar.
        float[] places = [.. Enumerable.Range(1, count).Select(i => BarWidth * (_run.GetCombinedLevelCount(i) / _bar.Most - 0.5f))];
        // Many of them stand closer.
        float room = places.Zip(places.Skip(1), static (one, next) => next - one).DefaultIfEmpty(CheckpointSize).Min();
        for (int i = 0; i < count; i++)
        {
            bool isLast = i == count - 1;
            // Ten equal piñatas stand 80.5 apart and shrink from 158 to that. A single one has no
            // gap to measure and falls back to the usual size. The last keeps its larger size in
            // any case.
            var checkpoint = new PinataViewRewardCheckpoint(
                _system.GetIAPRewards([_run.PinataCheckPoints[i].Rewards]),
                isLast ? LastCheckpointSize : MathF.Min(CheckpointSize, room),
                isLast
            )
            {
                Offset = new(places[i], BarHeight + 46),
                Pressed = CheckpointPressed,
            };
            _checkpoints.Add(_party.Add(checkpoint));
            // One that is filled but has not been celebrated yet stays plain here, and Celebrate
            // marks it later. With CheckPointIndex 2 and LastSeenCheckpointIndex 1, the first is
            // marked now and the second waits.
            if (i >= _run.CheckPointIndex || i >= _run.LastSeenCheckpointIndex)
                continue;
            if (_run.Owed.ContainsKey($"{i}"))
                checkpoint.SetActiveState();
            else
                checkpoint.MarkCheckpointComplete();
        }
    }

    void ShowState()
    {
        // With 10 needed and 7 collected, 3 are missing. Once all are filled there is no next one,
        // and it is 0.
        int missing = _run.PinataCheckPoints.ElementAtOrDefault(_run.CheckPointIndex) is { } next
            ? next.LevelsRequired - _run.CheckPointLevelCount
            : 0;
        // The order matters: a filled piñata can still be broken after the event has ended, so the
        // debt is checked before the end.
        _message.KeyWord =
            IsReady ? PinataViewCongratsCanBreakPinatas
            : !_system.IsActive ? PinataViewEndedNextTime
            : PinataViewBeatLevelsText.With(missing, new LocalizedText(missing > 1 ? PinataCandiesText : PinataCandyText));
        // With nothing to break and no event running, there is nowhere to go, and the button is
        // hidden.
        _button.Visible = IsReady || _system.IsActive;
        _button.KeyWord = IsReady ? PinataViewClaimTxt : GenericPlay;
        _button.Clicked = IsReady ? FallNight : Play;
    }

    // It goes on from what the player saw last, and celebrates each piñata that he has filled since.
    IEnumerator<Wait> AnimateFillBar()
    {
        int seen = _run.LastSeenCheckpointIndex;
        // Nothing has been won since the last visit.
        if (_run.LastSeenTotalLevelCount == _run.Progress)
            yield break;
        yield return Wait.Seconds(StepTime);
        // If the first two need 5 and 10 and the player comes from 0 to 18, the bar stops at 5 and
        // at 15, and then moves on to 18.
        for (; seen < _run.CheckPointIndex; seen++)
        {
            int total = _run.GetCombinedLevelCount(seen + 1);
            _bar.Value = total;
            yield return Wait.Seconds(StepTime);
            Celebrate(seen, isLast: total == _bar.Most);
            int shown = seen + 1;
            // Stored after each piñata, so that a view closed halfway goes on from there next time
            // instead of celebrating again.
            _system.Change(run => (run.LastSeenCheckpointIndex, run.LastSeenTotalLevelCount) = (shown, total));
            yield return Wait.Seconds(StepTime);
        }
        _bar.Value = _run.Progress;
        // What is stored is the progress that was shown, taken from the copy, and not what the
        // record may hold by now.
        _system.Change(run => run.LastSeenTotalLevelCount = _run.Progress);
    }

    void Celebrate(int index, bool isLast)
    {
        var checkpoint = _checkpoints[index];
        // A filled piñata that is not owed has been paid already, so there is nothing left to
        // break in it.
        if (_run.Owed.ContainsKey($"{index}"))
            checkpoint.SetActiveState();
        else
            checkpoint.MarkCheckpointComplete();
        checkpoint.PunchScale(new(isLast ? 0.8f : 0.1f), isLast ? 0.5f : 0.3f);
        _sparks.Burst(isLast ? 30 : 14, new(checkpoint.Middle, 0), Color.White);
        Feedbacks.Instance.BoosterClaim.Play();
        _pinata.Push(4);
    }

    void CheckpointPressed(PinataViewRewardCheckpoint checkpoint)
    {
        // The same tap has closed it.
        if (_closed != checkpoint)
            OpenInfo(checkpoint);
    }

    void OpenInfo(PinataViewRewardCheckpoint checkpoint)
    {
        // One bubble at a time. The old one goes even if the new checkpoint has nothing to show.
        CloseInfo();
        if (checkpoint.Rewards.Count == 0)
            return;
        // The finger that opens the bubble may still be down, and Frame would otherwise close it
        // at once.
        _wasLifted = false;
        // It hangs inwards where its place is near the edge.
        _info = checkpoint.Add(
            new RewardBubble(checkpoint.Rewards, tail: 0.5f + checkpoint.Middle.X / 1800)
            {
                Anchor = Anchor.Top,
                Offset = new(0, 10),
                Scale = default,
            }
        );
        _info.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }

    void CloseInfo()
    {
        // The parent has to be read before the bubble is destroyed. With no bubble open, this is
        // null.
        _closed = _info?.Parent as PinataViewRewardCheckpoint;
        _info?.Destroy();
        _info = null;
    }

    void Play()
    {
        LogPress(GetUIName());
        Close();
        _system.Play();
    }

    // Everything leaves but the piñata and the player.
    void FallNight()
    {
        LogUIInteraction("pinata_view_claim", UIViewAction.button_press, GetUIName(), "button");
        CloseInfo();
        // From here on a second tap on the button cannot start the night again.
        _party.IsTouchable = _button.IsTouchable = false;
        _party.FadeTo(0, 0.25f);
        // The breathing that Started began has to end first, or it would go on changing the scale
        // while the button shrinks.
        _button.StopAll();
        _button.ScaleTo(0, 0.2f).Eased(Ease.InBack);
        _night.FadeTo(1, 0.4f);
        // This ends the gentle pushes from Started. Stronger ones begin below, once it is on its
        // way to the middle.
        _pinata.StopAll();
        _pinata.MoveToMiddle(0.5f);
        Feedbacks.Instance.PinataSwish.Play();
        _prompt.ScaleTo(1, 0.35f).Eased(Ease.OutBack).Delayed(0.3f);
        _prompt.Breathe(0.08f);
        _pinata.Breathe(() => _pinata.Push(5, 0.5f));
        // The second half of a double tap is not meant for it.
        this.After(0.35f, () => _front.Add(new Bat(Break)));
        // Its halves take a moment to make, and the hit must not wait for them.
        _ = (_system.Toy.Half(hasHead: true), _system.Toy.Half(hasHead: false));
    }

    void Break()
    {
        // This breaks the first piñata that is owed and opens the reward animation. The view stays
        // beneath it while the piñata bursts, and then closes.
        _system.ClaimPendingRewards();
        // It goes on in a light of its own.
        _pinata.Visible = _prompt.Visible = false;
        this.After(PinataRewardAnimation.Bursting, Close);
    }

    /// <summary>A tap anywhere hits it.</summary>
    sealed class Bat : Widget, ITouchable
    {
        /// <summary>
        /// What the hit does, or null once it has been used.
        /// </summary>
        Action? _hit;

        public Bat(Action hit) => (_hit, Anchor) = (hit, Anchor.Fill);

        bool ITouchable.WaitsForTap => true;

        void ITouchable.Pressed(Touch touch)
        {
            // The action is taken out before it runs, so one night gives one hit. A second one
            // would claim the next owed piñata as well, without its being shown here.
            var hit = _hit;
            _hit = null;
            hit?.Invoke();
        }
    }
}
