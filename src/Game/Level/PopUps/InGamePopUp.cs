using TessaSort.Board;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>A card that says in a level what a special cell is about.</summary>
/// <param name="MinLevelReq">The first level at which it may come.</param>
public sealed record InGamePopUp(CellState CellState, Picture Icon, string Title, string Description, int MinLevelReq = 0)
{
    /// <summary>It has had its turn.</summary>
    public bool Shown { get; set; }
}
