using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Meta;

public delegate void AddressableExceptionHanlder(
    string condition,
    string stackTrace,
    LogLevel type,
    IReadOnlyDictionary<string, object?> data
);

/// <summary>Tells the player why a world does not come, and the reports, too.</summary>
public sealed class AddressableExceptionHandling
{
    UIView? _notice;

    public static event AddressableExceptionHanlder? AddressableExceptionEvent;

    /// <summary>The device has no room for more.</summary>
    public Bool IsLowStorage { get; } = new();

    /// <summary>What became of the last world that the player asked for.</summary>
    public LastAddressanleMetaDownloadType LastMetaDownloadType { get; private set; }

    /// <param name="isFromNetwork">So there was room for it.</param>
    public void Succeeded(bool isFromNetwork)
    {
        LastMetaDownloadType = LastAddressanleMetaDownloadType.Success;
        if (isFromNetwork)
            IsLowStorage.SetValue(false);
    }

    public void HandleException(string exception, int index, string metaWorldName)
    {
        var kind = LastMetaDownloadType = ParseExceptionToErrorType(exception);
        if (kind == LastAddressanleMetaDownloadType.FullStorage)
            IsLowStorage.SetValue(true);
        // One notice is enough, however many worlds do not come.
        if (_notice is not { IsOpen: true })
            _notice = Notice(kind);
        Report(exception, new() { ["meta_index"] = index, ["meta_name"] = metaWorldName });
    }

    /// <summary>Tells the reports alone.</summary>
    /// <param name="data">What it was that did not come.</param>
    public static void Report(string exception, Dictionary<string, object?> data)
    {
        data["exception_reason"] = $"{ParseExceptionToErrorType(exception)}";
        AddressableExceptionEvent.Tell(listener => listener("addressable_exception", Environment.StackTrace, LogLevel.Error, data));
    }

    /// <summary>What the error of a download means to the player.</summary>
    public static LastAddressanleMetaDownloadType ParseExceptionToErrorType(string exception)
    {
        if (Has("cannot resolve destination host") || Has("cannot connect to destination host"))
            return ServerTime.IsAvailable && Connectivity.HasInternet && !Has("offline")
                ? LastAddressanleMetaDownloadType.BrokenLink
                : LastAddressanleMetaDownloadType.NoInternet;
        return Has("unable to write data") ? LastAddressanleMetaDownloadType.FullStorage : LastAddressanleMetaDownloadType.Unknown;

        bool Has(string words) => exception.Contains(words, StringComparison.OrdinalIgnoreCase);
    }

    static UIView? Notice(LastAddressanleMetaDownloadType kind) =>
        kind switch
        {
            LastAddressanleMetaDownloadType.NoInternet or LastAddressanleMetaDownloadType.BrokenLink => UIView.Open(() =>
                new NoInternetConnectionAddressables(kind)
            ),
            LastAddressanleMetaDownloadType.FullStorage => UIView.Open(() => new FullStorageView()),
            _ => null,
        };
}
