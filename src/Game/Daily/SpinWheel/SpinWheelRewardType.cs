namespace TessaSort.Daily;

/// <summary>Which of the two wheels.</summary>
public enum SpinWheelRewardType
{
    /// <summary>The wheel that is paid for.</summary>
    IAPRewards = 0,
    FreeRewards = 1,
}
