namespace TessaSort.Analytics;

/// <summary>Who the player says he is.</summary>
public sealed class ProfileValues
{
    public string Name { get; init; } = "";

    public int BadgeId { get; init; }

    /// <summary>He shows himself with the picture of his account.</summary>
    public bool HasSocialPicture { get; init; }
}
