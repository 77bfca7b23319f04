/*
 * Simulates a run of chests and returns it as comma-separated text. OpenCardPacks splits its
 * argument at '#', has Find turn each name into a chest or nothing, and opens the pack in that
 * chest's first reward. One CardPackDraw and one user object serve the whole run, and the local
 * function Line writes the rows in the order of the names. A second table then gives the
 * probability for each star value, while the counts of drawn cards go only to the log.
 */
using System.Globalization;
using System.Text;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>Opens chest after chest on a copy of the player's album, and tells what was in them.</summary>
public sealed class EconomySimulator(CollectionsSystem collections, Random random)
{
    const string Tag = "EconomySimulator";

    /// <summary>Most people do not turn the wheel, or win something else there.</summary>
    const string Rare = "spin_wheel";
    const int RareOneIn = 10;

    /// <summary>What players open in the course of a day.</summary>
    public IReadOnlyList<ChestConfig> Chests { get; init; } =
    [
        new("daily_reward", new IAPReward(1, RewardTypes.TwoCardsPack)),
        new("level_streak", new IAPReward(1, RewardTypes.ThreeCardsPack)),
        new("weekly_quest", new IAPReward(1, RewardTypes.FourCardsPack)),
        new("season_pass", new IAPReward(1, RewardTypes.SixCardsPack)),
        new(Rare, new IAPReward(1, RewardTypes.UniqueSixCardsPack)),
    ];

    /// <param name="packSequence">Names of chests, as in "daily_reward#level_streak".</param>
    /// <returns>A table of what the player has, of each chest, and of how likely the cards are.</returns>
    public string OpenCardPacks(string packSequence)
    {
        if (collections.CurrentCollection is not { } album)
        {
            Log.Error(Tag, "There is no album.");
            return "";
        }
        var user = collections.UserData;
        var draw = new CardPackDraw(album, collections.GetCurrentTierData(), random);
        var opened = new List<CardData>();
        var report = new StringBuilder(
            "Current Gems Collected,Cards Collected,Current Unique Cards Collected,Current Duplicate Cards Collected,"
                + "Card1,Card2,Card3,Card4,Card5,Card6\n"
        );
        report.Append(packSequence).Append('\n');
        // Only copies beyond the first count: a card held 3 times adds 2, and one with a count of
        // 0 adds 0, not -1.
        int doubles = user.Cards.Sum(static card => Math.Max(0, card.Count - 1));
        Line([user.Stars, user.Cards.Count, user.Cards.Count, doubles, .. user.Cards.Select(static card => card.CardName)]);
        foreach (string name in packSequence.Split('#'))
        {
            if (Find(name) is not { Rewards: [var reward, ..] })
            {
                // An unknown name, a missed wheel or a chest without rewards still gets an empty
                // row, so that rows stay in step with the names.
                Line([]);
                continue;
            }
            var pack = draw.OpenPack(user, CardPackTypes.FromIAPType(reward.RewardType), Feature.None);
            opened.AddRange(pack.Cards);
            int old = pack.OldCards.Count;
            Line([pack.StarsEarned, pack.Cards.Count, pack.Cards.Count - old, old, .. pack.Cards.Select(static card => card.DisplayName)]);
            // A full album ends the run, so the names after it get no rows.
            if (album.IsCollectionComplete(user))
                break;
        }
        report.Append("\n\n\n\nStars,Probability\n");
        var chances = collections.GetCurrentTierData().GetCardsProbability(CardPackType.Six);
        // With the invariant culture a fraction is written with a point; a decimal comma would
        // split the value into two columns.
        foreach (int stars in album.Cards.Select(static card => card.ProbStars).Distinct())
            report.Append(CultureInfo.InvariantCulture, $"{stars},{chances.GetProbability(stars)}\n");
        Log.Info(Tag, "Open card pack sim done");
        foreach (var alike in opened.GroupBy(static card => card.ProbStars))
            Log.Info(Tag, $"{alike.Key} {alike.Count()}");
        return $"{report}";

        void Line(IEnumerable<object> values) => report.AppendJoin("", values.Select(static value => $"{value},")).Append('\n');
    }

    /// <summary>
    /// Next(10) gives 0 to 9 and only 0 passes, so the wheel pays once in ten.
    /// </summary>
    ChestConfig? Find(string entry) =>
        entry == Rare && random.Next(RareOneIn) > 0
            ? null
            : Chests.FirstOrDefault(chest => chest.Name.Equals(entry.Trim(), StringComparison.OrdinalIgnoreCase));
}
