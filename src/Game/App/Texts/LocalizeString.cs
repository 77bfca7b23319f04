using TessaSort.Engine.Nodes;

namespace TessaSort;

/// <summary>
/// The texts of the game in the player's language. Those that it lacks are English, and so are all until a language is chosen.
/// </summary>
public static class LocalizeString
{
    const string English = "English";

    static Dictionary<string, string>? _translations;
    static GameEvent? _languageUpdatedEvent;

    /// <summary>The game speaks another language from now on. Views need not listen: whoever has a <c>KeyWord</c> follows by itself.</summary>
    public static GameEvent LanguageUpdatedEvent => _languageUpdatedEvent ??= new();

    public static string Get(LocalizationKeywords keyword, string defaultText = "") => Get(keyword.ToString(), defaultText);

    /// <param name="defaultText">What to say if the tables know nothing.</param>
    public static string Get(string key, string defaultText = "")
    {
        if (_translations is null)
            Load(English);
        if (_translations!.TryGetValue(key, out string? text))
            return text;
        Log.Info("Texts", $"Localization error: Could not find id key for requested keyword: \"{key}\"");
        return defaultText;
    }

    /// <summary>Replaces all texts by those of a language.</summary>
    /// <param name="language">Its English name, which its table and its column there have.</param>
    public static void Load(string language)
    {
        _translations = [];
        ParseStringsFile(language);
        if (language != English)
            ParseStringsFile(English);
    }

    // Spreadsheets end a line with a carriage return, of which some leave a line feed at the start of the next; editors write only that.
    static void ParseStringsFile(string language)
    {
        string path = Assets.PathOf($"texts/{language}.tsv");
        if (!File.Exists(path))
        {
            Log.Error(
                "Texts",
                $"Localization error: Could not load your translation file.  Please make sure there is a valid file located in {path}"
            );
            return;
        }
        string table = File.ReadAllText(path);
        string[][] lines = [.. table.Split(table.Contains('\r') ? '\r' : '\n').Select(line => line.Split('\t'))];
        int key = Array.IndexOf(lines[0], "id");
        int text = Array.LastIndexOf(lines[0], language);
        if (key < 0 || text < 0)
        {
            Log.Error("Texts", $"Localization error: {path} needs the headers \"id\" and \"{language}\" in the first row.");
            return;
        }
        foreach (var line in lines.Skip(1))
            if (line.Length > Math.Max(key, text) && !string.IsNullOrWhiteSpace(line[text]))
                _translations!.TryAdd(line[key].TrimStart('\n'), LocalizationParsing.Parse(line[text]));
    }
}
