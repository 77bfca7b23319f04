using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// What the player saw at a moment. Faded, it lets one scene go over into another that is there already. As long as it hides all below it,
/// nothing there can be touched.
/// </summary>
public sealed class Afterimage : FadeGroup, IView
{
    DrawList _seen = new();

    public int Order { get; set; }

    /// <summary>Remembers what can be seen now, and shows it.</summary>
    public void Take()
    {
        var seen = new DrawList();
        seen.Collect(World);
        _seen = seen;
        Alpha = 1;
    }

    void IView.Draw(DrawList list) => list.Add(_seen);

    Node? IView.Hit(Vector2 point) => Alpha < 1 ? null : this;
}
