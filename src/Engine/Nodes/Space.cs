using System.Numerics;

namespace TessaSort.Engine.Nodes;

/// <summary>The arithmetic of left-handed space with angles in degrees.</summary>
public static class Space
{
    const float ToRadians = MathF.PI / 180;

    /// <summary>
    /// The rotation that turns about z, then x, then y. Half a turn is exactly half of one: a thing that goes home from 180 degrees turns
    /// back, one from 181 turns on, and neither is left to chance.
    /// </summary>
    public static Quaternion Turned(Vector3 degrees)
    {
        var (sinX, cosX) = HalfOf(degrees.X);
        var (sinY, cosY) = HalfOf(degrees.Y);
        var (sinZ, cosZ) = HalfOf(degrees.Z);
        return new(
            cosY * sinX * cosZ + sinY * cosX * sinZ,
            sinY * cosX * cosZ - cosY * sinX * sinZ,
            cosY * cosX * sinZ - sinY * sinX * cosZ,
            cosY * cosX * cosZ + sinY * sinX * sinZ
        );

        // Of the angle between -180 and 180 that means the same.
        static (float Sin, float Cos) HalfOf(float degrees) => float.SinCosPi((degrees - 360 * MathF.Ceiling((degrees - 180) / 360)) / 360);
    }

    public static Quaternion Turned(float x, float y, float z) => Turned(new Vector3(x, y, z));

    /// <summary>The shortest turn that lets what stands upright point in a direction.</summary>
    public static Quaternion Pointing(Vector3 direction)
    {
        var way = Vector3.Normalize(direction);
        // Straight down there are many shortest ones.
        return way.Y < -0.9999f ? new(1, 0, 0, 0) : Quaternion.Normalize(new(Vector3.Cross(Vector3.UnitY, way), 1 + way.Y));
    }

    /// <summary>The angles, each from 0 to 360, that <see cref="Turned(Vector3)"/> makes into this rotation.</summary>
    public static Vector3 ToAngles(this Quaternion q)
    {
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float x = MathF.Asin(sinX);
        float y,
            z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            y = MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Positive(x), Positive(y), Positive(z));

        static float Positive(float radians)
        {
            float degrees = radians / ToRadians;
            return degrees < -0.0001f ? degrees + 360 : MathF.Max(0, degrees);
        }
    }

    public static Matrix4x4 Place(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var place = Matrix4x4.CreateFromQuaternion(rotation);
        place.M11 *= scale.X;
        place.M12 *= scale.X;
        place.M13 *= scale.X;
        place.M21 *= scale.Y;
        place.M22 *= scale.Y;
        place.M23 *= scale.Y;
        place.M31 *= scale.Z;
        place.M32 *= scale.Z;
        place.M33 *= scale.Z;
        place.Translation = position;
        return place;
    }
}
