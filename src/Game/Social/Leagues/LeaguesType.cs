namespace TessaSort.Social;

/// <summary>
/// The leagues, the lowest first. Players know them by other names, which stand in the document; what counts is the position.
/// </summary>
public enum LeaguesType
{
    Bronze,
    Silver,
    Gold,
    Diamond,
    Platinum,
    Master,
    Aurora,
}
