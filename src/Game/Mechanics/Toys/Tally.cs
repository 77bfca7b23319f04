/*
 * Draws a whole number as a label that faces the camera. Value is the number it stands for, _shown
 * the one last drawn, which may lag behind while CountTo runs.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A number on a toy, which the player reads from wherever he looks.</summary>
sealed class Tally : Node
{
    readonly Sprite _label = new() { FacesCamera = true, Order = 1 };
    readonly TextStyle _style;
    Tween? _counting;
    /// <summary>
    /// Differs from 0, so that a first value of 0 still gets drawn.
    /// </summary>
    int _shown = -1;

    public Tally(int value, Color? outline = null)
    {
        _style = new(56, Color.White) { Outline = outline ?? Toybox.Ink };
        Add(_label);
        Value = value;
    }

    public int Value
    {
        get;
        set
        {
            field = value;
            _counting?.Stop();
            Write(value);
        }
    }

    /// <summary>Runs through all numbers on the way.</summary>
    public Tween CountTo(int value, float seconds)
    {
        // Has to be read before Value is set, since the setter draws the target. From 3 to 7 it
        // draws 7, goes back to 3 and counts up.
        int from = _shown;
        Value = value;
        Write(from);
        return _counting = this.Count(from, value, seconds, number => Write((int)MathF.Round(number)));
    }

    /// <summary>It got something.</summary>
    public void Bump() => _label.PunchScale(new(0.3f), 0.25f, vibrato: 4);

    /// <summary>
    /// A count cut short by disabling still ends on the true number.
    /// </summary>
    protected override void Disabled() => Write(Value);

    void Write(int value)
    {
        if (value == _shown)
            return;
        _shown = value;
        _label.Picture = new Lettering($"{value}", _style);
    }
}
