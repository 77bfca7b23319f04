using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// Fades the cameras and canvases below it as one picture, so that nothing shines through what lies on top of it. Their orders leave no
/// room for others in between.
/// </summary>
public class FadeGroup : Node
{
    /// <summary>How much of it all can be seen, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;
}
