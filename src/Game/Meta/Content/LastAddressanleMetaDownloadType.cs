namespace TessaSort.Meta;

/// <summary>What became of a download. Reports have these names.</summary>
public enum LastAddressanleMetaDownloadType
{
    Success,
    NoInternet,
    FullStorage,
    BrokenLink,
    Unknown,
}
