using System.Numerics;

namespace TessaSort.Engine.Nodes;

/// <summary>The arithmetic of left-handed space with angles in degrees.</summary>
public static class Space
{
    const float ToRadians = MathF.PI / 180;

    /// <summary>The rotation that turns about z, then x, then y.</summary>
    public static Quaternion Turned(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * ToRadians, degrees.X * ToRadians, degrees.Z * ToRadians);

    public static Quaternion Turned(float x, float y, float z) => Turned(new Vector3(x, y, z));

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
