namespace TessaSort.Services;

/// <summary>There is no other game of the house, so the settings know what its players do there.</summary>
public sealed class EmbeddedWhoAmIService(ServiceSettings settings) : IWhoAmIService
{
    public async Task<bool> IsPayer()
    {
        await Task.Yield();
        return settings.Failures.IsOffline ? throw new IOException("Nobody knows the player.") : settings.IsPayer;
    }
}
