using System.Globalization;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Storage;

namespace TessaSort.Meta;

/// <summary>
/// An island as its file in <c>assets/worlds</c> tells it. Colours are written as designers do, RRGGBB, with two more digits for what one
/// can see through. Places are right and away from the middle of the ground, whose corners are 4.3 from there.
/// </summary>
public sealed class IslandRecipe
{
    public string Name = "";

    /// <summary>From top to bottom.</summary>
    public string[] Sky = ["7FB8FF", "A9B6FF", "D3B4FF"];

    public GroundRecipe Ground = new();

    /// <summary>What stands on it. What has a cost is built, in this order; all else is there from the start.</summary>
    public ToyRecipe[] Objects = [];

    public static IslandRecipe? Read(string name, string text) => Json.TryRead<IslandRecipe>(text, out var recipe) ? recipe : null;

    public static IslandRecipe? Find(string name)
    {
        string path = Assets.PathOf($"worlds/{name}.json");
        return File.Exists(path) ? Read(name, File.ReadAllText(path)) : null;
    }

    public static Color ColorOf(string text) =>
        uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value) && text.Length is 6 or 8
            ? text.Length == 6
                ? Color.Rgb(value)
                : Color.Rgb(value >> 8, (value & 255) / 255f)
            : throw new FormatException($"\"{text}\" is no colour such as FFC02B.");
}

public sealed class GroundRecipe
{
    public string Top = "6CD66E";

    /// <summary>The colours below the top, downwards.</summary>
    public string[] Layers = ["FFE7B8", "FFB98C", "F78FA7", "C07BE6", "8F7BF2"];

    /// <summary>Six make a tile; many make it round.</summary>
    public int Corners = 6;

    /// <summary>How far the top runs down over the edge, as snow and icing do.</summary>
    public float Drips;

    /// <summary>Flat areas of another colour, each lying on those before it.</summary>
    public LandRecipe[] Lands = [];
}

public sealed class LandRecipe
{
    public string Color = "FFFFFF";

    /// <summary>Its corners. They are rounded as far as there is room.</summary>
    public float[][] Outline = [];
}

public sealed class ToyRecipe
{
    /// <summary>Its name in the <c>ToyShelf</c>.</summary>
    public string Toy = "";

    public float[] At = [0, 0];

    /// <summary>How high it floats.</summary>
    public float Lift;

    /// <summary>In degrees, clockwise as seen from above.</summary>
    public float Turn;

    public float Scale = 1;

    /// <summary>Colours what is white of it.</summary>
    public string Color = "FFFFFF";

    public int Cost;

    /// <summary>More toys that are built together with it.</summary>
    public ToyRecipe[] With = [];
}
