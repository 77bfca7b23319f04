/*
 * Makes the small pictures of missions out of 3D models, each seen by a Portrait. The properties
 * build theirs at first use and keep it, so later callers share one picture, while Tiles builds a
 * new one at each call. Stacks, alone or in pairs, go through Stack.
 */
using TessaSort.Analytics;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Store;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Quests;

/// <summary>What stands for missions that have no thing of their own.</summary>
static class MissionToys
{
    const float FromAbove = 34;

    // They lie on their backs.
    const float Lying = 72;

    /// <summary>
    /// Colour numbers by place in the stack: places 0 to 2 get colour 1, places 3 to 5 colour 3.
    /// </summary>
    static readonly int[] Mixed = [1, 1, 1, 3, 3, 3];

    public static Picture Flame => field ??= new Portrait(AchievementEmblems.Flame().Build(), White, Lying);

    public static Picture Target => field ??= new Portrait(AchievementEmblems.Target().Build(), White, Lying);

    public static Picture Sun => field ??= new Portrait(AchievementEmblems.Sun().Build(), White, Lying);

    public static Picture List => field ??= new Portrait(AchievementEmblems.List().Build(), White, Lying);

    public static Picture MixedTiles => field ??= Tiles(Mixed);

    /// <summary>
    /// Eleven tiles of colour 5, nearly twice the six of the other stacks.
    /// </summary>
    public static Picture ManyTiles => field ??= Tiles([.. Enumerable.Repeat(5, 11)]);

    public static Picture Coins => field ??= new Portrait(Hoards.Few(), 32);

    /// <summary>
    /// The stacks stand at x -1 and 1, so that the pair is centred.
    /// </summary>
    public static Picture TwoStacks =>
        field ??= new Portrait(new Node { Children = [Stack([2, 2, 2, 2, 2], -1), Stack([0, 0, 0, 0, 0], 1)] }, FromAbove);

    public static Picture Boosters =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(Tools.Shuffle(), White, at: new(0.5f, 0, 0.4f), scale: new(0.8f))
                .Add(Tools.Hammer(), White, at: new(-0.2f, 0.5f, -0.1f))
                .Build(),
            White,
            70
        );

    /// <summary>A stack of a colour, or of several.</summary>
    public static Picture Tiles(params int[] colors) => new Portrait(Stack(colors, 0), FromAbove);

    /// <summary>
    /// The index is the tile's place in the stack. No colours give an empty node.
    /// </summary>
    static Node Stack(int[] colors, float x)
    {
        var stack = new Node { Position = new(x, 0, 0) };
        for (int i = 0; i < colors.Length; i++)
            stack.Add(Pieces.TileAt(i, colors[i]));
        return stack;
    }
}
