/*
 * Shows a tile with the remaining time for each timed booster, in one card. The tiles are built
 * once from the system's list; Show then runs on enabling and in every frame, reads the times
 * anew, and shows the card if a time is left and the ticker has its turn.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>The boosters that are free for a time, side by side over the way into the next level. When none is, there is nothing.</summary>
sealed class MainMenuTickerAnimation : MainMenuTicker, IFrame
{
    readonly TimedBoosterSystem _system;
    readonly Card _container;
    readonly (BoosterType Type, TimedBoosterTile Tile)[] _boosters;
    bool _hasSomething;

    public MainMenuTickerAnimation(TimedBoosterSystem system, Action tapped)
    {
        _system = system;
        _boosters = [.. system.InfoList.Select(status => (status.Type, new TimedBoosterTile(status.Reward.Icon) { Clicked = tapped }))];
        _container = new()
        {
            Anchor = Anchor.Bottom,
            Offset = new(0, 552),
            Padding = new(22, 18, 22, 30),
            Rounding = 60,
            Visible = false,
            StopsTouches = false,
            Children = [new Row { Spacing = 20, Children = [.. _boosters.Select(booster => booster.Tile)] }],
        };
        Add(_container);
    }

    /// <summary>
    /// Does not depend on HasTurn, so it can be true while the card is hidden.
    /// </summary>
    public override bool HasSomething => _hasSomething;

    protected override void Enabled() => Show();

    void IFrame.Frame() => Show();

    void Show()
    {
        bool isShown = false;
        foreach (var (type, tile) in _boosters)
        {
            tile.Time = _system.GetRemainingTime(type);
            isShown |= tile.Time > 0;
        }
        // Stored before HasTurn is mixed in, for the reason given at HasSomething.
        _hasSomething = isShown;
        isShown &= HasTurn;
        // Goes on only at a change; otherwise the scale would start from zero again in every
        // frame.
        if (_container.Visible == isShown)
            return;
        _container.Visible = isShown;
        _container.Scale = default;
        _container.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }
}
