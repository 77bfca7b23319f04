using System.Numerics;

namespace TessaSort.Engine.Shapes;

/// <summary>
/// A mesh that follows a few numbers, such as how squashed a jelly is or how far a lid is open. The recipe moves every point of the
/// resting shape by these numbers; normals follow by themselves. Each model that has numbers of its own needs a morph of its own.
/// </summary>
public sealed class Morph<T>
    where T : struct, IEquatable<T>
{
    const float Near = 0.002f;

    readonly Mesh _rest;
    readonly Func<Vector3, T, Vector3> _recipe;
    T _numbers;

    public Morph(Mesh rest, Func<Vector3, T, Vector3> recipe, T numbers = default)
    {
        (_rest, _recipe, _numbers) = (rest, recipe, numbers);
        Mesh = new([.. rest.Vertices], rest.Corners);
        Update();
    }

    public Mesh Mesh { get; }

    /// <summary>The mesh changes with them, at once.</summary>
    public T Numbers
    {
        get => _numbers;
        set
        {
            if (_numbers.Equals(value))
                return;
            _numbers = value;
            Update();
        }
    }

    void Update()
    {
        for (int i = 0; i < _rest.Vertices.Length; i++)
        {
            var (point, normal, color) = _rest.Vertices[i];
            // Two neighbours on the resting surface tell how the surface lies after the move.
            var across = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
            var along = Vector3.Cross(normal, across);
            var moved = _recipe(point, _numbers);
            var first = _recipe(point + across * Near, _numbers) - moved;
            var second = _recipe(point + along * Near, _numbers) - moved;
            Mesh.Vertices[i] = new(moved, Vector3.Normalize(Vector3.Cross(first, second)), color);
        }
        Mesh.Changed();
    }
}
