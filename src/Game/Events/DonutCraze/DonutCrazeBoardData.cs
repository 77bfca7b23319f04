namespace TessaSort.Events;

/// <summary>A place in the row that is to be guessed.</summary>
public sealed class DonutCrazeBoardData
{
    /// <summary>The donut that belongs there, or -1 as long as nobody has decided.</summary>
    public int CorrectPiece = DonutCrazeSaveData.None;

    /// <summary>The player has found it.</summary>
    public bool MarkedAsCorrect;
}
