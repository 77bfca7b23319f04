using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A padlock with a number, which stays upright however the board is turned.</summary>
sealed class LockAnimator : Node
{
    static readonly Color Gold = Color.Rgb(0xFFC62E);

    // It leans back, so that it is seen from above.
    static readonly Quaternion Upright = Quaternion.CreateFromYawPitchRoll(0, float.DegreesToRadians(-35), 0);

    static readonly Mesh Body = new MeshBuilder()
        .Add(Shape.Box(1.12f, 0.36f, 0.86f, 0.14f), Gold, at: new(0, 0, -0.12f))
        .Add(Shape.Box(0.92f, 0.1f, 0.66f, 0.06f), Color.Rgb(0xFFDF7E), at: new(0, 0.3f, -0.12f))
        .Build();

    static readonly Mesh Shackle = Shape.Tube(
        0.1f,
        (-0.28f, 0.17f, 0.2f),
        (-0.28f, 0.17f, 0.78f),
        (0.28f, 0.17f, 0.78f),
        (0.28f, 0.17f, 0.2f)
    );

    readonly Model _shackle = new() { Mesh = Shackle, Color = Color.Rgb(0xC9CCF2) };
    readonly Sprite _text = new() { Position = new(0, 0.41f, -0.12f), Angles = new(90, 0, 0) };

    public LockAnimator(int number)
    {
        Add(new Model { Mesh = Body });
        Add(_shackle);
        Add(_text);
        Write(number);
    }

    /// <summary>The colour of the stack on which it lies: it hides the symbol there, and carries a sign with the same one.</summary>
    public HexType Below
    {
        init
        {
            if (value != HexType.None)
                Add(new ColorSymbol(value, 0.8f, hasTile: true) { Position = new(0, 0.4f, -0.84f) });
        }
    }

    /// <summary>Some tiles fewer are left until it opens.</summary>
    public void CountDown(int number)
    {
        Write(number);
        _text.PunchScale(new(0.25f), 0.3f, vibrato: 4);
    }

    public void Rotate() => WorldRotation = Upright;

    /// <summary>Springs open and is gone.</summary>
    public void PlayUnlockAnimation()
    {
        _shackle.MoveTo(new(0.1f, 0, 0.22f), 0.25f).Eased(Ease.OutBack);
        this.PunchScale(new(0.18f), 0.5f, 5);
        this.MoveTo(Position + new Vector3(0, 1.2f, 0), 0.4f).Eased(Ease.OutCubic).Delayed(0.45f);
        this.ScaleTo(0, 0.25f).Eased(Ease.InBack).Delayed(0.65f);
    }

    protected override void Enabled() => Rotate();

    void Write(int number) => _text.Picture = new Lettering($"{number}", new(number < 100 ? 54 : 42, Color.Rgb(0x7A4A12)));
}
