/*
 * Listens to Log.Written from construction until Dispose, and Write stamps each line with the time
 * under a lock. Without an open file, only errors show, on the console.
 */
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Storage;

/// <summary>Keeps the log of this run and of the one before in the data folder, and shows errors on the console too.</summary>
public sealed class LogFile : IDisposable
{
    readonly Lock _lock = new();
    StreamWriter? _file;

    public LogFile(string folder)
    {
        // Comes first, so that an error logged below already reaches Write.
        Log.Written += Write;
        string path = Path.Combine(folder, "game.log");
        try
        {
            FileUse.MakePrivateFolder(folder);
            // Asked before the move, which would otherwise rename the log another game is still
            // writing.
            if (FileUse.IsTaken(path))
                return;
            if (File.Exists(path))
                File.Move(path, Path.Combine(folder, "game.old.log"), overwrite: true);
            _file = new(path) { AutoFlush = true };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("LogFile", $"There is no log file: {exception.Message}");
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        // No line is halfway written when the file closes, and a later one finds null.
        lock (_lock)
        {
            _file?.Dispose();
            _file = null;
        }
    }

    // Lines come from any thread.
    void Write(LogLine line)
    {
        lock (_lock)
        {
            try
            {
                _file?.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {line}");
            }
            catch (IOException)
            {
                // After a failed write the file is given up for this run.
                _file = null;
            }
        }
        if (line.Level == LogLevel.Error)
            Console.Error.WriteLine(line);
    }
}
