using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

/// <summary>All active solid things and sprites of a world, for the cameras to choose from.</summary>
sealed class Scenery : IWorldPart
{
    public List<Model> Models { get; } = [];

    public List<Sprite> Sprites { get; } = [];

    public void Joined(Node node)
    {
        if (node is Model model)
            Models.Add(model);
        else if (node is Sprite sprite)
            Sprites.Add(sprite);
    }

    public void Left(Node node)
    {
        if (node is Model model)
            Models.Remove(model);
        else if (node is Sprite sprite)
            Sprites.Remove(sprite);
    }
}
