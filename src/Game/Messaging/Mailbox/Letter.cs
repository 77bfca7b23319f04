using TessaSort.Engine.Storage;

namespace TessaSort.Messaging;

/// <summary>
/// Whatever its makers write to the players of the game. A version that is already out has no texts for what is written later, so that a
/// letter brings its own, for each language.
/// </summary>
public abstract class Letter
{
    public string Title = "";
    public string Description = "";

    /// <summary>By the English name of a language, and then by the field, as in "German" and "Title".</summary>
    public Dictionary<string, Dictionary<string, string>> Translations = [];

    /// <summary>One of its fields as the player reads it.</summary>
    public string Read(string field, string text, LanguageData language) =>
        Translations.GetValueOrDefault(language.Language)?.GetValueOrDefault(field) ?? text;

    /// <summary>The letters of a list. One that cannot be read is left out, and all others come.</summary>
    public static IReadOnlyList<T> ReadAll<T>(List<object?> list)
        where T : Letter =>
        [
            .. list.Select(static entry => entry is not null && Json.TryRead<T>(Json.Write(entry), out var letter) ? letter : null)
                .OfType<T>(),
        ];
}
