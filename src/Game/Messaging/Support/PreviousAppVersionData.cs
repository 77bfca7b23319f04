using System.Globalization;

namespace TessaSort.Messaging;

/// <summary>Every version of the game that the player has had, and since when.</summary>
public sealed class PreviousAppVersionData
{
    const int Most = 5;

    public List<VersionInfo> VersionsList = [];

    /// <returns>It is new.</returns>
    public bool Add(string version, DateTime time)
    {
        if (VersionsList.Exists(known => known.Version == version))
            return false;
        VersionsList.Add(new() { Version = version, Time = time.ToString("G", CultureInfo.InvariantCulture) });
        return true;
    }

    /// <summary>The newest ones. What is no version is left out.</summary>
    public override string ToString() =>
        string.Concat(
            VersionsList
                .Select(static info => (Info: info, Number: Version.TryParse(info.Version, out var number) ? number : null))
                .Where(static entry => entry.Number is not null)
                .OrderByDescending(static entry => entry.Number)
                .Take(Most)
                .Select(static entry => $"{entry.Info.Version}, {entry.Info.Time} : ")
        );
}

public sealed class VersionInfo
{
    public string Version = "";
    public string Time = "";
}
