using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>The piñata, by the theme in which it comes.</summary>
public sealed class PinataEventNamesLocalisation()
    : NameTable<NameInfo>([new("Default", PinataTitleTxt), new("Easter", PinataEasterTitle)]);
