/*
 * The count of watched films lives in the system, not here: Earned raises it, and Watched then
 * reads it anew for the text and the next reward, and calls _joined once the total is reached.
 */
using System.Diagnostics.CodeAnalysis;
using TessaSort.Ads;
using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>Joining takes some films. With the last one the player is in the race.</summary>
sealed class RaceEventRvButton : RVButton
{
    readonly RaceEventSystem _system;
    readonly Action _joined;

    [SetsRequiredMembers]
    public RaceEventRvButton(RaceEventSystem system, Action joined)
    {
        (_system, _joined) = (system, joined);
        Size = new(700, 196);
        Rounding = 98;
        Lip = 20;
        TextSize = 92;
        Earned = system.WatchedToJoin;
        Reward = new(Feature.RaceEvent);
        UpdateRvCountText();
    }

    void UpdateRvCountText()
    {
        var (watched, total) = _system.JoiningRvs;
        Text = $"{watched}/{total}";
        // Placement numbers the film to come, from 1: with none watched it ends in 1, after the
        // first in 2.
        Reward = new(Feature.RaceEvent) { Placement = $"race_event_join_rv_{watched + 1}", Callback = Watched };
    }

    void Watched()
    {
        // He may have closed the invitation meanwhile.
        if (IsGone)
            return;
        UpdateRvCountText();
        // A count beyond the total joins too.
        if (_system.JoiningRvs is var (watched, total) && watched >= total)
            _joined();
    }
}
