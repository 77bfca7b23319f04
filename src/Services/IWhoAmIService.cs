namespace TessaSort.Services;

/// <summary>Knows players from all games of the house.</summary>
public interface IWhoAmIService
{
    /// <summary>The player has paid in one of them.</summary>
    /// <exception cref="IOException">It does not answer.</exception>
    Task<bool> IsPayer();
}
