namespace TessaSort.Services;

/// <summary>Knows this device by a name of its own, also after all that the game kept here was deleted, and what brought its player.</summary>
public interface IAttribution
{
    /// <summary>Null until the service has answered.</summary>
    string? DeviceId { get; }

    /// <exception cref="IOException">It does not answer.</exception>
    Task<InstallOrigin> GetOrigin();

    /// <summary>Tells and forgets: nobody waits for it, and it never fails.</summary>
    void Track(AttributionEvent happened);
}
