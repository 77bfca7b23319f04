using System.Numerics;

namespace TessaSort.Economy;

/// <summary>
/// A widget that shows how much the player has of something: rewards of that kind fly to it. As long as it can be seen it is found by itself.
/// </summary>
public interface IRewardTarget
{
    /// <summary>Where on the canvas they land: the middle of its icon. Whoever flies there asks in every frame.</summary>
    Vector2 Landing { get; }

    bool Takes(IAPRewardType type);
}
