namespace TessaSort.Daily;

public enum DailyRewardSubscriptionMacroState
{
    /// <summary>There is nothing to be bought, and nobody hears of it.</summary>
    Inactive = 0,
    InvitePending = 1,

    /// <summary>The player has paid for days whose coins he has yet to get.</summary>
    Active = 2,
}
