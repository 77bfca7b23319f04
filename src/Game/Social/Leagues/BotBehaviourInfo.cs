namespace TessaSort.Social;

/// <summary>How a rival's day goes: from the part of it that is over to the part of his levels that he has won.</summary>
public sealed record BotBehaviourInfo(Func<float, float> AnimationCurve)
{
    public static readonly IReadOnlyList<BotBehaviourInfo> All = [new(static day => day), new(static day => day)];
}
