using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>What would become of the player if the league ended now.</summary>
sealed class LeagueZone : Pill
{
    const float LastDays = 2;

    static readonly Palette Colors = Palette.Current;

    public LeagueZone(LeagueScreens screens, LeagueRankings rankings)
    {
        Size = new(520, 76);
        Lip = 8;
        Shadow = 0.2f;
        TextSize = 44;
        IconSize = 40;
        IsTouchable = false;
        var left = screens.Leagues.LeaguesTimer.EndTime - LeaguesTimer.CurrentTime;
        // Below the lowest league there is none. Others have played all day when he comes in the evening: of going down he hears only when it counts.
        // On the last one he may not come again, and nobody tells him that he goes up whom others still pass.
        Visible = rankings.IsUserDemoted
            ? screens.CurrentLeague > 0 && left < TimeSpan.FromDays(LastDays)
            : !rankings.IsUserPromoted || left > TimeSpan.FromDays(1) || screens.Leagues.IsPromotionCertain;
        (Tone, Icon, this.KeyWord) =
            rankings.IsUserPromoted && !screens.IsInHighest ? (Colors.Green, new Art("up"), LeagueUserPromotionZone)
            : rankings.IsUserDemoted ? (Colors.Red, new Art("down"), LeagueUserDemotionZone)
            : (Colors.Violet, (Art?)null, LeagueUserPersistingZone);
    }

    /// <summary>How many go up.</summary>
    // The table decides in single precision, and so does this.
    public static int CountPromoted(int players) => (int)MathF.Ceiling((float)(players * LeagueRankings.PromotionPercent)) - 1;

    /// <summary>The best of those who go down.</summary>
    public static int FirstDemoted(int players) => (int)MathF.Floor((float)(players * LeagueRankings.DemotionPercent)) + 1;
}
