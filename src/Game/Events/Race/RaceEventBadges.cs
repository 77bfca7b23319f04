/*
 * Makes a badge with a place's number on it. Make picks one of four colour sets, has Draw render
 * its picture on first use, and lays the number over it as a label, so places that share a metal
 * share a picture too.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>The badge of a place, from gold to that of all who have found no chest.</summary>
static class RaceEventBadges
{
    static readonly (uint Face, uint Light, uint Ribbon)[] Metals =
    [
        (0xFFB92E, 0xFFE07A, 0xF4485E),
        (0xA9B6E0, 0xE6EDFF, 0x3D8BFF),
        (0xE58A52, 0xFFC9A0, 0x34B88A),
        (0x9C90DC, 0xCFC8FF, 0x6C63C9),
    ];

    /// <summary>
    /// Must stay below Metals, whose length it takes when the class is set up.
    /// </summary>
    static readonly Picture?[] Made = new Picture?[Metals.Length];

    /// <param name="place">From 1.</param>
    public static Widget Make(int place, float size)
    {
        // Places 1 to 3 have their own metal; 4 and 9 both give index 3. Place 0 would give -1 and
        // throw.
        int metal = Math.Min(place, Metals.Length) - 1;
        return new()
        {
            Size = new(size),
            Picture = Made[metal] ??= Draw(metal),
            Children =
            [
                new Label
                {
                    // All follows the size: at 100 the number is 46 high and sits 10 above the
                    // middle.
                    Offset = new(0, 0.1f * size),
                    Text = $"{place}",
                    Style = new(0.46f * size, White) { Outline = Rgb(Metals[metal].Face).Shaded().Shaded() },
                },
            ],
        };
    }

    static Portrait Draw(int metal)
    {
        var (face, light, ribbon) = Metals[metal];
        // A ribbon end whose notch reaches up to -0.8 between tips at -1; AddPair puts one on each
        // side.
        var tail = Shape.Extrude(0.14f, 0.05f, 0.05f, (-0.24f, 0), (0.24f, 0), (0.24f, -1), (0, -0.8f), (-0.24f, -1));
        return new(
            new MeshBuilder()
                .AddPair(tail, Rgb(ribbon), at: new(0.34f, 0, -0.62f), turn: new(0, -16, 0))
                .Add(Shape.Extrude(0.3f, 0.1f, 0.14f, Outline.Star(12, 1.08f, 0.94f)), Rgb(face), at: new(0, 0.14f, 0))
                .Add(Shape.Cylinder(0.84f, 0.1f, 0.05f), Rgb(light), at: new(0, 0.42f, 0))
                .Add(Shape.Cylinder(0.72f, 0.1f, 0.05f), Rgb(face), at: new(0, 0.46f, 0))
                .Build(),
            White,
            78
        );
    }
}
