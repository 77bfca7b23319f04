using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Events;

/// <summary>How many donuts the player has, and how many a win brings if that has grown. Donuts that he is given fly here.</summary>
public sealed class DonutCrazeViewCounter : Button, IRewardTarget
{
    readonly DonutCrazeSystem _system;
    readonly Badge _multiplier = new();

    public DonutCrazeViewCounter(DonutCrazeSystem system)
    {
        _system = system;
        Anchor = Anchor.Top;
        Pivot = new(0.5f);
        Size = new(250, 104);
        Rounding = 52;
        Lip = 10;
        Tone = Palette.Current.Dark;
        Icon = RewardTypes.Donuts.Icon;
        IconSize = 78;
        TextSize = 62;
        Add(_multiplier);
        Show();
    }

    public Vector2 Landing => Middle - new Vector2(60, 0);

    bool IRewardTarget.Takes(IAPRewardType type) => type == RewardTypes.Donuts;

    protected override void Enabled()
    {
        base.Enabled();
        UIView.OnViewStateUpdated += ViewStateUpdated;
    }

    protected override void Disabled()
    {
        base.Disabled();
        UIView.OnViewStateUpdated -= ViewStateUpdated;
    }

    // What has lain over it may have brought some.
    void ViewStateUpdated(UIView view, bool shown) => Show();

    public void Show()
    {
        var run = _system.UserData;
        // What is left after the last box is here until the player sees what it turns into.
        Text = Amounts.Text(run.HasCompletedAllStages ? run.ConvertedDonuts : run.DonutsCount);
        _multiplier.Count = _system.IsRVMultiplierActive ? _system.MultiplierValue : 0;
    }
}
