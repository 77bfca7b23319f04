namespace TessaSort.Store;

/// <summary>Why the player might buy something now, as in "lives_refill", and what he was about before. The reports of purchases say it.</summary>
public sealed class IAPIntent : String
{
    const int MostPrevious = 5;

    readonly List<(string Intent, string Placement)> _intentsStack = [];

    /// <summary>The screen on which he buys, or where that was opened.</summary>
    public string Placement { get; set; } = "";

    public void SetIntent(string intent, bool clearPreviousStates = false)
    {
        _intentsStack.Add((Value, Placement));
        SetValue(intent);
        if (_intentsStack.Count > MostPrevious)
            _intentsStack.RemoveAt(0);
        if (clearPreviousStates)
            _intentsStack.Clear();
    }

    /// <summary>What gave him the idea has been closed.</summary>
    public void SetPreviousIntent()
    {
        if (_intentsStack is not [.., var previous])
            return;
        SetValue(previous.Intent);
        Placement = previous.Placement;
        _intentsStack.RemoveAt(_intentsStack.Count - 1);
    }
}
