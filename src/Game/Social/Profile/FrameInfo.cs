namespace TessaSort.Social;

/// <summary>What goes round a face.</summary>
public sealed class FrameInfo : ProfileInfo
{
    public override InfoType ProfileInfoType => InfoType.Frame;

    public FrameType Type { get; init; }

    /// <summary>Players see it before they have it.</summary>
    public bool CanShowAsLocked { get; init; } = true;
}
