/*
 * Builds the toys of the desert and the river from simple shapes with fixed measures, and uses
 * loops where a part repeats with a steady change. Parts that need a tilt or a place of their own,
 * such as the scarf and the coffin lid, are built first and then added to a larger mesh in White,
 * which keeps their colours. Only Mummy gives a Figure, because one of its arms moves; the others
 * give a still Mesh. Negative z faces the viewer, and neighbouring parts overlap by a few
 * hundredths so that no gap shows. The methods share nothing but two colours.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What the sand has kept.</summary>
static class Nile
{
    /// <summary>
    /// Used by the sphinx alone, while Lapis also colours the boat's rings and the coffin lid.
    /// </summary>
    static readonly Color Sand = Rgb(0xF7BC62);
    static readonly Color Lapis = Rgb(0x2F62D8);

    public static Mesh GreatPyramid()
    {
        // The slab is 3.3 wide and 0.16 high. The courses start at 0.14 and so sink a little into
        // it.
        var pyramid = new MeshBuilder().Add(Shape.Box(3.3f, 0.16f, 3.3f, 0.05f), Rgb(0xE88A34));
        // Courses of stone, each a little smaller than the one below.
        const int courses = 6;
        // The height of all courses together. Each gets 2.7 / 6 = 0.45, and the last one ends at
        // 0.14 + 2.7 = 2.84. The cap's height further down is written out by hand, so it must be
        // changed along with this.
        const float high = 2.7f;
        for (int i = 0; i < courses; i++)
        {
            // The radius goes to the corners, hence the turn by 45 degrees that sets the sides
            // square to the slab: 2.16 gives a half side of about 1.53, inside the slab's 1.65.
            // The added 1.4 keeps the top from shrinking to a point and leaves room for the cap.
            float low = 2.16f * (1 - i / (courses + 1.4f));
            // Taking 0.86 of a step instead of a whole one leaves a ledge. The first course ends
            // at about 1.91 and the second begins at about 1.87.
            float up = 2.16f * (1 - (i + 0.86f) / (courses + 1.4f));
            pyramid.Add(
                Shape.Gem(4, (low, 0), (up, high / courses)),
                i % 2 == 0 ? Rgb(0xFFB84A) : Rgb(0xFFA63A),
                at: new(0, 0.14f + high / courses * i, 0),
                turn: new(0, 45, 0)
            );
        }
        // The cap sits at 2.82, slightly inside the last course, and its 0.47 covers that course's
        // upper radius of about 0.45. The gate reaches from z = -0.94 to -1.64. The dark door
        // reaches -1.68, so it stands 0.04 proud of the gate and is not swallowed by it.
        return pyramid
            .Add(Shape.Gem(4, (0.47f, 0), (0, 0.74f)), Rgb(0x35C4C9), at: new(0, 2.82f, 0), turn: new(0, 45, 0))
            .Add(
                Shape.Extrude(0.7f, 0.03f, 0.05f, (-0.42f, 0), (0.42f, 0), (0.34f, 0.96f), (-0.34f, 0.96f)),
                Rgb(0x35C4C9),
                at: new(0, 0.1f, -0.94f),
                turn: Shape.Upright
            )
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.05f, (-0.28f, 0), (0.28f, 0), (0.22f, 0.76f), (-0.22f, 0.76f)),
                Rgb(0x7A3F5A),
                at: new(0, 0.12f, -1.58f),
                turn: Shape.Upright
            )
            .Build();
    }

    /// <summary>A lion of stone with a striped scarf, who smiles.</summary>
    public static Mesh Sphinx()
    {
        // Built apart, from height 0 upwards, and then set behind the face at 0.76 as one piece.
        var scarf = new MeshBuilder();
        // Widths of the rows from the bottom up. Their number also sets the scarf's height, so one
        // more row makes it 0.19 taller.
        float[] widths = [1.66f, 1.74f, 1.7f, 1.58f, 1.4f, 1.1f];
        // Rows are 0.22 high but only 0.19 apart, so they overlap. Even rows are gold and odd ones
        // blue, and the scarf ends at 0.95 + 0.22 = 1.17 above its foot.
        for (int i = 0; i < widths.Length; i++)
            scarf.Add(Shape.Box(widths[i], 0.22f, 0.5f, 0.09f), i % 2 == 0 ? LightGold : Lapis, at: new(0, 0.19f * i, 0));
        // Order does not matter to the shape; depth does. The head is at z = -0.34 and the scarf
        // at 0, so the face comes out in front. The beard has two radii and widens from 0.09 at
        // the chin to 0.12 at its end.
        return new MeshBuilder()
            .Add(Shape.Box(2, 0.24f, 2.9f, 0.08f), Rgb(0x2FB9C4), at: new(0, 0, 0.1f))
            .Add(Shape.Ball(0.64f), Sand, at: new(0, 0.1f, 0.5f), scale: new(1.08f, 0.9f, 1.5f))
            .AddPair(Shape.Ball(0.4f), Sand, at: new(0.46f, 0.12f, 0.86f), scale: new(0.8f, 0.95f, 1.2f))
            .AddPair(Shape.Tube(0.23f, (0.5f, 0.42f, 0.2f), (0.5f, 0.42f, -1.04f)), Sand)
            .AddPair(Shape.Ball(0.27f), Rgb(0xFFCF80), at: new(0.5f, 0.17f, -1.06f))
            .Add(Shape.Ball(0.46f), Sand, at: new(0, 0.3f, -0.26f), scale: new(1, 1.1f, 0.8f))
            .Add(scarf.Build(), White, at: new(0, 0.76f, 0))
            .Add(Shape.Ball(0.54f), Rgb(0xFFD593), at: new(0, 0.8f, -0.34f), scale: new(1, 0.98f, 0.9f))
            .Add(Shape.Ball(0.5f), Lapis, at: new(0, 1.34f, -0.12f), scale: new(1.14f, 0.66f, 0.98f))
            .Add(Shape.Tube(0.07f, (-0.54f, 1.42f, -0.2f), (-0.4f, 1.62f, -0.66f), (0.4f, 1.62f, -0.66f), (0.54f, 1.42f, -0.2f)), Gold)
            .Add(Shape.Egg(0.1f, 0.34f), Gold, at: new(0, 1.6f, -0.62f), turn: new(10, 0, 0))
            .Add(Shape.Tube(0.09f, 0.12f, (0, 0.94f, -0.8f), (0, 0.62f, -0.94f)), Lapis)
            .Add(Smiles.Smiling(1), White, at: new(0, 1.42f, -0.78f), turn: new(24, 0, 0), scale: new(0.9f))
            .Build();
    }

    public static Mesh Obelisk()
    {
        // Rose is for the shaft and the other colour for the signs cut on it.
        var rose = Rgb(0xF7907E);
        var sign = Rgb(0x9C3F68);
        // The signs are drawn for one face, and AddAround repeats them on all four. The faces
        // slope, so the depth follows the height: the half side is about 0.31 at height 0.5, where
        // the sign lies at -0.32, and about 0.26 at 1.9, where the ring lies at -0.24. Move a sign
        // up or down and its z must change too, or it sinks in or floats.
        return new MeshBuilder()
            .Add(Shape.Box(0.96f, 0.22f, 0.96f, 0.05f), Rgb(0xD96F6B))
            .Add(Shape.Gem(4, (0.46f, 0), (0.34f, 2.2f)), rose, at: new(0, 0.18f, 0), turn: new(0, 45, 0))
            .Add(Shape.Gem(4, (0.38f, 0), (0, 0.46f)), Gold, at: new(0, 2.36f, 0), turn: new(0, 45, 0))
            .AddAround(4, Shape.Ring(0.1f, 0.06f), sign, at: new(0, 1.9f, -0.24f), turn: Shape.Upright)
            .AddAround(4, Shape.Tube(0.035f, (-0.12f, 1.5f, -0.28f), (0, 1.62f, -0.28f), (0.12f, 1.5f, -0.28f)), sign)
            .AddAround(4, Shape.Tube(0.035f, (-0.12f, 1.34f, -0.29f), (0, 1.46f, -0.29f), (0.12f, 1.34f, -0.29f)), sign)
            .AddAround(4, Shape.Ball(0.08f), sign, at: new(0, 0.94f, -0.3f), scale: new(1.4f, 1, 0.4f))
            .AddAround(4, Shape.Tube(0.035f, (0, 0.5f, -0.32f), (0, 0.78f, -0.32f)), sign)
            .Build();
    }

    /// <summary>A boat of reed that lies sideways.</summary>
    public static Mesh ReedBoat()
    {
        var reed = Rgb(0xFFC94F);
        // The sail goes from 0.76 to 2.06 and ends just under the yard at 2.08. It widens upwards
        // from 1 to 1.28, which is why the three stripes grow from 1.02 to 1.2. The sail's face
        // lies at z = -0.14 and the stripes reach -0.16, so they show.
        var boat = new MeshBuilder()
            .Add(Shape.Tube(0.34f, 0.3f, (-0.8f, 0.24f, 0), (0.8f, 0.24f, 0)), reed, scale: new(1, 0.8f, 1.2f))
            .AddPair(Shape.Tube(0.26f, 0.08f, (0.7f, 0.2f, 0), (1.3f, 0.24f, 0), (1.36f, 1.04f, 0)), reed)
            .Add(Shape.Box(1.3f, 0.08f, 0.56f, 0.03f), Rgb(0xB9773F), at: new(0, 0.4f, 0))
            .AddPair(Shape.Ball(0.1f), Red, at: new(1.34f, 0.94f, 0))
            .Add(Shape.Cylinder(0.05f, 1.9f, 0.02f), Rgb(0x8A5528), at: new(0, 0.3f, 0))
            .Add(Shape.Tube(0.045f, (-0.66f, 2.08f, 0), (0.66f, 2.08f, 0)), Rgb(0x8A5528))
            .Add(
                Shape.Extrude(0.1f, 0.04f, 0.1f, (-0.5f, 0), (0.5f, 0), (0.64f, 1.3f), (-0.64f, 1.3f)),
                Cream,
                at: new(0, 0.76f, -0.04f),
                turn: Shape.Upright
            )
            .Add(Shape.Box(1.02f, 0.2f, 0.06f, 0.02f), Rgb(0xFF7A4A), at: new(0, 1, -0.13f))
            .Add(Shape.Box(1.12f, 0.2f, 0.06f, 0.02f), Rgb(0x2FB9C4), at: new(0, 1.34f, -0.13f))
            .Add(Shape.Box(1.2f, 0.2f, 0.06f, 0.02f), Rgb(0xFF7A4A), at: new(0, 1.68f, -0.13f));
        // Three bindings around the hull, at x = -0.46, 0.04 and 0.54 before they are turned. A
        // ring rests on its base, so turning it by 90 degrees shifts its 0.08 of thickness to the
        // left; the added 0.04 is half of that and centres it again.
        for (int i = -1; i <= 1; i++)
            boat.Add(Shape.Ring(0.35f, 0.08f), Lapis, at: new(0.5f * i + 0.04f, 0.2f, 0), turn: new(0, 0, 90), scale: new(0.82f, 1, 1.2f));
        return boat.Build();
    }

    /// <summary>Swims to the left, and is only half to be seen.</summary>
    public static Mesh Crocodile()
    {
        var green = Rgb(0x4CC46A);
        // The body starts at -0.3, so most of it is below the water line at 0. The pale lower jaw
        // is 0.02 larger than the upper one both ways and shows as a rim. Both have the same turn
        // of -8 degrees and must keep it to stay in line.
        var crocodile = new MeshBuilder()
            .Add(Shape.Ball(0.44f), green, at: new(0.3f, -0.3f, 0), scale: new(1.7f, 0.9f, 1.1f))
            .Add(Shape.Tube(0.3f, 0.07f, (0.8f, 0.02f, 0), (1.4f, 0, 0.1f), (1.8f, 0.1f, 0.6f)), green)
            .Add(Shape.Ball(0.4f), green, at: new(-0.5f, -0.16f, -0.1f), scale: new(1, 0.9f, 1))
            .Add(Shape.Box(0.84f, 0.3f, 0.6f, 0.14f), green, at: new(-1.1f, 0, -0.16f), turn: new(0, -8, 0))
            .Add(Shape.Box(0.86f, 0.14f, 0.62f, 0.06f), Rgb(0xD9F5A8), at: new(-1.1f, -0.06f, -0.16f), turn: new(0, -8, 0))
            .Add(Shape.Ball(0.08f), green, at: new(-1.38f, 0.24f, -0.34f))
            .Add(Shape.Ball(0.08f), green, at: new(-1.42f, 0.24f, -0.06f));
        // Teeth are only on the side of the viewer. They are turned by 180 degrees to point down,
        // and each step of 0.24 along the snout moves 0.03 back, which follows its slant.
        for (int i = 0; i < 3; i++)
            crocodile.Add(
                Shape.Lathe(0.01f, (0.05f, 0), (0, 0.13f)),
                White,
                at: new(-1.36f + 0.24f * i, 0.12f, -0.47f + 0.03f * i),
                turn: new(180, 0, 0)
            );
        // The ridge is highest at the second spike: the heights are 0.37, 0.44, 0.37, 0.3 and 0.23
        // for x from -0.1 to 1.1.
        for (int i = 0; i < 5; i++)
            crocodile.Add(
                Shape.Lathe(0.02f, (0.12f, 0), (0, 0.22f)),
                Rgb(0x2C9E62),
                at: new(0.3f * i - 0.1f, 0.44f - 0.07f * MathF.Abs(i - 1), 0),
                scale: new(1, 1, 0.7f)
            );
        // The animal lies along x, so its eyes differ in z and are added one by one instead of
        // with AddPair. Each pupil is 0.1 further left and 0.12 nearer to the viewer than its
        // white.
        return crocodile
            .Add(Shape.Ball(0.19f), White, at: new(-0.6f, 0.34f, -0.3f))
            .Add(Shape.Ball(0.19f), White, at: new(-0.6f, 0.34f, 0.12f))
            .Add(Shape.Ball(0.1f), Ink, at: new(-0.7f, 0.46f, -0.42f))
            .Add(Shape.Ball(0.1f), Ink, at: new(-0.7f, 0.46f, 0))
            .Add(Shape.Ball(0.1f), Rgb(0xFF9FB0), at: new(-0.74f, 0.16f, -0.46f), scale: new(1.2f, 0.8f, 0.5f))
            .Build();
    }

    /// <summary>A golden coffin that stands open. Its lid leans beside it.</summary>
    public static Mesh Coffin()
    {
        (float, float)[] outline =
        [
            (-0.36f, 0),
            (0.36f, 0),
            (0.56f, 1.1f),
            (0.34f, 1.5f),
            (0.3f, 1.9f),
            (-0.3f, 1.9f),
            (-0.34f, 1.5f),
            (-0.56f, 1.1f),
        ];
        // The lid is made lying on its back: the outline's length runs along z, the head is near
        // 1.5 and the face looks up. That is why the eyes are turned by 90 degrees.
        var lid = new MeshBuilder()
            .Add(Shape.Extrude(0.2f, 0.07f, 0.12f, outline), Gold)
            .Add(Shape.Box(0.86f, 0.2f, 0.8f, 0.1f), Lapis, at: new(0, 0.08f, 1.5f))
            .Add(Shape.Ball(0.28f), Rgb(0xFFCF80), at: new(0, 0.06f, 1.46f), scale: new(1, 0.7f, 1.06f))
            .Add(Smiles.Eyes(0.26f), White, at: new(0, 0.44f, 1.5f), turn: new(90, 0, 0), scale: new(0.74f));
        // Bands from the chest down to the feet, at z = 1.02, 0.77, 0.52 and 0.27. They narrow
        // from 0.98 to 0.68 to stay within the outline.
        for (int i = 0; i < 4; i++)
            lid.Add(Shape.Box(0.98f - 0.1f * i, 0.1f, 0.15f, 0.04f), i % 2 == 0 ? Lapis : Red, at: new(0, 0.15f, 1.02f - 0.25f * i));
        // Box and lining share the outline and the turn of -80 degrees, which leans them 10
        // degrees back. The lining is scaled to 0.88 against 1.1, which leaves a golden rim. Its
        // face comes to about z = -0.26 at the foot and the box's to about -0.24, so a small
        // change of either depth hides the lining.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.5f, 0.08f, 0.12f, outline), Gold, at: new(0, 0, 0.3f), turn: new(-80, 0, 0), scale: new(1.1f))
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.1f, outline),
                Rgb(0x5B3A94),
                at: new(0, 0.18f, -0.17f),
                turn: new(-80, 0, 0),
                scale: new(0.88f)
            )
            .Add(lid.Build(), White, at: new(0.86f, 0, -0.1f), turn: new(-66, -16, -12), scale: new(0.98f))
            .Build();
    }

    /// <summary>Has slept long enough, and waves.</summary>
    public static Figure Mummy()
    {
        var linen = Rgb(0xFFF6E2);
        var fold = Rgb(0xE3CDB4);
        // The left arm is part of the body and is added alone. The right one is missing here
        // because it moves and is made below.
        var mummy = new MeshBuilder()
            .AddPair(Shape.Tube(0.16f, (0.18f, 0.14f, 0), (0.18f, 0.5f, 0)), linen)
            .Add(Shape.Egg(0.38f, 0.86f), linen, at: new(0, 0.26f, 0))
            .Add(Shape.Tube(0.13f, (-0.3f, 0.8f, 0), (-0.56f, 0.66f, -0.06f), (-0.66f, 0.4f, -0.16f)), linen)
            .Add(Shape.Ball(0.52f), linen, at: new(0, 0.84f, 0), scale: new(1.1f, 0.94f, 1))
            .Add(Shape.Ball(0.46f), Rgb(0x6A4A9C), at: new(0, 1.1f, -0.12f), scale: new(1.04f, 0.62f, 0.94f));
        // Windings at 0.38, 0.55 and 0.72, tilted by 9 degrees one way and then the other.
        for (int i = 0; i < 3; i++)
            mummy.Add(Shape.Ring(0.37f, 0.05f), fold, at: new(0, 0.38f + 0.17f * i, 0), turn: new(0, 0, i % 2 == 0 ? 9 : -9));
        // White, pupil and glint step forward from -0.48 to -0.56 and -0.61. The loose bandage
        // begins at (-0.66, 0.42, -0.16), where the still arm ends, so the two must move together.
        mummy
            .Add(Shape.Ring(0.39f, 0.06f), fold, at: new(0, 1.62f, 0.03f), turn: new(-8, 0, 10), scale: new(1, 1, 0.94f))
            .Add(Shape.Ring(0.5f, 0.06f), fold, at: new(0, 1.1f, 0), turn: new(6, 0, -6), scale: new(1.04f, 1, 0.96f))
            .AddPair(Shape.Ball(0.15f), White, at: new(0.18f, 1.27f, -0.48f), scale: new(1, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.09f), Ink, at: new(0.17f, 1.35f, -0.56f), scale: new(1, 1.15f, 0.6f))
            .AddPair(Shape.Ball(0.03f), White, at: new(0.14f, 1.49f, -0.61f))
            .Add(Shape.Tube(0.035f, (-0.15f, 1.11f, -0.53f), (0, 0.88f, -0.58f), (0.15f, 1.11f, -0.53f)), Ink)
            .AddPair(Shape.Ball(0.09f), Rgb(0xFFA6B8), at: new(0.38f, 1.02f, -0.44f), scale: new(1.1f, 0.8f, 0.5f))
            .Add(Shape.Tube(0.07f, (-0.66f, 0.42f, -0.16f), (-0.74f, 0.06f, -0.2f), (-0.96f, 0.06f, 0.06f), (-1.16f, 0.06f, -0.16f)), fold);
        // Drawn in the body's own measures, starting at the shoulder.
        var arm = Shape.Tube(0.13f, (0.3f, 0.8f, 0), (0.62f, 0.86f, -0.06f), (0.72f, 1.3f, -0.1f));
        // The joint's point repeats the first point of the arm. If they differed, the arm would
        // swing about some spot beside the shoulder.
        return new(mummy.Build(), new Joint(new MeshBuilder().Add(arm, linen).Build(), new(0.3f, 0.8f, 0)) { Leans = 26, Times = 4 });
    }
}
