using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Figures over the level that only developers want to see.</summary>
sealed class InGameGameplayStats : Label
{
    readonly Func<string> _stats;

    public InGameGameplayStats(Func<string> stats)
    {
        _stats = stats;
        Anchor = Anchor.BottomLeft;
        Offset = new(40, 40);
        Style = new(36, Color.White) { Outline = Color.Rgb(0x2B2057) };
        IsTouchable = false;
    }

    protected override void Started() => this.Run(Tick());

    IEnumerator<Wait> Tick()
    {
        // Leaves the level time to begin.
        yield return Wait.Seconds(3);
        while (true)
        {
            Text = _stats();
            yield return Wait.Seconds(1);
        }
    }
}
