/*
 * Decides which of the registered button makers FillSide runs for a column.
 */
namespace TessaSort.App;

public enum MainMenuSide
{
    Left,
    Right,
}
