/*
 * Measures the frame rate in samples of one real second and publishes it in static fields, so
 * readers need no node. Losing focus stops the sampling; regaining it begins a fresh sample.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>Counts frames: those of the last second, and the average of the last ten.</summary>
public sealed class FPSTracker : Node, IFrame
{
    const int QueueSize = 10;
    const int Usual = 50;

    static int? _fps;
    static int? _avgFPS;

    /// <summary>
    /// Filled with 50s, so a first sample of 60 gives an average of 51.
    /// </summary>
    readonly Queue<int> _fpsQueue = new(Enumerable.Repeat(Usual, QueueSize));
    Routine? _sampling;
    int _frames;

    public static int Value => _fps ?? Usual;

    public static int AverageFPS => _avgFPS ?? Usual;

    public void Frame() => _frames++;

    protected override void Enabled()
    {
        ApplicationBase.ApplicationFocusEvent += FocusChanged;
        _sampling = this.Run(Sample());
    }

    protected override void Disabled() => ApplicationBase.ApplicationFocusEvent -= FocusChanged;

    // Out of sight there are hardly any frames.
    void FocusChanged(bool hasFocus)
    {
        // Stopping first keeps a repeated focus event from leaving two samplers on one counter.
        _sampling?.Stop();
        if (hasFocus)
            _sampling = this.Run(Sample());
    }

    IEnumerator<Wait> Sample()
    {
        while (true)
        {
            (double begin, _frames) = (World.Clock.Real, 0);
            yield return Wait.RealSeconds(1);
            // Divides by the time really passed, as a wait may overrun.
            _fps = (int)(_frames / (World.Clock.Real - begin));
            _fpsQueue.Enqueue(Value);
            _fpsQueue.Dequeue();
            _avgFPS = (int)_fpsQueue.Average();
        }
    }
}
