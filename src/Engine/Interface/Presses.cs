using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Interface;

public enum Press
{
    Down,
    Up,
    Click,

    /// <summary>A tap on a button that is off.</summary>
    Refused,
}

/// <summary>Hears of every button of a world, so that all get their sound and their feel in one place.</summary>
public sealed class Presses : IWorldPart
{
    public event Action<Button, Press>? Happened;

    internal void Tell(Button button, Press press) => button.World.Tell(Happened, listener => listener(button, press));
}
