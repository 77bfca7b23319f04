/*
 * Puts the daily gifts on the main menu and opens DailyRewardsView when pressed. Whether it is
 * locked is settled once, in the constructor; the badge and the words are worked out again by
 * Refresh, which runs at the start, when the language changes and when the server's second
 * changes.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>The way to the daily gifts. It counts those that wait, or else the time to the next free one.</summary>
sealed class DailyRewardButton : MainMenuButton, IFrame
{
    const string Placement = "daily_reward_mm_icon";

    readonly DailyRewardsContent _content;
    /// <summary>
    /// The server time of the last Refresh, by which Frame knows that the countdown is out of date.
    /// </summary>
    int _second;

    DailyRewardButton(DailyRewardsContent content)
    {
        _content = content;
        Clicked = ButtonPressed;
        IsEnabled = !Data.CanShowAsLocked;
        Toy = IsEnabled ? Gift.Icon : Gift.PaleIcon;
        if (!IsEnabled)
            Add(
                new Widget
                {
                    Size = new(100),
                    Offset = new(0, 8),
                    Picture = new Art("lock") { Tint = Palette.Current.Dark.Lip },
                }
            );
        // Needs IsEnabled, which decides both the badge and the words.
        Refresh();
    }

    DailyRewardData Data => _content.Data;

    /// <returns>Null when there are no gifts at all.</returns>
    public static DailyRewardButton? Create(DailyRewardsContent content) => content.Data.Config.ViewEnabled ? new(content) : null;

    protected override void Started()
    {
        base.Started();
        this.Breathe(() =>
        {
            if (News > 0)
                this.PunchScale(new(0.08f), 0.5f, vibrato: 2);
        });
    }

    protected override void LanguageChanged() => Refresh();

    void IFrame.Frame()
    {
        // Frames within the same second would only build the same words again.
        if (_second != ServerTime.NowEpoch)
            Refresh();
    }

    void Refresh()
    {
        _second = ServerTime.NowEpoch;
        // Two waiting video gifts and the coin gift make 3; a locked button shows 0 whatever
        // waits.
        News = IsEnabled ? Data.AvailableRvRewardsCount + (Data.HasCoinReward ? 1 : 0) : 0;
        // The order matters: locked names the level to reach, then anything waiting reads as free,
        // and only with nothing waiting does the countdown show.
        Words =
            !IsEnabled ? LocalizeString.Fill(MainMenuLevelNo, Data.Config.UnlockLevel)
            : News > 0 ? LocalizeString.Get(GenericFree)
            : CustomUtilities.TimeFromSecondsWithOutFinalCounter(Data.FreeReward.GetRemainingTime());
    }

    void ButtonPressed()
    {
        AnalyticsButtonClickLogger.LogButtonClickEvent(Placement, "button_press", "main_menu", "button");
        HapticsSystem.PlaySelectionHaptic();
        DailyRewardsView.Create(_content);
    }
}
