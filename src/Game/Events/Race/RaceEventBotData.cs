using TessaSort.App;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>The player's four rivals. One of them is the ghost of his own last victory.</summary>
public sealed class RaceEventBotData
{
    const int Rivals = 4;

    // So many find a place on the steps, and then the race is over.
    const int Places = 3;
    const int MostDraws = 50;

    public List<RaceEventBotInfo> BotDetails = [];

    /// <summary>How many have crossed the line, the player included.</summary>
    public int FinishedIndex;

    /// <summary>Which of them is the ghost.</summary>
    public int GhostIndex;

    public bool CanUpdateBotScores => FinishedIndex < Places;

    /// <summary>Four strangers for a race of so many levels. Within it no name and no face comes twice, be it the player's own.</summary>
    public static RaceEventBotData GenerateBots(int levels, int ghostIndex, SocialContent social, BotNames names)
    {
        var (profile, avatars) = (social.UserProfile, social.UserProfileAvatars);
        int country = social.CountryFlags.GetUserCountryIndex();
        HashSet<string> knownNames = [profile.Name];
        HashSet<int> knownFaces = [Math.Max(0, profile.AvatarId)];
        var bots = new RaceEventBotData { GhostIndex = ghostIndex };
        for (int i = 0; i < Rivals; i++)
        {
            bool isMale = i == 1;
            var type = isMale ? AvatarType.Male : AvatarType.Female;
            bots.BotDetails.Add(
                new()
                {
                    LevelsInRace = levels,
                    AvatarType = type,
                    AvatarId = DrawNew(
                        knownFaces,
                        () =>
                            isMale
                                ? avatars.GetRandomMaleSpriteIndex(profile.AvatarId)
                                : avatars.GetRandomFemaleSpriteIndex(profile.AvatarId)
                    ),
                    UserName = DrawNew(knownNames, () => names.GetRandomNameForRegion(country, (int)type)),
                }
            );
        }
        bots.SetPaces(levels);
        return bots;
    }

    /// <summary>All drive on. Who crosses the line in the same moment comes in by his place among them.</summary>
    /// <param name="seconds">Since the start.</param>
    /// <param name="ghostScore">How far the ghost is.</param>
    public void UpdateScore(int seconds, int ghostScore)
    {
        foreach (var (i, bot) in BotDetails.Index())
        {
            if (!CanUpdateBotScores)
                return;
            if (i == GhostIndex)
                bot.SetScore(ghostScore);
            else
                bot.UpdateScore(i, seconds, ghostScore);
            if (bot.Score >= bot.LevelsInRace && bot.FinishedIndex == 0)
                bot.FinishedIndex = ++FinishedIndex;
        }
    }

    /// <summary>Time is up. Everybody has gone as far as he could, and nobody comes in any more.</summary>
    /// <param name="ghostScore">How far the ghost was at the end.</param>
    public void EventExpired(int ghostScore)
    {
        foreach (var (i, bot) in BotDetails.Index())
            bot.SetScore(i == GhostIndex ? ghostScore : bot.TargetScore);
    }

    static T DrawNew<T>(HashSet<T> known, Func<T> draw)
    {
        var drawn = draw();
        for (int i = 0; i < MostDraws && known.Contains(drawn); i++)
            drawn = draw();
        known.Add(drawn);
        return drawn;
    }

    // Only one of them may reach the line. Which of the three paces he has is chance.
    void SetPaces(int levels)
    {
        int[] paces = [levels, (int)(1.4f * levels), (int)(1.7f * levels)];
        paces.Shuffle();
        foreach (var (i, bot) in BotDetails.Index())
        {
            if (i == GhostIndex)
                continue;
            bot.MaxDiceRolls = paces[i % paces.Length];
            (bot.TargetScore, bot.TimeForDiceRoll) = i switch
            {
                1 => ((int)(0.7f * levels), 750),
                2 => (levels, 700),
                _ => (levels / 2, bot.TimeForDiceRoll),
            };
        }
    }
}
