namespace TessaSort.Analytics;

/// <summary>Who the player says he is.</summary>
public sealed class ProfileValues
{
    public string Name { get; init; } = "";

    public int BadgeId { get; init; }
}
