using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>A toy on its place on an island, as far as it is built.</summary>
sealed class IslandToy : Node
{
    readonly IslandGround _ground;
    readonly Model _model;
    Model? _shadow;

    public IslandToy(ToyRecipe recipe, IslandGround ground)
    {
        _ground = ground;
        Position = new(recipe.At[0], IslandGround.Top + recipe.Lift, recipe.At[1]);
        Angles = new(0, recipe.Turn, 0);
        Scale = new(recipe.Scale);
        _model = Add(new Model { Mesh = ToyShelf.Find(recipe.Toy), Color = IslandRecipe.ColorOf(recipe.Color) });
    }

    /// <summary>Where its top is on the island.</summary>
    public Vector3 Top => Position + new Vector3(0, _model.Mesh!.High.Y * Scale.Y, 0);

    /// <summary>Shows it built from the foot up: coloured below the line, pale above.</summary>
    public void Build(float share)
    {
        var mesh = _model.Mesh!;
        _model.BuiltTo = share < 1 ? float.Lerp(mesh.Low.Y - Model.BuiltEdge, mesh.High.Y + Model.BuiltEdge, share) : Model.Whole;
    }

    /// <summary>Throws a shadow on the ground, or none.</summary>
    public void Shade(bool isOn)
    {
        if (isOn && _model.Color.A >= 1 && Position.Y >= IslandGround.Top)
            _shadow ??= _ground.ShadowOf(_model.Mesh!, Position, Rotation, Scale) is { } shadow ? _ground.Add(shadow) : null;
        if (_shadow is not null)
            _shadow.Visible = isOn;
    }
}
