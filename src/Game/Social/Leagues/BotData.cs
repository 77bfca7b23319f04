namespace TessaSort.Social;

/// <summary>
/// The rivals of one period, the quickest first. Each wins so many levels a day that there are some at every height of the table. A player who
/// gets close to the first ones makes them play on.
/// </summary>
public sealed class BotData
{
    // Shares of all rivals.
    const float Promoted = 0.3f;
    const float Staying = 0.4f;
    const float FarAhead = 0.1f;
    const float Ahead = 0.75f;
    const float Awake = 0.2f;

    // With the player they leave one rank for who is in no table.
    const int Most = LeaguesSystem.RankOfNobody - 2;

    public List<BotInfo> BotDetails = [];

    /// <summary>Makes them all. They have no names and faces yet.</summary>
    /// <param name="days">The length of the period.</param>
    public static BotData GenerateBots(LeaguesInfo league, float days, Random random)
    {
        int count = Math.Clamp(league.TotalPlayers - 1, 0, Most);
        var bots = Enumerable
            .Range(0, count)
            .Select(index => new BotInfo
            {
                BehaviorInfoIndex = index < 20 ? index / 10 : index % BotBehaviourInfo.All.Count,
                AvatarType = index % 4 == 3 ? AvatarType.Male : AvatarType.Female,
                LevelsPerDay = GetPace(index, count, league, days, random),
            })
            .OrderByDescending(bot => bot.GetTarget(days))
            .ToList();
        var (far, near) = ((int)(FarAhead * count), (int)(Ahead * count));
        foreach (var (index, bot) in bots.Index())
            bot.HeadStartScore =
                index < far ? random.Next(2, 5)
                : index < far + near ? random.Next(1, 3)
                : 0;
        return new() { BotDetails = bots };
    }

    /// <summary>Brings them to the present. When the period is over they stay as they were in its last second.</summary>
    public void UpdateScores(LeaguesTimer timer)
    {
        foreach (var bot in BotDetails)
            bot.UpdateScore(timer);
    }

    /// <summary>The player has won one more level, and some of them do not take it lying down.</summary>
    public void TemperRubberBanding(int userScore, LeaguesTimer timer, LeaguesInfo league, Random random)
    {
        if (BotDetails.Count == 0)
            return;
        int day = (int)timer.DaysPassed + 1;
        // A small league ends before the eleventh.
        int third = BotDetails[Math.Min(2, BotDetails.Count - 1)].Score;
        int eleventh = BotDetails[Math.Min(10, BotDetails.Count - 1)].Score;
        bool isFarAhead = day * league.GetPace(0) + 2 < userScore && BotDetails[0].Score + 2 < userScore;
        for (int i = 0; i < Awake * BotDetails.Count; i++)
        {
            var bot = BotDetails[i];
            if (isFarAhead && bot.Score < userScore)
                bot.PlayOn();
            else if (userScore >= third - 1 && i <= 5 || userScore > eleventh - 1 && i % 2 == 0 && bot.Score < league.GetPace(2) - 1)
            {
                if (bot.Score + 1 <= bot.GetMost(day))
                    bot.PlayOn();
            }
        }
        int turn = random.Next(4);
        for (int i = 10; i < BotDetails.Count; i++)
            if (i % 4 == turn && BotDetails[i].Score + 1 < BotDetails[i].GetMost(day))
                BotDetails[i].PlayOn();
    }

    // The first three places have their own paces. Below them are those who go up, those who stay, and those who play now and then.
    static float GetPace(int index, int count, LeaguesInfo league, float days, Random random)
    {
        if (index < LeaguesSystem.TOP_POS_COUNT)
            return league.GetPace(index);
        int up = (int)(Promoted * count);
        int middle = (int)(Staying * count) + 1;
        if (index <= up)
            return float.Lerp(league.LevelToPromote, league.GetPace(2) - 1 / days, (index - 2f) / (up - 2));
        if (index <= up + middle)
            return float.Lerp(league.LevelToDemote, league.LevelToPromote - 1 / days, (index - up - 1f) / middle);
        return random.NextSingle() * league.LevelToDemote;
    }
}
