using TessaSort.App;

namespace TessaSort.Messaging;

/// <summary>What letters ask of whoever may read them.</summary>
static class MailboxRules
{
    public static bool IsValidPlatform(Platform platform) => platform is Platform.Both or Platform.Android;

    /// <summary>How the running game stands to a version: below 0 when it is older, null when that is no version.</summary>
    public static int? Compare(string version) => Version.TryParse(version, out var other) ? GameVersion.Current.CompareTo(other) : null;
}
