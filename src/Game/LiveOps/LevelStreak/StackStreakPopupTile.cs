using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>A step of the tower. Until the player has won it, there is only its place.</summary>
sealed class StackStreakPopupTile : Node
{
    /// <summary>Of a step of full size.</summary>
    public const float Radius = 1.5f;

    /// <inheritdoc cref="Radius"/>
    public const float Height = 0.93f;

    const float TextSize = 76;

    // No smaller number is written.
    const float LeastText = 36;

    static readonly Mesh Tile = Shape.HexTile(Radius, Height, 0.2f, 0.1f);
    static readonly Mesh Slot = Shape.HexTile(0.94f * Radius, 0.36f, 0.2f, 0.1f);

    static readonly uint[] Rainbow = [0xF4485E, 0xFF8A3C, 0xFFC62E, 0x9BD93C, 0x43C968, 0x34D0DE, 0x3D8BFF, 0x6F6BF5, 0xA45CF0, 0xFF6FAE];

    readonly Model _slot;
    readonly Model _body = new() { Mesh = Tile };
    readonly Sprite _number;
    readonly Sprite _place;
    readonly Color _paint;

    public StackStreakPopupTile(int number)
    {
        StreakCountNumber = number;
        _paint = PaintOf(number);
        _slot = Add(new Model { Mesh = Slot, Color = Mix(_paint, Rgb(0xF3E9FF), 0.42f) });
        _number = new() { Picture = new Lettering($"{number}", new(TextSize, White) { Outline = _paint.Shaded() }) };
        _body.Add(_number);
        _place = _slot.Add(
            new Sprite
            {
                Picture = new Lettering($"{number}", new(TextSize, White)),
                Color = _paint.Shaded().Fade(0.75f),
                Position = new(0, 0.37f, 0),
                Angles = new(90, 0, 0),
                // Lying, it is seen at less than half its height.
                Scale = new(1.3f, 2, 1),
            }
        );
        Add(_body);
        IsWon = IsSafe = false;
    }

    public int StreakCountNumber { get; }

    /// <summary>The player has won it, and it lies in its place.</summary>
    public bool IsWon
    {
        get;
        set
        {
            field = value;
            _body.StopAll();
            (_body.Position, _body.Angles, _body.Scale) = (default, default, Vector3.One);
            (_body.Visible, _slot.Visible) = (value, !value);
        }
    }

    /// <summary>There is a chest above it that the player has reached: no loss takes it any more, and it belongs to the tower.</summary>
    public bool IsSafe
    {
        set => _body.Color = value ? Mix(_paint, Rgb(0x8D7BE6), 0.62f) : _paint;
    }

    /// <summary>They follow each other as in a rainbow.</summary>
    public static Color PaintOf(int number) => Rgb(Rainbow[number % Rainbow.Length]);

    /// <summary>Turns its number to where it can be read, if it can be from where it stands now.</summary>
    /// <param name="side">How far right of the tower's axis it stands, from -1 to 1.</param>
    /// <param name="front">How far before it.</param>
    public void Look(float side, float front, float size)
    {
        // At the left, a step lies behind the next one.
        _place.Visible = 0.9f * TextSize * size >= LeastText && front > -0.8f;
        _number.Visible = TextSize * size >= LeastText && front > -0.5f && (side > -0.9f || front > 0.1f);
        _number.Position = new(0.36f * MathF.Min(0, side), Height / 2, -0.875f * Radius);
    }

    /// <summary>It turns over in the air and falls into its place.</summary>
    public void AnimateIn(float seconds)
    {
        IsWon = true;
        IsSafe = false;
        Feedbacks.Instance.SpawnTessagon.Play();
        _body.Scale = new(0.5f);
        _body.Position = new(0, 2.4f, 0);
        _body.Angles = new(-180, 0, 0);
        _body.ScaleTo(1, 0.5f * seconds).Eased(Ease.OutBack);
        _body.RotateBy(new(180, 0, 0), 0.8f * seconds).Eased(Ease.OutSine);
        _body.MoveTo(default, seconds).Eased(Ease.InCubic).OnComplete(Feedbacks.Instance.StreakHexPlace.Play);
    }

    /// <summary>Something knocks it off the tower.</summary>
    /// <param name="away">To which side it flies.</param>
    public void AnimateOut(float away, float seconds)
    {
        if (!IsWon)
            return;
        _slot.Visible = true;
        _body.StopAll();
        _body.JumpTo(new(7 * away, -5, -2), 2.4f, 1, seconds).OnKill(() => IsWon = false);
        _body.RotateBy(new(80, 0, -280 * away), seconds);
    }
}
