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

    // Who is ahead of the first by more is out of reach.
    const int Lead = 2;

    // How many of the player's wins somebody answers.
    const float ToFollow = 0.4f;
    const float ToDefend = 0.25f;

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
        {
            var (least, most) =
                index < far ? (2, 5)
                : index < far + near ? (1, 3)
                : (0, 1);
            bot.HeadStartScore = float.Lerp(least, most, random.NextSingle());
        }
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
        if (BotDetails[0].Score + Lead < userScore && day * league.GetPace(0) + Lead < userScore)
            Follow(random);
        else if (userScore >= BotDetails[Math.Min(LeaguesSystem.TOP_POS_COUNT, BotDetails.Count) - 1].Score - 1)
            Defend(day, random);
        Stir(day, random);
    }

    // The player wins more than anybody was meant to. He stays ahead, and has somebody behind him.
    void Follow(Random random)
    {
        foreach (var bot in BotDetails.Take(LeaguesSystem.TOP_POS_COUNT))
            if (random.NextSingle() < ToFollow)
                bot.PlayMore();
    }

    // He reaches for a chest, and those whom it concerns do not wait until the evening.
    void Defend(int day, Random random)
    {
        foreach (var bot in BotDetails.Take(2 * LeaguesSystem.TOP_POS_COUNT))
            if (random.NextSingle() < ToDefend && bot.Score < bot.GetMost(day))
                bot.PlayOn();
    }

    // Whoever it is: the table is never the same after a win.
    void Stir(int day, Random random)
    {
        var bot = BotDetails[random.Next(BotDetails.Count)];
        if (bot.Score < bot.GetMost(day))
            bot.PlayOn();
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
