using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

/// <summary>All active solid things, sprites and particles of the solid world, for the cameras to choose from.</summary>
sealed class Scenery : IWorldPart
{
    public List<Model> Models { get; } = [];

    public List<Sprite> Sprites { get; } = [];

    public List<Particles> Particles { get; } = [];

    public void Joined(Node node)
    {
        if (node is Model model)
            Models.Add(model);
        else if (node is Sprite sprite)
            Sprites.Add(sprite);
        else if (node is Particles { IsInInterface: false } particles)
            Particles.Add(particles);
    }

    public void Left(Node node)
    {
        if (node is Model model)
            Models.Remove(model);
        else if (node is Sprite sprite)
            Sprites.Remove(sprite);
        else if (node is Particles particles)
            Particles.Remove(particles);
    }
}
