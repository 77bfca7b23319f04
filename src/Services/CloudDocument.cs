namespace TessaSort.Services;

/// <summary>A document of the cloud, or that there is none.</summary>
/// <param name="IsFromCache">The cloud did not answer: this is what the device remembers of it.</param>
public sealed record CloudDocument(string Id, bool Exists, bool IsFromCache, Dictionary<string, object?> Fields);

/// <summary>A change of a document. Merged fields lie over those that are there, in nested maps too; otherwise they replace everything.</summary>
public sealed record CloudWrite(string Collection, string Id, IReadOnlyDictionary<string, object?> Fields, bool IsMerged = true)
{
    /// <summary>A field that must still have this value; null stands for none.</summary>
    public KeyValuePair<string, object?>? OnlyIf { get; init; }
}
