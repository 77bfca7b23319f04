namespace TessaSort.App;

/// <param name="TutorialMessage">Says what to do when the booster is picked up.</param>
/// <param name="UnlockMessage">Says what it is good for.</param>
public sealed record BoosterLocalisationInfo(
    string Id,
    LocalizationKeywords Name,
    LocalizationKeywords TutorialMessage,
    LocalizationKeywords UnlockMessage
) : NameInfo(Id, Name);
