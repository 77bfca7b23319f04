using System.Text.RegularExpressions;
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Level;

/// <summary>What the player loses if he gives his level up while something is at stake in events: a life, and what he has there. Fewer things are shown larger; of many he sees those in which most is at stake.</summary>
sealed partial class GameEventsFailPanel : Column
{
    const float REWARD_SCALE_1 = 1.7f;
    const float REWARD_SCALE_2 = 1.4f;
    const float REWARD_SCALE_3 = 1.1f;

    /// <param name="costsLife">None while they are endless.</param>
    /// <param name="most">So many events are shown; the others are counted.</param>
    public GameEventsFailPanel(IEnumerable<LiveOpsEventInfo> events, bool costsLife, int most = 4)
    {
        Spacing = 20;
        (LiveOpsEventInfo Info, string Progress)[] atStake =
        [
            .. events
                .Select(static info => (Info: info, Progress: ProgressOf(info)))
                .Where(static item => item.Progress.Length > 0)
                .OrderByDescending(static item => StakeOf(item.Progress)),
        ];
        CanShowRewardLosePanel = atStake.Length > 0;
        int lives = costsLife ? 1 : 0;
        most -= lives;
        float scale = (Math.Min(atStake.Length, most) + lives) switch
        {
            <= 2 => REWARD_SCALE_1,
            3 => REWARD_SCALE_2,
            _ => REWARD_SCALE_3,
        };
        Add(new Label { KeyWord = LocalizationKeywords.GameResetLoseStreakProgressAndLife, Style = new(60, Palette.Current.Heading) });
        var row = Add(new Row { Spacing = 44 });
        if (costsLife)
            row.Add(new GameEventsFailPanelItem(RewardTypes.WalletLives.Icon, "1", null, scale));
        foreach (var (info, progress) in atStake.Take(most))
            row.Add(new GameEventsFailPanelItem(info.GetIcon(), progress, info.Type, scale));
        Add(new OtherThings([.. atStake.Skip(most).Select(static item => item.Info.GetIcon())]));
    }

    public bool CanShowRewardLosePanel { get; }

    // One that fails has nothing to show.
    static string ProgressOf(LiveOpsEventInfo info)
    {
        string progress = "";
        info.GetProgress.Tell(get => progress = get().Trim());
        return progress;
    }

    // As in "x3" or "4/7".
    static int StakeOf(string progress) => int.TryParse(Number().Match(progress).Value, out int stake) ? stake : 0;

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Number();
}
