namespace TessaSort.Meta;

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
