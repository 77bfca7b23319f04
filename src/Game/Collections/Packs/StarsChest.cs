/*
 * Shows a star count beside a golden chest. Setting Value changes the count at once, while the
 * number on show runs after it when the card is active and jumps to it otherwise. Jump is separate
 * and moves only the chest.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>How many stars the player has, and where those go that he gets for cards he has already.</summary>
sealed class StarsChest : Card
{
    readonly Label _number = new() { Offset = new(46, 0), Style = Palette.Current.Dark.Text(72) };
    readonly Toy _chest = new(new Portrait(new Economy.Chest(ChestType.Gold) { Openness = 0.8f, Angles = new(0, 22, 0) }, 30), 236)
    {
        Anchor = Anchor.Left,
        Pivot = new(0.5f),
        Offset = new(28, 20),
    };
    Tween? _counting;
    Tween? _jump;
    /// <summary>
    /// What the label shows now, perhaps halfway through a count; the next count starts here, so
    /// the number does not leap.
    /// </summary>
    float _shown;

    public StarsChest(int stars)
    {
        Size = new(440, 136);
        Rounding = 68;
        Tone = Palette.Current.Dark;
        Add(_number);
        Add(_chest);
        Value = stars;
        // With 0 stars the setter returns early, as the value is 0 already, and the label would
        // stay empty without this.
        Write(stars);
    }

    public System.Numerics.Vector2 Mouth => _chest.Middle;

    public int Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _counting?.Stop();
            if (IsActive)
                _counting = this.Count(_shown, value, 0.3f, Write);
            else
                Write(value);
        }
    }

    /// <summary>A star has landed.</summary>
    public void Jump()
    {
        _jump?.Stop();
        // A jump cut short may leave the chest at another size, and the next would start from
        // that.
        _chest.Scale = System.Numerics.Vector3.One;
        _jump = _chest.PunchScale(new(0.16f), 0.3f, vibrato: 3);
    }

    protected override void Disabled() => Write(Value);

    void Write(float stars)
    {
        _shown = stars;
        _number.Text = Amounts.Text((int)MathF.Round(stars));
    }
}
