using System.Numerics;
using System.Runtime.InteropServices;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

/// <summary>Something the player looks through: a camera on the solid world, or a canvas of the interface.</summary>
public interface IView
{
    /// <summary>Higher views lie on top: drawn later, touched first.</summary>
    int Order { get; }

    /// <summary>Nothing below it can be seen now, and so nothing there is drawn.</summary>
    bool HidesAll => false;

    void Draw(DrawList list);

    /// <summary>What the player touches at a point of the canvas, if this view shows something touchable there.</summary>
    Node? Hit(Vector2 point);

    /// <summary>The player wants to go back.</summary>
    /// <returns>This view answers it, and none below.</returns>
    bool GoBack() => false;
}

/// <summary>The active views of a world.</summary>
public sealed class Views : IWorldPart
{
    readonly List<IView> _views = [];

    /// <summary>The lowest first; of equals, the one that came first.</summary>
    public ReadOnlySpan<IView> FromBelow
    {
        get
        {
            // An insertion sort keeps equals in their order and costs nothing on what is sorted already.
            for (int i = 1; i < _views.Count; i++)
            for (int j = i; j > 0 && _views[j - 1].Order > _views[j].Order; j--)
                (_views[j - 1], _views[j]) = (_views[j], _views[j - 1]);
            return CollectionsMarshal.AsSpan(_views);
        }
    }

    /// <summary>Another one lies over it, and nothing looks through.</summary>
    public bool IsHidden(IView view)
    {
        foreach (var other in FromBelow)
            if (other != view && other.Order >= view.Order && other.HidesAll)
                return true;
        return false;
    }

    public void Joined(Node node)
    {
        if (node is IView view)
            _views.Add(view);
    }

    public void Left(Node node)
    {
        if (node is IView view)
            _views.Remove(view);
    }
}
