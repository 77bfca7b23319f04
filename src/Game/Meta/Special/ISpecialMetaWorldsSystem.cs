namespace TessaSort.Meta;

/// <summary>The worlds of events, and where those that the player has stand in his row.</summary>
public interface ISpecialMetaWorldsSystem
{
    /// <summary>Puts those that the player has back into a new row, with what their objects cost him.</summary>
    void AddUnlockedSpecialWorlds(List<MetaWorldData> worlds);

    /// <summary>Adds those of past events that come to everybody.</summary>
    void UnlockAvailableSpecialWorlds(
        List<MetaWorldData> worlds,
        string currentSpecialWorld,
        bool hasCompletedAllWorlds,
        bool canAddSpecialWorld
    );

    MetaWorldData? GetMetaWorldData(string worldName);
}
