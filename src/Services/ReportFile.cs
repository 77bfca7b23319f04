using System.Text;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// Writes down what happens in the game, one line of JSON for each report, in <c>reports.jsonl</c> in the player's data. Once it is large it
/// becomes <c>reports.old.jsonl</c>. A server hears the same lines, if one is set.
/// </summary>
public sealed class ReportFile(string dataFolder, Clock clock, ReportSettings settings, ServerClient server, Failures failures) : IReports
{
    const int MostBytes = 8 << 20;

    // What a server has not heard by then it never will.
    const int MostWaiting = 500;

    readonly string _path = Path.Combine(dataFolder, "reports.jsonl");
    readonly Queue<string> _unsent = new();
    bool _isSending;
    bool _hasFailed;
    bool _isOver;

    public bool IsReceiving => !_isOver && (settings.IsFileWritten || settings.Server.Length > 0);

    public void Send(Report report)
    {
        if (!IsReceiving)
            return;
        var line = new OrderedDictionary<string, object?>
        {
            ["time"] = clock.Calendar.ToUnixTimeSeconds(),
            ["to"] = report.To,
            ["event"] = report.Event,
        };
        foreach (var (key, value) in report.Values)
            line.TryAdd(key, value);
        string text = Json.Write(line);
        if (settings.IsFileWritten)
            Write(text);
        if (settings.Server.Length == 0 || _unsent.Count == MostWaiting)
            return;
        _unsent.Enqueue(text);
        if (!_isSending)
            SendWaiting();
    }

    public void Forget()
    {
        _isOver = true;
        _unsent.Clear();
        FileUse.Delete(dataFolder, "reports*");
    }

    // Nothing stays open: whoever reads the reports may also take them away, and a disk that was full has room again.
    void Write(string text)
    {
        try
        {
            if (failures.Reports is not (Failure.None or Failure.Slow))
                throw new IOException("The report service does not answer.");
            if (new FileInfo(_path) is { Exists: true, Length: > MostBytes })
                File.Move(_path, Path.ChangeExtension(_path, "old.jsonl"), overwrite: true);
            using var file = new FileStream(
                _path,
                FileMode.OpenOrCreate,
                FileAccess.ReadWrite,
                FileShare.ReadWrite | FileShare.Delete,
                bufferSize: 0
            );
            file.Seek(-Math.Min(1, file.Length), SeekOrigin.End);
            // The game may have ended in the middle of a line.
            bool isCut = file.ReadByte() is not (-1 or '\n');
            file.Write(Encoding.UTF8.GetBytes(isCut ? $"\n{text}\n" : $"{text}\n"));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
                Log.Error("Reports", $"Not everything is written down: {exception.Message}");
            _hasFailed = true;
        }
    }

    // One at a time, so that they arrive in their order. What cannot be sent now goes with the next report; what is refused never will.
    async void SendWaiting()
    {
        _isSending = true;
        while (_unsent.TryPeek(out string? text) && IsSettled(await server.Post(settings.Server, text)))
            _unsent.TryDequeue(out _);
        _isSending = false;
    }

    // 408 and 429 ask for patience.
    static bool IsSettled(ServerReply reply) => reply.IsSuccess || reply.Code is >= 400 and < 500 and not (408 or 429);
}
