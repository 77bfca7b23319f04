using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>What a player may call himself: letters and digits that everybody's screen can show.</summary>
public static class UsernameValidator
{
    const string DefaultName = "UserId7661";
    const int LeastLength = 3;

    // Letters by their kind, but nobody sees them.
    const string Fillers = "\u115F\u1160\u3164\uFFA0";

    public static bool IsCharacterAllowed(char character) =>
        char.IsLetterOrDigit(character) && !Fillers.Contains(character) && Lettering.CanWrite([character]);

    public static bool IsValidUsername(string? name) => !string.IsNullOrEmpty(name) && name.All(IsCharacterAllowed);

    /// <summary>What is left of a name, or the name of all who have none.</summary>
    public static string RemoveInvalidCharacters(string name) =>
        string.Concat(name.Where(IsCharacterAllowed)) is { Length: >= LeastLength } allowed ? allowed : DefaultName;
}
