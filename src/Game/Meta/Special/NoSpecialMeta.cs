/*
 * Answers both event interfaces with neutral values, so that a row of worlds can run without
 * asking whether there are events. It keeps no state: the flags are false, the lists it is handed
 * stay as they are, and the routines end at their first step.
 */
using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

/// <summary>For a row of worlds without events.</summary>
sealed class NoSpecialMeta : ISpecialMetaHandler, ISpecialMetaWorldsSystem
{
    public bool CanUpdateProgress => false;

    public bool IsEligibleForReward => false;

    public bool IsOwing => false;

    public bool IsSpecialMetaAvailableToStart => false;

    public bool CanAutoAddSpecialMeta => false;

    /// <summary>
    /// One and not zero, since as a factor it leaves earnings unchanged.
    /// </summary>
    public int GetMultiplier => 1;

    public int GetMetaIndex => -1;

    public int GetMetaCurrencyConsumed => 0;

    public float GetMetaCompletionProgress => 0;

    public string GetCurrentSpecialMetaName => "";

    public void UpdateCurrencyConsumed(int consumed) { }

    /// <summary>
    /// Called at once, or a caller that goes on when the view closes would wait forever.
    /// </summary>
    public void OpenInviteView(bool canAnimateMainMenu, Action closeCallback) => closeCallback();

    public IEnumerator<Wait> OnMetaCompleted()
    {
        yield break;
    }

    public IEnumerator<Wait> OnObjectComplete(Action onStart, Action onComplete)
    {
        yield break;
    }

    public void AddUnlockedSpecialWorlds(List<MetaWorldData> worlds) { }

    public void UnlockAvailableSpecialWorlds(
        List<MetaWorldData> worlds,
        string currentSpecialWorld,
        bool hasCompletedAllWorlds,
        bool canAddSpecialWorld
    ) { }

    public MetaWorldData? GetMetaWorldData(string worldName) => null;
}
