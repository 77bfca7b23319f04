/*
 * Explains the event in three pictured steps, all set up in the constructor.
 * RainbowLauncherEventView opens it from its info button and hands in the mode from the remote
 * config.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>How a launcher is won, what it does, and how it is lost.</summary>
sealed class RainbowLauncherInfoView : UIView
{
    /// <summary>
    /// The mode changes only the text of the first step, on winning levels; the steps on merging
    /// and on the penalty read the same in both.
    /// </summary>
    public RainbowLauncherInfoView(bool isStreakBased)
    {
        UIName = "rainbow_launcher_info_view";
        this.KeyWord = MultiGoalsRainbowLauncherTitle;
        TitleTone = Palette.Current.Violet;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = ClosesOutside = true;
        Spacing = 30;
        Content =
        [
            new InfoStep(
                Stars.Smiling,
                isStreakBased ? RainbowLauncherEventInfoScreenBeatLevelsStreakTxt : RainbowLauncherEventInfoScreenBeatLevelsTxt
            ),
            new InfoStep(RainbowLauncherEventSystem.Launcher, RainbowLauncherEventInfoScreenMergeTxt),
            new InfoStep(RainbowLauncherEventSystem.PaleLauncher, RainbowLauncherEventInfoScreenPenaltyTxt),
        ];
    }
}
