namespace TessaSort.Services;

/// <summary>Facts about the player that a service adds to each of its reports.</summary>
public interface IReportKeys
{
    /// <summary>Null takes the fact away.</summary>
    void Set(string key, string? value);
}
