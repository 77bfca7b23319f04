using TessaSort.Engine.Drawing;

namespace TessaSort.Engine.Interface;

/// <summary>A knob on a bar, from 0 to 1. A tap or a drag anywhere on it brings the knob there.</summary>
public sealed class Slider : Widget, ITouchable
{
    const float KnobSize = 96;

    readonly ProgressBar _bar = new()
    {
        Anchor = Anchor.FillMiddle,
        Size = new(0, 48),
        Rounding = 24,
        Seconds = 0,
        Tone = Palette.Current.Blue,
    };
    readonly Card _knob = new()
    {
        Anchor = Anchor.Left,
        Pivot = new(0.5f),
        Size = new(KnobSize, KnobSize + 8),
        Rounding = KnobSize / 2,
        Lip = 10,
    };

    public Slider()
    {
        Size = new(600, Button.LeastReach);
        Add(_bar);
        Add(_knob);
    }

    public float Value
    {
        get => _bar.Value;
        set
        {
            _bar.Value = Math.Clamp(value, 0, 1);
            Resized();
        }
    }

    /// <summary>The player moved it.</summary>
    public Action<float>? Changed { get; set; }

    protected override void Resized() => _knob.Offset = new(KnobSize / 2 + Value * (ActualSize.X - KnobSize), 0);

    void ITouchable.Tapped(Touch touch) => Follow(touch);

    // Not before it is a drag: the finger may be about to move the list that the slider lies in.
    void ITouchable.Dragged(Touch touch)
    {
        if (touch.IsDrag)
            Follow(touch);
    }

    void Follow(Touch touch)
    {
        float before = Value;
        float x = FromWorld(new(touch.Point, 0)).X - Box.Left;
        Value = (x - KnobSize / 2) / (ActualSize.X - KnobSize);
        if (Value != before)
            Changed?.Invoke(Value);
    }
}
