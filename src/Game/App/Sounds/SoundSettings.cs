namespace TessaSort.App;

/// <summary>Whether the player wants to hear the game. Before he has been asked for it, he does.</summary>
public static class SoundSettings
{
    static DBBool? _musicEnabled;
    static DBBool? _soundEnabled;
    static BackgroundSounds? _bgSounds;

    public static event Action<bool>? SoundToggled;

    public static bool IsMusicEnabled => _musicEnabled?.Value ?? true;

    public static bool IsSoundEnabled => _soundEnabled?.Value ?? true;

    /// <param name="bgSounds">Null where no music plays.</param>
    public static void Initialize(BackgroundSounds? bgSounds, DBBool musicEnabled, DBBool soundEnabled)
    {
        (_bgSounds, _musicEnabled, _soundEnabled) = (bgSounds, musicEnabled, soundEnabled);
        Apply();
    }

    /// <summary>Lets the player hear what he wants to. His choice may have come back from elsewhere.</summary>
    public static void Apply()
    {
        _bgSounds?.MusicToggled();
        Statics.Device.Mixer.PlaysOnlyMusic = !IsSoundEnabled;
    }

    public static void ToggleMusic()
    {
        _musicEnabled?.SetValue(!_musicEnabled);
        Apply();
    }

    public static void ToggleSound()
    {
        _soundEnabled?.SetValue(!_soundEnabled);
        Apply();
        SoundToggled.Tell(IsSoundEnabled);
    }
}
