using TessaSort.Engine.Interface;

namespace TessaSort.Level;

/// <summary>What the player loses in running events if he gives his level up. Fewer things are shown larger.</summary>
sealed class GameEventsFailPanel : Row
{
    const float REWARD_SCALE_1 = 1.7f;
    const float REWARD_SCALE_2 = 1.4f;
    const float REWARD_SCALE_3 = 1.1f;
    const float IconSize = 150;

    /// <param name="most">The first so many events are shown.</param>
    public GameEventsFailPanel(IEnumerable<LiveOpsEventInfo> events, int most = int.MaxValue)
    {
        Spacing = 44;
        List<(LiveOpsEventInfo Info, string Progress)> atStake =
        [
            .. events.Select(info => (Info: info, Progress: ProgressOf(info))).Where(item => item.Progress.Length > 0).Take(most),
        ];
        float scale = atStake.Count switch
        {
            <= 2 => REWARD_SCALE_1,
            3 => REWARD_SCALE_2,
            _ => REWARD_SCALE_3,
        };
        foreach (var (info, progress) in atStake)
            Add(
                new Column
                {
                    Spacing = 8,
                    Children =
                    [
                        new Widget { Size = new(scale * IconSize), Picture = info.Icon },
                        new Label { Text = progress, Style = Palette.Current.Card.Text(40 * scale) },
                    ],
                }
            );
    }

    public bool CanShowRewardLosePanel => Children.Count > 0;

    // One that fails has nothing to show.
    static string ProgressOf(LiveOpsEventInfo info)
    {
        string progress = "";
        Statics.Device.World.Tell(info.GetProgress, get => progress = get().Trim());
        return progress;
    }
}
