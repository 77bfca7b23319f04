/*
 * Builds the models of a witch's home from simple solids, with y up and the front towards -z. Each
 * public method collects its still parts in a MeshBuilder; all but Potions wrap the result in a
 * Figure, with a Mouth point, swinging joints or both. Moving parts are separate meshes built
 * around their own pivot at zero, and Joint.On sets them in place with a lean and a count. Local
 * functions make parts that repeat, such as lanterns and flasks. The shared state is five
 * read-only colours, so calls need no order.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>Where a kind witch lives.</summary>
static class Spells
{
    /// <summary>
    /// The hats of both the hut and the cat, so they match.
    /// </summary>
    static readonly Color Felt = Rgb(0x6A45D0);
    static readonly Color Night = Rgb(0x4B3F8C);
    /// <summary>
    /// Fills the cauldron and also one of the flasks in Potions.
    /// </summary>
    static readonly Color Brew = Rgb(0x7BF07A);
    /// <summary>
    /// For whatever shines: the hut's panes, the cat's eyes, the pumpkin's face, the hanging
    /// lanterns and the star in the crystal ball.
    /// </summary>
    static readonly Color Glow = Rgb(0xFFE27A);
    static readonly Color Orange = Rgb(0xFF9130);

    /// <summary>Its roof is a hat.</summary>
    public static Figure WitchHut()
    {
        // Two discs lying flat. The pane is 0.03 higher than the frame, or the frame would cover
        // it. Tipping it by -90 degrees makes the top face the front.
        var window = new MeshBuilder()
            .Add(Shape.Cylinder(0.24f, 0.1f, 0.03f), Toybox.Wood)
            .Add(Shape.Cylinder(0.17f, 0.13f, 0.03f), Glow)
            .Build();
        // The hat overlaps in steps: walls to 1.5, brim from 1.36, cone from 1.44 to 2.74, and the
        // bent tip from 2.5. The second turn of a window aims it away from the middle of the round
        // wall: at (0.62, -0.66) the direction is about 43 degrees, and the turn is -42. A window
        // that is moved needs a new angle. Door and buckle are pairs of shapes, the smaller one
        // further forward.
        return new(
            new MeshBuilder()
                .Add(Shape.Lathe(0.2f, (0.98f, 0), (0.84f, 0.8f), (0.9f, 1.5f)), Cream)
                .Add(Shape.Cylinder(1.66f, 0.16f, 0.08f), Felt, at: new(0, 1.36f, 0), turn: new(0, 0, 3))
                .Add(Shape.Lathe(0.12f, (1.04f, 0), (0.62f, 1.3f)), Felt, at: new(0, 1.44f, 0))
                .Add(Shape.Tube(0.6f, 0.1f, (0, 2.5f, 0), (0.04f, 3.1f, 0), (0.34f, 3.6f, 0), (0.9f, 3.56f, 0)), Felt)
                .Add(Shape.Lathe(0.03f, (1.07f, 0), (0.97f, 0.34f)), Orange, at: new(0, 1.5f, 0))
                .Add(Shape.Box(0.5f, 0.44f, 0.1f, 0.04f), Gold, at: new(0, 1.46f, -1.06f), turn: new(10, 0, 0))
                .Add(Shape.Box(0.28f, 0.22f, 0.12f, 0.03f), Felt, at: new(0, 1.57f, -1.07f), turn: new(10, 0, 0))
                .Add(Tales.Door(0.64f, 1), Toybox.Wood, at: new(-0.08f, 0, -0.86f))
                .Add(Tales.Door(0.48f, 0.9f), Rgb(0x3FC98A), at: new(-0.08f, 0, -0.92f))
                .Add(Shape.Ball(0.05f), Gold, at: new(0.06f, 0.38f, -1.08f))
                .Add(window, White, at: new(0.62f, 0.66f, -0.66f), turn: new(-90, -42, 0))
                .Add(window, White, at: new(-0.7f, 0.66f, -0.56f), turn: new(-90, 50, 0))
                .Add(Shape.Ball(0.14f), Gold, at: new(0.98f, 3.42f, 0))
                .Build()
        )
        {
            // Near the end of the bent tip at (0.9, 3.56), where the gold ball hangs, so the three
            // belong together.
            Mouth = new(0.9f, 3.5f, 0),
        };
    }

    /// <summary>Its spoon stirs by itself.</summary>
    public static Figure Cauldron()
    {
        // The pot starts at 0.2, which leaves room for the flames below; they are 0.42 high and
        // end inside it. The brew ends at 1.12 + 0.1 = 1.22, and the bubbles, the spoon and Mouth
        // are placed by that height.
        var pot = new MeshBuilder()
            .AddAround(6, Shape.Ball(0.15f), Rgb(0xA9B0C9), at: new(0.74f, -0.08f, 0))
            .AddAround(5, Shape.Lathe(0.05f, (0.15f, 0), (0.02f, 0.42f)), Orange, at: new(0.46f, 0, 0))
            .Add(Shape.Lathe(0.2f, (0.5f, 0.2f), (0.92f, 0.62f), (0.84f, 1.2f)), Night)
            .Add(Shape.Ring(0.8f, 0.2f), Rgb(0x6658B0), at: new(0, 1.08f, 0))
            .Add(Shape.Cylinder(0.74f, 0.1f, 0.02f), Brew, at: new(0, 1.12f, 0))
            .AddPair(Shape.Ring(0.17f, 0.08f), Gold, at: new(0.94f, 0.78f, -0.1f), turn: Shape.Upright);
        (float X, float Z, float Size)[] bubbles =
        [
            (-0.3f, -0.3f, 0.17f),
            (0.08f, -0.46f, 0.11f),
            (0.34f, -0.2f, 0.2f),
            (-0.44f, 0.1f, 0.1f),
        ];
        // Lowering a ball by half its radius leaves a quarter of its height below 1.2. A size of
        // 0.2 spans 1.1 to 1.5. Add changes the builder itself, so its result can be dropped.
        foreach (var (x, z, size) in bubbles)
            pot.Add(Shape.Ball(size), Rgb(0xB9FFA8), at: new(x, 1.2f - size / 2, z));
        // The lower end is at zero because that is the point the spoon swings around.
        var spoon = new MeshBuilder()
            .Add(Shape.Tube(0.07f, (0, 0, 0), (0.3f, 1.1f, 0.1f)), Toybox.Wood)
            .Add(Shape.Ball(0.11f), Toybox.Wood, at: new(0.3f, 1.02f, 0.1f))
            .Build();
        // The pivot lies at 1.14, under the surface at 1.22, so the end of the spoon stays hidden
        // while it leans.
        return new(pot.Build(), Joint.On(spoon, new(0.04f, 1.14f, 0.16f)) with { Leans = 34, Times = 2 })
        {
            Mouth = new(-0.1f, 1.3f, -0.1f),
        };
    }

    /// <summary>More polite than it would like to be.</summary>
    public static Figure Ghost()
    {
        // One colour for body, hem and hands, so that the overlapping pieces look like a single
        // cloth.
        var sheet = Rgb(0xF7F4FF);
        // Used twice: mirrored into the body as the hand that keeps still, and on a joint as the
        // one that waves. It starts at zero so that it turns at the wrist end.
        var hand = new MeshBuilder().Add(Shape.Tube(0.15f, 0.12f, (0, 0, 0), (0.26f, 0.1f, -0.1f), (0.42f, 0.36f, -0.14f)), sheet).Build();
        // The seven balls reach from 0 to 0.4 and the body starts at 0.14, so the hem looks wavy.
        // The two hands sit at x -0.48 and 0.48 with the same y and z; change them together.
        return new(
            new MeshBuilder()
                .Add(Shape.Lathe(0.5f, (0.62f, 0.14f), (0.56f, 0.8f), (0.5f, 1.5f)), sheet)
                .AddAround(7, Shape.Ball(0.2f), sheet, at: new(0.46f, 0, 0))
                .Add(Smiles.Eyes(0.42f), White, at: new(0, 1.14f, -0.55f), turn: new(14, 0, 0), scale: new(1.4f))
                .Add(Shape.Ball(0.1f), Ink, at: new(0, 0.72f, -0.56f), scale: new(0.9f, 1.2f, 0.5f))
                .AddPair(Shape.Ball(0.1f), Rgb(0xFF9FB4), at: new(0.32f, 0.8f, -0.46f), scale: new(1.1f, 0.8f, 0.5f))
                .Add(hand, White, at: new(-0.48f, 0.6f, -0.1f), scale: new(-1, 1, 1))
                .Build(),
            Joint.On(hand, new(0.48f, 0.6f, -0.1f)) with
            {
                Leans = 26,
                Times = 4,
            }
        );
    }

    /// <summary>Waves with its tail.</summary>
    public static Figure WitchCat()
    {
        var (fur, light) = (Rgb(0x554A9E), Rgb(0x8377D6));
        // Built around its own zero, so that face, ears and hat tilt as one when the head is put
        // on the body. The eyes are layers that must each reach further forward: iris to about
        // -0.52, pupil to -0.56, glint to -0.58.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.5f), fur, at: new(0, -0.1f, 0), scale: new(1.14f, 0.9f, 0.96f))
            .AddPair(Shape.Gem(4, (0.22f, 0), (0.02f, 0.4f)), fur, at: new(0.34f, 0.6f, 0), turn: new(0, 45, -16))
            .AddPair(Shape.Ball(0.17f), Glow, at: new(0.22f, 0.22f, -0.42f), scale: new(1, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.1f), Ink, at: new(0.21f, 0.3f, -0.52f), scale: new(0.7f, 1.2f, 0.4f))
            .AddPair(Shape.Ball(0.03f), White, at: new(0.18f, 0.44f, -0.55f))
            .Add(Shape.Ball(0.06f), Rgb(0xFF8FA8), at: new(0, 0.2f, -0.53f), scale: new(1.3f, 0.8f, 0.8f))
            .AddPair(Shape.Tube(0.025f, (0, 0.2f, -0.55f), (0.06f, 0.13f, -0.54f), (0.14f, 0.16f, -0.52f)), Ink)
            .Add(Shape.Cylinder(0.44f, 0.07f, 0.03f), Felt, at: new(0, 0.72f, 0.02f), turn: new(0, 0, -8))
            .Add(Shape.Tube(0.26f, 0.05f, (0, 0.76f, 0.02f), (0.06f, 1.08f, 0.02f), (0.24f, 1.28f, 0.02f)), Felt)
            .Add(Shape.Ring(0.26f, 0.1f), Orange, at: new(0.01f, 0.76f, 0.02f), turn: new(0, 0, -8))
            .Build();
        var tail = new MeshBuilder()
            .Add(Shape.Tube(0.11f, 0.09f, (0, 0, 0), (0.4f, 0.1f, 0), (0.56f, 0.6f, 0), (0.4f, 0.94f, 0)), fur)
            .Build();
        // The tail is left out of the body mesh, as it has to move against it. Its root at zero
        // lands at the back, at z 0.2.
        return new(
            new MeshBuilder()
                .Add(Shape.Egg(0.46f, 0.96f), fur)
                .Add(Shape.Ball(0.26f), light, at: new(0, 0.2f, -0.3f), scale: new(1, 1.2f, 0.6f))
                .AddPair(Shape.Ball(0.15f), light, at: new(0.2f, -0.02f, -0.46f), scale: new(1, 0.8f, 1.2f))
                .Add(head, White, at: new(0, 0.86f, -0.06f), turn: new(8, 0, 0))
                .Build(),
            Joint.On(tail, new(0.3f, 0.1f, 0.2f)) with
            {
                Leans = 22,
                Times = 4,
            }
        );
    }

    /// <summary>There is a light in it.</summary>
    public static Figure GrinningPumpkin()
    {
        var eye = Shape.Extrude(0.16f, 0.02f, 0.05f, (-0.2f, 0), (0.2f, 0), (0, 0.34f));
        (float, float)[] grin =
        [
            (-0.44f, 0.2f),
            (-0.2f, 0),
            (0.2f, 0),
            (0.44f, 0.2f),
            (0.2f, 0.14f),
            (0.12f, 0.24f),
            (-0.04f, 0.12f),
            (-0.2f, 0.16f),
        ];
        // The grin runs along its lower edge from left to right and back along the jagged upper
        // edge; out of order, the outline would cross itself. A turn of -90 degrees would stand a
        // face part upright. The mouth gets -78 and the eyes -62, leaning back more because the
        // pumpkin curves away towards the top.
        return new(
            new MeshBuilder()
                .AddAround(10, Shape.Ball(0.5f), Orange, at: new(0.46f, 0, 0), scale: new(1, 1.14f, 0.74f))
                .Add(Shape.Tube(0.13f, 0.08f, (0, 1.04f, 0), (0, 1.3f, 0), (0.18f, 1.44f, 0)), Rgb(0x3CC46B))
                .AddAround(5, Shape.Ball(0.2f), Rgb(0x3CC46B), at: new(0.22f, 1, 0), scale: new(1.3f, 0.4f, 0.8f))
                .AddPair(eye, Glow, at: new(0.34f, 0.74f, -0.84f), turn: new(-62, -18, 0))
                .Add(Shape.Extrude(0.16f, 0.02f, 0.03f, grin), Glow, at: new(0, 0.34f, -0.9f), turn: new(-78, 0, 0), scale: new(1.15f))
                .Build()
        )
        {
            Mouth = new(0, 0.6f, -0.8f),
        };
    }

    /// <summary>Lanterns hang in its crooked branches.</summary>
    public static Figure LanternTree()
    {
        var bark = Rgb(0x7A4F78);
        var (deep, mid, light) = (Rgb(0x8A4BD0), Rgb(0xA968EA), Rgb(0xC998FF));
        // Both branches start inside the trunk, so their open ends don't show.
        var tree = new MeshBuilder()
            .Add(Shape.Tube(0.26f, 0.16f, (0, 0, 0), (-0.14f, 0.6f, 0), (0.22f, 1.2f, 0), (0.06f, 2, 0)), bark)
            .Add(Shape.Tube(0.14f, 0.07f, (0.16f, 1.1f, 0), (0.74f, 1.34f, -0.06f), (1.2f, 1.7f, -0.1f)), bark)
            .Add(Shape.Tube(0.14f, 0.07f, (0.1f, 1.4f, 0), (-0.6f, 1.6f, -0.06f), (-1.1f, 1.9f, -0.1f)), bark);
        (float X, float Y, float Z, float Radius, Color Color)[] clouds =
        [
            (0, 2, 0.2f, 0.62f, deep),
            (-0.7f, 1.8f, 0.2f, 0.5f, deep),
            (0.74f, 1.8f, 0.2f, 0.5f, deep),
            (-1.1f, 1.86f, 0, 0.36f, mid),
            (1.16f, 1.72f, 0, 0.36f, mid),
            (-0.34f, 2.16f, -0.2f, 0.44f, mid),
            (0.4f, 2.2f, -0.14f, 0.42f, mid),
            (0.04f, 2.7f, 0.1f, 0.36f, light),
            (-0.66f, 2.3f, -0.1f, 0.28f, light),
        ];
        // Here y is the underside of a ball, not its middle: the first spans 2 to 2 + 2 * 0.62 *
        // 0.9 = 3.12. Dark balls sit at the back, the middle shade further forward, and the light
        // ones high up.
        foreach (var (x, y, z, radius, color) in clouds)
            tree.Add(Shape.Ball(radius), color, at: new(x, y, z), scale: new(1.1f, 0.9f, 1));
        // Mouth lies within the right lantern, whose glowing ball spans about 0.94 to 1.35. Move
        // it when that Hang call changes.
        return new(tree.Build(), Hang(-0.9f, 1.84f), Hang(0.94f, 1.66f)) { Mouth = new(0.94f, 1.2f, -0.3f) };

        // Everything is built downwards from zero, so the lantern swings from the top of its
        // string. The caps overlap the ball at both ends and hide where the pieces meet.
        static Joint Hang(float x, float y)
        {
            var lantern = new MeshBuilder()
                .Add(Shape.Tube(0.02f, (0, 0, 0), (0, -0.3f, 0)), Ink)
                .Add(Shape.Cylinder(0.13f, 0.09f, 0.03f), Gold, at: new(0, -0.36f, 0))
                .Add(Shape.Ball(0.2f), Glow, at: new(0, -0.72f, 0), scale: new(1, 1.02f, 1))
                .Add(Shape.Cylinder(0.12f, 0.08f, 0.03f), Gold, at: new(0, -0.78f, 0))
                .Build();
            return Joint.On(lantern, new(x, y, -0.34f)) with { Leans = 18, Times = 2 };
        }
    }

    /// <summary>Three that do something to whoever drinks them.</summary>
    public static Mesh Potions()
    {
        // The flasks start at 0.14, just inside the board, which is 0.16 high. The blue one is
        // stretched by 1.5 and becomes the tallest, 2.84 * 0.28 * 1.5 = 1.19 against 1.02 for the
        // pink one, though it is narrower.
        return new MeshBuilder()
            .Add(Shape.Box(1.7f, 0.16f, 0.7f, 0.06f), Toybox.Wood)
            .Add(Flask(0.36f, Rgb(0xFF6FB0)), White, at: new(-0.5f, 0.14f, 0))
            .Add(Flask(0.28f, Rgb(0x43D0F0)), White, at: new(0.12f, 0.14f, -0.08f), scale: new(1, 1.5f, 1))
            .Add(Flask(0.26f, Brew), White, at: new(0.6f, 0.14f, 0))
            .Build();

        // Sizes and positions are multiples of the radius, so a flask keeps its shape at any size;
        // the rounding of 0.03 stays fixed. The neck starts at 1.7 radii, inside the ball that
        // ends at 2, and the cork starts inside the neck.
        static Mesh Flask(float radius, Color color) =>
            new MeshBuilder()
                .Add(Shape.Ball(radius), color)
                .Add(Shape.Ball(0.22f * radius), White, at: new(-0.4f * radius, 1.3f * radius, -0.74f * radius))
                .Add(Shape.Cylinder(0.36f * radius, 0.8f * radius, 0.03f), Mix(color, White, 0.5f), at: new(0, 1.7f * radius, 0))
                .Add(Shape.Ring(0.36f * radius, 0.2f * radius), White, at: new(0, 2.34f * radius, 0))
                .Add(Shape.Cylinder(0.28f * radius, 0.4f * radius, 0.03f), Toybox.Wood, at: new(0, 2.44f * radius, 0))
                .Build();
    }

    /// <summary>Shows who comes next.</summary>
    public static Figure CrystalBall() =>
        new(
            new MeshBuilder()
                .Add(Shape.Lathe(0.12f, (0.72f, 0), (0.56f, 0.5f), (0.6f, 0.7f)), Rgb(0xFF5C8A))
                .AddAround(9, Shape.Ball(0.12f), Gold, at: new(0.64f, 0, 0))
                .Add(Shape.Lathe(0.05f, (0.36f, 0), (0.24f, 0.16f), (0.34f, 0.26f)), Gold, at: new(0, 0.68f, 0))
                .Add(Shape.Ball(0.44f), Rgb(0x8FE3FF), at: new(0, 0.86f, 0))
                .Add(Shape.Ball(0.12f), White, at: new(-0.18f, 1.34f, -0.3f), scale: new(1, 0.8f, 0.6f))
                .Add(
                    Shape.Extrude(0.08f, 0.02f, 0.04f, Outline.Star(5, 0.2f, 0.1f)),
                    Glow,
                    at: new(0.06f, 1.24f, -0.38f),
                    turn: new(-60, 0, 0)
                )
                .Build()
        )
        {
            // Inside the glass, 0.22 from its middle at 1.3, where the radius is 0.44.
            Mouth = new(0, 1.4f, -0.2f),
        };
}
