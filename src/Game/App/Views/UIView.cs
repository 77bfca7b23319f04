using TessaSort.Engine.Interface;

namespace TessaSort.App;

public delegate void UIInteraction(
    string uiName,
    string uiAction,
    string placement,
    string uiType,
    IReadOnlyDictionary<string, object?>? additionalData
);

public delegate void UIViewStatusChanged(UIView view, bool shown);

/// <summary>
/// Every screen and popup of the game. It is open from the moment it is added, and closed once, however that happens; the header, the
/// reports and whoever waits for a free screen hear of both without its help. One that fails while it opens is gone at once.
/// </summary>
public abstract class UIView : Popup
{
    /// <summary>Everything the player does with a view, for the reports.</summary>
    public static event UIInteraction? UIInteractionEvent;

    /// <summary>A view was opened, or is closed.</summary>
    public static event UIViewStatusChanged? OnViewStateUpdated;

    public enum UIViewAction
    {
        open = 0,
        button_press = 1,
        button_press_close = 2,
    }

    /// <summary>The player has not left it yet.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Its name in the reports.</summary>
    public string UIName { get; init; } = "";

    /// <summary>What the header shows as long as this is the topmost view.</summary>
    public GlobalViewActionType ShowActionType { get; set; }

    /// <summary>What the player might buy something for as long as this is open, as in "lives_refill".</summary>
    public string PurchaseIntent { get; init; } = "";

    /// <summary>It covers everything, so that nothing below it needs to be seen.</summary>
    public bool IsFullScreenView { get; init; }

    /// <summary>It reports its closing itself.</summary>
    public bool CanOverrideAnalytics { get; init; }

    /// <summary>Opens a view over all others. One that cannot be made is logged, and nothing opens.</summary>
    public static T? Open<T>(Func<T?> make)
        where T : UIView
    {
        var world = Statics.Device.World;
        T? view = null;
        world.Tell(make, make => view = make() is { } made ? world.Root.Add(made) : null);
        return view is { IsGone: false } ? view : null;
    }

    public virtual string GetUIName() => UIName.Length > 0 ? UIName : GetType().Name;

    /// <summary>Out of sight, as long as what it has opened needs the screen.</summary>
    public void PauseView() => Visible = false;

    public void ResumeView() => Visible = true;

    public static void LogUIInteraction(
        string uiName,
        UIViewAction uiAction,
        string placement,
        string uiType,
        IReadOnlyDictionary<string, object?>? additionalData = null
    ) => UIInteractionEvent.Tell(listener => listener(uiName, $"{uiAction}", placement, uiType, additionalData));

    /// <summary>Something in the view was pressed.</summary>
    protected void LogPress(string placement) => LogUIInteraction(GetUIName(), UIViewAction.button_press, placement, "button");

    protected virtual void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) =>
        LogUIInteraction(GetUIName(), UIViewAction.open, GetUIName(), "popup", additionalData);

    protected override void Enabled()
    {
        base.Enabled();
        if (IsOpen)
            return;
        IsOpen = true;
        OnViewStateUpdated.Tell(listener => listener(this, true));
        LogOpenAnalytics();
    }

    protected override void Leaving()
    {
        if (!CanOverrideAnalytics)
            LogUIInteraction(GetUIName(), UIViewAction.button_press_close, GetUIName(), "popup");
        IsClosed();
    }

    protected override void Broken() => Destroy();

    // Also when it goes with its scene, or is taken away.
    protected override void Destroyed() => IsClosed();

    void IsClosed()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        OnViewStateUpdated.Tell(listener => listener(this, false));
    }
}
