namespace TessaSort.App;

/// <summary>Binds a remote key to a variable of the game.</summary>
public abstract class FirebaseVariable(string key)
{
    public string Key => key;

    /// <summary>What the variable has as long as nothing came from afar.</summary>
    public abstract string GetFallbackValue();

    /// <summary>Takes a remote value, or fails and keeps its own when it is none for this variable.</summary>
    public abstract void SetValue(string text);
}
