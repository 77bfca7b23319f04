namespace TessaSort.Services;

/// <summary>Knows this device by a name of its own, also after all that the game kept here was deleted.</summary>
public interface IAttribution
{
    /// <summary>Null until the service has answered.</summary>
    string? DeviceId { get; }
}
