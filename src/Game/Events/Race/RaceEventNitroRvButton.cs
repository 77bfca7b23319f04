using System.Diagnostics.CodeAnalysis;
using TessaSort.Ads;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>For a film the next won level counts double. There are only so many in a race.</summary>
sealed class RaceEventNitroRvButton : RVButton
{
    readonly RaceEventSystem? _system;
    readonly Pill _count = new()
    {
        Anchor = Anchor.Top,
        Pivot = new(0.5f),
        Size = new(190, 76),
        Rounding = 36,
        Lip = 8,
        Tone = Palette.Current.Dark,
        Icon = RaceEventInfoView.Nitro,
        IconSize = 72,
        TextSize = 42,
        IsTouchable = false,
    };
    bool _isArmed;

    /// <param name="armed">The player goes on with it at once.</param>
    [SetsRequiredMembers]
    public RaceEventNitroRvButton(RaceEventSystem system, Action armed)
    {
        _system = system;
        Size = new(330, 212);
        Rounding = 90;
        Lip = 22;
        TextSize = 84;
        IconSize = 84;
        Text = $"x{RaceEventSystem.NITRO_LEVEL_INCREASE}";
        Earned = system.ArmNitro;
        Reward = new(Feature.RaceEvent) { Placement = "race_event_nitro_rv", Callback = armed };
        Add(_count);
        Look();
    }

    // The one that waits for the next level is seen.
    protected override Tone Shown => _isArmed ? Palette.Current.Blue : base.Shown;

    protected override void Look()
    {
        base.Look();
        if (_system?.UserData is not { } run)
            return;
        _isArmed = run.IsNitroEnabled;
        _count.Text = $"{run.NitrosUsed + (_isArmed ? 1 : 0)}/{run.NitrosAvailable}";
        if (run.IsNitroAvailable)
            return;
        IsEnabled = false;
        Icon = _isArmed ? RaceEventInfoView.Nitro : new Art("check");
    }
}
