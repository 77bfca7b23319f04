using TessaSort.Engine.Interface;

namespace TessaSort.App;

/// <summary>Something on the shelf over the way into the next level. When several features have something there, they take turns.</summary>
public abstract class MainMenuTicker : Widget
{
    protected MainMenuTicker() => Anchor = Anchor.Fill;

    /// <summary>It has something for the player now.</summary>
    public abstract bool HasSomething { get; }

    /// <summary>It stands on the shelf, if it has something.</summary>
    public bool HasTurn { get; set; } = true;

    /// <summary>It is showing something that has to be seen to its end.</summary>
    public virtual bool IsBusy => false;
}
