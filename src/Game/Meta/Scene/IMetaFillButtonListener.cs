namespace TessaSort.Meta;

/// <summary>What the menu's button for building asks of the world.</summary>
public interface IMetaFillButtonListener
{
    /// <summary>How many objects the player could finish with what he has.</summary>
    int GetCurrentWorldObjectsToCompleteCount();

    int GetCurrentWorldIndex();

    /// <summary>From 0 to 1.</summary>
    float GetCurrentWorldProgress();

    /// <param name="onComplete">The menu is back.</param>
    void StartMetaFilling(Action onComplete);
}
