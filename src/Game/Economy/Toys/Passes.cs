/*
 * Builds three meshes that grow in ornament: a shield with a key, the same with a crown, and then
 * with wings as well. Shield hands back an open MeshBuilder rather than a mesh, so that callers
 * can add to it before they call Build. Crown and Wing come back built and already coloured, and
 * are added with White, which leaves their colours as they are. Nothing is kept: another call
 * builds the mesh again.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>The keys to a season, each with more about it than the one before.</summary>
static class Passes
{
    public static Mesh Gold() => Shield(Purple).Build();

    public static Mesh Ultimate() => Shield(Blue).Add(Crown(), White, at: new(0, 0.14f, 0.64f), scale: new(0.9f)).Build();

    public static Mesh Supreme() =>
        Shield(Red).Add(Crown(), White, at: new(0, 0.14f, 0.64f), scale: new(0.9f)).AddPair(Wing(), White, at: new(0.5f, 0, 0.16f)).Build();

    /// <summary>
    /// One outline serves twice. The field is shrunk to 0.8 in X and Z only, so its corner at 0.7
    /// comes to 0.56 and a gold rim shows round it. Paints has to be named for that gold, because
    /// Gold alone would mean the method of this class.
    /// </summary>
    static MeshBuilder Shield(Color field)
    {
        (float, float)[] shield = [(-0.7f, 0.7f), (0, 0.84f), (0.7f, 0.7f), (0.68f, -0.2f), (0, -0.9f), (-0.68f, -0.2f)];
        var key = new MeshBuilder()
            .Add(Shape.Ring(0.22f, 0.13f), LightGold, at: new(0, 0, 0.3f))
            .Add(Shape.Tube(0.07f, (0, 0.07f, 0.1f), (0, 0.07f, -0.52f)), LightGold)
            .Add(Shape.Box(0.24f, 0.13f, 0.11f, 0.04f), LightGold, at: new(0.13f, 0, -0.46f))
            .Add(Shape.Box(0.2f, 0.13f, 0.11f, 0.04f), LightGold, at: new(0.11f, 0, -0.24f))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Extrude(0.26f, 0.09f, 0.2f, shield), Paints.Gold)
            .Add(Shape.Extrude(0.12f, 0.05f, 0.16f, shield), field, at: new(0, 0.2f, 0), scale: new(0.8f, 1, 0.8f))
            .Add(key, White, at: new(0, 0.3f, 0.02f), turn: new(0, 24, 0), scale: new(1.05f));
    }

    static Mesh Crown()
    {
        (float, float)[] line = [(-0.44f, 0), (0.44f, 0), (0.56f, 0.52f), (0.24f, 0.28f), (0, 0.62f), (-0.24f, 0.28f), (-0.56f, 0.52f)];
        return new MeshBuilder()
            .Add(Shape.Extrude(0.3f, 0.08f, 0.07f, line), Paints.Gold)
            .Add(Shape.Box(0.92f, 0.34f, 0.14f, 0.05f), LightGold, at: new(0, 0, 0.03f))
            .AddPair(Shape.Ball(0.09f), LightGold, at: new(0.56f, 0.06f, 0.54f))
            .Add(Shape.Ball(0.11f), Pink, at: new(0, 0.06f, 0.66f))
            .Build();
    }

    // Three feathers.
    static Mesh Wing()
    {
        var feather = new MeshBuilder();
        // Each feather lies 0.26 further down and 0.04 higher than the one before, and reaches
        // less far: the tips end at X 0.68, 0.56 and 0.44.
        for (int i = 0; i < 3; i++)
            feather.Add(
                Shape.Tube(0.15f, 0.1f, (0, 0.13f, 0), (0.44f, 0.13f, 0.02f), (0.68f - 0.12f * i, 0.13f, 0.4f)),
                i % 2 == 0 ? White : LightBlue,
                at: new(0, 0.04f * i, -0.26f * i)
            );
        return feather.Build();
    }
}
