/*
 * Gathers the record that is posted when a test level is completed or restarted. LevelStarted has
 * to run first, for it fixes the ids and the attempt count and sets the revives to 0. ToDictionary
 * joins these with the goals, the user's counters and Figures as they are at that moment.
 */
using TessaSort.App;

namespace TessaSort.Board;

/// <summary>What a player has made of a level in a test. Whoever knows more of it writes that into <see cref="Figures"/>.</summary>
public sealed class LevelTestResult(BoardContent board)
{
    string _levelId = "";
    string _testId = "";
    int _levelAttempts;

    /// <summary>Such as boosters and coins: their names, and what they are when the result is written.</summary>
    public Dictionary<string, Func<object>> Figures { get; } = [];

    public int ReviveUsed { get; set; }

    public void LevelStarted(LevelTestUserData user, string levelId) =>
        (_levelId, _testId, _levelAttempts, ReviveUsed) = (levelId, user.CurrentTest, board.RolodexLevelAttempts, 0);

    public Dictionary<string, object?> ToDictionary(LevelTestUserData user, bool status, int timeInLevel)
    {
        long now = board.App.World.Clock.Calendar.DateTime.ToEpoch();
        var result = new Dictionary<string, object?>
        {
            ["LevelId"] = _levelId,
            ["TestId"] = _testId,
            ["CreatedAt"] = now,
            ["GoalProgress"] = board
                .LevelGoalTracker.Goals.Where(goal => goal.Target != 0)
                .Select(goal =>
                    (object?)
                        new Dictionary<string, object?>
                        {
                            // Goes out as the name of the enum value, such as AnyColor. Goals with
                            // a target of 0 were filtered out above.
                            ["Type"] = $"{goal.Type}",
                            ["Target"] = goal.Target,
                            ["Achieved"] = goal.Achieved,
                        }
                )
                .ToList(),
            ["ReviveUsed"] = ReviveUsed,
            ["CurrentLevelAttempts"] = _levelAttempts,
            ["Status"] = status,
            ["IsCustomer"] = user.IsCustomer,
            ["IsActivePayer"] = user.IsActivePayer,
            ["IsNewPayer"] = user.IsNewPayer,
            ["ShopOpenCount"] = user.ShopOpenCount,
            ["IAPsCount"] = user.IAPsCount,
            ["TimeInLevel"] = timeInLevel,
        };
        // These are asked last, so a figure named like a field above replaces it.
        foreach (var (name, value) in Figures)
            result[name] = value();
        // A player's records go into one document of the test, where the time as key sets them
        // apart.
        return new() { [$"{now}"] = result };
    }
}
