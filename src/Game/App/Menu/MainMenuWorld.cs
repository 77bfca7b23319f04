using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>What lies behind the main menu, with its sky and its camera.</summary>
public abstract class MainMenuWorld : Node
{
    /// <summary>What there is to see and to do before the menu comes in over it.</summary>
    public abstract IEnumerator<Wait> Arrive();

    /// <summary>Shows the player what else there is, once the menu has left. It brings the menu back.</summary>
    public abstract void Explore();
}
