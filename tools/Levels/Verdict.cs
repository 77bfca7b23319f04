using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Play;

namespace TessaSort.Levels;

/// <summary>
/// What many games say of a level: the percentages that a beginner wins, a calm player who looks ahead, and a quick one; and how the calm
/// one fares. The simulator's percentage shows whether it may be believed; it is null where it does not know the level's cells.
/// </summary>
sealed record Verdict(int Beginner, int Calm, int Quick, float Stacks, float FewestFree, int? Simulated)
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
            (float)calm.Average(trial => trial.FewestFree),
            Simulate()
        );

        List<Trial> Play(float pace, bool isBeginner = false) =>
            [.. Enumerable.Range(0, games).Select(game => Trial.Play(level, pace, game, isBeginner, launcherShots))];

        int? Simulate()
        {
            if (SimulatorAttempt.UnknownStates(level).Count > 0)
                return null;
            SoloLevel solo = null!;
            using var player = new Player(
                device =>
                {
                    solo = device.World.Root.Add(new SoloLevel(device, level));
                    return null;
                },
                keepsData: false
            );
            var (board, clock) = (solo.Level.Board, player.World.Clock);
            return Enumerable.Range(0, games).Count(game => new SimulatorAttempt(level, board, clock, game).Play(default)) * 100 / games;
        }

        int Won(List<Trial> trials) => trials.Count(trial => trial.IsWon) * 100 / games;
    }
}
