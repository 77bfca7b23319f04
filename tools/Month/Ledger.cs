using TessaSort.Economy;

namespace TessaSort.Month;

/// <summary>What a player gets and spends, by where it comes from and where it goes.</summary>
sealed class Ledger
{
    // What things are worth in coins: their price, or what they are exchanged for.
    const double WorthOfCard = 10;
    const double WorthOfDie = 25;
    const double WorthOfLivesMinute = 4 / 3.0;

    readonly SortedDictionary<string, Line> _in = [];
    readonly SortedDictionary<string, Line> _out = [];

    public void Got(string source, IAPReward reward)
    {
        var line = LineOf(_in, source);
        var (type, amount) = (reward.RewardType, reward.Amount);
        if (type.IsCoins)
            line.Coins += amount;
        else if (type.IsCardPack)
            line.Cards += amount * CardsIn(type);
        else if (type == RewardTypes.InfiniteLives)
            line.LivesMinutes += amount / 60.0;
        else if (type.IsBooster)
            line.Boosters += type.IsTimeBasedReward ? amount / 900.0 : amount;
        else if (type.IsDiceRoll)
            line.Dice += amount;
        line.Worth += WorthOf(reward);
    }

    /// <summary>Cards that he had already have become stars.</summary>
    public void Found(int stars) => LineOf(_in, "cards twice").Stars += stars;

    public void Spent(string purpose, double coins = 0, double boosters = 0, double lives = 0, double stars = 0)
    {
        var line = LineOf(_out, purpose);
        line.Coins += coins;
        line.Boosters += boosters;
        line.Lives += lives;
        line.Stars += stars;
    }

    public void Print(int days, int wins, int purse)
    {
        Console.WriteLine($"\n{"", 22}   coins  boosters  lives (min)  cards  stars  dice    worth a day  a level");
        Print(_in, "in", days, wins);
        Console.WriteLine($"\n{"", 22}   coins  boosters  lives  stars           coins a day  a level");
        foreach (var (purpose, line) in _out.Append(new("all", Sum(_out))))
            Console.WriteLine(
                $"{purpose, 22} {line.Coins, 7:0} {line.Boosters, 9:0.#} {line.Lives, 6:0} {line.Stars, 6:0} {line.Coins / days, 21:0.0} {line.Coins / wins, 8:0.0}"
            );
        // Should be what every player begins with. Whatever else it says has come or gone unseen.
        Console.WriteLine($"\n{purse} coins are left. He has begun with {purse - Sum(_in).Coins + Sum(_out).Coins:0}.");
    }

    static void Print(SortedDictionary<string, Line> lines, string name, int days, int wins)
    {
        foreach (var (source, line) in lines.OrderByDescending(entry => entry.Value.Worth).Append(new($"all {name}", Sum(lines))))
            Console.WriteLine(
                $"{source, 22} {line.Coins, 7:0} {line.Boosters, 9:0.#} {line.LivesMinutes, 12:0} {line.Cards, 6:0} {line.Stars, 6:0} {line.Dice, 5:0}"
                    + $" {line.Worth / days, 14:0.0} {line.Worth / wins, 8:0.0}"
            );
    }

    static double WorthOf(IAPReward reward) =>
        reward.RewardType switch
        {
            { IsCoins: true } => reward.Amount,
            { IsCardPack: true } type => reward.Amount * CardsIn(type) * WorthOfCard,
            { IsDiceRoll: true } => reward.Amount * WorthOfDie,
            var type when type == RewardTypes.InfiniteLives => reward.Amount / 60.0 * WorthOfLivesMinute,
            var type when type == RewardTypes.Hammer => reward.Amount * 120,
            var type when type == RewardTypes.Replace => reward.Amount * 100,
            var type when type == RewardTypes.Shuffle => reward.Amount * 80,
            var type when type == RewardTypes.Vacuum => reward.Amount * 160,
            { IsBooster: true } => reward.Amount / 900.0 * 100,
            _ => 0,
        };

    static int CardsIn(IAPRewardType type) =>
        type == RewardTypes.TwoCardsPack ? 2
        : type == RewardTypes.ThreeCardsPack ? 3
        : type == RewardTypes.FourCardsPack ? 4
        : type == RewardTypes.FiveCardsPack ? 5
        : 6;

    static Line LineOf(SortedDictionary<string, Line> lines, string name)
    {
        if (!lines.TryGetValue(name, out var line))
            lines.Add(name, line = new());
        return line;
    }

    static Line Sum(SortedDictionary<string, Line> lines)
    {
        var sum = new Line();
        foreach (var line in lines.Values)
        {
            sum.Coins += line.Coins;
            sum.Boosters += line.Boosters;
            sum.LivesMinutes += line.LivesMinutes;
            sum.Lives += line.Lives;
            sum.Cards += line.Cards;
            sum.Dice += line.Dice;
            sum.Stars += line.Stars;
            sum.Worth += line.Worth;
        }
        return sum;
    }

    sealed class Line
    {
        public double Coins;
        public double Boosters;
        public double LivesMinutes;
        public double Lives;
        public double Cards;
        public double Dice;
        public double Stars;
        public double Worth;
    }
}
