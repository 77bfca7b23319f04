/*
 * Shows on a menu button how the daily gifts stand, and opens their view when pressed. The
 * constructor either locks the button or fills it through UpdateTimer, which works out News and
 * Words from DailyRewardData. The callback given to Breathe in Started reads News anew, so the
 * button punches only while a coin gift is due.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>The way to the daily gifts. It says that one is free, or else how long it is to the next.</summary>
sealed class DailyRewardButton : GameEventButtonBase
{
    readonly DailyRewardsContent _content;

    DailyRewardButton(DailyRewardsContent content)
        : base("daily_reward_mm_icon")
    {
        // Data reads through this field, so it must be set before the lock check below.
        _content = content;
        (Title, Sentence) = (DailyRewardsTitle, DailyRewardsTask);
        (Toy, Ground) = (Gift.Icon, Color.Rgb(0xFFB45C));
        Kind = MainMenuButtonKind.Gift;
        if (Data.CanShowAsLocked)
            SetupLockedState(Data.Config.UnlockLevel);
        else
            UpdateTimer();
    }

    DailyRewardData Data => _content.Data;

    /// <returns>Null on days without gifts.</returns>
    public static DailyRewardButton? Create(DailyRewardsContent content) => content.IsThere ? new(content) : null;

    protected override void Started()
    {
        base.Started();
        this.Breathe(() =>
        {
            if (News > 0)
                this.PunchScale(new(0.08f), 0.5f, vibrato: 2);
        });
    }

    protected override void UpdateTimer()
    {
        IsOwing = Data.HasCoinReward;
        News = IsOwing ? 1 : 0;
        // There may be only those that films bring.
        bool hasCoins = Data.FreeRewards.Count > 0;
        // Coins decide first: with a coin list on cooldown and 3 film gifts left, this still
        // counts down to the coins. Only without a coin list do film gifts count.
        Words =
            IsOwing || !hasCoins && Data.AvailableRvRewardsCount > 0
                ? LocalizeString.Get(GenericFree)
                : CustomUtilities
                    .TimeFromSecondsWithOutFinalCounter((hasCoins ? Data.FreeReward : Data.RvRewards).GetRemainingTime())
                    .ToUpperInvariant();
    }

    protected override void ButtonPressed() => DailyRewardsView.Create(_content);
}
