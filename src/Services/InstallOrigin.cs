namespace TessaSort.Services;

/// <summary>What brought the player to the game.</summary>
public sealed record InstallOrigin(string Network, string Campaign);
