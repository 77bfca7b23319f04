using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Store;

/// <summary>How long something can still be had. It asks the clock anew each time, and so is right also after the machine has slept.</summary>
public sealed class Countdown : Pill, IFrame
{
    static readonly Picture Clock = new Art("clock");

    int? _shown;

    public Countdown()
    {
        Size = new(300, 80);
        Growth = 60;
        Lip = 8;
        Tone = Palette.Current.Dark;
        Icon = Clock;
        IconSize = 50;
        TextSize = 42;
        Caption.Spacing = 10;
        IsTouchable = false;
    }

    /// <summary>In seconds since 1970.</summary>
    public required int EndTime { get; set; }

    /// <summary>The time is over.</summary>
    public Action? Ended { get; set; }

    protected override void Started() => Show();

    void IFrame.Frame() => Show();

    void Show()
    {
        int left = Math.Max(0, EndTime - ServerTime.NowEpoch);
        if (left == _shown)
            return;
        _shown = left;
        if (left > 0)
        {
            Icon = Clock;
            Text = CustomUtilities.TimeFromSecondsDoubleLetter(left).Replace(' ', '\u00A0');
            return;
        }
        // The last words need the room of the clock.
        Icon = null;
        this.KeyWord = LocalizationKeywords.GenericEventFinished;
        Ended?.Invoke();
    }
}
