using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>One rule for levels.</summary>
abstract class LevelValidator
{
    const string Tag = "Levels";

    protected string LogInfo { get; private set; } = "";

    /// <summary>The level keeps the rule. If it does not, <see cref="LogData"/> tells why.</summary>
    public abstract bool Validate();

    public void LogError() => Log.Error(Tag, LogInfo);

    public void LogWarning() => LogWarning(LogInfo);

    public string LogData() => LogInfo;

    /// <summary>A record of the level is damaged.</summary>
    public bool Unreadable(Exception exception) => Fail($"[VALIDATOR][INVALID] {exception.Message}");

    protected static void LogWarning(string info) => Log.Info(Tag, info);

    protected bool Fail(string info)
    {
        LogInfo = info;
        return false;
    }
}
