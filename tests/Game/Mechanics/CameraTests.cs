/*
 * Checks that a camera cell counts clears beside it immediately but shows the photos one by one,
 * that a met goal limits what it counts, and that it does not take a stack dropped near it.
 */
using TessaSort.Board;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class CameraTests
{
    [Fact]
    public void What_is_cleared_beside_it_at_the_same_time_counts_at_once_and_is_taken_one_after_the_other()
    {
        using var level = new PlayedLevel(["0 Camera 1 2"]);
        // Columns 0 and 2 touch the camera and column 3 does not, so three merges count as two.
        foreach (int col in new[] { 0, 2, 3 })
            level[0, col].Merge(() => { }, updateNeighbours: true);
        Assert.Equal(2, level.Achieved(LevelGoalType.Camera));
        // The waits add up, so the samples fall at 0.6, 1.2, 2.1 and 3.3 s. Their order matters,
        // and no sample may find two photos at once.
        int[] photos = [.. new[] { 0.6f, 0.6f, 0.9f, 1.2f }.Select(PhotosAfter)];
        Assert.Equal([0, 1, 1, 0], photos);
        Assert.Empty(level.Player.Errors);

        int PhotosAfter(float seconds)
        {
            level.Player.Wait(seconds);
            return level[0, 1].FindAll<CameraHexPhoto>().Count();
        }
    }

    [Fact]
    public void When_nobody_needs_more_photos_only_a_hit_still_makes_it_flash()
    {
        using var level = new PlayedLevel(["0 Camera 1"], goals: ["Camera 1", "Red 10"]);
        foreach (int col in new[] { 0, 2 })
            level[0, col].Merge(() => { }, updateNeighbours: true);
        // The first clear meets the goal of 1, so the second adds nothing; the direct hit below
        // still raises the count to 2.
        Assert.Equal(1, level.Achieved(LevelGoalType.Camera));
        level[0, 1].DamageCell(updateGoal: true);
        Assert.Equal(2, level.Achieved(LevelGoalType.Camera));
    }

    [Fact]
    public void Next_to_the_tray_it_leaves_the_stacks_there_to_the_finger()
    {
        string row = ". . . . .";
        using var level = new PlayedLevel([row, row, row, row, row, "- . Camera . -"]);
        level.Put(1, 1, 0);
        Assert.NotEmpty(level[1, 0].Blocks);
    }
}
