namespace TessaSort.Collections;

/// <summary>How likely the cards of each rarity are. Only what they have to each other counts.</summary>
public sealed class CardsProbability
{
    public float OneStar = 0.4f;
    public float TwoStar = 0.25f;
    public float ThreeStar = 0.15f;
    public float FourStar = 0.1f;
    public float FiveStar = 0.05f;

    /// <summary>Of golden cards with five stars.</summary>
    public float Default = 0.05f;

    public float GetProbability(int probStars) =>
        MathF.Max(
            0,
            probStars switch
            {
                1 => OneStar,
                2 => TwoStar,
                3 => ThreeStar,
                4 => FourStar,
                5 => FiveStar,
                _ => Default,
            }
        );
}
