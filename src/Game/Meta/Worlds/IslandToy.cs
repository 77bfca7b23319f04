using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using TessaSort.Toys;

namespace TessaSort.Meta;

/// <summary>A toy on its place on an island, as far as it is built.</summary>
sealed class IslandToy : Node
{
    // What it does now and then is smaller than what it did when it was finished.
    const float Gentle = 0.4f;
    const float Brief = 0.6f;

    /// <summary>How many seconds it moves when it does something now and then.</summary>
    public const float LifeTime = 1.4f;

    readonly ToyRecipe _recipe;
    readonly IslandGround _ground;
    readonly IslandSprays _sprays;
    readonly Figure _figure;

    // What moves on that place.
    readonly Node _body;
    readonly Model[] _parts;
    Model? _shadow;
    Tween? _move;
    float _turned;

    public IslandToy(ToyRecipe recipe, IslandGround ground, IslandSprays sprays)
    {
        (_recipe, _ground, _sprays) = (recipe, ground, sprays);
        Position = new(recipe.At[0], IslandGround.Top + recipe.Lift, recipe.At[1]);
        Angles = new(0, recipe.Turn, 0);
        Scale = new(recipe.Scale);
        _figure = ToyShelf.Find(recipe.Toy);
        var color = IslandRecipe.ColorOf(recipe.Color);
        _body = Add(new Node());
        _parts = [.. _figure.Joints.Select(joint => joint.Mesh).Prepend(_figure.Body).Select(Show)];

        Model Show(Engine.Shapes.Mesh mesh) => _body.Add(new Model { Mesh = mesh, Color = color });
    }

    /// <summary>Where its top is on the island.</summary>
    public Vector3 Top => Position + new Vector3(0, _figure.Reach.High * Scale.Y, 0);

    /// <summary>How much ground it takes, from its middle.</summary>
    public float Breadth => Math.Clamp(0.62f * Scale.X * (_figure.Body.High.X - _figure.Body.Low.X), 0.7f, 1.3f);

    /// <summary>Shows it built from the foot up: coloured below the line, pale above.</summary>
    public void Build(float share)
    {
        var (low, high) = _figure.Reach;
        float line = share < 1 ? float.Lerp(low - Model.BuiltEdge, high + Model.BuiltEdge, share) : Model.Whole;
        foreach (var part in _parts)
            part.BuiltTo = line;
    }

    /// <summary>Throws a shadow on the ground, or none.</summary>
    public void Shade(bool isOn)
    {
        if (isOn && _parts[0].Color.A >= 1 && Position.Y >= IslandGround.Top)
            _shadow ??= _ground.Shade(_figure, Position, Rotation, Scale);
        if (_shadow is not null)
            _shadow.Visible = isOn;
    }

    /// <summary>It is finished, and springs out in its own way.</summary>
    public void Spring()
    {
        Move(_recipe.Spring, 1, Pose.SecondsOf(_recipe.Spring));
        foreach (var part in _parts)
        {
            part.Glow = 0.8f;
            part.GlowTo(0, 0.6f);
        }
        _sprays.Burst(ToySpray.Stars, ToWorld(new(0, _figure.Reach.High / 2, 0)), 0.6f);
        _sprays.Burst(_recipe.Spray, ToWorld(_figure.Mouth), 1);
    }

    /// <summary>It has something to show when it stirs.</summary>
    public bool IsLively => _recipe.Life != ToyMove.Rest || _parts.Length > 1 || HasSpray;

    // It flies for longer than the toy moves, and without a graphics card all that time has its price.
    bool HasSpray => _recipe.Spray != ToySpray.None && World.Clock.IsTireless;

    /// <summary>Shows that it is alive.</summary>
    public void Stir(float seconds)
    {
        if (_move is { IsOver: false })
            return;
        if (_recipe.Life != ToyMove.Rest || _parts.Length > 1)
            Move(_recipe.Life, Gentle, seconds, isSlow: true);
        if (HasSpray)
            _sprays.Burst(_recipe.Spray, ToWorld(_figure.Mouth), 0.2f);
    }

    /// <summary>Looks forward to being built.</summary>
    public void Greet() => Move(ToyMove.Hop, Gentle, Brief);

    /// <summary>Trembles a little under what is built into it.</summary>
    public void Fill()
    {
        if (_move is not { IsOver: false })
            Move(ToyMove.Swell, 0.2f, 0.3f);
    }

    protected override void Enabled() => Stand(ToyMove.Rest, 1, 1);

    void Move(ToyMove move, float force, float seconds, bool isSlow = false)
    {
        _move?.Stop();
        float from = _turned;
        _move = this.Count(
                0,
                1,
                seconds,
                time =>
                {
                    if (isSlow && time < 1 && !World.Clock.IsStep)
                        return;
                    _turned = from + Ease.InOutSine(time);
                    Stand(move, time, force);
                }
            )
            .Eased(Ease.Linear);
    }

    /// <summary>Stands as it does at a moment of a move.</summary>
    internal void Stand(ToyMove move, float time, float force)
    {
        var pose = Pose.At(move, time, force);
        var (angles, size) = (pose.Angles, _figure.Body.High - _figure.Body.Low);
        // What looks to the viewer also drives that way.
        if (move == ToyMove.Rev && size.Z > size.X)
            angles = new(-angles.Z, 0, 0);
        (_body.Position, _body.Angles, _body.Scale) = (pose.Place, angles, pose.Scale);
        for (int i = 1; i < _parts.Length; i++)
        {
            var joint = _figure.Joints[i - 1];
            float degrees = joint.Turns * _turned + joint.Leans * MathF.Sin(MathF.PI * joint.Times * time);
            var rotation = Quaternion.CreateFromAxisAngle(joint.Axis, degrees * MathF.PI / 180);
            var held = joint.Hook ?? default;
            _parts[i].Position = joint.Pivot + Vector3.Transform(held - joint.Pivot, rotation) - held;
            if (joint.Hook is null)
                _parts[i].Rotation = rotation;
        }
    }
}
