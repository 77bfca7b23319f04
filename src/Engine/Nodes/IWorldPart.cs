namespace TessaSort.Engine.Nodes;

/// <summary>
/// What a part of the engine keeps for a whole world, such as the list of all that can be drawn. The world makes it when it is
/// first asked for, and tells it of every node that is or becomes active, the root first.
/// </summary>
public interface IWorldPart
{
    void Joined(Node node) { }

    void Left(Node node) { }
}
