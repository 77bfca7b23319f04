/*
 * Carries a ray into a thing's own space through the inverse of its place and measures there; a
 * place that has no inverse gives null. A mesh is tried by its bounds first and then triangle by
 * triangle, a sprite as one crossing with its plane. Results count in lengths of the ray's
 * direction, so hits of one ray on different things can be compared.
 */
using System.Numerics;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Drawing;

/// <summary>Where a ray first meets what is seen: the distance along it, or nothing.</summary>
static class Picking
{
    public static float? Meets(this Mesh mesh, Ray ray, in Matrix4x4 place)
    {
        if (!Matrix4x4.Invert(place, out var fromWorld))
            return null;
        // Not normalised: distances stay those of the world.
        var origin = Vector3.Transform(ray.Origin, fromWorld);
        var direction = Vector3.TransformNormal(ray.Direction, fromWorld);
        if (!MeetsBounds(mesh, origin, direction))
            return null;
        float? nearest = null;
        for (int i = 0; i < mesh.Corners.Length; i += 3)
        {
            var a = mesh.Vertices[mesh.Corners[i]].Point;
            var b = mesh.Vertices[mesh.Corners[i + 1]].Point - a;
            var c = mesh.Vertices[mesh.Corners[i + 2]].Point - a;
            var across = Vector3.Cross(direction, c);
            float facing = Vector3.Dot(b, across);
            // The far side of a thing is not seen.
            if (facing > -1e-9f)
                continue;
            var from = origin - a;
            float u = Vector3.Dot(from, across) / facing;
            var turned = Vector3.Cross(from, b);
            float v = Vector3.Dot(direction, turned) / facing;
            // u and v are the shares of b and c that lead from a to the hit; 0.7 and 0.5 add up to
            // 1.2, beyond the third edge.
            if (u < 0 || v < 0 || u + v > 1)
                continue;
            float distance = Vector3.Dot(c, turned) / facing;
            // A comparison with null is false, so the negated form lets the first hit in.
            if (distance >= 0 && !(distance >= nearest))
                nearest = distance;
        }
        return nearest;
    }

    public static float? Meets(this Sprite sprite, Ray ray, in Matrix4x4 camera)
    {
        if (sprite.Picture is null || !Matrix4x4.Invert(sprite.PlaceFor(camera), out var fromWorld))
            return null;
        var origin = Vector3.Transform(ray.Origin, fromWorld);
        var direction = Vector3.TransformNormal(ray.Direction, fromWorld);
        // The picture lies at z = 0 of its own space: from z 5 with direction z -2, the distance
        // is 2.5.
        float distance = -origin.Z / direction.Z;
        var point = origin + direction * distance;
        return distance >= 0 && Box.Around(default, sprite.Size).Contains(new(point.X, point.Y)) ? distance : null;
    }

    static bool MeetsBounds(Mesh mesh, Vector3 origin, Vector3 direction)
    {
        var one = (mesh.Low - origin) / direction;
        var other = (mesh.High - origin) / direction;
        var enters = Vector3.Min(one, other);
        var leaves = Vector3.Max(one, other);
        // The ray is inside the box only once it has entered all three pairs of planes and left
        // none. A box behind the origin passes too; the distance check for each triangle rejects
        // that.
        return MathF.Max(enters.X, MathF.Max(enters.Y, enters.Z)) <= MathF.Min(leaves.X, MathF.Min(leaves.Y, leaves.Z));
    }
}
