using System.Text.RegularExpressions;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>What a player may call himself: letters and digits that everybody's screen can show.</summary>
public static class UsernameValidator
{
    const string DefaultName = "UserId7661";
    const int LeastLength = 3;

    // What one letter of these scripts says takes several elsewhere, and many people there have names of two.
    const int LeastSyllables = 2;
    const string Syllables = @"^[\p{IsHangulSyllables}\p{IsHiragana}\p{IsKatakana}\p{IsCJKUnifiedIdeographs}々]+$";

    // Letters by their kind, but nobody sees them.
    const string Fillers = "\u115F\u1160\u3164\uFFA0";

    public static bool IsCharacterAllowed(char character) =>
        char.IsLetterOrDigit(character) && !Fillers.Contains(character) && Lettering.CanWrite([character]);

    public static bool IsValidUsername(string? name) => !string.IsNullOrEmpty(name) && name.All(IsCharacterAllowed);

    /// <summary>It is long enough to know somebody by it.</summary>
    public static bool IsValidLength(string name) => name.Length >= (Regex.IsMatch(name, Syllables) ? LeastSyllables : LeastLength);

    /// <summary>What is left of a name, or the name of all who have none.</summary>
    public static string RemoveInvalidCharacters(string name) =>
        string.Concat(name.Where(IsCharacterAllowed)) is var allowed && IsValidLength(allowed) ? allowed : DefaultName;
}
