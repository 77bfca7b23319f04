namespace TessaSort.Social;

/// <summary>An event that lends the catalogue a frame of its own for as long as it runs.</summary>
public interface IFrameSource
{
    bool IsEventActive { get; }

    /// <summary>Whose place in the catalogue it takes.</summary>
    FrameType FrameType { get; }

    FrameInfo GetFrame();
}
