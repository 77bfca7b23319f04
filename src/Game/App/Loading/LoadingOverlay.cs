using TessaSort.Engine.Drawing;

namespace TessaSort.App;

/// <summary>What covers the window while the game loads.</summary>
public abstract class LoadingOverlay : FadeGroup
{
    public abstract void SetFillAmount(float value);

    /// <summary>The game's name greets only at the start.</summary>
    public abstract void HideLogos();
}
