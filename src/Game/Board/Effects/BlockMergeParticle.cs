using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Board;

/// <summary>What flies from a cleared stack to the goal it counts for.</summary>
public sealed class BlockMergeParticle : Node
{
    const float MoveDuration = 0.85f;

    public static void Create(Vector3 position, HexType type, Action arrived, float delay) =>
        Create(position, LevelGoalType.AnyColor, arrived, delay);

    public static void Create(Vector3 position, LevelGoalType goal, Action arrived, float delay)
    {
        var world = Statics.Device.World;
        var particle = (world.Scenes.Active ?? world.Root).Add(new BlockMergeParticle { Position = position with { Y = 1 } });
        particle.After(
            delay + MoveDuration,
            () =>
            {
                arrived();
                particle.Destroy();
            }
        );
    }
}
