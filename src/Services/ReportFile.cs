using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// Writes down what happens in the game, one line of JSON for each report, in <c>reports.jsonl</c> in the player's data. Once it is large it
/// becomes <c>reports.old.jsonl</c>. A server hears the same lines, if one is set.
/// </summary>
public sealed class ReportFile : IReports, IDisposable
{
    const int MostBytes = 8 << 20;

    // What a server has not heard by then it never will.
    const int MostWaiting = 500;

    readonly string _path;
    readonly Clock _clock;
    readonly ReportSettings _settings;
    readonly ServerClient _server;
    readonly Failures _failures;
    readonly Queue<string> _unsent = new();
    StreamWriter? _file;
    bool _isSending;
    bool _hasFailed;

    public ReportFile(string dataFolder, Clock clock, ReportSettings settings, ServerClient server, Failures failures)
    {
        _path = Path.Combine(dataFolder, "reports.jsonl");
        (_clock, _settings, _server, _failures) = (clock, settings, server, failures);
    }

    public bool IsReceiving => (_settings.IsFileWritten && !_hasFailed) || _settings.Server.Length > 0;

    public void Send(Report report)
    {
        if (!IsReceiving)
            return;
        var line = new OrderedDictionary<string, object?>
        {
            ["time"] = _clock.Calendar.ToUnixTimeSeconds(),
            ["to"] = report.To,
            ["event"] = report.Event,
        };
        foreach (var (key, value) in report.Values)
            line.TryAdd(key, value);
        string text = Json.Write(line);
        if (_settings.IsFileWritten && !_hasFailed)
            Write(text);
        if (_settings.Server.Length == 0 || _unsent.Count == MostWaiting)
            return;
        _unsent.Enqueue(text);
        if (!_isSending)
            SendWaiting();
    }

    public void Dispose()
    {
        _file?.Dispose();
        _file = null;
    }

    void Write(string text)
    {
        try
        {
            if (_failures.Reports is not (Failure.None or Failure.Slow))
                throw new IOException("The report service does not answer.");
            if (_file is null || _file.BaseStream.Position > MostBytes)
                Open();
            _file!.WriteLine(text);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            _hasFailed = true;
            Log.Error("Reports", $"Nothing more is written down: {exception.Message}");
        }
    }

    void Open()
    {
        _file?.Dispose();
        if (File.Exists(_path) && new FileInfo(_path).Length > MostBytes)
            File.Move(_path, Path.ChangeExtension(_path, "old.jsonl"), overwrite: true);
        _file = new(new FileStream(_path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };
    }

    // One at a time, so that they arrive in their order. What cannot be sent now goes with the next report.
    async void SendWaiting()
    {
        _isSending = true;
        while (_unsent.TryPeek(out string? text) && (await _server.Post(_settings.Server, text)).IsSuccess)
            _unsent.Dequeue();
        _isSending = false;
    }
}
