namespace TessaSort.Offers;

public enum RemoteRevenueStates
{
    Unassigned = 0,

    /// <summary>The player's group is known, and counts when he has finished the world he is in.</summary>
    WaitingToGetAssigned = 1,
    Assigned = 2,
}
