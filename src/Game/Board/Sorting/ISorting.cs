namespace TessaSort.Board;

/// <summary>Checks the board again after something on it has changed.</summary>
public interface ISorting
{
    void ReValidate();
}
