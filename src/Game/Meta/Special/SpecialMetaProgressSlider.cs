namespace TessaSort.Meta;

/// <summary>The way from the last reward that the player has reached to the next one, as a part of the whole island.</summary>
/// <param name="Value">How far he is on it.</param>
public readonly record struct SpecialMetaProgressSlider(float Value, float Most)
{
    /// <param name="completionProgress">How much of the island is built, from 0 to 1.</param>
    /// <param name="rewards">The numbers of the objects that win something.</param>
    public static SpecialMetaProgressSlider Init(int total, int completed, float completionProgress, IEnumerable<int> rewards)
    {
        int[] numbers = [.. rewards.Order()];
        float previous = (float)numbers.LastOrDefault(number => number <= completed) / total;
        float next = numbers.FirstOrDefault(number => number > completed, total) / (float)total;
        return new(completionProgress - previous, next - previous);
    }
}
