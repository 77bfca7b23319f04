using TessaSort.Toys;

namespace TessaSort.Meta;

public sealed class ToyRecipe
{
    // Prices are summed up, and what is far away is not seen anyway.
    const int MostCost = 100_000;
    const float Farthest = 6;

    /// <summary>Its name in the <see cref="ToyShelf"/>.</summary>
    public string Toy = "";

    public float[] At = [0, 0];

    /// <summary>How high it floats.</summary>
    public float Lift;

    /// <summary>In degrees, clockwise as seen from above.</summary>
    public float Turn;

    public float Scale = 1;

    /// <summary>Colours what is white of it.</summary>
    public string Color = "FFFFFF";

    /// <summary>What it does when it is finished.</summary>
    public ToyMove Spring = ToyMove.Swell;

    /// <summary>What it does now and then.</summary>
    public ToyMove Life;

    /// <summary>What comes out of it whenever it moves.</summary>
    public ToySpray Spray;

    public int Cost;

    /// <summary>More toys that are built together with it.</summary>
    public ToyRecipe[] With = [];

    /// <summary>One of the numbers of a place; 0 if there is none.</summary>
    internal static float Near(float[] place, int number) => number < place.Length ? Math.Clamp(place[number], -Farthest, Farthest) : 0;

    /// <summary>Brings its numbers back to what can be shown and paid.</summary>
    internal void Bound()
    {
        At = [Near(At, 0), Near(At, 1)];
        Lift = Math.Clamp(Lift, -Farthest, Farthest);
        Turn %= 360;
        Scale = Math.Clamp(Scale, 0.1f, 4);
        Cost = Math.Clamp(Cost, 0, MostCost);
    }
}
