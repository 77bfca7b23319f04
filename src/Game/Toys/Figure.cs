using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;

namespace TessaSort.Toys;

/// <summary>A toy of an island: what keeps still of it, and parts that move by themselves. Each mesh stands where it belongs on the toy.</summary>
sealed record Figure(Mesh Body, params Joint[] Joints)
{
    /// <summary>Where smoke, water or light comes from.</summary>
    public Vector3 Mouth { get; init; } = new(0, Body.High.Y, 0);

    /// <summary>The lowest and the highest point of all its parts.</summary>
    public (float Low, float High) Reach { get; } =
        (
            Joints.Select(joint => joint.Mesh.Low.Y).Append(Body.Low.Y).Min(),
            Joints.Select(joint => joint.Mesh.High.Y).Append(Body.High.Y).Max()
        );

    /// <summary>As it stands there for a portrait.</summary>
    public Node Stand() =>
        new() { Children = [.. Joints.Select(static joint => joint.Mesh).Prepend(Body).Select(static mesh => new Model { Mesh = mesh })] };

    /// <summary>The same with simpler meshes, where it is small on the screen.</summary>
    public Figure WithSmall(Figure small) =>
        new(
            Toybox.Standing(Body, small.Body),
            [.. Joints.Zip(small.Joints, (joint, simple) => joint with { Mesh = Toybox.Standing(joint.Mesh, simple.Mesh) })]
        )
        {
            Mouth = Mouth,
        };
}
