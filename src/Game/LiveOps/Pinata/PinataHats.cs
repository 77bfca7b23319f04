/*
 * Puts hats together out of simple solids; each public method returns a fresh builder that its
 * caller can still add to or build. Party and Crown stay upright, as they are made. Sombrero and
 * Witch, with their broad brims, pass through Wide, which builds them into one piece and then
 * tips, shrinks and shifts it.
 */
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>What a piñata wears, so that each of an evening is somebody else. They stand on their brim.</summary>
static class PinataHats
{
    /// <summary>
    /// The beads follow the slope of the cone, whose radius falls from 0.36 to 0.05 over a height
    /// of 0.84. At 0.12 it is about 0.32 and at 0.38 about 0.22, just where the two rings stand, so
    /// a new cone needs new places for them.
    /// </summary>
    public static MeshBuilder Party() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.04f, (0.36f, 0), (0.05f, 0.84f)), Rgb(0x34D0DE))
            .AddAround(5, Shape.Ball(0.07f), White, at: new(0, 0.12f, -0.32f))
            .AddAround(4, Shape.Ball(0.07f), Toybox.Gold, at: new(0, 0.38f, -0.22f), turn: new(0, 30, 0))
            .Add(Shape.Ball(0.15f), Rgb(0xFF5C8D), at: new(0, 0.72f, 0));

    public static MeshBuilder Sombrero() =>
        Wide(
            new MeshBuilder()
                .Add(Shape.Lathe(0.05f, (0.3f, 0), (0.86f, 0.02f), (0.98f, 0.2f), (0.9f, 0.22f), (0.8f, 0.1f), (0.3f, 0.1f)), Toybox.Gold)
                .AddAround(12, Shape.Ball(0.075f), Toybox.Red, at: new(0, 0.14f, -0.96f))
                .Add(Shape.Lathe(0.14f, (0.42f, 0.02f), (0.34f, 0.44f), (0.2f, 0.62f)), Rgb(0xFFDB70))
                .Add(Shape.Ring(0.41f, 0.12f), Toybox.Red, at: new(0, 0.1f, 0))
        );

    /// <summary>
    /// The spikes lean out by 8 degrees, which carries a tip 0.3 long about 0.04 outwards, from
    /// 0.31 to 0.35, where its ball sits. The three rings have seven pieces each so that they line
    /// up.
    /// </summary>
    public static MeshBuilder Crown() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.38f, 0.26f, 0.05f), Toybox.Gold)
            .Add(Shape.Cylinder(0.31f, 0.3f, 0.05f), Rgb(0xB92B45))
            .AddAround(7, Shape.Lathe(0.02f, (0.13f, 0), (0.03f, 0.3f)), Toybox.Gold, at: new(0, 0.18f, -0.31f), turn: new(-8, 0, 0))
            .AddAround(7, Shape.Ball(0.07f), Rgb(0xFFE9A0), at: new(0, 0.44f, -0.35f))
            .AddAround(7, Shape.Ball(0.055f), Rgb(0x34D0DE), at: new(0, 0.07f, -0.37f));

    public static MeshBuilder Witch() =>
        Wide(
            new MeshBuilder()
                .Add(Shape.Lathe(0.04f, (0.3f, 0), (0.9f, 0), (0.9f, 0.07f), (0.3f, 0.1f)), Rgb(0x5A38C4))
                .Add(Shape.Tube(0.4f, 0.05f, (0, 0, 0), (0, 0.42f, 0.02f), (0.02f, 0.8f, 0.1f), (0.16f, 1.02f, 0.3f)), Rgb(0x6A45D8))
                .Add(Shape.Ring(0.39f, 0.13f), Rgb(0xFF8A1F), at: new(0, 0.08f, 0))
        );

    // Its brim leaves the eyes free.
    static MeshBuilder Wide(MeshBuilder hat) =>
        new MeshBuilder().Add(hat.Build(), White, at: new(0, 0.1f, 0.2f), turn: new(22, 0, 0), scale: new(0.8f));
}
