using TessaSort.Engine.Pictures;

namespace TessaSort;

/// <summary>A language that the game speaks.</summary>
/// <param name="Language">Its English name, which its table in <c>assets/texts</c> has.</param>
/// <param name="Code">As in the "de-AT" of a system.</param>
/// <param name="Name">Its own name for itself, so that nobody is lost in a language he cannot read.</param>
public sealed record LanguageData(string Language, string Code, LocalizationKeywords Name)
{
    public Picture Flag => new Art($"flag-{Code}");
}
