using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>How long the league still runs, by the device's own clock.</summary>
sealed class LeagueTimeCounter : Pill, IFrame
{
    readonly LeaguesTimer _timer;
    readonly Action _ended;

    /// <param name="ended">The time has run out while the player was looking.</param>
    public LeagueTimeCounter(LeaguesTimer timer, Action ended)
    {
        (_timer, _ended) = (timer, ended);
        Size = new(270, 84);
        Growth = 60;
        Lip = 8;
        Tone = Palette.Current.Dark;
        Icon = new Art("clock");
        IconSize = 50;
        TextSize = 42;
        IsTouchable = false;
    }

    protected override void Started() => Show();

    void IFrame.Frame() => Show();

    void Show()
    {
        if (!Visible)
            return;
        if (_timer.IsEventExpired)
        {
            Visible = false;
            _ended();
            return;
        }
        string left = _timer.GetRemainingTime();
        if (left != Text)
            Text = left;
    }
}
