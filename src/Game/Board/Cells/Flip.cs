using System.Numerics;

namespace TessaSort.Board;

/// <summary>How a tile lies when it sets out for a neighbour, so that it rolls over towards it.</summary>
static class Flip
{
    public static Vector3 Between(Vector3 from, Vector3 to)
    {
        var way = to - from;
        float angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(way.X / MathF.Max(way.Length(), 1e-5f), -1, 1)));
        bool comesNearer = way.Z < 0;
        return angle switch
        {
            > 85 and < 95 => new(comesNearer ? 180 : 181, 0, 0),
            > 25 and < 35 => comesNearer ? new(0, 60, 180) : new(0, -60, -180),
            > 145 and < 155 => comesNearer ? new(0, -60, 181) : new(0, 60, 181),
            _ => default,
        };
    }
}
