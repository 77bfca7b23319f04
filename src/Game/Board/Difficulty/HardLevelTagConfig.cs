using TessaSort.App;

namespace TessaSort.Board;

/// <summary>Which levels are announced as hard.</summary>
public sealed class HardLevelTagConfig(DBString remoteJsonVariable, Int level)
    : FirebaseJsonRemoteConfig<HardLevelTagData>(remoteJsonVariable)
{
    public int CurrentLevel => level;

    public bool IsEnabled => Data is { IsEnabled: true, IsFeatureEnabled: true };

    /// <summary>Unlike elsewhere, only a highest level of 0 means that there is none.</summary>
    public bool HasLevel => level >= Data.MinLevel && (Data.MaxLevel == 0 || level <= Data.MaxLevel);

    public bool CanShowTag => IsEnabled && HasLevel;

    public bool IsHardLevel => CanShowTag && Data.HardLevels.Contains(level);

    public bool WasPreviousLevelHard => CanShowTag && Data.HardLevels.Contains(level - 1);
}
