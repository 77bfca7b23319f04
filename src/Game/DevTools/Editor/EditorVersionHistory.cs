namespace TessaSort.DevTools;

/// <summary>What has changed in the editor, the oldest first. Levels that it saves are stamped with the last version.</summary>
public static class EditorVersionHistory
{
    public static readonly IReadOnlyList<VersionInfo> Versions =
    [
        new("1.0", "Draw levels, try them, keep them in the project, and send them to the cloud."),
        new(
            "1.1",
            "Whatever you do can be taken back, also when the game was closed meanwhile. Save and Simulate say what is wrong with a level."
        ),
    ];

    public static string CurrentVersionString => Versions.Count > 0 ? Versions[^1].Version : "";

    public sealed record VersionInfo(string Version, string Notes);
}
