using System.Numerics;
using System.Runtime.InteropServices;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// Finds the things that lie stacked on their own kind. Nobody sees the top of a tile on which another one lies, and a full board has
/// hundreds of them.
/// </summary>
sealed class Stacks
{
    const float Slack = 1e-3f;

    readonly List<(int Number, Mesh Mesh, Matrix4x4 Place)> _things = [];
    readonly List<long> _keys = [];
    readonly List<int> _order = [];

    public void Clear()
    {
        _things.Clear();
        _keys.Clear();
        _order.Clear();
    }

    public void Add(int number, Mesh mesh, in Matrix4x4 place)
    {
        _order.Add(_things.Count);
        _keys.Add(Steps(place.M41, 64) << 42 | Steps(place.M43, 64) << 21 | Steps(place.M42, 256));
        _things.Add((number, mesh, place));
    }

    /// <summary>Tells for each thing that was added whether it is covered, by its number.</summary>
    public void Find(Action<int> isCovered)
    {
        CollectionsMarshal.AsSpan(_keys).Sort(CollectionsMarshal.AsSpan(_order));
        for (int i = 1; i < _order.Count; i++)
            if (Covers(_things[_order[i]], _things[_order[i - 1]]))
                isCovered(_things[_order[i - 1]].Number);
    }

    static bool Covers((int, Mesh Mesh, Matrix4x4 Place) above, (int, Mesh Mesh, Matrix4x4 Place) below)
    {
        var away = above.Place - below.Place;
        float height = below.Mesh.High.Y * below.Place.M22;
        float gap = away.M42 - height;
        away.M42 = 0;
        return above.Mesh == below.Mesh
            && gap > -Slack
            && gap < height * Mesh.MostGap
            && MathF.Abs(below.Place.M12) + MathF.Abs(below.Place.M32) < Slack
            && IsSmall(away);
    }

    static bool IsSmall(in Matrix4x4 away) =>
        MathF.Abs(away.M11) + MathF.Abs(away.M13) + MathF.Abs(away.M22) + MathF.Abs(away.M31) + MathF.Abs(away.M33) < Slack
        && MathF.Abs(away.M41) + MathF.Abs(away.M43) < Slack
        && MathF.Abs(away.M12) + MathF.Abs(away.M32) < Slack;

    // A length as a number of 21 bits that grows with it.
    static long Steps(float length, float fineness) => Math.Clamp((long)MathF.Round(length * fineness) + (1 << 20), 0, (1 << 21) - 1);
}
