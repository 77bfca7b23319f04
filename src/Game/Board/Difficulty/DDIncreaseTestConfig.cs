/*
 * Turns a remote document and what is known of the player into two answers: a multiplier for the
 * length of the steps, and another difficulty for a step. Both try TestType first and TestType2
 * only when the first gives nothing. DDSystem asks IsValid before either of them. The results,
 * coins and purchase time are asked for anew at each call, so an answer can change while a level
 * is played.
 */
using TessaSort.App;

namespace TessaSort.Board;

/// <summary>Changes the difficulty for players who win, are rich, buy or fail, as far as a remote test asks for it.</summary>
public sealed class DDIncreaseTestConfig(DBString remoteJsonVariable, Int level)
    : FirebaseJsonRemoteConfig<DDIncreaseTestData>(remoteJsonVariable)
{
    /// <summary>How the player's levels have ended, the last one at the end.</summary>
    public required Func<IEnumerable<(int Level, bool IsFail)>> LevelResults { get; set; }

    /// <summary>The player's coins. As long as nobody tells, no rule about them holds.</summary>
    public Func<int?> Coins { get; set; } = static () => Unset.Answer<int?>(null);

    /// <summary>As long as nobody tells, no rule about purchases holds.</summary>
    public Func<int?> SecondsSinceLastIAP { get; set; } = static () => Unset.Answer<int?>(null);

    public bool IsValid =>
        Data is { IsEnabled: true, IsFeatureEnabled: true, TestType: not DDIncreaseTestType.None } && Data.HasLevel(level);

    /// <summary>
    /// A value of 20 percent gives 1.2, and one of -20 gives 0.8. When neither type gives anything
    /// the result is 1, which DDSystem leaves out when it looks for the least multiplier.
    /// </summary>
    public float GetHexCountPercentage()
    {
        float percentage = GetDDPercentageForType(Data.TestType);
        if (percentage == 0)
            percentage = GetDDPercentageForType(Data.TestType2);
        return percentage / 100 + 1;
    }

    /// <summary>
    /// Null means that the step keeps its own difficulty. Attempts and DDIncreaseOnIAP answer even
    /// without HasThresholdDifficulty; the other rules need it.
    /// </summary>
    public LevelDifficulty? GetDifficulty(LevelDifficulty levelDifficulty) =>
        GetThresholdDifficultyForType(Data.TestType, levelDifficulty) ?? GetThresholdDifficultyForType(Data.TestType2, levelDifficulty);

    /// <summary>
    /// A comparison with null is false, so unknown coins or an unknown purchase time fall through
    /// to 0.
    /// </summary>
    float GetDDPercentageForType(DDIncreaseTestType type) =>
        type switch
        {
            DDIncreaseTestType.Attempts => GetCurrentAttemptData()?.DDValue ?? 0,
            DDIncreaseTestType.Streak when HasStreak() => Data.DDValue,
            DDIncreaseTestType.Coins when Coins() >= Data.CoinsThreshold => Data.DDValue,
            DDIncreaseTestType.DDDecreaseOnIAP when SecondsSinceLastIAP() >= Data.SecondsSinceLastIAP => Data.DDValue,
            DDIncreaseTestType.DDIncreaseOnIAP when SecondsSinceLastIAP() < Data.SecondsSinceLastIAP => Data.DDValue,
            _ => 0,
        };

    // At exactly the threshold the steps last longer but keep their difficulty.
    LevelDifficulty? GetThresholdDifficultyForType(DDIncreaseTestType type, LevelDifficulty levelDifficulty) =>
        type switch
        {
            DDIncreaseTestType.Attempts => Change(levelDifficulty),
            DDIncreaseTestType.DDIncreaseOnIAP when SecondsSinceLastIAP() < Data.SecondsSinceLastIAP => Data.Difficulty,
            _ when !Data.HasThresholdDifficulty => null,
            DDIncreaseTestType.Streak when HasStreak() => Data.Difficulty,
            DDIncreaseTestType.Coins when Coins() > Data.CoinsThreshold => Data.Difficulty,
            DDIncreaseTestType.DDDecreaseOnIAP when SecondsSinceLastIAP() > Data.SecondsSinceLastIAP => Data.Difficulty,
            _ => null,
        };

    /// <summary>
    /// Counts on Easy, Medium and Hard having rising numbers. A step that is already at the end
    /// gives null, so the second type gets its turn, while an unknown change returns the step's own
    /// difficulty and ends the search.
    /// </summary>
    LevelDifficulty? Change(LevelDifficulty levelDifficulty) =>
        GetCurrentAttemptData()?.DifficultyChange switch
        {
            null or DifficultyChange.None => null,
            DifficultyChange.AllEasy => LevelDifficulty.Easy,
            DifficultyChange.AllMedium => LevelDifficulty.Medium,
            DifficultyChange.AllHard => LevelDifficulty.Hard,
            DifficultyChange.MinusOne => levelDifficulty > LevelDifficulty.Easy ? levelDifficulty - 1 : null,
            DifficultyChange.PlusOne => levelDifficulty < LevelDifficulty.Hard ? levelDifficulty + 1 : null,
            _ => levelDifficulty,
        };

    /// <summary>
    /// With StreakLevels = 3 there must be at least three results and no loss among the last three.
    /// With 0 it holds for everyone.
    /// </summary>
    bool HasStreak()
    {
        var results = LevelResults().ToList();
        return results.Count >= Data.StreakLevels && !results.TakeLast(Data.StreakLevels).Any(result => result.IsFail);
    }

    /// <summary>
    /// The row with the highest AttemptNumber that has been reached, whatever their order in the
    /// document. With rows for 1, 3 and 5, three losses of this level make attempt 4, and row 3
    /// holds. Null when even the lowest row lies ahead.
    /// </summary>
    AttemptData? GetCurrentAttemptData()
    {
        int attempt = 1 + LevelResults().Count(result => result.IsFail && result.Level == level);
        return Data.Attempts.OrderBy(row => row.AttemptNumber).LastOrDefault(row => row.AttemptNumber <= attempt);
    }
}
