using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Toys;

/// <summary>A part of a toy that moves by itself, about a point of the toy: a wheel, a head, a lid.</summary>
sealed record Joint(Mesh Mesh, Vector3 Pivot)
{
    /// <summary>A part that is put on a toy, and moves about the place where it sits.</summary>
    public static Joint On(Mesh part, Vector3 at, Vector3 turn = default, float scale = 1) =>
        new(new MeshBuilder().Add(part, Color.White, at, turn, new(scale)).Build(), at);

    /// <summary>What it turns about; towards the viewer as wheels do, unless it says otherwise.</summary>
    public Vector3 Axis { get; init; } = Vector3.UnitZ;

    /// <summary>By so many degrees it turns on whenever the toy stirs.</summary>
    public float Turns { get; init; }

    /// <summary>By so many degrees it leans over, and comes back.</summary>
    public float Leans { get; init; }

    /// <summary>How often it leans over: 1 is a nod, 2 looks to both sides, 4 waves.</summary>
    public int Times { get; init; } = 1;

    /// <summary>Here it hangs on what turns, and so stays upright.</summary>
    public Vector3? Hook { get; init; }
}
