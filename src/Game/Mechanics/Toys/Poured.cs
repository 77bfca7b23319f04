using System.Numerics;
using TessaSort.Engine.Shapes;

namespace TessaSort.Mechanics;

/// <summary>What was poured over a thing and creeps down on it: honey, snow, icing.</summary>
static class Poured
{
    const int Rings = 8;
    const int HemRing = 4;
    const int Sides = 52;

    /// <summary>
    /// It covers a profile, which begins at the axis, down to a hem, and runs beyond that as far as a recipe says for each direction, in
    /// radians from the near side.
    /// </summary>
    public static Mesh Over(float thickness, float hem, Func<float, float> beyond, params (float Radius, float Height)[] profile)
    {
        var mesh = new MeshBuilder();
        mesh.Add(Place(0, 0), Vector3.UnitY);
        for (int ring = 1; ring <= Rings; ring++)
        for (int side = 0; side < Sides; side++)
        {
            float turn = MathF.Tau * side / Sides;
            var across = Place(turn + 0.01f, ring) - Place(turn - 0.01f, ring);
            mesh.Add(Place(turn, ring), Vector3.Cross(across, Place(turn, ring) - Place(turn, ring - 0.1f)));
        }
        for (int ring = 0; ring < Rings; ring++)
        for (int side = 0; side < Sides; side++)
        {
            int next = (side + 1) % Sides;
            int outer = 1 + ring * Sides;
            int inner = outer - Sides;
            mesh.Triangle(ring == 0 ? 0 : inner + side, outer + side, outer + next);
            if (ring > 0)
                mesh.Triangle(inner + side, inner + next, outer + next);
        }
        return mesh.Build();

        Vector3 Place(float turn, float ring)
        {
            float way = ring < HemRing ? hem * ring / HemRing : hem + beyond(turn) * (ring - HemRing) / (Rings - HemRing);
            // Nothing thick bends sharply.
            var along = Vector2.Normalize(Along(profile, way + 0.1f) - Along(profile, way - 0.1f));
            float height = thickness * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(ring / Rings, 12)));
            var place = Along(profile, way) + new Vector2(-along.Y, along.X) * height;
            return new(place.X * MathF.Sin(turn), place.Y, -place.X * MathF.Cos(turn));
        }
    }

    static Vector2 Along((float X, float Y)[] line, float way)
    {
        for (int i = 1; ; i++)
        {
            var (from, to) = (new Vector2(line[i - 1].X, line[i - 1].Y), new Vector2(line[i].X, line[i].Y));
            float length = Vector2.Distance(from, to);
            if (way <= length || i == line.Length - 1)
                return Vector2.Lerp(from, to, way / length);
            way -= length;
        }
    }
}
