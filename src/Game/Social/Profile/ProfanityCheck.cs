using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Social;

/// <summary>
/// Keeps words out of names that nobody should have to read. Some of them are also part of harmless names: these have a "=" before them in the
/// list, and are refused where there is nothing beside them but digits.
/// </summary>
public static class ProfanityCheck
{
    const int LeastLength = 2;
    const string Digits = "0123456789";

    const char Whole = '=';

    static readonly Lazy<ILookup<bool, string>> _explicitNames = new(static () =>
        File.ReadAllLines(Path.Combine(Assets.Folder, "banned-names.txt"))
            .ToLookup(static word => word[0] == Whole, static word => word.TrimStart(Whole))
    );

    // Names of real people that would fail.
    static readonly string[] _allowedNames = ["slutsky", "slutskaya"];

    public static bool IsValid(string? username)
    {
        if (string.IsNullOrWhiteSpace(username))
            return false;
        // The Turkish capital with a dot is no other's capital, so it would stay as it is.
        string name = username.Narrow().Replace('İ', 'i').ToLowerInvariant();
        return _allowedNames.Contains(name)
            || name.Length >= LeastLength
                && !_explicitNames.Value[false].Any(word => name.Contains(word, StringComparison.Ordinal))
                && !_explicitNames.Value[true].Contains(name.Trim(Digits.ToCharArray()));
    }
}
