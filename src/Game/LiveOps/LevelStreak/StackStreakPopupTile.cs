using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>A step of the tower with its number.</summary>
sealed class StackStreakPopupTile : Node
{
    const float Radius = 1.5f;
    const float Height = 0.93f;
    const float TextSize = 76;

    // No smaller number is written.
    const float LeastText = 36;

    static readonly Mesh Tile = Shape.HexTile(Radius, Height, 0.2f, 0.1f);

    static readonly uint[] Rainbow = [0xF4485E, 0xFF8A3C, 0xFFC62E, 0x9BD93C, 0x43C968, 0x34D0DE, 0x3D8BFF, 0x6F6BF5, 0xA45CF0, 0xFF6FAE];

    readonly Model _body = new() { Mesh = Tile };
    readonly Sprite _number;

    public StackStreakPopupTile(int number)
    {
        StreakCountNumber = number;
        _number = new()
        {
            Picture = new Lettering($"{number}", new(TextSize, White) { Outline = Paint.Shaded() }),
            Position = new(0, Height / 2, -0.875f * Radius),
        };
        Add(_body);
        _body.Add(_number);
        IsWon = false;
    }

    public int StreakCountNumber { get; }

    Color Paint => Rgb(Rainbow[StreakCountNumber % Rainbow.Length]);

    /// <summary>The player has won it.</summary>
    public bool IsWon
    {
        get;
        set
        {
            field = value;
            _body.Color = value ? Paint : Color.Mix(Paint, Rgb(0xB9A6FF), 0.55f);
            _body.Scale = new(1, value ? 1 : 0.4f, 1);
            _number.Visible = value;
        }
    }

    /// <summary>What is seen of its number from where it stands now.</summary>
    public void Look(Vector3 place, float size)
    {
        // At the left, a step lies behind the next one.
        var (x, z) = (place.X / size, place.Z / size);
        _number.Visible = IsWon && TextSize * size >= LeastText && z < 1.1f && (x > -2 || z < -0.2f);
        _number.Position = new(0.16f * MathF.Min(0, x), Height / 2, -0.875f * Radius);
    }
}
