/*
 * Builds a hexagon of cells with a ToyStack on each and turns it around the upright axis. Frame
 * turns it by _speed while no finger holds it; Dragged turns it directly and feeds _speed, so it
 * spins on after release and settles back to idle.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Screens;

/// <summary>A small board of stacks that turns by itself, and faster or back under the player's finger.</summary>
sealed class ToyBoard : Node, IFrame, ITouchable
{
    const int Rings = 2;
    const float IdleSpeed = 8;
    const float DegreesPerUnit = 0.16f;

    static readonly string[] Stacks = ["3355", "000", "22444", "111", "5500", "44", "666333", "2211", "0044", "555", "1133", "222"];

    float _speed = IdleSpeed;
    bool _isHeld;

    public ToyBoard()
    {
        int made = 0;
        for (int column = -Rings; column <= Rings; column++)
        {
            for (int row = -Rings; row <= Rings; row++)
            {
                // Cuts the corners off the square of 25, leaving 19 cells. There are 12 patterns,
                // so the thirteenth cell starts again with the first.
                if (Math.Abs(column + row) > Rings)
                    continue;
                var place = new Vector3(HexFlatTop.X_DELTA * column, 0, 2 * HexFlatTop.Z_DELTA * (row + column / 2f));
                Add(Pieces.EmptyCell(place));
                Add(new ToyStack(Stacks[made % Stacks.Length], 0.03f * made) { Position = place });
                made++;
            }
        }
    }

    public void Frame()
    {
        float delta = World.Clock.Delta;
        // Closes the same share of the gap per second at any frame rate, about 78 percent in one
        // second.
        if (!_isHeld)
            _speed = float.Lerp(_speed, IdleSpeed, 1 - MathF.Exp(-1.5f * delta));
        Angles += new Vector3(0, _isHeld ? 0 : _speed * delta, 0);
    }

    public bool Claims(Touch touch) => true;

    public void Pressed(Touch touch) => _isHeld = true;

    public void Dragged(Touch touch)
    {
        float turn = -touch.Delta.X * DegreesPerUnit;
        Angles += new Vector3(0, turn, 0);
        // Degrees per second, blended in by 30 percent to smooth jerks; the lower bound prevents
        // division by zero.
        _speed = float.Lerp(_speed, turn / MathF.Max(World.Clock.Delta, 0.001f), 0.3f);
    }

    public void Released(Touch touch) => _isHeld = false;

    public void Cancelled() => _isHeld = false;
}
