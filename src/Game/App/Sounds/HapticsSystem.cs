/*
 * Passes one of six fixed strengths to the device's vibration, through a single check in
 * PlayHapticPattern that lets it by only while the player's setting is on. Until Initialize has
 * handed over that setting, it counts as off.
 */
namespace TessaSort.App;

/// <summary>What the hand feels, in six strengths.</summary>
public static class HapticsSystem
{
    static DBBool? _hapticsEnabled;

    public static bool IsHapticEnabled => _hapticsEnabled is { Value: true };

    public static void Initialize(DBBool hapticsEnabled) => _hapticsEnabled = hapticsEnabled;

    /// <summary>
    /// Has no effect before Initialize, as there is no setting to flip.
    /// </summary>
    public static void ToggleHaptics() => _hapticsEnabled?.SetValue(!_hapticsEnabled);

    public static void PlaySelectionHaptic() => PlayHapticPattern(0.15f);

    public static void PlayFailHaptic() => PlayHapticPattern(0.8f);

    public static void PlayLightHaptic() => PlayHapticPattern(0.3f);

    public static void PlayMediumHaptic() => PlayHapticPattern(0.6f);

    public static void PlayHeavyHaptic() => PlayHapticPattern(1);

    public static void PlaySoftHaptic() => PlayHapticPattern(0.2f);

    static void PlayHapticPattern(float strength)
    {
        if (IsHapticEnabled)
            Statics.Device.Vibrate(strength);
    }
}
