/*
 * Grades levels and tray steps; a drawn step ending in h is Hard, in m Medium, otherwise Easy.
 */
namespace TessaSort.Board;

public enum LevelDifficulty
{
    Easy = 0,
    Medium = 1,
    Hard = 2,
}
