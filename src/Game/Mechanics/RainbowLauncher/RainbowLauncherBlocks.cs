/*
 * Carries out one shot of a launcher as a child node of the target cell. The constructor locks the
 * cell and puts the real blocks into it, hidden; Created then starts Steps, which sends one
 * picture tile per block through Fly. Land swaps a picture for its block, and after the last
 * landing the stack glows block by block. Steps ends by destroying the node, and Destroyed shows
 * the blocks and unlocks the cell, so both also happen when the flight is cut short.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>
/// Ten tiles on their way from a launcher to a stack. The stack has them from the start, unseen; the ones that fly are only their picture.
/// The board holds still for as long as this is there, however it ends.
/// </summary>
sealed class RainbowLauncherBlocks : Node
{
    /// <summary>
    /// Longer than the whole show: ten tiles need about 2.18 s to land and 0.6 s for the glow.
    /// Destroyed lifts the lock earlier.
    /// </summary>
    const float LockTime = 5;

    // They spring up over the launcher and follow each other from there.
    const float SpringTime = 0.5f;
    const float Y_INITIAL = 6;
    const float Y_CENTER_MAX = 4;

    // The card of a demonstration shows less of the sky.
    const float Y_INITIAL_FTUE = 2.3f;
    const float Y_FTUE_CENTER_MAX = 2.4f;

    /// <summary>
    /// Divides the times of the flight below, so a higher value makes it faster; SpringTime and the
    /// glow do not depend on it.
    /// </summary>
    const float Pace = 1.2f;
    const float StartDelay = 0.06f / Pace;
    const float FLIP_DELAY = 0.08f / Pace;
    const float FLIP_TIME_FIRST_HALF = 0.28f / Pace;
    const float FLIP_TIME_SECOND_HALF = 0.95f / Pace;
    const float FirstHalfAngle = 130;

    const float GlowDelay = 0.06f;
    const float GlowTime = 0.25f;

    readonly Cell _target;
    readonly Cell _launcher;
    readonly List<Block> _blocks;
    readonly Particles _sparks = new(RainbowLauncherHex.Sparks with { Radius = 0.6f });

    public RainbowLauncherBlocks(Cell target, HexType type, Cell launcher, Cause cause)
    {
        (_target, _launcher) = (target, launcher);
        // The lock comes before the blocks, so that the stack is held from the moment it is full.
        target.LockCellForSeconds(LockTime, this);
        if (!target.Grid.IsTutorial)
            TessaSortMerge.PauseSorting(this, true);
        Add(_sparks);
        _blocks = target.GenerateNewBlocks(TessaSortMerge.MergeTarget, type, isShown: false);
        // The blocks keep the cause of the shot, by which RainbowLauncherCellState.Trigger tells
        // whether a launcher has already answered it.
        _blocks.ForEach(block => block.Cause = cause);
    }

    protected override void Created() => this.Run(Steps());

    protected override void Destroyed()
    {
        foreach (var block in _blocks)
            block.Visible = true;
        _target.ForceUnlockCell(this);
    }

    IEnumerator<Wait> Steps()
    {
        try
        {
            float time = 0;
            // A later tile waits longer before it flips, so the duration of the last one, which
            // time ends up with, covers them all.
            for (int i = 0; i < _blocks.Count; i++)
                time = Fly(_blocks[i], i);
            yield return Wait.Seconds(SpringTime);
            Feedbacks.Instance.RainbowLauncherDrawTiles.Play();
            yield return Wait.Seconds(time - SpringTime);
            _sparks.Burst(14, _blocks[^1].WorldPosition, Color.White);
            for (int i = 0; i < _blocks.Count; i++)
                Shine(_blocks[^(i + 1)], GlowDelay * i);
            // The last of ten glows starts at 0.54 s and ends at 0.79 s, after this wait; its
            // tweens run on the block and not on this node.
            yield return Wait.Seconds(GlowDelay * _blocks.Count);
            if (_target.Grid.IsTutorial)
                _target.MergeAll();
        }
        finally
        {
            Destroy();
        }
    }

    // Up, over in a high arc, and once round on the way.
    float Fly(Block block, int index)
    {
        // The target is the origin here, so -start points from the launcher to it. The axis lies
        // level and square to that way: from (-2, 0, 0) it is (0, 0, -1), and the tile tips
        // towards the target.
        var start = FromWorld(_launcher.WorldPosition);
        var way = Vector3.Normalize(-start);
        var axis = new Vector3(way.Z, 0, -way.X);
        var (height, rise) = _target.Grid.IsTutorial ? (Y_INITIAL_FTUE, Y_FTUE_CENTER_MAX) : (Y_INITIAL, Y_CENTER_MAX);
        // Later tiles hover lower, one YDelta each, so the first to leave is the uppermost.
        var above = start with { Y = height - Block.YDelta * index };
        var top = new Vector3(start.X / 2, above.Y + rise, start.Z / 2);
        var end = block.Position;

        var tile = Add(new Block(_target.Content) { Position = start with { Y = Block.YDelta }, Scale = new(0.2f) });
        tile.SetType(block.HexType);
        tile.ScaleTo(1, SpringTime).Eased(Ease.OutQuad);
        // The first point given to MoveAlong is where the tile arrives, the other two bend the
        // path. Tile 0 takes 0.5 + 0.05 + 0.23 + 0.79 = 1.58 s, tile 9 another 0.6 s. The turns
        // run beside the two arcs, 0 to 130 and 130 to 360 degrees, so it lands upright.
        return tile.Sequence()
            .Append(tile.MoveTo(above, SpringTime).Eased(Ease.OutCubic))
            .Wait(StartDelay + FLIP_DELAY * index)
            .Append(
                tile.MoveAlong(
                    [top, start with { Y = above.Y + 1 }, new((start.X + top.X) / 2, top.Y, (start.Z + top.Z) / 2)],
                    FLIP_TIME_FIRST_HALF
                )
            )
            .Join(tile.Count(0, FirstHalfAngle, FLIP_TIME_FIRST_HALF, Turn).Eased(Ease.InCubic))
            .Append(
                tile.MoveAlong([end, new(top.X / 2, top.Y, top.Z / 2), new(0, end.Y + (top.Y - end.Y) / 2, 0)], FLIP_TIME_SECOND_HALF)
                    .Eased(Fall)
            )
            .Join(tile.Count(FirstHalfAngle, 360, FLIP_TIME_SECOND_HALF, Turn).Eased(Ease.InOutQuad))
            .OnComplete(Land)
            .FullDuration;

        void Turn(float angle) => tile.Rotation = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(angle));

        // The block appears in the same call that removes its picture, so the stack shows no gap.
        void Land()
        {
            block.Visible = true;
            tile.Destroy();
            _sparks.Burst(2, block.WorldPosition, Color.White);
            _target.Content.GameplaySounds.PlaySortSound();
        }
    }

    /// <summary>
    /// Keeps 0 and 1 in place and gains speed between them: half the time covers 0.4 of the way.
    /// </summary>
    static float Fall(float share) => share * (0.6f + 0.4f * share);

    static void Shine(Block block, float delay)
    {
        block.PunchScale(new(0.2f, 0, 0.2f), GlowTime, vibrato: 4, elasticity: 0).Delayed(delay);
        block.Count(0.7f, 0, GlowTime, glow => block.Glow = glow).Delayed(delay);
    }
}
