namespace TessaSort.App;

/// <summary>What countries are called in the player's language, by their two letters in ISO 3166: <c>assets/texts/countries.tsv</c>.</summary>
static class CountryNames
{
    static string? _language;
    static Dictionary<string, string>? _names;

    public static string? Of(string code)
    {
        if (_names is null || _language != LocalizeString.Language)
            (_language, _names) = (LocalizeString.Language, LocalizeString.Read(LocalizeString.Language, "countries"));
        return _names.GetValueOrDefault(code.ToUpperInvariant());
    }
}
