/*
 * Shows a booster's picture on a yellow button, with a pill of remaining time at its lower edge.
 * It starts out hidden, and only a Time above zero brings it up. The tile runs no clock of its
 * own, so its user has to set Time again as the seconds pass.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A booster that costs nothing, and how much longer.</summary>
sealed class TimedBoosterTile : Button
{
    readonly Widget _toy;
    readonly Pill _time = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Offset = new(0, -4),
        Size = new(190, 62),
        Rounding = 31,
        Lip = 7,
        Tone = Palette.Current.Dark,
        TextSize = 36,
        IsTouchable = false,
    };

    public TimedBoosterTile(Picture toy)
    {
        Tone = Palette.Current.Yellow;
        Size = new(178, 152);
        Rounding = 44;
        Lip = 12;
        Shadow = 0;
        Visible = false;
        _toy = new()
        {
            Size = new(122),
            Offset = new(0, 12),
            Picture = toy,
        };
        Add(_toy);
        Add(_time);
    }

    /// <summary>In seconds; with none left it is gone.</summary>
    public int Time
    {
        get;
        set
        {
            // The backing field starts at 0, which matches the hidden state set in the
            // constructor. Repeating the same second builds no new text.
            if (field == value)
                return;
            field = value;
            Visible = value > 0;
            _time.Text = CustomUtilities.TimeFromSecondsDoubleLetter(value);
        }
    }

    protected override void Enabled()
    {
        base.Enabled();
        _toy.Breathe(() => _toy.PunchPosition(new(0, 20, 0), 0.4f, 2));
    }
}
