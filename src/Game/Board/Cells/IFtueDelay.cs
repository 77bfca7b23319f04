namespace TessaSort.Board;

/// <summary>Pauses of a demonstration, in seconds.</summary>
public interface IFtueDelay
{
    float PreAnimDelay { get; }

    float PostAnimDelay { get; }
}
