/*
 * Shows the calendar with its claim button, the chain of film gifts and a footer. Frame calls
 * ShowTimes when the second changes, which refreshes the countdowns and redraws the free gift if
 * its readiness has changed. A claim goes through FreeClaimButtonPressed, and after one, leaving
 * the popup asks for the offers.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>A gift for each day, and some more for those who watch.</summary>
public sealed class DailyRewardsView : UIView, IFrame
{
    readonly DailyRewardsContent _content;
    readonly DailyRewardCalendar _calendar = new();
    readonly Button _free = new() { Size = new(700, 168), Rounding = 84 };
    readonly DailyRvChain _chain;
    int _second;
    /// <summary>
    /// Null at first, so that the first ShowTimes differs from it and draws the calendar and
    /// button.
    /// </summary>
    bool? _isReady;
    bool _canShowFSP;

    DailyRewardsView(DailyRewardsContent content)
    {
        _content = content;
        _chain = new(Data);
        ShowActionType = GlobalViewActionType.DailyReward;
        this.KeyWord = DailyRewardsTitle;
        HasClose = true;
        HasRays = true;
        Spacing = 32;
        // There is room for one of them, below the coins and lives.
        var footer =
            content.MakeConnectionsBanner?.Invoke(Close)
            ?? new NotificationFooterCheckBox(content.NotificationPermission, isDue: Data.DailyRewardFirstRewardCollected);
        Content = [_calendar, _free, _chain, footer];
        Lowered = footer.Visible ? footer.Size.Y / 2 : 0;
        // With no free gifts set up, the chain and footer stand alone.
        _calendar.Visible = _free.Visible = Data.FreeRewards.Count > 0;
        _free.Clicked = FreeClaimButtonPressed;
        ShowTimes();
    }

    DailyRewardData Data => _content.Data;

    public static DailyRewardsView? Create(DailyRewardsContent content, Action? callBack = null) =>
        Open(() => new DailyRewardsView(content) { Closed = callBack });

    void IFrame.Frame()
    {
        if (_second != ServerTime.NowEpoch)
            ShowTimes();
    }

    protected override void Leaving()
    {
        base.Leaving();
        if (_canShowFSP)
            _content.FSPDailyRewardSystem.ShowFSP();
    }

    void ShowTimes()
    {
        _second = ServerTime.NowEpoch;
        _chain.ShowTime();
        bool isReady = Data.HasCoinReward;
        if (_isReady != isReady)
            ShowFreeReward(isReady);
        // The remaining time may be below 0, so it is cut off there: -3 shows as 0.
        if (!isReady)
            _free.Text = CustomUtilities.TimeFromSecondsDoubleLetter(Math.Max(0, Data.FreeReward.GetRemainingTime()));
    }

    void ShowFreeReward(bool isReady, bool isCollected = false)
    {
        _isReady = _free.IsEnabled = isReady;
        _free.Icon = isReady ? null : new Art("clock");
        _free.TextSize = isReady ? 80 : 64;
        if (isReady)
            _free.KeyWord = DailyRewardsCollect;
        // The calendar is drawn here and not each second, so its collected animation is not cut
        // short by a countdown.
        _calendar.Show(Data, isCollected);
    }

    internal void FreeClaimButtonPressed()
    {
        if (Data.ClaimFreeReward() is not { } gift)
            return;
        _canShowFSP = true;
        // This sets _isReady to false before ShowTimes runs. Otherwise ShowTimes would see the
        // change itself and draw the calendar without isCollected.
        ShowFreeReward(isReady: false, isCollected: true);
        ShowTimes();
        _content.RewardManager.Pay(gift);
    }
}
