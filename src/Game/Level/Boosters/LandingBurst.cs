using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>What a stack stirs up where it lands: it flies away from its rim on all sides, so that no tile is hidden.</summary>
/// <param name="spray">Thrown along the z axis.</param>
sealed class LandingBurst(Spray spray) : Particles(spray)
{
    const float Rim = 1.05f;

    public void Burst(int count, Vector3 place)
    {
        for (int i = 0; i < count; i++)
        {
            Angles = new(0, 360f * i / count, 0);
            Burst(1, place + Vector3.Transform(Rim * Vector3.UnitZ, WorldRotation), Color.White);
        }
    }
}
