namespace TessaSort.App;

/// <param name="Id">What the things themselves and saved data call it.</param>
/// <param name="Name">What the player calls it.</param>
public record NameInfo(string Id, LocalizationKeywords Name);
