using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>
/// Puts the player on the step on which he has seen himself last, and shows what has happened since. Each step counts as seen when he stands on
/// it: whatever ends the way, it goes on from there.
/// </summary>
/// <param name="glory">The light round the prize at the top.</param>
/// <param name="shown">Hears to which chest he is seen on his way, and how far.</param>
sealed class StackStreakPopupAnimations(
    LevelStreakSystem system,
    StackStreakTower tower,
    StackStreakProgressBar bar,
    Widget avatar,
    Widget glory,
    Action<int, int> shown
) : Widget, IFrameEnd
{
    static readonly Spray Puff = Spray.Dust with
    {
        Colors = [Color.White.Fade(0.7f)],
        Life = (0.3f, 0.6f),
        Speed = (100, 420),
        Radius = 50,
        Size = (50, 120),
    };

    // So many steps above the one of full size he is seen while he climbs, and else a little farther away.
    const float Near = 5;
    const float Far = 10;

    readonly StackStreakPopupAnimConfig _config = new();
    readonly Particles _smoke = new(Puff) { IsRunning = false };

    // At the height of which step the player is, on the side of which one, and how far above it.
    float _height;
    float _side;
    float _hop;
    float _ahead;

    int Steps => tower.Tiles.Count;

    /// <summary>The player has joined, and falls from the top of the tower to its foot.</summary>
    public void PlayFirstDrop() => this.Run(WhileBusy(PlayFirstDropAnimation()));

    protected override void Enabled()
    {
        if (_smoke.Parent is null)
            Add(_smoke);
        var run = system.UserData;
        _ahead = system.State == LevelStreakEventMacroState.Active ? Near : Far;
        if (system.State == LevelStreakEventMacroState.InvitePending)
        {
            // All that can be won is there.
            Stand(Steps);
            bar.Show(0);
            return;
        }
        int seen = Math.Clamp(run.StackEventStreakLastSeenRank, 0, Steps);
        Stand(seen);
        bar.Show(seen);
        Show(seen);
        if (seen == run.StreakCount)
            bar.Hint(seen);
        else
            this.Run(WhileBusy(AnimateItems(seen, run.StreakCount)));
    }

    void IFrameEnd.FrameEnd()
    {
        tower.Focus = bar.Rank - _ahead;
        tower.Arrange();
        bar.Follow();
        glory.Offset = tower.SeenChest(Steps, 0).Middle + new Vector2(0, 110);
        var (middle, size) = tower.SeenStep(_height, _side);
        avatar.Visible = !tower.IsInClouds(middle);
        avatar.Scale = new(1.35f * size);
        avatar.Offset = middle + new Vector2(0, (100 + 100 * _hop) * size);
    }

    // However it ends, the finger can move the tower again.
    IEnumerator<Wait> WhileBusy(IEnumerator<Wait> steps)
    {
        bar.IsBusy = true;
        try
        {
            yield return Wait.For(steps);
        }
        finally
        {
            bar.IsBusy = false;
        }
    }

    void Stand(int rank)
    {
        _height = _side = tower.Turn = rank;
        bar.Rank = rank;
        foreach (var tile in tower.Tiles)
            tile.IsWon = tile.StreakCountNumber <= rank;
    }

    void Show(int rank)
    {
        var (next, count) = system.Rules.Find(rank);
        int safe = rank - count;
        foreach (var tile in tower.Tiles)
            tile.IsSafe = tile.StreakCountNumber <= safe;
        bar.ShowNext(rank);
        shown(next, count);
    }

    IEnumerator<Wait> AnimateItems(int seen, int count)
    {
        yield return Wait.Seconds(seen == 0 ? _config.DelayBeforeAnimating / 2 : _config.DelayBeforeAnimating);
        yield return Wait.For(seen < count ? PlayAdvanceAnimation(seen, count) : PlayDropAnimation(seen, count));
        bar.Hint(count);
    }

    IEnumerator<Wait> PlayAdvanceAnimation(int seen, int count)
    {
        for (int rank = seen + 1; rank <= count; rank++)
        {
            if (rank <= count - _config.MostJumps)
            {
                tower.Tiles[rank - 1].IsWon = true;
                yield return Wait.For(Climb(rank, _config.CamBarFillDuration, 0, 0));
            }
            else
            {
                tower.Tiles[rank - 1].AnimateIn(_config.TileMoveDuration);
                yield return Wait.Seconds(0.7f * _config.TileMoveDuration);
                yield return Wait.For(Climb(rank, _config.AvatarJumpDuration, _config.AvatarJumpPower, _config.CameraDelay));
            }
            system.Saw(rank);
            if (bar.MarkChestStateReach(rank))
            {
                // He has done it, and sees that before the next way begins.
                var (reached, steps) = system.Rules.Find(rank - 1);
                shown(reached, steps + 1);
                if (rank == Steps)
                {
                    // Out of the last chest, which is in the middle then.
                    Add(new Confetti { Delay = 0 });
                    Feedbacks.Instance.ConfettiFeedbacks.Play();
                }
                yield return Wait.Seconds(_config.ChestDuration);
            }
            Show(rank);
        }
    }

    // He hops, and the tower comes after him.
    IEnumerator<Wait> Climb(int rank, float seconds, float power, float delay)
    {
        this.Count(
                0,
                1,
                seconds,
                share =>
                {
                    _height = _side = rank - 1 + share;
                    _hop = 4 * power * share * (1 - share);
                }
            )
            .OnComplete(() =>
            {
                if (power > 0)
                    Land();
            });
        var view = this.Count(rank - 1, rank, seconds, seen => tower.Turn = bar.Rank = seen).Delayed(delay);
        if (power > 0)
            view.Eased(Ease.InOutSine);
        yield return Wait.Until(() => view.IsOver);
    }

    IEnumerator<Wait> PlayDropAnimation(int seen, int count)
    {
        tower.Hit(seen, 0.5f);
        yield return Wait.Seconds(0.2f);
        Feedbacks.Instance.StreakBreak.Play();
        for (int rank = seen; rank > count; rank--)
            tower.Tiles[rank - 1].AnimateOut(rank % 2 == 0 ? 1 : -1, _config.TileMoveDuration);
        system.Saw(count);
        yield return Wait.Seconds(0.15f);
        yield return Wait.For(Fall(seen, count, MathF.Min(0.6f, 0.15f + (seen - count) / _config.AvatarDropSpeed)));
        Show(count);
    }

    IEnumerator<Wait> PlayFirstDropAnimation()
    {
        system.Saw(0);
        this.Count(_ahead, Near, _config.AvatarFirstDropDuration, ahead => _ahead = ahead);
        Feedbacks.Instance.StreakFallDown.Play();
        yield return Wait.For(Fall(Steps, 0, _config.AvatarFirstDropDuration));
        Show(0);
        bar.Hint(0);
    }

    // Straight down, past whatever is in the way.
    IEnumerator<Wait> Fall(int from, int to, float seconds)
    {
        int top = from;
        this.Count(
                from,
                to,
                seconds,
                height =>
                {
                    _height = height;
                    for (; top > to && top > height + 1; top--)
                        tower.Tiles[top - 1].AnimateOut(top % 2 == 0 ? 1 : -1, _config.TileMoveDuration);
                }
            )
            .Eased(Ease.InQuad)
            .OnComplete(Land);
        // However fast he gets, he stays in sight.
        float delay = MathF.Min(_config.CameraDelay, seconds / (from - to));
        // After ten steps the tower looks the same again, and so it need not turn so often.
        float turn = MathF.IEEERemainder(from - to, StackStreakTower.StepsInTurn);
        this.Count(to + turn, to, seconds, side => _side = tower.Turn = side);
        var view = this.Count(from, to, seconds, rank => bar.Rank = rank).Eased(Ease.InQuad).Delayed(delay);
        yield return Wait.Until(() => view.IsOver);
    }

    void Land()
    {
        Feedbacks.Instance.StreakHexPlace.Play();
        _smoke.Burst(12, new(avatar.Offset - new Vector2(0, 90 * avatar.Scale.Y), 0), Color.White);
        avatar.PunchAngles(new(0, 0, 8), 0.3f, vibrato: 6);
    }
}
