using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>What lies behind the main menu, with its sky and its camera.</summary>
public abstract class MainMenuWorld : Node
{
    /// <summary>What there is to see and to do before the menu comes in over it.</summary>
    public abstract IEnumerator<Wait> Arrive();
}
