using TessaSort.Economy;

namespace TessaSort.LiveOps;

/// <summary>An event that says of itself what there is to know. Its button, its card, its invitation and its goodbye are made of that.</summary>
public interface IGameEvent : ILiveOpsEvent
{
    GameEventLook Look { get; }

    /// <summary>Its way in, in the reports.</summary>
    string ButtonName => $"{Type.ToString().ToLowerInvariant()}_mm_icon";

    GameEventStanding Standing { get; }

    /// <summary>What can be won in it, the best first.</summary>
    IReadOnlyList<IAPReward> Prizes { get; }

    /// <summary>What the player has won and not taken.</summary>
    IReadOnlyList<IAPReward> OwedRewards { get; }

    /// <summary>The player comes by its button.</summary>
    void MainMenuIconPressed();

    void InviteAccepted();

    /// <summary>The player has seen that it is over, and takes what he has won.</summary>
    void EvenEnded();
}
