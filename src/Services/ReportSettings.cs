namespace TessaSort.Services;

/// <summary>Who hears what happens in the game.</summary>
public sealed class ReportSettings
{
    /// <summary>It is written down for whoever looks into the player's data.</summary>
    public bool IsFileWritten = true;

    /// <summary>Where the same lines go; nothing leaves the machine where it is left out.</summary>
    public string Server = "";
}
