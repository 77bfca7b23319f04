namespace TessaSort.Events;

/// <summary>
/// How the archer's rating moves at the end of a day. Who often fails gains much by a great day, and loses little by a poor one. With it the
/// server chooses his rivals.
/// </summary>
public sealed class ArcheryEventMMRData
{
    // The first three.
    const int Top = 3;

    // In per cent. Who hardly ever fails is measured by this, or his best days would bring him nothing.
    const float LeastFailRate = 10;

    public int MaxScalingK = 1;
    public int HighScalingK = 600;
    public int MediumScalingK = 900;
    public int MinScalingK = 1200;

    /// <summary>In seconds. Who rests so long loses a little.</summary>
    public int InactiveTime = 21600;
    public float DecayOnInactivity = 2;
    public float StartValue = 1000;
    public int MinMMR;
    public int MaxMMR = 2000;

    public float GetScalingFactor(bool isInTop, bool hasCompletedAllCheckpoints) =>
        (isInTop, hasCompletedAllCheckpoints) switch
        {
            (true, true) => MaxScalingK,
            (false, true) => HighScalingK,
            (true, false) => MediumScalingK,
            _ => MinScalingK,
        };

    /// <summary>How many whole rests there were in some seconds.</summary>
    public int GetPenaltyCount(int secondsSinceLastPlay) => InactiveTime > 0 ? Math.Max(0, secondsSinceLastPlay) / InactiveTime : 0;

    /// <summary>The new rating.</summary>
    /// <param name="mmr">The old one; 0 for who has none yet.</param>
    /// <param name="position">0 for who has no place.</param>
    /// <param name="failRate">On how many days of a hundred he has missed a checkpoint. This one is among them.</param>
    public float CalculateMMR(float mmr, int position, bool hasCompletedAllCheckpoints, float failRate, int penaltyCount)
    {
        if (mmr == 0)
            mmr = StartValue;
        bool isInTop = position is > 0 and <= Top;
        float scalingFactor = GetScalingFactor(isInTop, hasCompletedAllCheckpoints);
        failRate = MathF.Max(LeastFailRate, failRate);
        float change = isInTop && hasCompletedAllCheckpoints ? failRate * scalingFactor : -scalingFactor / failRate;
        return Math.Max(MinMMR, Math.Min(MaxMMR, mmr + change - DecayOnInactivity * penaltyCount));
    }
}
