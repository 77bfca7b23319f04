/*
 * Draws one roll from the saved round and its rules, without changing either. First comes the
 * result type, then the faces that fit it, then the reward that follows from both. The counters in
 * the user's data steer the chances, and RollDices updates them only after the draw.
 */
using TessaSort.Economy;
using static TessaSort.Collections.RollAndWinDiceRollResultType;

namespace TessaSort.Collections;

/// <summary>Decides what a roll shows and what it wins, before a die moves.</summary>
/// <param name="isFirst">The player has never rolled, and is sure to win a card.</param>
sealed class RollAndWinDraw(RollAndWinUserData user, bool isFirst, Random random)
{
    RollAndWinTierConfig Rules => user.Rules;

    List<RollAndWinDiceItemData> Faces => user.RewardsOnDice;

    /// <summary>
    /// With a maximum of 10, a card is due once 9 rolls have gone by without one, so the tenth
    /// brings it.
    /// </summary>
    bool IsCardDue => isFirst || user.AttemptsSinceLastCards >= Rules.MaxNumRollsTillNextCard - 1;

    public RollAndWinDiceRollResult GetDiceRollResults() => GetDiceRollResults(GetDiceResultType());

    public RollAndWinDiceRollResult GetDiceRollResults(RollAndWinDiceRollResultType resultType)
    {
        var results = GetDiceResults(resultType);
        return new()
        {
            ResultType = resultType,
            Results = results,
            Reward = GetDiceReward(resultType, results),
        };
    }

    /// <summary>Three cards, for developers.</summary>
    public RollAndWinDiceRollResult GetCards()
    {
        int card = Faces.FindIndex(static face => face.IsCard);
        return new()
        {
            ResultType = ThreeOfAKind,
            Results = [card, card, card],
            Reward = GetDiceReward(ThreeOfAKind, [card]),
        };
    }

    RollAndWinDiceRollResultType GetDiceResultType()
    {
        float value = random.NextSingle();
        if (IsCardDue)
            return ThreeOfAKind;
        // With chances of 0.5 and 0.3, a value of 0.4 gives no pair, 0.7 a pair and 0.9 three
        // alike. Without a line in the table both comparisons with null are false, which also
        // gives three.
        var chances = Of(Rules.Probabilities.DiceProbabilities);
        return value < chances?.ZeroSameProbability ? ZeroSame
            : value < chances?.ZeroSameProbability + chances?.TwoSameProbability ? TwoSame
            : ThreeOfAKind;
    }

    // Of two that are alike the first one is repeated.
    List<int> GetDiceResults(RollAndWinDiceRollResultType resultType)
    {
        List<RollAndWinDiceItemData> chosen = [];
        // The type's number says how many dice are copies, so 3, 2 or 1 faces are drawn and 0, 1
        // or 2 repeats follow.
        for (int i = (int)resultType; i < 3; i++)
            chosen.Add(IsCardNext(chosen) ? Faces.First(static face => face.IsCard) : GetRandomReward(Left(chosen)));
        var results = chosen.Concat(Enumerable.Repeat(chosen[0], (int)resultType));
        // The places are sorted, so a pair of face 4 with a single face 1 becomes 1, 4, 4.
        return [.. results.Select(face => Faces.IndexOf(face)).Order()];
    }

    /// <summary>
    /// Chance brings a card only when enough rolls have passed since the last three of a kind and
    /// none is chosen yet. A card that is due skips these conditions.
    /// </summary>
    bool IsCardNext(List<RollAndWinDiceItemData> chosen) =>
        random.NextSingle() < Of(Rules.Probabilities.CardProbabilities)?.Probability
            && user.AttemptsSinceLastThreeOfAKind >= Rules.MinNumRollsTillNextCard
            && !chosen.Exists(static face => face.IsCard)
        || IsCardDue;

    // Another kind than those before, or at least another face.
    List<RollAndWinDiceItemData> Left(List<RollAndWinDiceItemData> chosen)
    {
        // Kinds are compared by type alone, so two coin faces with different amounts count as one
        // kind.
        var others = Faces.FindAll(face => !face.IsCard && !chosen.Exists(one => one.RewardItem.Type == face.RewardItem.Type));
        return others.Count > 0 ? others : Faces.FindAll(face => !chosen.Contains(face));
    }

    RollAndWinDiceItemData GetRandomReward(List<RollAndWinDiceItemData> faces)
    {
        // The weights are kept in an array because some are random: the sum and the walk below
        // must see the same values.
        float[] weights = [.. faces.Select(face => GetRewardProbability(face.RewardItem))];
        float target = random.NextSingle() * weights.Sum();
        // Weights need not add up to 1. With 1, 2, 1 and a random 0.5 the target is 2; it falls to
        // 1, then to -1, and the second face wins.
        foreach (var (index, face) in faces.Index())
            if ((target -= weights[index]) <= 0)
                return face;
        // Reached only if rounding leaves a little of the target over.
        return faces[0];
    }

    // What the document does not know is neither rare nor common.
    float GetRewardProbability(RewardData reward) =>
        Rules.Probabilities.RewardProbabilities.Find(entry => entry.Type == reward.Type) is { } entry
            ? Of(entry.Probabilities)?.Probability ?? 0
            : 0.1f + 0.3f * random.NextSingle();

    /// <summary>
    /// For three alike one place is enough to know the face. If 12 cards are required, the one won
    /// with 11 collected also brings the final reward.
    /// </summary>
    RollAndWinReward GetDiceReward(RollAndWinDiceRollResultType resultType, List<int> results) =>
        resultType switch
        {
            ZeroSame => new() { RewardItem = Rules.Rewards.ZeroSameReward },
            TwoSame => new() { RewardItem = Rules.Rewards.TwoSameReward },
            _ when !Faces[results[0]].IsCard => new() { RewardItem = Faces[results[0]].RewardItem },
            _ => new()
            {
                IsCard = true,
                RewardItem = user.CardsCollected >= Rules.CardsRequiredForCompletion - 1 ? Rules.Rewards.FinalReward : default,
            },
        };

    /// <summary>
    /// Lines must stand in rising order of Attempt. With lines for 0, 3 and 6, four rolls since
    /// three of a kind pick the line for 3. Below the first line the first one counts, and an empty
    /// table gives null.
    /// </summary>
    T? Of<T>(List<T> table)
        where T : RollAndWinAttempt => table.FindLast(line => line.Attempt <= user.AttemptsSinceLastThreeOfAKind) ?? table.FirstOrDefault();
}
