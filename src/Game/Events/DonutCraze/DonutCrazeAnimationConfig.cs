/*
 * Keeps the timings and jump heights of the donut screen in one place. DonutCrazeBoard imports
 * them statically and uses them by their bare names, both for its fades and for the waits between
 * its marks.
 */
namespace TessaSort.Events;

/// <summary>How donuts, shelves and boxes move: seconds, and heights in canvas units.</summary>
public static class DonutCrazeAnimationConfig
{
    public const float TrayItemJumpPower = 190;
    public const float TrayItemReturnJumpPower = 130;
    public const float TrayItemJumpDuration = 0.32f;
    public const float TrayItemBoxJumpPower = 330;
    public const float TrayItemBoxJumpDelay = 0.11f;
    public const float TrayItemBoxJumpDuration = 0.46f;

    public const float TrayItemShakeDuration = 0.07f;
    public const float TrayItemShakeStrength = 7;
    public const float PreBoardCompletionDelay = 0.4f;
    public const float BoardItemMarkDelay = 0.14f;
    public const float BoardCheckCompletionDelay = 0.35f;
    public const float DelayForDuplicateMoveReturn = 0.15f;

    public const float TrayItemOutScreenPosition = 900;
    public const float TrayItemInDuration = 0.32f;
    public const float TrayItemInDelay = 0.05f;

    /// <summary>
    /// The light behind a shelf also takes this long, both to come on when the shelf is played and
    /// to go out when it is finished.
    /// </summary>
    public const float ShelfInDuration = 0.3f;
    public const float ContainerBoxWaitBeforeClosing = 0.45f;
    public const float ContainerBoxOutDuration = 0.5f;
    public const float ContainerBoxInDuration = 0.4f;
}
