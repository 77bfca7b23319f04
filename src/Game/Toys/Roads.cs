/*
 * Builds models for the road: buses, the places where one waits for them, and wheels for an
 * island. Both buses come from one private method that works out windows, front and axles from a
 * length and a number of decks, so a change there shows in both. The other models are separate
 * recipes: parts are built round their own origin, added in White to keep their colours, and
 * closed by Build. Only the dog is a Figure, because its tail moves.
 */
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>Buses, and who waits for them.</summary>
static class Roads
{
    static readonly Color Glass = Rgb(0xBFE8FF);
    static readonly Color Teal = Rgb(0x21B3A6);

    /// <summary>A bus with two decks that smiles.</summary>
    public static Mesh DoubleDecker() => Bus(Red, Cream, 2.7f, 2);

    /// <summary>
    /// With one deck the board for the destination is left out, and the length of 2 gives three
    /// panes on each side.
    /// </summary>
    public static Mesh MiniBus() => Bus(Teal, White, 2, 1);

    public static Mesh BusStop()
    {
        // Drawn lying flat, with the picture on top. Once the sign is turned, positive z becomes
        // up, so the windows are at z 0.06 and the wheels at -0.14.
        var sign = new MeshBuilder()
            .Add(Shape.Cylinder(0.46f, 0.12f, 0.05f), White)
            .Add(Shape.Cylinder(0.38f, 0.15f, 0.05f), Blue)
            .Add(Shape.Box(0.44f, 0.06f, 0.3f, 0.03f), White, at: new(0, 0.13f, 0.02f))
            .AddPair(Shape.Box(0.14f, 0.04f, 0.11f, 0.02f), Blue, at: new(0.1f, 0.17f, 0.06f))
            .AddPair(Shape.Cylinder(0.06f, 0.06f, 0.02f), White, at: new(0.12f, 0.13f, -0.14f))
            .Build();
        // The turn of -72 stops 18 degrees before upright, so the sign looks slightly upward.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.26f, 0.1f, 0.04f), Ink)
            .Add(Shape.Cylinder(0.06f, 1.7f, 0.02f), Ink)
            .Add(Shape.Box(0.44f, 0.5f, 0.08f, 0.03f), LightGold, at: new(0, 0.62f, -0.06f))
            .Add(Shape.Box(0.32f, 0.06f, 0.05f, 0.01f), Ink, at: new(0, 0.94f, -0.1f))
            .Add(Shape.Box(0.32f, 0.06f, 0.05f, 0.01f), Ink, at: new(0, 0.8f, -0.1f))
            .Add(sign, White, at: new(0, 1.66f, 0), turn: new(-72, 0, 0))
            .Build();
    }

    /// <summary>A bench under a roof.</summary>
    public static Mesh Shelter()
    {
        // One post serves four corners: AddPair mirrors x, and the two z values give back and
        // front.
        var post = Shape.Cylinder(0.06f, 1.5f, 0.02f);
        // Both boxes of the roof have the same turn, which lowers the front edge and keeps them
        // parallel. A change to one needs the same change to the other.
        return new MeshBuilder()
            .Add(Shape.Box(2.2f, 0.1f, 1, 0.04f), Rgb(0xD9D3FF))
            .AddPair(post, Ink, at: new(0.96f, 0, 0.36f))
            .AddPair(post, Ink, at: new(0.96f, 0, -0.34f))
            .Add(Shape.Box(1.84f, 0.96f, 0.06f, 0.02f), Glass, at: new(0, 0.4f, 0.36f))
            .Add(Shape.Box(1.6f, 0.1f, 0.4f, 0.04f), LightWood, at: new(0, 0.46f, 0.08f))
            .AddPair(Shape.Box(0.1f, 0.42f, 0.3f, 0.02f), Ink, at: new(0.6f, 0.08f, 0.1f))
            .Add(Shape.Box(2.3f, 0.16f, 1.14f, 0.07f), Gold, at: new(0, 1.44f, 0), turn: new(-10, 0, 0))
            .Add(Shape.Box(2.1f, 0.1f, 0.94f, 0.05f), LightGold, at: new(0, 1.54f, 0), turn: new(-10, 0, 0))
            .Build();
    }

    /// <summary>A dog that waits for the bus beside its case.</summary>
    public static Figure Traveller()
    {
        var fur = Rgb(0xFFC27A);
        var dark = Rgb(0xA8623A);
        // An Egg grows upward from its point, so the turn of -140 makes the ears hang outward and
        // down. The case is part of this mesh and stays still while the tail moves.
        var dog = new MeshBuilder()
            .Add(Shape.Egg(0.36f, 0.86f), fur)
            .Add(Shape.Egg(0.25f, 0.6f), White, at: new(0, 0.04f, -0.16f))
            .AddPair(Shape.Ball(0.13f), fur, at: new(0.18f, -0.04f, -0.34f), scale: new(1, 0.8f, 1.3f))
            .Add(Shape.Ring(0.26f, 0.14f), Blue, at: new(0, 0.66f, 0))
            .Add(Shape.Ball(0.42f), fur, at: new(0, 0.7f, -0.04f), scale: new(1.08f, 0.92f, 0.96f))
            .Add(Shape.Ball(0.2f), White, at: new(0, 0.82f, -0.4f), scale: new(1.15f, 0.75f, 0.8f))
            .Add(Shape.Ball(0.08f), Ink, at: new(0, 1, -0.56f), scale: new(1.3f, 0.9f, 0.8f))
            .Add(Smiles.Eyes(0.4f), White, at: new(0, 1.2f, -0.4f))
            .AddPair(Shape.Egg(0.15f, 0.5f), dark, at: new(0.34f, 1.3f, 0), turn: new(0, 0, -140), scale: new(1, 1, 0.6f))
            .Add(Case(), White, at: new(-0.84f, 0, -0.02f), turn: new(0, -12, 0))
            .Build();
        var tail = new MeshBuilder().Add(Shape.Tube(0.08f, 0.05f, (0.1f, 0.14f, 0.2f), (0.5f, 0.16f, 0.3f), (0.56f, 0.6f, 0.2f)), fur);
        // The same point at which the tube of the tail starts, so its root stays on the body while
        // it leans.
        return new(dog, new Joint(tail.Build(), new(0.1f, 0.14f, 0.2f)) { Leans = 24, Times = 4 });
    }

    /// <summary>A hall of glass with a clock tower.</summary>
    public static Mesh Station()
    {
        (float, float)[] wall = [(-1.3f, 0), (1.3f, 0), .. Treasures.Arc(0, 0.8f, 1.3f, 0, 180)];
        (float, float)[] pane = [(-1.06f, 0), (1.06f, 0), .. Treasures.Arc(0, 0.8f, 1.06f, 0, 180)];
        (float, float)[] roof =
        [
            (1.5f, 0.5f),
            .. Treasures.Arc(0, 0.8f, 1.5f, 0, 180),
            (-1.5f, 0.5f),
            (-1.26f, 0.5f),
            .. Treasures.Arc(0, 0.8f, 1.26f, 180, 0),
            (1.26f, 0.5f),
        ];
        // Wall and pane run along the ground and back over an arc. The roof goes over the outer
        // arc and returns along the inner one, from 180 to 0 degrees, which leaves a band 0.24
        // thick. Its inner radius of 1.26 is below the wall's 1.3, so no gap opens. In front the
        // wall ends at z -0.9, the pane at -0.96 and the roof at -1.1.
        var hall = new MeshBuilder()
            .Add(Shape.Extrude(1.8f, 0.02f, 0.02f, wall), Cream, at: new(0, 0, 0.9f), turn: Shape.Upright)
            .Add(Shape.Extrude(0.1f, 0.02f, 0.02f, pane), Glass, at: new(0, 0, -0.86f), turn: Shape.Upright)
            .Add(Shape.Extrude(2.1f, 0.06f, 0.06f, roof), Rgb(0xFF7A5C), at: new(0, 0, 1), turn: Shape.Upright)
            .Add(Shape.Box(2.2f, 0.1f, 0.08f, 0.02f), White, at: new(0, 0.82f, -0.96f))
            .Add(Shape.Box(0.6f, 0.74f, 0.12f, 0.04f), Blue, at: new(0, 0, -0.96f))
            .Add(Shape.Box(0.04f, 0.7f, 0.14f, 0.01f), White, at: new(0, 0, -0.98f));
        // Ribs at z 1.02, 0.08 and -0.86. The scale works from the ground and lifts the middle of
        // the arc from 0.8 to 0.832; the y of -0.02 takes part of that back.
        for (int i = 0; i < 3; i++)
            hall.Add(
                Shape.Extrude(0.16f, 0.05f, 0.05f, roof),
                Rgb(0xFFA184),
                at: new(0, -0.02f, 1.02f - 0.94f * i),
                turn: Shape.Upright,
                scale: new(1.04f)
            );
        // Each bar turns about its foot, so -46, 0 and 46 degrees spread like a fan. The middle
        // one ends at 1.86, which is the top of the pane, 0.8 + 1.06.
        for (int i = -1; i <= 1; i++)
            hall.Add(Shape.Box(0.07f, 1, 0.07f, 0.02f), White, at: new(0, 0.86f, -0.96f), turn: new(0, 0, 46 * i));
        // Lies flat until it is added. The hands are at 0.15, just over the white face at 0.14,
        // and the one along positive z points straight up once the clock is upright.
        var clock = new MeshBuilder()
            .Add(Shape.Cylinder(0.44f, 0.1f, 0.04f), Gold)
            .Add(Shape.Cylinder(0.36f, 0.14f, 0.03f), White)
            .Add(Shape.Tube(0.035f, (0, 0.15f, 0), (0, 0.15f, 0.25f)), Ink)
            .Add(Shape.Tube(0.035f, (0, 0.15f, 0), (0.17f, 0.15f, 0.06f)), Ink)
            .Build();
        // The roof of the hall reaches to x 0.9 and the tower begins at 0.78, so the two overlap
        // and read as one building.
        return new MeshBuilder()
            .Add(hall.Build(), White, at: new(-0.6f, 0, 0))
            .Add(Shape.Box(1.04f, 2.7f, 1.04f, 0.08f), Cream, at: new(1.3f, 0, 0))
            .Add(Shape.Box(1.24f, 0.24f, 1.24f, 0.06f), Rgb(0xFFB59A), at: new(1.3f, 0, 0))
            .Add(Shape.Box(1.2f, 0.16f, 1.2f, 0.06f), Rgb(0xFF7A5C), at: new(1.3f, 1.5f, 0))
            .Add(Shape.Box(1.14f, 0.16f, 1.14f, 0.06f), Rgb(0xFF7A5C), at: new(1.3f, 2.64f, 0))
            .Add(Shape.Lathe(Shape.Soft, (0.8f, 0), (0.8f, 0), (0.36f, 0.5f), (0.06f, 1.4f)), Teal, at: new(1.3f, 2.76f, 0))
            .Add(Shape.Ball(0.12f), Gold, at: new(1.3f, 4.08f, 0))
            .Add(clock, White, at: new(1.3f, 2.14f, -0.5f), turn: Shape.Upright)
            .Add(Shape.Box(0.3f, 0.7f, 0.1f, 0.04f), Glass, at: new(1.3f, 0.56f, -0.51f))
            .Build();
    }

    /// <summary>Carry an island that would like to be a bus. Their axles are level with its ground.</summary>
    public static Mesh IslandWheels()
    {
        // Three discs on one foot. The smaller ones are thicker, 0.55 and 0.6 against 0.5, so
        // white and gold stand out on the outer side.
        var tyre = new MeshBuilder()
            .Add(Shape.Cylinder(0.68f, 0.5f, 0.16f), Ink)
            .Add(Shape.Cylinder(0.42f, 0.55f, 0.05f), White)
            .Add(Shape.Cylinder(0.24f, 0.6f, 0.06f), Gold)
            .Build();
        // Two wheels in one plane, with their outer side to negative z, away from the island's
        // middle.
        var side = new MeshBuilder()
            .Add(tyre, White, at: new(-1.08f, 0, -3.04f), turn: Shape.Upright)
            .Add(tyre, White, at: new(1.08f, 0, -3.04f), turn: Shape.Upright)
            .Build();
        // The pairs turn about the origin, not about their own middle. A wheel is about 20 degrees
        // from the middle of its pair, so the four stand about 10 and 50 degrees to each side of
        // the front.
        return new MeshBuilder().Add(side, White, turn: new(0, 30, 0)).Add(side, White, turn: new(0, -30, 0)).Build();
    }

    /// <summary>
    /// Stands on y 0 and looks to negative z. The body starts at 0.2 and ends at 0.6 + 0.84 *
    /// decks: 1.44 for one deck, 2.28 for two.
    /// </summary>
    static Mesh Bus(Color paint, Color stripe, float length, int decks)
    {
        const float deck = 0.84f;
        // The face is placed from here, so it stays on the front at any length; 2.7 gives -1.35.
        float front = -length / 2;
        var bus = new MeshBuilder()
            .Add(Shape.Box(1.26f, 0.4f + deck * decks, length, 0.18f), paint, at: new(0, 0.2f, 0))
            .Add(Shape.Box(1.1f, 0.12f, length - 0.2f, 0.06f), stripe, at: new(0, 0.56f + deck * decks, 0))
            .Add(Shape.Box(1.3f, 0.1f, length - 0.3f, 0.05f), stripe, at: new(0, 0.64f, 0));
        for (int i = 0; i < decks; i++)
        {
            // 0.86 for the lower windows and 1.7 for the upper ones.
            float foot = 0.86f + deck * i;
            bus.Add(Shape.Box(1.3f, 0.42f, length - 0.44f, 0.06f), Glass, at: new(0, foot, 0.04f))
                .Add(Shape.Box(1.06f, 0.46f, 0.2f, 0.08f), Glass, at: new(0, foot - 0.02f, front + 0.06f));
            // Panes are about 0.55 long: 2.7 gives 2.3 / 0.55 = 4.18, so 4 panes with 3 posts
            // between them; 2 gives 3 panes with 2 posts. A single pane gets no post. The posts
            // are 1.33 wide and the glass 1.3, so they show on both sides. Without the cast to
            // float, post / panes would be 0 each time.
            int panes = (int)MathF.Round((length - 0.4f) / 0.55f);
            for (int post = 1; post < panes; post++)
                bus.Add(
                    Shape.Box(1.33f, 0.42f, 0.09f, 0.02f),
                    paint,
                    at: new(0, foot, 0.04f + (length - 0.44f) * ((float)post / panes - 0.5f))
                );
        }
        // Where it goes is written between its decks.
        if (decks > 1)
            bus.Add(Shape.Box(0.76f, 0.24f, 0.1f, 0.05f), LightGold, at: new(0, 1.38f, front - 0.01f))
                .Add(Shape.Box(0.5f, 0.07f, 0.06f, 0.02f), Ink, at: new(0, 1.465f, front - 0.06f));
        // The face has fixed heights because it belongs to the lowest deck, whatever stands above.
        // Wheel is centred on its axle, so a height equal to its radius of 0.28 puts it on the
        // ground. The axles are at 0.27 of the length before and behind the middle, 0.54 for a
        // length of 2.
        return bus.Add(Smiles.Eyes(0.3f), White, at: new(0, 1.08f, front - 0.05f), scale: new(1.85f, 1.75f, 1.6f))
            .Add(Shape.Tube(0.055f, (-0.25f, 0.58f, front - 0.04f), (0, 0.3f, front - 0.05f), (0.25f, 0.58f, front - 0.04f)), Ink)
            .AddPair(Shape.Ball(0.13f), LightGold, at: new(0.42f, 0.34f, front), scale: new(1, 1, 0.6f))
            .Add(Shape.Box(0.92f, 0.12f, 0.12f, 0.05f), stripe, at: new(0, 0.16f, front + 0.035f))
            .AddPair(Wheel(0.28f, 0.22f), White, at: new(0.56f, 0.28f, 0.27f * length), turn: new(0, 0, 90))
            .AddPair(Wheel(0.28f, 0.22f), White, at: new(0.56f, 0.28f, -0.27f * length), turn: new(0, 0, 90))
            .Build();
    }

    // Turns round its middle; its axis is upright.
    public static Mesh Wheel(float radius, float width) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(radius, width, 0.06f), Ink, at: new(0, -width / 2, 0))
            .Add(Shape.Cylinder(0.5f * radius, width + 0.06f, 0.03f), White, at: new(0, -width / 2 - 0.03f, 0))
            .Build();

    /// <summary>
    /// The straps are taller and deeper than the box, 0.56 and 0.32 against 0.54 and 0.28, so they
    /// show on top, in front and behind.
    /// </summary>
    static Mesh Case() =>
        new MeshBuilder()
            .Add(Shape.Box(0.74f, 0.54f, 0.28f, 0.07f), Red)
            .AddPair(Shape.Box(0.1f, 0.56f, 0.32f, 0.02f), LightGold, at: new(0.2f, 0, 0))
            .Add(Shape.Tube(0.04f, (-0.13f, 0.5f, 0), (-0.13f, 0.68f, 0), (0.13f, 0.68f, 0), (0.13f, 0.5f, 0)), Ink)
            .Build();
}
