using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// What this machine decides about the outside world, in <c>settings.json</c> in the player's data folder, which is read at the start:
/// <c>{"RankingServer": "https://…", "Failures": {"Server": "Slow"}}</c>. Nothing in it is needed to play.
/// </summary>
public sealed class ServiceSettings
{
    /// <summary>Addresses of real servers; the game answers itself where one is left out.</summary>
    public string RankingServer = "";
    public string AccountServer = "";
    public string GeolocationServer = "";
    public string ContentServer = "";

    /// <summary>Where levels are generated, for who makes some.</summary>
    public string LevelServer = "";

    /// <summary>The id of the sheet in which designers share what they think of levels.</summary>
    public string LevelSheet = "";

    /// <summary>Where the web shop is that developers open; players have theirs from a document.</summary>
    public string WebStore = "";

    /// <summary>What the geolocation server wants to see before it answers. Never to be logged.</summary>
    public string GeolocationKey = "";

    /// <summary>Where players get the game and its new versions.</summary>
    public string StorePage = "";

    /// <summary>What becomes of what the game knows of its players.</summary>
    public string PrivacyPage = "";

    /// <summary>What players and makers of the game may expect of each other.</summary>
    public string TermsPage = "";

    /// <summary>The player has paid in another game of the house.</summary>
    public bool IsPayer;

    public AdSettings Ads = new();

    public AttributionSettings Attribution = new();

    public ReportSettings Reports = new();

    public Failures Failures = new();

    public static ServiceSettings Load(string dataFolder)
    {
        const string name = "settings.json";
        string path = Path.Combine(dataFolder, name);
        try
        {
            return File.Exists(path) ? Json.Read<ServiceSettings>(File.ReadAllText(path)) : new();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error("Settings", $"{name} cannot be read and counts for nothing: {exception.Message}");
            return new();
        }
    }
}
