using TessaSort.Board;
using TessaSort.DevTools;

namespace TessaSort.Levels;

/// <summary>
/// What many games say of a level: the percentages that a beginner wins, a calm player who looks ahead, and a quick one; and how the calm
/// one fares.
/// </summary>
sealed record Verdict(int Beginner, int Calm, int Quick, float Stacks, float FewestFree)
{
    // Seconds from one stack to the next.
    const float CalmPace = 2;
    const float QuickPace = 0.8f;

    public static Verdict On(LevelConfig level, int games, int launcherShots)
    {
        var calm = Play(CalmPace);
        return new(
            Won(Play(CalmPace, isBeginner: true)),
            Won(calm),
            Won(Play(QuickPace)),
            (float)calm.Where(trial => trial.IsWon).Select(trial => trial.Stacks).DefaultIfEmpty().Average(),
            (float)calm.Average(trial => trial.FewestFree)
        );

        List<Trial> Play(float pace, bool isBeginner = false) =>
            [.. Enumerable.Range(0, games).Select(game => Trial.Play(level, pace, game, isBeginner, launcherShots))];

        int Won(List<Trial> trials) => trials.Count(trial => trial.IsWon) * 100 / games;
    }
}
