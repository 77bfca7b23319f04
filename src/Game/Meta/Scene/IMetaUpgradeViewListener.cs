namespace TessaSort.Meta;

/// <summary>What the player does while he builds, and what he is told meanwhile.</summary>
public interface IMetaUpgradeViewListener
{
    /// <summary>What he has suffices for all that is left of the world.</summary>
    bool CanCompleteCurrentMeta();

    int CurrentMetaRemainingCost();

    /// <summary>How much of the world is built, from 0 to 1.</summary>
    float GetCurrentMetaProgression();

    /// <summary>The player stops building, and the menu comes back.</summary>
    void OnMetaUpgradeViewCloseButtonPressed();

    /// <summary>Build without a finger on it.</summary>
    void OnTapToFillMetaButtonPressed();

    /// <summary>All that is left, at once.</summary>
    void OnFillAllButtonPressed();

    /// <summary>A card has arrived at its icon.</summary>
    void PlayCardIconHitAnimation();
}
