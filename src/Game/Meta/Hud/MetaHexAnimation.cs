using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>Tiles that fly from the player's finger into what he builds. They only show what is already done.</summary>
sealed class MetaHexAnimation(Camera camera) : Node
{
    const int MostAtOnce = 3;
    const int Colors = 6;

    // World units in a second, and how much faster or slower a tile may be.
    const float HexSpeed = 24;
    const float StartScale = 0.6f;
    const float EndScale = 0.65f * StartScale;

    // How far a tile flies aside, and how near to the viewer: in front of everything, and then of what it flies to.
    static readonly (float Least, float Most) ControlPointOffsetX = (2, 5);
    const float YOffset = 1;
    const float Near = 12;
    const float InFront = 5;

    readonly Stack<Model> _idle = [];

    // As the viewer sees it from above.
    Quaternion Lying => camera.Rotation * Space.Turned(-90, 0, 0);

    /// <summary>Throws some of them.</summary>
    /// <param name="from">A point of the canvas.</param>
    public void Animate(int count, Vector2 from, Vector3 target)
    {
        for (int i = Math.Min(count, MostAtOnce); i > 0; i--)
            Fly(camera.RayAt(from).At(Near), target);
    }

    void Fly(Vector3 start, Vector3 target)
    {
        var chance = World.Random;
        var away = Vector3.Transform(Vector3.UnitZ, camera.Rotation);
        var end = target + new Vector3(0, 1, 0) - InFront * away;
        float offset = float.Lerp(ControlPointOffsetX.Least, ControlPointOffsetX.Most, chance.NextSingle());
        var aside = new Vector3(chance.Next(2) == 0 ? offset : -offset, YOffset, 0);
        var middle = Vector3.Lerp(start, end, 0.4f) + Vector3.Transform(aside, camera.Rotation);
        // Nobody sees how far it flies away from him.
        var way = end - start;
        float length = (way - Vector3.Dot(way, away) * away).Length();
        float seconds = length / (HexSpeed + 6 * chance.NextSingle() - 4);

        var hex = _idle.TryPop(out var idle) ? idle : Add(new Model { Mesh = Pieces.Tile });
        hex.Color = BlockColorConfig.GetStyleForIndex(chance.Next(Colors)).Color;
        hex.Scale = new(StartScale * (0.85f + 0.05f * chance.Next(4)));
        hex.Position = start;
        hex.Visible = true;
        // It wavers and turns, but shows the viewer its face.
        float waver = 20 * chance.NextSingle();
        hex.Count(
            0,
            1,
            seconds,
            share => hex.Rotation = Lying * Space.Turned(waver * MathF.Sin(9 * share), 200 * share, waver * MathF.Cos(9 * share))
        );
        hex.Sequence().Append(hex.ScaleTo(EndScale, seconds * 0.5f)).Append(hex.ScaleTo(0, seconds * 0.4f));
        hex.MoveThrough([start, middle, end], seconds)
            .Eased(Ease.OutSine)
            .OnComplete(() =>
            {
                hex.Visible = false;
                _idle.Push(hex);
            });
    }
}
