using System.Globalization;
using System.Text.Json.Serialization;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Storage;
using TessaSort.Toys;

namespace TessaSort.Meta;

/// <summary>
/// An island as its file in <c>assets/worlds</c> tells it. Colours are written as designers do, RRGGBB, with two more digits for what one
/// can see through. Places are right and away from the middle of the ground, whose corners are 4.3 from there.
/// </summary>
public sealed class IslandRecipe
{
    // A file may come from anywhere, and must not keep the machine busy.
    const int MostToys = 64;

    /// <summary>That of its file, by which everybody knows it.</summary>
    [JsonIgnore]
    public string Name { get; private set; } = "";

    /// <summary>From top to bottom.</summary>
    public string[] Sky = ["7FB8FF", "D3B4FF"];

    /// <summary>What is heard on it.</summary>
    public IslandAmbience Ambience;

    public GroundRecipe Ground = new();

    /// <summary>What stands on it. What has a cost is built, in this order; all else is there from the start.</summary>
    public ToyRecipe[] Objects = [];

    [JsonIgnore]
    public Color SkyTop => ColorOf(Sky is [var top, ..] ? top : "");

    [JsonIgnore]
    public Color SkyBottom => ColorOf(Sky is [.., var bottom] ? bottom : "");

    /// <summary>What all of it costs.</summary>
    [JsonIgnore]
    public int Cost => Objects.Sum(toy => toy.Cost);

    /// <summary>How many things the player builds.</summary>
    [JsonIgnore]
    public int Count => Objects.Count(toy => toy.Cost > 0);

    /// <summary>Reads the text of a file. What cannot be read gives null, and toys that nobody knows are left out; the log says so.</summary>
    public static IslandRecipe? Read(string name, string text)
    {
        if (!Json.TryRead<IslandRecipe>(text, out var recipe))
            return null;
        recipe.Name = name;
        int left = MostToys;
        recipe.Objects = recipe.Known(recipe.Objects, ref left);
        foreach (var toy in recipe.Objects)
            toy.With = recipe.Known(toy.With, ref left);
        return recipe;
    }

    /// <summary>Reads one that ships with the game.</summary>
    public static IslandRecipe? Find(string name)
    {
        string path = Assets.PathOf($"worlds/{name}.json");
        return File.Exists(path) ? Read(name, File.ReadAllText(path)) : null;
    }

    public static Color ColorOf(string text) =>
        uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value)
            ? text.Length == 8
                ? Color.Rgb(value >> 8, (value & 255) / 255f)
                : Color.Rgb(value)
            : Color.White;

    ToyRecipe[] Known(ToyRecipe[] toys, ref int left)
    {
        var known = new List<ToyRecipe>();
        foreach (var toy in toys)
        {
            if (left-- <= 0)
                break;
            if (!ToyShelf.Has(toy.Toy))
            {
                Log.Error("Worlds", $"There is no toy \"{toy.Toy}\" for {Name}.");
                continue;
            }
            toy.Bound();
            known.Add(toy);
        }
        return [.. known];
    }
}
