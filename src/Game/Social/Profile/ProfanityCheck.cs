using TessaSort.Engine.Nodes;

namespace TessaSort.Social;

/// <summary>Keeps words out of names that nobody should have to read.</summary>
public static class ProfanityCheck
{
    const int LeastLength = 2;

    static readonly Lazy<string[]> _explicitNames = new(() => File.ReadAllLines(Path.Combine(Assets.Folder, "banned-names.txt")));

    // Names of real people that would fail.
    static readonly string[] _allowedNames = ["slutsky", "slutskaya"];

    public static bool IsValid(string? username)
    {
        if (string.IsNullOrWhiteSpace(username))
            return false;
        // The Turkish capital with a dot is no other's capital, so it would stay as it is.
        string name = username.Replace('İ', 'i').ToLowerInvariant();
        return _allowedNames.Contains(name)
            || name.Length >= LeastLength && !_explicitNames.Value.Any(word => name.Contains(word, StringComparison.Ordinal));
    }
}
