/*
 * Seats avatar cards in a ring on one stone and plays the step to the next. The constructor
 * gathers those who stood there before. Advance then runs over several frames: survivors jump, the
 * others fall, the stone sinks, and the focus of the path moves on. Settle puts the end state in
 * place at once, by throwing all cards away and gathering new ones, and Advance ends with it
 * unless the player has fallen. Stones and cards are laid out anew at each frame's end, from the
 * path's focus and each card's stone and seat.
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

namespace TessaSort.Events;

/// <summary>The player among others on his stone. Those who are still in it jump on, the stone goes down, and the rest fall with it.</summary>
sealed class CloudQuestCrowd : Widget, IFrameEnd
{
    const float UserHeight = 70;

    /// <summary>
    /// Half the width and half the height of the ellipse on which the others stand.
    /// </summary>
    static readonly Vector2 Ring = new(370, 176);

    static readonly Spray Dust = Spray.Dust with { Life = (0.25f, 0.5f), Speed = (60, 260), Radius = 26, Size = (26, 60) };

    readonly CloudQuestEventSystem _system;
    readonly CloudQuestPath _path;
    readonly CloudQuestAdvance _advance;
    readonly Particles _dust = new(Dust) { IsRunning = false };
    readonly List<CloudQuestEventUserCard> _cards = [];

    public CloudQuestCrowd(CloudQuestEventSystem system, CloudQuestPath path, CloudQuestAdvance advance)
    {
        (_system, _path, _advance) = (system, path, advance);
        _path.Focus = advance.Stone;
        Gather(advance.Stone, advance.Before, hasPlayer: true);
        Add(_dust);
    }

    bool HasPlayer => _advance.Reason != EventViewOpenReason.LevelFail;

    /// <summary>
    /// Throws if he has no card, as after Settle on a lost level, so it may be asked for only while
    /// he is seated.
    /// </summary>
    CloudQuestEventUserCard User => _cards.First(static card => card.IsUser);

    /// <summary>One after the other, the player first.</summary>
    public void PopIn(float seconds)
    {
        User.Pop(0);
        // With seven cards the six others wait 1/7 to 6/7 of the given time.
        foreach (var (i, card) in _cards.Where(static card => !card.IsUser).Index())
            card.Pop(seconds * (i + 1) / _cards.Count);
    }

    /// <summary>Nobody stands still for long.</summary>
    public void Cheer()
    {
        foreach (var card in _cards)
            card.Cheer(card.IsUser ? 44 : 18);
    }

    /// <summary>Who is still in it jumps to the next stone, and all others fall with the old one.</summary>
    public IEnumerator<Wait> Advance()
    {
        float delay = 0;
        if (HasPlayer)
        {
            // He keeps his seat on the next stone.
            Jump(User, User.Seat, 0);
            delay = 0.34f;
        }
        // Those in front go first, and the last ones hurry.
        float pause = 0.16f;
        // Gather stores the cards from back to front, so reversing them sends the front ones
        // first.
        foreach (var card in _cards.Where(card => !card.IsUser && _advance.After.Contains(card.Player)).Reverse())
        {
            // The seat follows from the index in After, just as Gather works it out in Settle, so
            // nobody shifts when the cards are made anew.
            Jump(card, PlaceOf(_advance.After.FindIndex(other => other == card.Player), _advance.After.Count), delay);
            delay += pause;
            // The pauses shrink from 0.16 to 0.144 to 0.13 seconds, so behind the player the jumps
            // start at 0.34, 0.5 and 0.644. However many there are, the pauses add up to less than
            // 1.6 seconds.
            pause *= 0.9f;
        }
        yield return Wait.Seconds(delay + 0.75f);
        float turn = 70;
        // This reads the card list across waits. Whoever calls Settle from outside has to stop
        // this routine first, as a list changed during the loop makes it throw.
        foreach (var card in _cards.Where(card => card.IsUser ? !HasPlayer : !_advance.After.Contains(card.Player)))
        {
            // The sign flips and the size grows each time: -84, 100.8, -121.
            card.Fall(turn = -1.2f * turn);
            yield return Wait.Seconds(0.14f);
        }
        _path.Sink(_advance.Stone, 1.1f);
        yield return Wait.Seconds(HasPlayer ? 0.5f : 1.3f);
        // Without the player the focus stays on the old stone, and the cards are not gathered
        // again.
        if (!HasPlayer)
        {
            LandSoftly();
            yield break;
        }
        yield return Wait.For(_path.Count(_advance.Stone, _advance.Stone + 1, 0.9f, focus => _path.Focus = focus).Eased(Ease.InOutCubic));
        Settle();
    }

    /// <summary>Everybody is at once where he belongs. The places of those who have fallen are taken by others.</summary>
    public void Settle()
    {
        // Comes first, so that a tween still running on the path can't overwrite what is set
        // below.
        _path.StopAll();
        foreach (var card in _cards)
            card.Destroy();
        _cards.Clear();
        Gather(_advance.Stone + 1, _advance.After, HasPlayer);
        if (!HasPlayer)
        {
            _path.Sink(_advance.Stone, 0);
            LandSoftly();
            return;
        }
        _path.Focus = _advance.Stone + 1;
        // Those who were on the old stone have been seen already, so only newcomers pop in.
        foreach (var card in _cards.Where(card => !card.IsUser && !_advance.Before.Contains(card.Player)))
            card.Pop(0.1f);
    }

    void IFrameEnd.FrameEnd()
    {
        // The path goes first, because the cards are arranged by it.
        _path.Arrange();
        foreach (var card in _cards)
            card.Arrange(_path);
    }

    static Vector2 PlaceOf(int seat, int count)
    {
        // The half step centres each seat in its share of the circle. With four seats the angles
        // are 45, 135, 225 and 315 degrees, so X is about 262 to either side and Y about 184 or
        // -64.
        var (sin, cos) = MathF.SinCos(MathF.Tau * (seat + 0.5f) / count);
        return Ring * new Vector2(sin, cos) + new Vector2(0, 60);
    }

    // Those behind are drawn first.
    void Gather(int stone, List<CloudQuestEventEntityData> others, bool hasPlayer)
    {
        // A null player stands for the user himself.
        List<(CloudQuestEventEntityData? Player, Vector2 Seat)> seats = hasPlayer ? [(null, new(0, UserHeight))] : [];
        seats.AddRange(others.Select((other, i) => ((CloudQuestEventEntityData?)other, PlaceOf(i, others.Count))));
        // Advance relies on this order too when it picks who jumps first.
        foreach (var (player, seat) in seats.OrderByDescending(static one => one.Seat.Y))
            _cards.Add(Add(new CloudQuestEventUserCard(_system.CardOf(player), player) { Stone = stone, Seat = seat }));
    }

    // Nobody is hurt: the clouds have caught him.
    void LandSoftly()
    {
        // The cloud comes after the card among the children, so it is drawn over it.
        var cloud = Add(
            new Widget
            {
                Offset = new(0, -270),
                Scale = default,
                Children =
                [
                    _system.CardOf(null),
                    new Widget
                    {
                        Offset = new(0, -200),
                        Size = new(620),
                        Picture = StackStreakPictures.Cloud,
                    },
                ],
            }
        );
        cloud.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        Feedbacks.Instance.TreasureQuestCardPop.Play();
    }

    void Jump(CloudQuestEventUserCard card, Vector2 seat, float delay)
    {
        card.NextSeat = seat;
        card.Jump(
            delay,
            () =>
            {
                _path.Dip(card.Stone + 1);
                _dust.Burst(5, new(card.Middle - new Vector2(0, 20), 0), Color.White);
            }
        );
    }
}
