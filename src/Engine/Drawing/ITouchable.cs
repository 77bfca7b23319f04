using System.Numerics;

namespace TessaSort.Engine.Drawing;

/// <summary>One finger, or the mouse with its button down, from the press to the release.</summary>
public sealed class Touch
{
    /// <summary>Where it is on the canvas.</summary>
    public Vector2 Point { get; internal set; }

    /// <summary>Where it went down.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>How far it went since it was last heard of.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>It has left the few pixels within which a press is a tap.</summary>
    public bool IsDrag { get; internal set; }
}

/// <summary>A node that answers the finger. Whoever is pressed hears of everything up to the release, wherever that happens.</summary>
public interface ITouchable
{
    /// <summary>It fills the screen and waits for a tap, wherever that is: Enter is one, too.</summary>
    bool WaitsForTap => false;

    void Pressed(Touch touch) { }

    void Dragged(Touch touch) { }

    void Released(Touch touch) { }

    /// <summary>
    /// Asked when a touch on something in this node becomes a drag. With a yes the touch is this node's from then on: it is pressed,
    /// and the other hears that its touch is cancelled.
    /// </summary>
    bool Claims(Touch touch) => false;

    /// <summary>Pressed and released in the same place; comes after the release.</summary>
    void Tapped(Touch touch) { }

    /// <summary>The touch was taken away: the node was hidden, or the window lost the finger.</summary>
    void Cancelled() { }

    /// <summary>The mouse wheel was turned over it, by so many notches to the right and up. Who does nothing with it says no.</summary>
    bool Wheeled(Vector2 notches) => false;
}
