namespace TessaSort.App;

/// <summary>The player's skill ratings, as they are stored.</summary>
public sealed class MMRUserDataInfo
{
    const int Day = 24 * 60 * 60;

    public float CurrentMMR = 1000;

    /// <summary>When the rating last moved, in seconds of the server's clock since 1970; -1 for never.</summary>
    public int InActiveStartTimeEpoch = -1;

    public float ArcheryEventMMR;

    public void AddMMR(float failRate, MMRInfo info) => Set(MathF.Min(CurrentMMR + info.ScalingFactor * failRate, info.MaxMMR));

    public void RemoveMMR(float failRate, MMRInfo info) => Set(MathF.Max(CurrentMMR - info.ScalingFactor / failRate, info.MinMMR));

    /// <summary>Who has not played for a day loses a little, once.</summary>
    public void CheckInactivePenality(MMRInfo info)
    {
        if (InActiveStartTimeEpoch == -1)
            SetInactiveStarteTime();
        else if (InActiveStartTimeEpoch + Day < ServerTime.NowEpoch)
            Set(MathF.Max(CurrentMMR - info.InactivePenality, info.MinMMR));
    }

    public void SetInactiveStarteTime() => InActiveStartTimeEpoch = ServerTime.NowEpoch;

    void Set(float rating)
    {
        CurrentMMR = rating;
        SetInactiveStarteTime();
    }
}
