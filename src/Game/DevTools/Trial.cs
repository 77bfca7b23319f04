using TessaSort.Board;
using TessaSort.Engine.Play;

namespace TessaSort.DevTools;

/// <summary>How somebody fared in a level: whether he won, with how many stacks, and how few cells were free when it was closest.</summary>
public readonly record struct Trial(bool IsWon, int Stacks, int FewestFree)
{
    const int MostTurns = 400;
    const float DragTime = 0.2f;

    /// <summary>Lets a hand play the level, as the game itself runs it.</summary>
    /// <param name="pace">The seconds from one stack to the next.</param>
    /// <param name="isBeginner">He only matches colours; anybody else looks ahead.</param>
    /// <param name="launcherShots">Those that the event of the rainbow launcher gives him.</param>
    public static Trial Play(LevelConfig config, float pace, int seed, bool isBeginner = false, int launcherShots = 0)
    {
        SoloLevel? level = null;
        using var player = new Player(
            device =>
            {
                level = device.World.Root.Add(new SoloLevel(device, config, launcherShots));
                return null;
            },
            seed: seed,
            keepsData: false
        );
        var (loop, board) = (level!.Loop, level.Level.Board);
        var hand = new Hand(player, new(seed)) { OnlyMatchesColors = isBeginner };
        int stacks = 0;
        int fewest = int.MaxValue;
        for (int turn = 0; turn < MostTurns && !loop.IsComplete && !loop.IsFail; turn++)
        {
            player.Wait(pace - DragTime);
            fewest = Math.Min(fewest, board.GridSystem.EmptyCellCount);
            if (hand.PutStack(board, DragTime))
                stacks++;
        }
        return new(loop.IsComplete, stacks, fewest);
    }
}
