/*
 * Makes the pictures that stand for offers, building their meshes in code from simple shapes. Each
 * picture is built when it is first asked for and then kept, so later callers share the same one.
 * Find turns a name into a picture by trying one source after another, and ends at GiftTree, so it
 * has an answer for every unknown name. FindSent takes part only once it has been set; what it
 * returns is not kept here, and it is asked again each time.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Offers;

/// <summary>What stands for each kind of offer, on its button and over its popup.</summary>
static class OfferToys
{
    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    /// <summary>One never comes alone.</summary>
    public static Picture Cherries => field ??= new Portrait(MakeCherries(), White, 14);

    /// <summary>Whoever pays for the first scoop gets two more.</summary>
    public static Picture IceCream => field ??= new Portrait(Sweets.IceCream(), White, 14);

    /// <summary>A heart that flies, and never comes down.</summary>
    public static Picture FlyingHeart => field ??= new Portrait(MakeFlyingHeart(), White, 74);

    /// <summary>Who takes one of its gifts finds the next.</summary>
    public static Picture GiftTree => field ??= new Portrait(MakeGiftTree(), White, 14);

    /// <summary>Those who know the word.</summary>
    public static Picture Friends => field ??= new Portrait(MakeFriends(), White, 74);

    /// <summary>In the colours of the three bundles, the smallest first.</summary>
    public static IReadOnlyList<Picture> Boxes => field ??= [.. BoxMeshes.Select(box => new Portrait(box, White, 26, 24))];

    /// <summary>All three of them.</summary>
    public static Picture Choice =>
        field ??= new Portrait(
            new Node
            {
                Children =
                [
                    new Model
                    {
                        // The first two boxes stand 1.24 apart, and the third sits 0.94 higher,
                        // midway between them. The meshes are the ones Boxes uses, so a change of
                        // paint there shows in both.
                        Mesh = BoxMeshes[0],
                        Position = new(-0.62f, 0, 0),
                        Angles = new(0, 14, 0),
                    },
                    new Model
                    {
                        Mesh = BoxMeshes[1],
                        Position = new(0.62f, 0, 0.1f),
                        Angles = new(0, -12, 0),
                    },
                    new Model
                    {
                        Mesh = BoxMeshes[2],
                        Position = new(0, 0.94f, 0),
                        Angles = new(0, 30, 0),
                    },
                ],
            },
            24
        );

    /// <summary>Looks for what did not come with the game.</summary>
    public static Func<string, Picture?>? FindSent { get; set; }

    /// <summary>
    /// By its name: one of these toys, something that can be given, a file of <c>assets/art</c>, or what has been sent. Where nobody knows it, a
    /// tree of gifts stands for anything.
    /// </summary>
    public static Picture Find(string name) =>
        FindOwn(name)
        ?? (RewardTypes.Knows(name) ? RewardTypes.Find(name)!.Icon : null)
        ?? (IsArt(name) ? new Art(name) : null)
        ?? FindSent?.Invoke(name)
        ?? GiftTree;

    /// <summary>
    /// Only ASCII letters, digits and hyphens may go into the path, so a name with a slash, a dot
    /// or an underscore is turned down before the disk is touched. The file must exist as well, or
    /// Find could not go on to its next source.
    /// </summary>
    static bool IsArt(string name) =>
        name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-') && File.Exists(Assets.PathOf($"art/{name}.svg"));

    /// <summary>
    /// The names are those of the properties, and case counts: "Cherries" is found, "cherries" is
    /// not. Renaming a property therefore changes the name it answers to. Only the picture that
    /// matches gets built.
    /// </summary>
    static Picture? FindOwn(string name) =>
        name switch
        {
            nameof(Cherries) => Cherries,
            nameof(IceCream) => IceCream,
            nameof(FlyingHeart) => FlyingHeart,
            nameof(Choice) => Choice,
            nameof(GiftTree) => GiftTree,
            nameof(Friends) => Friends,
            _ => null,
        };

    /// <summary>
    /// The order is a rule: the popups that offer one of three pair box 0, 1 and 2 with the blue,
    /// violet and yellow card, and show them at growing sizes. Kept here because both Boxes and
    /// Choice draw on these meshes.
    /// </summary>
    static Mesh[] BoxMeshes =>
        field ??= [
            Gift.Make(Blue, Rgb(0x7DB4FF), White, LightBlue),
            Gift.Make(Purple, Rgb(0xC08CFF), Gold, LightGold),
            Gift.Make(Gold, LightGold, Red, Pink),
        ];

    static Mesh MakeCherries()
    {
        // One cherry with its face is built around its own origin and then placed twice below. The
        // face lies at negative z, which is the front of these toys.
        var eye = Shape.Ball(0.3f);
        var cherry = new MeshBuilder()
            .Add(Shape.Ball(1.7f), Rgb(0xF03B55), scale: new(1 / 3f, 0.95f / 3, 1 / 3f))
            .Add(Shape.Ball(0.3f), Rgb(0xFFC2CC), at: new(-0.24f, 0.74f, -0.4f), turn: new(-40, 0, 36), scale: new(0.34f, 0.12f, 0.2f))
            .AddPair(eye, Ink, at: new(0.15f, 0.46f, -0.56f), scale: new(0.2f, 0.3f, 0.12f))
            .AddPair(Shape.Ball(0.1f), White, at: new(0.13f, 0.58f, -0.59f), scale: new(0.26f))
            .AddPair(Shape.Ball(0.3f), Rgb(0xFF9DB0), at: new(0.31f, 0.36f, -0.5f), scale: new(0.2f, 0.14f, 0.1f))
            .Add(Shape.Tube(0.09f, (-0.3f, 0.1f, 0), (0, -0.16f, 0), (0.3f, 0.1f, 0)), Ink, at: new(0, 0.4f, -0.57f), scale: Third)
            .Build();
        // The outline starts at the leaf's base, (0, 0), so that the point given when it is placed
        // is where it hangs on. Scaled by 0.46, its 2.5 of length become 1.15.
        var leaf = Shape.Extrude(
            0.3f,
            0.12f,
            0.12f,
            (0, 0),
            (0.5f, -0.66f),
            (1.2f, -0.74f),
            (1.9f, -0.4f),
            (2.5f, 0.3f),
            (1.7f, 0.62f),
            (0.8f, 0.56f)
        );
        // Opposite turns lean the two cherries away from being copies. Both stems end at (0.04,
        // 1.94, 0), where the small green ball and the leaf cover the joint; moving one end means
        // moving all of these.
        return new MeshBuilder()
            .Add(cherry, White, at: new(-0.6f, 0.12f, 0), turn: new(0, 10, 6))
            .Add(cherry, White, at: new(0.62f, 0, -0.1f), turn: new(0, -10, -6))
            .Add(Shape.Tube(0.055f, 0.075f, (-0.6f, 1.1f, 0), (-0.46f, 1.5f, 0), (0.04f, 1.94f, 0)), Rgb(0x2FA352))
            .Add(Shape.Tube(0.055f, 0.075f, (0.58f, 1, -0.1f), (0.48f, 1.44f, 0), (0.04f, 1.94f, 0)), Rgb(0x2FA352))
            .Add(Shape.Ball(0.11f), Rgb(0x2FA352), at: new(0.04f, 1.84f, 0))
            .Add(leaf, Rgb(0x5BD97B), at: new(0.06f, 1.9f, 0.02f), turn: new(-80, 0, 0), scale: new(0.46f))
            .Build();
    }

    /// <summary>
    /// The trunk ends at 0.9, inside the large ball of leaves around 0.6, so its top stays hidden.
    /// Gift, coins and hearts have z from -0.6 to -1, in front of the leaves at about 0.1, and the
    /// coins and hearts are tipped by nearly 90 degrees to face forwards.
    /// </summary>
    static Mesh MakeGiftTree()
    {
        var (leaves, light) = (Rgb(0x3FC463), Rgb(0x6FDD7E));
        return new MeshBuilder()
            .Add(Shape.Lathe(0.08f, (0.42f, 0), (0.26f, 0.3f), (0.22f, 0.9f)), Rgb(0xB97842))
            .Add(Shape.Ball(1), leaves, at: new(0, 0.6f, 0.1f))
            .Add(Shape.Ball(0.68f), leaves, at: new(-0.86f, 0.6f, 0.1f))
            .Add(Shape.Ball(0.68f), leaves, at: new(0.86f, 0.6f, 0.1f))
            .Add(Shape.Ball(0.62f), light, at: new(-0.46f, 1.5f, 0.06f))
            .Add(Shape.Ball(0.7f), light, at: new(0.36f, 1.6f, 0.1f))
            .Add(Gift.Make(Purple, Rgb(0xC08CFF), Gold, LightGold), White, at: new(-0.1f, 1.1f, -1), turn: new(0, 24, 0), scale: new(0.52f))
            .Add(Treasures.Coin, White, at: new(0.8f, 1.1f, -0.94f), turn: new(-80, 14, 0), scale: new(0.78f))
            .Add(Treasures.Coin, White, at: new(-0.46f, 2.2f, -0.86f), turn: new(-76, -10, 0), scale: new(0.7f))
            .Add(Treasures.Heart(), White, at: new(0.5f, 2.24f, -0.6f), turn: new(-76, 10, 0), scale: new(0.4f))
            .Add(Treasures.Heart(), White, at: new(-0.96f, 1.2f, -0.6f), turn: new(-80, -14, 0), scale: new(0.36f))
            .Build();
    }

    /// <summary>
    /// The same heart twice: the second is smaller and stands 0.9 further back, so the first partly
    /// overlaps it.
    /// </summary>
    static Mesh MakeFriends() =>
        new MeshBuilder()
            .Add(HeartFriend.Glad, White, at: new(-0.4f, 0.2f, -0.4f), turn: new(0, -8, 0))
            .Add(HeartFriend.Glad, White, at: new(0.6f, -0.2f, 0.5f), turn: new(0, 10, 0), scale: new(0.8f))
            .Build();

    static Mesh MakeFlyingHeart()
    {
        // A wing is four feathers, each shorter than the last: before shrinking, the tip goes from
        // (2.5, 0, 2.6) for the first to (1.42, 0, 0.62) for the fourth. Each also sits 0.12
        // higher, and white takes turns with pale blue to keep them apart.
        var wing = new MeshBuilder();
        for (int i = 0; i < 4; i++)
            wing.Add(
                Shape.Tube(0.7f, 0.4f, (0, 0, 0), (1.5f - 0.2f * i, 0, 0.5f - 0.1f * i), (2.5f - 0.36f * i, 0, 2.6f - 0.66f * i)),
                i % 2 == 0 ? White : Rgb(0xDCE8FF),
                at: new(0, 0.12f * i, 0.1f - 0.24f * i),
                scale: Third
            );
        // 33 points make 32 steps round the loop: the last lies a full turn after the first, on
        // the same spot, and so closes the tube.
        var halo = new (float, float, float)[33];
        for (int i = 0; i < halo.Length; i++)
        {
            // Seen from above, x and z draw a lying eight that crosses itself where cos is 0.
            // There sin is 1 on one strand and -1 on the other, so y is 0.2 and -0.2. The first
            // point, at a 64th of a turn, is about (1.99, 0.02, 0.15).
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / (halo.Length - 1));
            // One strand passes over the other.
            halo[i] = (2 * cos, 0.2f * sin, 1.5f * sin * cos);
        }
        // Only one wing is built; AddPair supplies the other side. The halo gets the same
        // shrinking by a third as the feathers, so its reach of 2 to each side becomes about 0.67.
        return new MeshBuilder()
            .AddPair(wing.Build(), White, at: new(0.62f, -0.1f, 0.12f))
            .Add(HeartFriend.Glad, White)
            .Add(Shape.Tube(0.3f, halo), Gold, at: new(0, 0.5f, 1.08f), scale: Third)
            .Build();
    }
}
