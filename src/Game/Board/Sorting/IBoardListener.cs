namespace TessaSort.Board;

/// <summary>The level that a board is played in: it says what winning is, and hears how it ends.</summary>
public interface IBoardListener
{
    /// <summary>Every goal is met.</summary>
    bool CheckLevelComplete();

    void Fail(FailReason reason);

    void CompleteAnimationStarted();

    void CompleteAnimationCompleted();
}
