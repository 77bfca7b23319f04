using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Toys;

namespace TessaSort.Meta;

/// <summary>How the event looks with an island.</summary>
/// <param name="toy">What stands for it, by its name on the islands.</param>
/// <param name="ground">The colour behind that.</param>
sealed class SpecialMetaThemeData(string metaName, string toy, uint ground)
{
    const float Tilt = 22;
    const float Turn = 18;

    public string MetaName => metaName;

    public Color Ground { get; } = Color.Rgb(ground);

    // It takes a moment to make.
    public Picture Toy => field ??= new Portrait(ToyShelf.Find(toy).Stand(), Tilt, Turn);
}
