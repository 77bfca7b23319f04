using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

/// <summary>The event in whose world the player builds for a time, as the other worlds see it.</summary>
public interface ISpecialMetaHandler
{
    /// <summary>What is built and spent belongs to the event now.</summary>
    bool CanUpdateProgress { get; }

    /// <summary>The player still gets what can be won in it.</summary>
    bool IsEligibleForReward { get; }

    /// <summary>He has won something there that he has yet to be given.</summary>
    bool IsOwing { get; }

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

    /// <summary>What is won by it is owed in this frame, and with the last object the event is over.</summary>
    /// <param name="consumed">So much more.</param>
    void UpdateCurrencyConsumed(int consumed);

    /// <summary>The player is invited, and sees its world meanwhile.</summary>
    /// <param name="canAnimateMainMenu">He comes from the menu, and goes back there.</param>
    void OpenInviteView(bool canAnimateMainMenu, Action closeCallback);

    /// <summary>Gives him what he has won with the last object, and celebrates him.</summary>
    IEnumerator<Wait> OnMetaCompleted();

    /// <summary>Gives him what he has won with an object. When there is nothing, neither is called.</summary>
    IEnumerator<Wait> OnObjectComplete(Action onStart, Action onComplete);
}
