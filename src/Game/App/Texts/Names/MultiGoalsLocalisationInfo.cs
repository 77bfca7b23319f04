namespace TessaSort.App;

/// <param name="DescriptionMessage">Says how to deal with it.</param>
public sealed record MultiGoalsLocalisationInfo(string Id, LocalizationKeywords Name, LocalizationKeywords DescriptionMessage)
    : NameInfo(Id, Name);
