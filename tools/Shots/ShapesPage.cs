using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Shots;

/// <summary>A board of tiles and ten toys: what the world is made of.</summary>
sealed class ShapesPage : Node
{
    static readonly uint[] TileColors = [0xF4485E, 0x43C968, 0x3D8BFF, 0xFFC62E, 0xA45CF0, 0x34D0DE, 0xF4F0FF, 0x4A4560];

    public ShapesPage()
    {
        Add(
            new Canvas
            {
                Order = -1,
                FillsWindow = true,
                Children =
                [
                    new Widget
                    {
                        Anchor = Anchor.Fill,
                        Picture = Plain.White,
                        Color = Color.Rgb(0xA9B6FF),
                    },
                ],
            }
        );
        Add(
            new Camera
            {
                Position = new(0, 26.33f, -16.24f),
                Angles = new(65, 0, 0),
                Size = 9,
            }
        );
        var tile = Shape.HexTile(0.86f, 0.205f, 0.17f, 0.06f);
        for (int q = -2; q <= 2; q++)
        for (int r = -2; r <= 2; r++)
            if (Math.Abs(q + r) <= 2)
                for (int k = 0; k < 4; k++)
                    Add(
                        new Model
                        {
                            Mesh = tile,
                            Color = Color.Rgb(TileColors[(q + r + k + 8) % 8]),
                            Position = new(1.5f * q, k * 0.215f, 1.732f * (r + q / 2f)),
                        }
                    );
    }
}
