namespace TessaSort.Meta;

public sealed class LandRecipe
{
    public string Color = "FFFFFF";

    /// <summary>Its corners. They are rounded as far as there is room.</summary>
    public float[][] Outline = [];
}
