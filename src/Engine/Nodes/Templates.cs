namespace TessaSort.Engine.Nodes;

/// <summary>Things that are made by name, under a parent or free in the active scene.</summary>
public sealed class Templates(World world)
{
    readonly Dictionary<string, Func<Node>> _makers = [];

    public void Add(string name, Func<Node> make) => _makers[name] = make;

    public T Create<T>(string name, Node? parent = null)
        where T : Node
    {
        if (!_makers.TryGetValue(name, out var make))
            throw new KeyNotFoundException($"There is no template named \"{name}\".");
        var node = make();
        if (node.Name.Length == 0)
            node.Name = name;
        return (T)(parent ?? world.Scenes.Active ?? world.Root).Add(node);
    }
}
