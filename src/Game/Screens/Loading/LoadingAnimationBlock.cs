using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>One tile of the loading board. It turns about its middle.</summary>
public sealed class LoadingAnimationBlock : Node
{
    const float Thickness = 0.24f;
    const float Step = 0.25f;
    const float FlightSeconds = 0.5f;
    const float DelaySeconds = 0.03f;
    const float Rise = 2;

    // Raised off the ground, near which solid things are darker: here both faces must look the same.
    const float Raised = 0.05f;

    static readonly Mesh Tile = new MeshBuilder()
        .Add(Shape.HexTile(0.94f, Thickness, 0.185f, 0.07f), Color.White, at: new(0, Raised, 0))
        .Build();

    public LoadingAnimationBlock(int color)
    {
        // Paler than that of a whole stack, since those of its blocks lie on each other.
        Add(new Shadow { Color = Color.Rgb(0x1E1250, 0.2f) });
        Add(
            new Model
            {
                Mesh = Tile,
                Color = BlockColorConfig.GetStyleForIndex(color).Color,
                Position = new(0, -Raised - Thickness / 2, 0),
            }
        );
    }

    /// <summary>Where a stack begins so that its lowest block lies on the ground.</summary>
    public static Vector3 Ground => new(0, Thickness / 2 - Step, 0);

    /// <summary>Where a block rests in its stack, counted from the lowest.</summary>
    public static Vector3 PlaceAt(int number) => new(0, (number + 1) * Step, 0);

    /// <summary>Turns over onto another cell, from a rotation to none.</summary>
    /// <param name="completion">Comes also when the flight is cut short, as when the board is hidden.</param>
    public void AnimateToNewCell(int number, LoadingAnimationCell destination, Vector3 angles, Action? completion)
    {
        destination.HexContainer.Add(this, keepWorldPlace: true);
        var start = Position;
        var end = PlaceAt(number);
        var top = (start + end) / 2 + new Vector3(0, Rise, 0);
        float delay = (number + 1) * DelaySeconds;
        Angles = angles;
        this.MoveThrough([top, end], FlightSeconds).Eased(Ease.Linear).Delayed(delay).OnKill(() => Position = end);
        var turn = this.RotateTo(Vector3.Zero, FlightSeconds).Eased(Ease.InOutSine).Delayed(delay);
        turn.OnKill(() =>
        {
            Angles = Vector3.Zero;
            completion?.Invoke();
        });
    }
}
