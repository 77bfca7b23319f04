namespace TessaSort.Daily;

/// <summary>A daily gift. After a free one the next comes after so many seconds, or with the next day if there are none.</summary>
public sealed record DailyRewardInfo(DailyRewardType Type, int Count, int CooldownTime = 0);
