/*
 * Shows the boxes as a row of tickets that slides under the finger and snaps to a whole page.
 * Dragging, tapping and finishing a box all end in Place, which lays out tickets and lines around
 * one fractional position. TurnTo animates that position, and a press stops the animation so that
 * the finger takes over where the strip is. StartAnimation moves the current box on by one and
 * expects to be called once for each box that is filled.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A strip of tickets, one for each box. It always rests with one in its middle, and a tap on that says what it brings.</summary>
public sealed class DonutCrazeRewardsBar : Widget, ITouchable, IFrame
{
    const float Step = DonutCrazeTicket.Width + 34;
    const float SnapTime = 0.35f;

    readonly List<DonutCrazeTicket> _tickets = [];
    readonly List<ProgressBar> _lines = [];
    /// <summary>
    /// The number of the box being filled, counted from 1 like the tickets' stages; its page in the
    /// list is one less.
    /// </summary>
    int _current;
    /// <summary>
    /// The page in the middle, counted from 0. It is fractional while the strip moves: 1.5 is
    /// halfway between the second and third ticket.
    /// </summary>
    float _place;
    Tween? _turning;
    Widget? _bubble;
    bool _hasJustClosed;

    public DonutCrazeRewardsBar(DonutCrazeSystem system)
    {
        Size = new(1242, 170);
        var run = system.UserData;
        int count = run.Rules.RemoteStageData.Count;
        // One line fewer than tickets, each between two neighbours. It is full when the box on its
        // left is: at level 3 the first two are.
        for (int i = 1; i < count; i++)
            _lines.Add(
                Add(
                    new ProgressBar
                    {
                        Size = new(90, 26),
                        Rounding = 13,
                        Most = 1,
                        Value = i < run.CurrentLevel ? 1 : 0,
                        Tone = Palette.Current.Yellow,
                        Seconds = 1,
                    }
                )
            );
        for (int stage = 1; stage <= count; stage++)
        {
            var ticket = Add(new DonutCrazeTicket(stage, system.GetRewards(stage - 1)));
            if (stage < run.CurrentLevel)
                ticket.Tick(isNew: false);
            _tickets.Add(ticket);
        }
        // After the last box the level lies beyond the count, and the last ticket stays the
        // current one.
        _current = Math.Min(run.CurrentLevel, count);
        Mark();
        Place(_current - 1);
    }

    /// <summary>Turns to the box that is being filled.</summary>
    public void GoToCurrentPage() => TurnTo(_current - 1);

    /// <summary>That box is full, and the next one has its turn.</summary>
    public void StartAnimation()
    {
        _tickets[_current - 1].Tick(isNew: true);
        // No line leads on from the last ticket, so the index below would be out of range.
        if (_current == _tickets.Count)
            return;
        _lines[_current - 1].Value = 1;
        _current++;
        Mark();
        GoToCurrentPage();
    }

    /// <summary>
    /// Only a move that is more sideways than upright belongs to the strip.
    /// </summary>
    bool ITouchable.Claims(Touch touch) => MathF.Abs(touch.Point.X - touch.Start.X) > MathF.Abs(touch.Point.Y - touch.Start.Y);

    void ITouchable.Pressed(Touch touch)
    {
        _turning?.Stop();
        // To be read before the bubble is closed, which clears it. The tap that closes a bubble
        // this way does not open another.
        _hasJustClosed = _bubble is not null;
        CloseBubble();
    }

    void ITouchable.Dragged(Touch touch)
    {
        // A little give at both ends, but less than half a page: with five tickets the range is
        // -0.4 to 4.4, which still rounds to a page from 0 to 4.
        if (touch.IsDrag)
            Place(Math.Clamp(_place - touch.Delta.X / Step, -0.4f, _tickets.Count - 0.6f));
    }

    void ITouchable.Released(Touch touch) => TurnTo((int)MathF.Round(_place));

    void ITouchable.Cancelled() => TurnTo((int)MathF.Round(_place));

    void ITouchable.Tapped(Touch touch)
    {
        var ticket = _tickets.MinBy(ticket => MathF.Abs(ticket.Middle.X - touch.Point.X))!;
        // Taken before the strip turns. A tap on a ticket at the side only brings it to the
        // middle, and it takes another to see its rewards.
        bool isShown = MathF.Abs(ticket.Stage - 1 - _place) < 0.5f;
        TurnTo(ticket.Stage - 1);
        if (isShown && !_hasJustClosed && ticket.Rewards.Count > 0 && ticket.Stage >= _current)
            _bubble = ticket.Add(new RewardBubble(ticket.Rewards, isBelow: true) { Anchor = Anchor.Bottom, Offset = new(0, -6) });
    }

    // Any touch closes it.
    void IFrame.Frame()
    {
        if (_bubble is not null && World.Of<Pointer>().IsDown)
            CloseBubble();
    }

    void TurnTo(int page)
    {
        _turning?.Stop();
        // The inner Max keeps the upper bound from falling below 0 with no tickets, where Clamp
        // would throw.
        page = Math.Clamp(page, 0, Math.Max(0, _tickets.Count - 1));
        if (_place != page)
            _turning = this.Count(_place, page, SnapTime, Place).Eased(Ease.OutBack);
    }

    void Place(float place)
    {
        _place = place;
        foreach (var (i, ticket) in _tickets.Index())
        {
            ticket.Offset = new((i - place) * Step, 0);
            // 1.1 in the middle, 1 at half a page away, and 0.9 from a whole page on.
            ticket.Scale = new(float.Lerp(1.1f, 0.9f, MathF.Min(1, MathF.Abs(i - place))));
        }
        foreach (var (i, line) in _lines.Index())
            line.Offset = new((i + 0.5f - place) * Step, 0);
    }

    void Mark()
    {
        foreach (var ticket in _tickets)
            ticket.IsCurrent = ticket.Stage == _current;
    }

    void CloseBubble()
    {
        _bubble?.Destroy();
        _bubble = null;
    }
}
