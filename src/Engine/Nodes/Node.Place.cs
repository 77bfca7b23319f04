using System.Numerics;

namespace TessaSort.Engine.Nodes;

/// <summary>Where a node stands. Space is left-handed: x right, y up, z away from the viewer.</summary>
public partial class Node
{
    Vector3 _position;
    Quaternion _rotation = Quaternion.Identity;
    Vector3 _scale = Vector3.One;
    Matrix4x4 _transform = Matrix4x4.Identity;
    bool _isTransformKnown;

    /// <summary>The place within the parent.</summary>
    public Vector3 Position
    {
        get => _position;
        set
        {
            _position = value;
            Moved();
        }
    }

    public Quaternion Rotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            Moved();
        }
    }

    /// <summary>The rotation in degrees, turned about z, then x, then y.</summary>
    public Vector3 Angles
    {
        get => Rotation.ToAngles();
        set => Rotation = Space.Turned(value);
    }

    public Vector3 Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            Moved();
        }
    }

    /// <summary>From this node's own space to the world's. Setting it moves the node within its parent.</summary>
    public Matrix4x4 Transform
    {
        get
        {
            if (_isTransformKnown)
                return _transform;
            _transform = Parent is { } parent ? LocalTransform * parent.Transform : LocalTransform;
            _isTransformKnown = true;
            return _transform;
        }
        set
        {
            var local = value;
            if (Parent is { } parent && Matrix4x4.Invert(parent.Transform, out var inverse))
                local = value * inverse;
            if (Matrix4x4.Decompose(local, out var scale, out var rotation, out var position))
                (_scale, _rotation) = (scale, rotation);
            PlaceAt(position);
        }
    }

    public Vector3 WorldPosition
    {
        get => Transform.Translation;
        set => PlaceAt(ToParent(value));
    }

    public Quaternion WorldRotation
    {
        get => Parent is { } parent ? parent.WorldRotation * Rotation : Rotation;
        set => Rotation = Parent is { } parent ? Quaternion.Inverse(parent.WorldRotation) * value : value;
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, Transform);

    public Vector3 FromWorld(Vector3 point) => Matrix4x4.Invert(Transform, out var inverse) ? Vector3.Transform(point, inverse) : point;

    /// <summary>This node's space within its parent's.</summary>
    protected virtual Matrix4x4 LocalTransform => Space.Place(_position, _rotation, _scale);

    /// <summary>Puts the node's origin at a point of its parent's space.</summary>
    protected virtual void PlaceAt(Vector3 point) => Position = point;

    /// <summary>Something above or in this node moved; its transform is worked out again when it is next asked for.</summary>
    protected void Moved()
    {
        if (!_isTransformKnown)
            return;
        _isTransformKnown = false;
        foreach (var child in _children)
            child.Moved();
    }

    Vector3 ToParent(Vector3 point) => Parent?.FromWorld(point) ?? point;
}
