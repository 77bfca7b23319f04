using System.Numerics;

namespace TessaSort.Meta;

/// <summary>The place where a world stands, as the world and its event see it.</summary>
public interface IMetaUniverse
{
    /// <summary>An object of the world that is being built is finished.</summary>
    /// <param name="position">Where it stands.</param>
    void OnObjectComplete(Vector3 position);
}
