using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>What a feature says of the missions for which it reports.</summary>
/// <param name="Description">
/// A text in which [Target], [Times] and [Subtype] stand for the numbers and the thing. Missions of one kind have one text.
/// </param>
/// <param name="Icon">Asked for when it is first seen.</param>
public sealed record WeeklyQuestMissionKind(LocalizationKeywords Description, Func<Picture> Icon)
{
    /// <summary>The level from which on there is something to do.</summary>
    public Func<int> UnlockLevel { get; init; } = static () => 0;

    /// <summary>The feature runs now. New weeks have another mission in the place of one that cannot be done, where there is one.</summary>
    public Func<bool> IsAvailable { get; init; } = static () => true;
}
