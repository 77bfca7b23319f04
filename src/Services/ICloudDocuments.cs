namespace TessaSort.Services;

/// <summary>
/// Documents that outlive the device. A collection has a path, as in "CatalogTesting/Summer/Users". Whole numbers come back as 64-bit
/// ones, and floating ones as such, also when they are whole.
/// </summary>
public interface ICloudDocuments
{
    Task<CloudDocument> Get(string collection, string id);

    /// <summary>All of them or none, and never within the frame that asks, so that what it keeps about them is on the disk before.</summary>
    /// <returns>False when somebody else has changed what a write relies on.</returns>
    /// <exception cref="IOException">The cloud cannot be written.</exception>
    Task<bool> Commit(IReadOnlyList<CloudWrite> writes);

    /// <summary>How many documents a collection has, as the cloud itself says.</summary>
    /// <exception cref="IOException">The cloud does not answer.</exception>
    Task<int> Count(string collection);

    /// <summary>The documents whose field is one of some texts.</summary>
    Task<IReadOnlyList<CloudDocument>> Find(string collection, string field, IReadOnlyList<string> texts);

    /// <summary>Deletes what lies under some names, in every collection.</summary>
    /// <exception cref="IOException">The cloud cannot be written.</exception>
    Task Delete(IReadOnlyList<string> ids);
}
