/*
 * Keeps a cell from taking a stack while its own is still in flight.
 */
namespace TessaSort.Screens;

public enum LoadingAnimationCellState
{
    Available,
    Occupied,
    Animating,
}
