using TessaSort.Engine.Interface;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>The way into the race. Whoever is among the first three has his badge on it.</summary>
sealed class RaceEventMainMenuButton : GameEventButton
{
    readonly RaceEventSystem _system;
    readonly Widget _badge = new()
    {
        Anchor = Anchor.TopLeft,
        Pivot = new(0.5f),
        Offset = new(20, -24),
    };
    int _place;

    public RaceEventMainMenuButton(RaceEventSystem system, bool isLocked)
        : base(system, isLocked)
    {
        _system = system;
        Add(_badge);
    }

    protected override void UpdateTimer()
    {
        base.UpdateTimer();
        SetupBadge(_system.UserData);
    }

    // Once the race is over, only who has come in keeps his place.
    void SetupBadge(RaceEventRecord run)
    {
        int place =
            _system.State != RaceEventState.Active ? run.OwedPlace
            : run.Score > 0 ? _system.GetRankings(run).CurrentRank
            : 0;
        if (_place == place)
            return;
        _place = place;
        foreach (var old in _badge.Children.ToArray())
            old.Destroy();
        if (place is > 0 and <= RaceEventRecord.Places)
            _badge.Add(RaceEventBadges.Make(place, 84));
    }
}
