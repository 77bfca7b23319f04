using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

/// <summary>The event in whose world the player builds for a time, as the other worlds see it.</summary>
public interface ISpecialMetaHandler
{
    /// <summary>What is built and spent belongs to the event now.</summary>
    bool CanUpdateProgress { get; }

    /// <summary>The player still gets what can be won in it.</summary>
    bool IsEligibleForReward { get; }

    /// <summary>He can be invited now.</summary>
    bool IsSpecialMetaAvailableToStart { get; }

    /// <summary>Its world may join the others by itself.</summary>
    bool CanAutoAddSpecialMeta { get; }

    /// <summary>How often a level brings what it brings.</summary>
    int GetMultiplier { get; }

    /// <summary>Where its world stands in the row; -1 if it does not.</summary>
    int GetMetaIndex { get; }

    int GetMetaCurrencyConsumed { get; }

    /// <summary>How much of its world is built, from 0 to 1.</summary>
    float GetMetaCompletionProgress { get; }

    string GetCurrentSpecialMetaName { get; }

    void UpdateProgress(float progress);

    /// <param name="consumed">So much more.</param>
    void UpdateCurrencyConsumed(int consumed);

    void OpenInviteView(bool canAnimateMainMenu, Action closeCallback);

    /// <summary>Its world is finished.</summary>
    void EventCompleted();

    IEnumerator<Wait> OnMetaCompleted();

    IEnumerator<Wait> OnObjectComplete(Action onStart, Action onComplete);
}
