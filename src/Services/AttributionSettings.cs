namespace TessaSort.Services;

/// <summary>What an attribution service wants to know, and what the one that ships answers.</summary>
public sealed class AttributionSettings
{
    /// <summary>The service's own tokens for what happens in the game, by the names the game has for it.</summary>
    public Dictionary<string, string> EventTokens = [];

    /// <summary>Where the player comes from.</summary>
    public string Network = "Organic";
    public string Campaign = "";

    public string TokenOf(string name) => EventTokens.GetValueOrDefault(name, "");
}
