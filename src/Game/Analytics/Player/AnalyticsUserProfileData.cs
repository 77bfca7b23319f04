namespace TessaSort.Analytics;

/// <param name="win_rate">In percent.</param>
public sealed record AnalyticsUserProfileData(int best_win_streak, int win_rate);
