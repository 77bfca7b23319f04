namespace TessaSort.Meta;

/// <summary>Where a world is.</summary>
public enum AddressablesMetaLoadSource
{
    /// <summary>It came with the game.</summary>
    Available,

    /// <summary>Still on the server.</summary>
    Remote,

    /// <summary>It was fetched.</summary>
    Downloaded,

    /// <summary>There is no such world yet.</summary>
    ComingSoon,
}
