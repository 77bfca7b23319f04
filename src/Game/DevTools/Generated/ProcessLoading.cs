using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>Runs what an outside service does for a designer: a ring turns as long as something is under way, and what fails is said.</summary>
public sealed class ProcessLoading : Widget
{
    readonly WaitingRing _ring = new() { Visible = false, Scale = new(0.7f) };
    readonly HashSet<string> _once = [];
    int _running;

    public ProcessLoading()
    {
        IsTouchable = false;
        Add(_ring);
    }

    public bool IsBusy => _running > 0;

    /// <param name="failure">What to say if it fails, before the reason.</param>
    public async void Run(string failure, Func<Task> work)
    {
        _running++;
        _ring.Visible = true;
        try
        {
            await work();
        }
        catch (Exception exception)
        {
            // Services fail now and then, and anything else is our own fault.
            if (exception is not LevelServiceException)
                Log.Error("AI", exception);
            Say($"{failure} {exception.Message}");
        }
        finally
        {
            _running--;
            _ring.Visible = IsBusy;
        }
    }

    /// <summary>The same, for what a second tap must not do again while it is under way.</summary>
    public void RunOnce(string failure, Func<Task> work)
    {
        if (_once.Add(failure))
            Run(
                failure,
                async () =>
                {
                    try
                    {
                        await work();
                    }
                    finally
                    {
                        _once.Remove(failure);
                    }
                }
            );
    }

    /// <summary>Shows a few words, below those that are still there.</summary>
    public void Say(string text, bool isFailure = true) =>
        Add(
            new Toast
            {
                Size = new(1500, 170),
                Offset = new(0, 560 - 190 * Children.OfType<Toast>().Count()),
                Tone = isFailure ? Palette.Current.Red : Palette.Current.Dark,
                TextSize = 46,
                Seconds = 4,
                Text = text,
            }
        );
}
