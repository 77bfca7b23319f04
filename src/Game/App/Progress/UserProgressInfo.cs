using TessaSort.Engine.Storage;

namespace TessaSort.App;

/// <summary>When this device last read from the cloud and wrote to it, in seconds of the server's clock since 1970.</summary>
public sealed class UserProgressInfo
{
    const int Fresh = 6 * 60 * 60;

    public int LastSaveTime;
    public int LastFetchTime;
    public int LastFullSaveTime;
    public int LastFullFetchTime;
    public bool WasStateRecoveredInThisInstallation;

    /// <summary>The cloud's state is the better one and has not all arrived: nothing may be written over it.</summary>
    public bool IsRestorePending;

    /// <summary>The cloud wanted its state to be taken, and has not heard yet that it was.</summary>
    public bool IsForceSyncDone;

    public CloudLedger Ledger = new();

    DBString? _text;

    public bool IsFetchRequired => IsOld(LastFetchTime);

    public bool IsFullSaveRequired => IsOld(LastFullSaveTime);

    public static UserProgressInfo Load(DBString text)
    {
        var info = Json.TryRead<UserProgressInfo>(text, out var read) ? read : new();
        info._text = text;
        return info;
    }

    public void ProgressFetched(bool isFull)
    {
        LastFetchTime = ServerTime.NowEpoch;
        if (isFull)
            (LastFullFetchTime, WasStateRecoveredInThisInstallation, IsRestorePending) = (LastFetchTime, true, false);
        Save();
    }

    public void ProgressSaved(bool isFull)
    {
        LastSaveTime = ServerTime.NowEpoch;
        IsForceSyncDone = false;
        if (isFull)
            LastFullSaveTime = LastSaveTime;
        Save();
    }

    /// <summary>It stays so until one succeeds, be it in a later run: a purchase may hang on it.</summary>
    public void FullSaveIsDue()
    {
        LastFullSaveTime = 0;
        Save();
    }

    public void RestoreBegins()
    {
        IsRestorePending = true;
        Save();
    }

    // Also when the clock was ahead then.
    static bool IsOld(int time) => Math.Abs((long)ServerTime.NowEpoch - time) > Fresh;

    public void Save() => _text?.SetValue(Json.Write(this));
}
