using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>What boards stand before: a calm gradient with faint hexagons in it, by day or by night.</summary>
public sealed class Ground : Canvas
{
    static readonly Color GreenScreen = Color.Rgb(0x00FF00);

    readonly Widget _night = new()
    {
        Anchor = Anchor.Fill,
        Picture = new Gradient(Color.Rgb(0x2C2467), Color.Rgb(0x453696), Color.Rgb(0x6A4BB0)),
        Children =
        [
            new Widget
            {
                Anchor = Anchor.At(0.5f, 0.56f),
                Pivot = new(0.5f),
                Size = new(1500, 1300),
                Picture = new Spot(0),
                Color = Color.Rgb(0xB9A8FF, 0.45f),
            },
        ],
    };

    public Ground(bool isDark = false)
    {
        Order = -1;
        FillsWindow = true;
        var gradient = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF));
        Add(new Widget { Anchor = Anchor.Fill, Picture = gradient });
        Add(_night);
        _night.Alpha = isDark ? 1 : 0;
        Add(new FaintHexagons());
    }

    /// <summary>A colour that does not occur in the game, for films from which the board is cut out.</summary>
    public void ShowGreenScreen() =>
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = Plain.White,
                Color = GreenScreen,
            }
        );

    public void DarkMode(float seconds) => _night.FadeTo(1, seconds);

    public void LightMode(float seconds) => _night.FadeTo(0, seconds);
}
