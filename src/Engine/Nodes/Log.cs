namespace TessaSort.Engine.Nodes;

public enum LogLevel
{
    Info,
    Error,
}

public readonly record struct LogLine(LogLevel Level, string Tag, string Message)
{
    public override string ToString() => $"[{(Level == LogLevel.Error ? "ERR" : "INFO")}][{Tag}] {Message}";
}

/// <summary>Where every part of the program says what happened. The program decides where the lines go.</summary>
public static class Log
{
    static readonly string Home = Environment.GetFolderPath(
        Environment.SpecialFolder.UserProfile,
        Environment.SpecialFolderOption.DoNotVerify
    );

    public static event Action<LogLine>? Written;

    public static void Info(string tag, string message) => Write(new(LogLevel.Info, tag, message));

    public static void Error(string tag, string message) => Write(new(LogLevel.Error, tag, message));

    public static void Error(string tag, Exception exception) => Error(tag, exception.ToString());

    static void Write(LogLine line)
    {
        // Paths have the player's name in them, and others read the log.
        if (Home.Length > 1)
            line = line with { Message = line.Message.Replace(Home, "~") };
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(line);
            }
            catch (Exception)
            {
                // A full disk, or a console that was closed. There is nobody left to tell.
            }
        }
    }
}
