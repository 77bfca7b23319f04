using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>
/// Views that come by themselves wait here for a free screen, so that there is only one of them at a time. What the player asks for does not
/// wait, and lies above it.
/// </summary>
/// <param name="isFree">What else must hold before one may come.</param>
/// <param name="peace">For so many seconds the screen belongs to the player, whenever a view has been closed.</param>
public sealed class ViewQueue(Func<bool> isFree, float peace = 0) : IDisposable
{
    readonly Queue<Func<UIView?>> _waiting = new();
    readonly List<UIView> _open = [];
    UIView? _shown;
    Activity? _peace;
    bool _isOpening;

    /// <summary>
    /// Something has opened since this was set back. What only wants to sell, or to be signed, then waits for a quieter visit.
    /// </summary>
    public bool HasShown { get; set; }

    /// <summary>Begins to look after the screen.</summary>
    public ViewQueue Begin()
    {
        UIView.OnViewStateUpdated += ViewStateUpdated;
        return this;
    }

    /// <summary>Nothing is open, nor waits out of sight to come back.</summary>
    public bool CanOpenView => _open.Count == 0 && isFree();

    /// <summary>All that is open or waits out of sight to come back, the topmost last.</summary>
    public IReadOnlyList<UIView> Open => _open;

    /// <summary>The one that has come by itself, while it is open.</summary>
    public UIView? Shown => _shown is { IsOpen: true } ? _shown : null;

    /// <summary>Opens a view at once or, if there is one, after it. What opens nothing keeps nobody waiting.</summary>
    public void Add(Func<UIView?> open)
    {
        _waiting.Enqueue(open);
        OpenNext();
    }

    /// <summary>
    /// For what the player has asked for outside of the game: what he could leave makes room for it, and it lies above the rest. Where nothing
    /// may come, it does not either.
    /// </summary>
    public UIView? OpenNow(Func<UIView?> open)
    {
        if (!isFree())
            return null;
        foreach (var view in _open.Reverse<IView>().ToArray())
            view.GoBack();
        return UIView.Open(open);
    }

    /// <summary>Nobody waits any more.</summary>
    public void Clear() => _waiting.Clear();

    public void Dispose()
    {
        UIView.OnViewStateUpdated -= ViewStateUpdated;
        Clear();
    }

    void ViewStateUpdated(UIView view, bool shown)
    {
        if (shown)
        {
            _open.Add(view);
            HasShown = true;
            return;
        }
        _open.Remove(view);
        // What fails as it opens has disturbed nobody.
        if (_isOpening)
            return;
        // First comes whoever has waited for its end: he may go on into a level.
        _peace?.Stop();
        _peace = view.World.Root.After(
            peace,
            () =>
            {
                _peace = null;
                OpenNext();
            }
        );
    }

    /// <summary>The screen has become free, and whoever has waited for it may come.</summary>
    public void OpenNext()
    {
        if (_isOpening || _peace is { IsOver: false })
            return;
        _isOpening = true;
        while (CanOpenView && _waiting.TryDequeue(out var open))
            _shown = UIView.Open(open);
        _isOpening = false;
    }
}
