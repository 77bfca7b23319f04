namespace TessaSort.Ads;

/// <summary>How far a film for a reward has come.</summary>
public enum RewardedAdStatus
{
    Inactive = 0,
    Clicked = 1,
    Displayed = 2,
    Rewarded = 3,
}
