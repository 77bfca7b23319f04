using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort;

/// <summary>
/// The texts of the game in the player's language. Those that it lacks are English, and so are all until a language is chosen.
/// </summary>
public static class LocalizeString
{
    const string English = "English";

    // A spreadsheet ends its lines with one of these, an editor with another, and a table may have been through both.
    static readonly string[] LineEnds = ["\r\n", "\r", "\n"];

    static Dictionary<string, string>? _translations;
    static Dictionary<string, string>? _english;
    static GameEvent? _languageUpdatedEvent;
    static string? _language;

    /// <summary>The English name of the language that the game speaks.</summary>
    public static string Language => _language ?? English;

    /// <summary>The game speaks another language from now on. Views need not listen: whoever has a <c>KeyWord</c> follows by itself.</summary>
    public static GameEvent LanguageUpdatedEvent => _languageUpdatedEvent ??= new();

    /// <summary>What a document calls by the name of a text. Null for all else, numbers among it.</summary>
    public static LocalizationKeywords? Find(string name) =>
        name.Length > 0
        && char.IsAsciiLetter(name[0])
        && Enum.TryParse(name, out LocalizationKeywords keyword)
        && Enum.IsDefined(keyword)
        && keyword != LocalizationKeywords.None
            ? keyword
            : null;

    public static string Get(LocalizationKeywords keyword, string defaultText = "") => Get(keyword.ToString(), defaultText);

    /// <param name="defaultText">What to say if the tables know nothing.</param>
    public static string Get(string key, string defaultText = "")
    {
        if (_translations is null)
            Load(English);
        if (_translations!.TryGetValue(key, out string? text) || _english!.TryGetValue(key, out text))
            return text;
        string problem = $"Localization error: Could not find id key for requested keyword: \"{key}\"";
        if (defaultText.Length > 0)
            Log.Info("Texts", problem);
        else
            Log.Error("Texts", problem);
        return defaultText;
    }

    /// <summary>A text with these values in the place of its placeholders. A translation that has others is English from then on.</summary>
    public static string Fill(LocalizationKeywords keyword, params object[] values)
    {
        string text = Get(keyword);
        try
        {
            return string.Format(text, [.. values.Select(value => value is int number ? Amounts.Text(number) : value)]);
        }
        catch (FormatException)
        {
            Log.Error("Texts", $"{keyword} has a placeholder without a value: \"{text}\"");
            return _translations!.Remove(keyword.ToString()) ? Fill(keyword, values) : text;
        }
    }

    /// <summary>Replaces all texts by those of a language.</summary>
    /// <param name="language">Its English name, which its table and its column there have.</param>
    public static void Load(string language)
    {
        _language = language;
        _english = Read(English);
        _translations = language == English ? [] : Read(language);
    }

    /// <summary>What the table of a language says, by its keys.</summary>
    /// <param name="table">A table of all languages, if it is not the language's own.</param>
    public static Dictionary<string, string> Read(string language, string? table = null)
    {
        var texts = new Dictionary<string, string>();
        string path = Assets.PathOf($"texts/{table ?? language}.tsv");
        if (!File.Exists(path))
        {
            Log.Error(
                "Texts",
                $"Localization error: Could not load your translation file.  Please make sure there is a valid file located in {path}"
            );
            return texts;
        }
        string[][] lines = [.. File.ReadAllText(path).Split(LineEnds, StringSplitOptions.None).Select(line => line.Split('\t'))];
        int key = Array.IndexOf(lines[0], "id");
        int text = Array.LastIndexOf(lines[0], language);
        if (key < 0 || text < 0)
        {
            Log.Error("Texts", $"Localization error: {path} needs the headers \"id\" and \"{language}\" in the first row.");
            return texts;
        }
        foreach (var line in lines.Skip(1))
            if (line.Length > Math.Max(key, text) && !string.IsNullOrWhiteSpace(line[text]))
                texts.TryAdd(line[key], LocalizationParsing.Parse(line[text]));
        return texts;
    }
}
