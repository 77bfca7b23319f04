/*
 * Plays what a win has done to the player's place in the league. The constructor takes the table
 * from before the win, notes the old and new place of each rival in reach, and arranges the rows
 * as they were. Started runs Climb, which drives Lift and Move over time; each stores its number
 * and calls Arrange, which places the rows anew. The player's row is a child of this widget and
 * not of the clipping window, so it can stand out over the window's edge.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.App.Effects;

namespace TessaSort.Social;

/// <summary>
/// A piece of the league's table on the card of a won level. The player's row lifts out of it and climbs past everybody whom this win has
/// overtaken; they slip away below it, and its neighbours make room.
/// </summary>
/// <remarks>All of it follows from two numbers: how far he is lifted, and the place at which he is, which runs smoothly from the old to the new one.</remarks>
sealed class LeagueRankLevelCompleteView : Widget
{
    // The others are seen from farther away.
    const float Far = 0.82f;
    const float Step = 128;
    const int Slots = 4;
    const float Head = 112;

    // How far the neighbours of a lifted row give way.
    const float Room = 34;

    const float Lean = 2.4f;

    // How much of the lift stays when he has landed: nobody has to look for himself.
    const float Landed = 0.4f;

    const float ScoreDelay = 0.9f;
    /// <summary>
    /// The climb takes 0.7 s and half a second more for each place, up to four: one place takes 1.2
    /// s, four or forty take 2.7 s.
    /// </summary>
    const float SCROLL_BASE_DURATION = 0.7f;
    const float SCROLL_MAX_DELTA_DURATION = 2;
    const int SCROLL_MAX_DELTA = 4;

    static readonly FeedbackPlayer RankingStartSound = new(() => Rise("G4 C5 E5"));
    static readonly FeedbackPlayer RankingStopSound = new(() => Pluck("C5+G5 E5+C6")) { Haptic = HapticsSystem.PlayMediumHaptic };

    // Each place is heard a little higher than the one before.
    static readonly FeedbackPlayer PassedSound = new(() => Pluck("C5"))
    {
        PitchController = new(0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24) { TimeOut = 1.2f },
        Haptic = HapticsSystem.PlaySelectionHaptic,
    };

    static readonly Palette Colors = Palette.Current;

    readonly LeagueScreens _screens;
    readonly LeagueRankings _rankings;
    /// <summary>
    /// The ranks before and after the win. A smaller number is higher up, so a climb runs from
    /// _last down to _current.
    /// </summary>
    readonly int _last;
    readonly int _current;
    /// <summary>
    /// Rivals whom the player overtakes fall by one. When he goes from 9 to 6, those at 6, 7 and 8
    /// get 7, 8 and 9, and rows are made only for the old places 3 to 12 without his own.
    /// </summary>
    readonly List<(LeagueRankCell Cell, int Last, int Current)> _others = [];
    readonly LeagueRankCell _user;
    readonly Widget _window = new()
    {
        Anchor = Anchor.FillTop,
        Offset = new(0, -Head),
        Size = new(0, Slots * Step + Room),
        Clips = true,
    };
    readonly Widget _wake = new() { Alpha = 0 };

    /// <summary>
    /// A rank with a fraction on the way: at 6.5 he is halfway past the rival who was sixth.
    /// </summary>
    float _place;
    float _lift;

    public LeagueRankLevelCompleteView(LeagueScreens screens, LeagueRankings rankings)
    {
        (_screens, _rankings) = (screens, rankings);
        var before = rankings.CreateLastRankings();
        (_last, _current) = (before.CurrentRank, rankings.CurrentRank);
        Size = new(846, Head + _window.Size.Y + 44);
        var tone = LeaguesBannerInfo.GetBannerInfoAtIndex(screens.CurrentLeague).Panel;
        Add(
            new Card
            {
                Size = new(926, Size.Y),
                Rounding = 64,
                Lip = 14,
                Shadow = 0,
                Tone = tone,
                Children =
                [
                    new Caption
                    {
                        Anchor = Anchor.Top,
                        Offset = new(0, -12),
                        Spacing = 16,
                        Icon = LeagueTrophies.Of(screens.CurrentLeague),
                        IconSize = 88,
                        Text = screens.NameOf(screens.CurrentLeague),
                        Style = tone.Text(52) with { Outline = tone.Lip },
                        Room = new(800, 90),
                    },
                    _window,
                ],
            }
        );
        Add(_wake);
        for (int side = -1; side <= 1; side += 2)
        for (int i = -1; i <= 1; i++)
            _wake.Add(
                new Widget
                {
                    Offset = new(540 * side + 26 * i, -170 - 36 * MathF.Abs(i)),
                    Size = new(22, 380),
                    Picture = new Spot(0.1f),
                    Color = Color.Rgb(0x8FC4FF, 0.9f),
                }
            );
        // Nobody else comes into sight on the way.
        foreach (var row in before.RankInfos)
            if (!row.IsUser && row.Rank > _current - Slots && row.Rank < _last + Slots)
                _others.Add(
                    (
                        _window.Add(new LeagueRankCell(screens.Social, row)),
                        row.Rank,
                        row.Rank >= _current && row.Rank < _last ? row.Rank + 1 : row.Rank
                    )
                );
        // He starts with his row of the old table, found at his rank less 1, and so with the old
        // score. Climb adds the new level later.
        _user = Add(new LeagueRankCell(screens.Social, before.RankInfos[_last - 1]));
        // Arrange reads the place, both slots and all the rows, so these have to be set before it.
        _place = _last;
        FirstSlot = SlotOf(_last, Slots - 2, rankings.RankInfos.Count);
        LastSlot = SlotOf(_current, 1, rankings.RankInfos.Count);
        Arrange();
    }

    /// <summary>
    /// Slots count from 0 at the top. He starts in slot 2 where the table allows it: at place 2
    /// only one rival is above him, which makes it slot 1, and the last of a long table stands in
    /// slot 3.
    /// </summary>
    float FirstSlot { get; }

    /// <summary>
    /// Slot 1 is wanted, which keeps the next rival ahead in sight; the first place gets slot 0.
    /// </summary>
    float LastSlot { get; }

    // The more places, the longer.
    float ScrollDuration =>
        SCROLL_BASE_DURATION + SCROLL_MAX_DELTA_DURATION * MathF.Min(_last - _current, SCROLL_MAX_DELTA) / SCROLL_MAX_DELTA;

    protected override void Started() => this.Run(Climb());

    // Where somebody of this place stands in the window, so that it is full.
    static float SlotOf(int rank, int wanted, int players) =>
        Math.Clamp(wanted, Math.Max(0, Slots - 1 - (players - rank)), Math.Min(Slots, rank) - 1);

    // Quick past the first, and so slow at the end that one sees who was the last.
    static float Way(float time) => 1 - MathF.Pow(1 - MathF.Pow(time, 1.6f), 1.5f);

    IEnumerator<Wait> Climb()
    {
        yield return Wait.Seconds(ScoreDelay);
        // Who climbs for the first time hears why.
        if (!_screens.Leagues.LeagueInfoPopupShown && UIView.Open(() => new LeaguesInfoView(_screens)) is { } rules)
            yield return Wait.Until(() => !rules.IsThere());
        _user.UpdateScoreCounter();
        Feedbacks.Instance.StarsCollectSound.Play();
        // Without a new place there is nothing to lift or to pass, so only the score and the zone
        // are shown.
        if (_last == _current)
        {
            ShowZone();
            yield break;
        }
        yield return Wait.Seconds(0.3f);
        RankingStartSound.Play();
        yield return Wait.For(this.Count(0, 1, 0.35f, Lift).Eased(Ease.OutBack));
        // The time runs evenly here, since Move eases it through Way.
        yield return Wait.For(this.Count(0, 1, ScrollDuration, Move));
        RankingStopSound.Play();
        bool isOnPodium = _current <= LeaguesSystem.TOP_POS_COUNT;
        if (isOnPodium)
        {
            _screens.Celebrate(this);
            Feedbacks.Instance.ConfettiFeedbacks.Play();
        }
        // At 0.4 his scale is 0.78 + 0.22 * 0.4, about 0.87, still above the rivals' 0.82, and his
        // lean is back to 0.
        yield return Wait.For(this.Count(1, Landed, 0.3f, Lift).Eased(Ease.OutBack));
        ShowGain();
        if (isOnPodium)
            Sparkle();
        else
            ShowZone();
    }

    void ShowZone()
    {
        var zone = Add(
            new LeagueZone(_screens, _rankings)
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, 4),
                Scale = default,
            }
        );
        zone.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Delayed(0.2f);
    }

    // So many places higher.
    void ShowGain()
    {
        var gain = _user.Add(
            new Pill
            {
                Anchor = Anchor.TopLeft,
                Pivot = new(0.5f),
                Offset = new(84, 26),
                Size = new(190, 92),
                Lip = 10,
                Tone = Colors.Green,
                Icon = new Art("up"),
                IconSize = 54,
                Text = $"{_last - _current}",
                TextSize = 60,
                Scale = default,
            }
        );
        gain.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        Feedbacks.Instance.PickTessagon.Play();
    }

    // He is crowned, and his chest has become a better one.
    void Sparkle()
    {
        var face = _user.Portrait;
        var laurel = face.Add(
            new Widget
            {
                Size = Frames.Reach / 1.24f * face.Size,
                Picture = LeagueMedals.LaurelOf(_current),
                Scale = default,
            }
        );
        face.MoveChild(laurel, 0);
        laurel.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        foreach (var (index, (x, y, size)) in new[] { (52, 50, 90f), (-62, 44, 58f), (46, -56, 54f) }.Index())
        {
            // A row has a prize only while its Rank is among the first three. Arrange sets that
            // rank during the climb, so Sparkle has to come after it.
            var light = _user.Prize!.Add(
                new Widget
                {
                    Offset = new(x, y),
                    Size = new(size),
                    Picture = new Twinkle(),
                    Scale = default,
                }
            );
            light
                .ScaleTo(1, 0.25f)
                .Eased(Ease.OutBack)
                .Delayed(0.12f * index)
                .OnComplete(() => light.ScaleTo(0, 0.5f).Delayed(0.6f).OnComplete(light.Destroy));
        }
    }

    void Lift(float lift)
    {
        _lift = lift;
        Arrange();
    }

    void Move(float time)
    {
        float before = _place;
        _place = float.Lerp(_last, _current, Way(time));
        // Places per second, positive while he climbs. The lower bound keeps a frame of no length
        // from dividing by zero.
        float speed = (before - _place) / MathF.Max(World.Clock.Delta, 0.001f);
        // The streaks aim at full strength from 4 places per second on, and go a fifth of the way
        // there at each call, so they do not flicker.
        _wake.Alpha = float.Lerp(_wake.Alpha, Math.Clamp(speed / 4, 0, 1), 0.2f);
        Arrange();
    }

    void Arrange()
    {
        // Without a climb the division would be 0 / 0; he then stands at LastSlot from the start.
        float share = _last == _current ? 1 : (_last - _place) / (_last - _current);
        // The middle of slot 0, measured from the middle of this widget: 702 / 2 - 112 - 17 - 64 =
        // 158. Each slot below is 128 less.
        float top = Size.Y / 2 - Head - Room / 2 - Step / 2;
        float height = top - Step * float.Lerp(FirstSlot, LastSlot, share);
        _user.Offset = new(0, height);
        _user.Scale = new(float.Lerp(0.78f, 1, _lift));
        _user.Angles = new(0, 0, Lean * MathF.Max(0, _lift - Landed) / (1 - Landed));
        _user.Rank = (int)MathF.Round(_place);
        _wake.Offset = new(0, height);
        foreach (var (cell, last, current) in _others)
        {
            // Goes from 0 to 1 while the player covers the one place that he takes from this
            // rival. For somebody who falls from 6 to 7, that is his way from 7 to 6.
            float passed = current == last ? 0 : Ease.InOutSine(Math.Clamp(current - _place, 0, 1));
            // The distance from the player in places, negative above him. The same rival is at 6 -
            // 7 = -1 before, at 0 halfway, where the two rows meet, and at 7 - 6 = 1 afterwards.
            float way = last + passed - _place;
            // The extra room grows within one place of the player and stays the same beyond, so
            // the farther rows shift together.
            float y = height - Step * way - Room * _lift * Math.Clamp(way, -1, 1);
            // Counted from the middle of the window.
            cell.Offset = new(0, y - (Size.Y / 2 - Head - _window.Size.Y / 2));
            cell.Visible = MathF.Abs(cell.Offset.Y) < (_window.Size.Y + Step) / 2;
            // 0 at both ends and 1 halfway, so a row shrinks and tilts only while it is being
            // passed.
            float below = MathF.Sin(passed * MathF.PI);
            cell.Scale = new(Far * (1 - 0.05f * below));
            cell.Angles = new(0, 0, (last % 2 == 0 ? 1.4f : -1.4f) * below);
            // Asked before the rank changes below, which makes the test fail at the next call:
            // each rival is heard once.
            if (passed > 0.5f && cell.Rank != current)
                PassedSound.Play();
            cell.Rank = passed > 0.5f ? current : last;
        }
    }
}
