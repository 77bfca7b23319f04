using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Input;

/// <summary>A node that notices a mouse over it. Fingers never are, so nothing that players need may hang on it.</summary>
public interface IHoverable
{
    void Hovered(bool isOver);
}

/// <summary>Tells it what the mouse is over. As long as nobody wants to know, nobody looks.</summary>
sealed class Hovering : IWorldPart
{
    int _count;
    Node? _over;

    public bool IsNeeded => _count > 0;

    public void Move(Node? hit)
    {
        var over = hit?.FindAbove<IHoverable>() as Node;
        if (over == _over)
            return;
        var before = _over;
        _over = over;
        Tell(before, isOver: false);
        Tell(over, isOver: true);
    }

    void IWorldPart.Joined(Node node)
    {
        if (node is IHoverable)
            _count++;
    }

    void IWorldPart.Left(Node node)
    {
        if (node is IHoverable)
            _count--;
        if (_over == node)
            _over = null;
    }

    static void Tell(Node? node, bool isOver)
    {
        if (node is IHoverable hoverable)
            node.World.Guard(hoverable, hoverable => hoverable.Hovered(isOver));
    }
}
