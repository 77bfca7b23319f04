namespace TessaSort.Board;

/// <summary>The multiplier that the event of the rainbow launcher asks for.</summary>
public sealed class DDRainbowLauncherOverride
{
    bool _ddEnabled;
    float _ddValue;

    public bool IsValid => _ddEnabled && _ddValue > 0;

    public void UpdateDD(bool ddEnabled, float ddValue) => (_ddEnabled, _ddValue) = (ddEnabled, ddValue);

    public float GetDDPercentage() => _ddValue;
}
