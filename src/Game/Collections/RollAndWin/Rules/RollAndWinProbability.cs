/*
 * A table line with one chance, in force from its Attempt on.
 */
namespace TessaSort.Collections;

public sealed class RollAndWinProbability : RollAndWinAttempt
{
    public float Probability;
}
