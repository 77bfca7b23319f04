namespace TessaSort.Collections;

/// <summary>A line in a table of chances.</summary>
public abstract class RollAndWinAttempt
{
    public int Attempt;
}
