namespace TessaSort.App;

/// <summary>What every remote document of a feature begins with.</summary>
public abstract class FirebaseJsonData
{
    public int MinLevel;

    /// <summary>Below 1 there is no highest level.</summary>
    public int MaxLevel;
    public bool IsEnabled;

    /// <summary>The player's group in a test, or "NoTag".</summary>
    public string UserTag = "NoTag";
    public string ExperimentName = "NoExperiment";

    /// <summary>The feature is meant for players at the level.</summary>
    public bool HasLevel(int level) => level >= MinLevel && (MaxLevel < 1 || level <= MaxLevel);
}
