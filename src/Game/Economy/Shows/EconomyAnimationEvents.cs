namespace TessaSort.Economy;

/// <summary>What rewards on their way ask of the counters and buttons at which they arrive.</summary>
public static class EconomyAnimationEvents
{
    public delegate void CounterAnimation();

    /// <summary>A coin has landed.</summary>
    public static event CounterAnimation? PlayCoinCounterJumpAnim;

    /// <summary>Show how many coins have come.</summary>
    public static event CounterAnimation? PlayCoinTextAnim;

    /// <summary>Count up to what the player has now.</summary>
    public static event CounterAnimation? PlayCoinTextUpdateAnim;

    public static event CounterAnimation? PlayButtonPunchAnim;

    public static event CounterAnimation? MetaButtonPunchAnim;

    /// <summary>A life has landed.</summary>
    public static event CounterAnimation? PlayLivesCounterJumpAnim;

    public static void PlayCoinCounterJumpAnimation() => Raise(PlayCoinCounterJumpAnim);

    public static void PlayCoinTextAnimation() => Raise(PlayCoinTextAnim);

    public static void PlayCoinCounterTextAnimation() => Raise(PlayCoinTextUpdateAnim);

    public static void PlayButtonPunchAnimation() => Raise(PlayButtonPunchAnim);

    public static void MetaButtonPunchAnimation() => Raise(MetaButtonPunchAnim);

    public static void PlayLivesCounterJumpAnimation() => Raise(PlayLivesCounterJumpAnim);

    static void Raise(CounterAnimation? animation) => animation.Tell(static listener => listener());
}
