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

    // Seconds between two dice.
    const int Quickest = 550;
    const int Slowest = 800;

    public List<RaceEventBotInfo> BotDetails = [];

    /// <summary>How many have crossed the line, the player included.</summary>
    public int FinishedIndex;

    /// <summary>Which of them is the ghost.</summary>
    public int GhostIndex;

    public bool CanUpdateBotScores => FinishedIndex < Places;

    /// <summary>Four strangers for a race of so many levels. Within it no name and no face comes twice, be it the player's own.</summary>
    public static RaceEventBotData GenerateBots(int levels, int ghostIndex, SocialContent social, BotNames names, Random random)
    {
        var (profile, avatars) = (social.UserProfile, social.UserProfileAvatars);
        int country = social.CountryFlags.GetUserCountryIndex();
        var knownNames = new HashSet<string>(StringComparer.OrdinalIgnoreCase) { profile.Name };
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
        bots.SetPaces(levels, random);
        return bots;
    }

    /// <summary>All drive on. None of the others crosses the line before the ghost does.</summary>
    /// <param name="seconds">Since the start.</param>
    /// <param name="ghostScore">How far the ghost is after so many of them.</param>
    public void UpdateScore(int seconds, Func<int, int> ghostScore)
    {
        foreach (var (i, bot) in BotDetails.Index().OrderBy(one => one.Index != GhostIndex))
        {
            if (!CanUpdateBotScores)
                return;
            if (i == GhostIndex)
                bot.SetScore(ghostScore(seconds));
            else
                bot.UpdateScore(seconds, ghostScore);
            if (bot.Score >= bot.LevelsInRace && bot.FinishedIndex == 0)
                bot.FinishedIndex = ++FinishedIndex;
        }
    }

    static T DrawNew<T>(HashSet<T> known, Func<T> draw)
    {
        var drawn = draw();
        for (int i = 0; i < MostDraws && known.Contains(drawn); i++)
            drawn = draw();
        known.Add(drawn);
        return drawn;
    }

    // Only one of them may reach the line.
    void SetPaces(int levels, Random random)
    {
        foreach (var (i, bot) in BotDetails.Index())
        {
            if (i == GhostIndex)
                continue;
            bot.TargetScore = i switch
            {
                1 => (int)(0.7f * levels),
                2 => levels,
                _ => levels / 2,
            };
            bot.TimeForDiceRoll = random.Next(Quickest, Slowest);
        }
    }
}
