/*
 * Checks the goals by themselves, without the board: there must be one that has a type, each
 * target must be above zero, and only the first broken rule is reported.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

sealed class LevelGoalValidator(List<LevelGoal> goals) : LevelValidator
{
    public override bool Validate()
    {
        // Goals of no type only fill the level's list.
        var asked = goals.FindAll(goal => goal.Type != LevelGoalType.None);
        if (asked.Count == 0)
            return Fail("[VALIDATOR][MISSING] There should at least be one goal.");
        if (asked.Exists(goal => goal.Target == 0))
            return Fail("[VALIDATOR][INVALID] Goal target cannot be zero.");
        if (asked.Exists(goal => goal.Target < 0))
            return Fail("[VALIDATOR][INVALID] Goal target cannot be negative.");
        // LevelMechanicValidator takes the first goal of a type, so a second one would go unseen
        // there.
        return asked.DistinctBy(goal => goal.Type).Count() == asked.Count
            || Fail("[VALIDATOR][INVALID] Duplicate goal types found in level goals.");
    }
}
