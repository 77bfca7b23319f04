using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>
/// What a booster does on the board. It belongs to the level and not to its button, which is hidden meanwhile. It is spent in the frame in
/// which it takes effect, and never before.
/// </summary>
/// <remarks>
/// While the player looks for a target and while it works, nothing sorts and no stack can be picked from the tray. Whatever ends that early
/// costs him nothing.
/// </remarks>
abstract class BoosterAction(BoosterPlay play, Booster booster) : Node
{
    public Booster Booster => booster;

    /// <summary>The player first says where. Without, a tap on the button is all.</summary>
    public virtual bool NeedsTarget => true;

    /// <summary>The tray is of no use with it, and makes room.</summary>
    public virtual bool HidesTray => true;

    protected BoosterPlay Play => play;

    protected BoardContent Board => play.Board;

    /// <summary>The cell is worth a tap.</summary>
    public virtual bool CanExecute(Cell cell) => false;

    /// <summary>Works, and calls <see cref="Used"/> in the frame in which that changes something.</summary>
    public abstract IEnumerator<Wait> Execute(Cell? cell);

    /// <summary>The player begins to look for a target.</summary>
    public virtual void Activate() { }

    /// <summary>He has found one, or wants none. What was lifted lies where it was.</summary>
    public virtual void Inactivate() { }

    protected void Used() => play.Used(this);
}
