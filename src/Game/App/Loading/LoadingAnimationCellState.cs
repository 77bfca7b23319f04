/*
 * Tells three conditions of a cell apart; an unset field holds Available.
 */
namespace TessaSort.App;

public enum LoadingAnimationCellState
{
    Available,
    Occupied,
    Animating,
}
