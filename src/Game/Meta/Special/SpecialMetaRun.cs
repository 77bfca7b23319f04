using TessaSort.App;

namespace TessaSort.Meta;

/// <summary>
/// The player's run through the event, by the game's clock. An invitation ends with its time, and with the event. Who has joined is in it until
/// his island is finished, and wins something there as long as his time lasts.
/// </summary>
public sealed class SpecialMetaRun(SpecialMetaConfig config, SpecialMetaWorldsSystem worlds)
{
    (string Text, SpecialMetaUserData Run) _read = ("", new());

    /// <summary>Where it is kept.</summary>
    public DBString Record { get; } = new("SpecialMetaUserData", DBCollection.LiveoOps) { Join = Join.Run };

    /// <summary>To be read; <see cref="Change"/> makes changes count.</summary>
    public SpecialMetaUserData Data
    {
        get
        {
            // It is asked for in every frame.
            if (_read.Text != Record.Value)
                _read = (Record.Value, Record.Read<SpecialMetaUserData>());
            return _read.Run;
        }
    }

    public SpecialMetaMacroState State =>
        Data.CurrentStateId == SpecialMetaMacroState.InvitePending && !IsInviteOpen ? SpecialMetaMacroState.Inactive : Data.CurrentStateId;

    public bool HasJoined => State == SpecialMetaMacroState.Active;

    /// <summary>The rules with which his run began, or today's if he is in none.</summary>
    public SpecialMetaData Rules => State == SpecialMetaMacroState.Inactive ? config.Data : Data.Rules;

    /// <summary>The last second of the invitation, or of the run.</summary>
    public int ExpiryTime =>
        Data is { CurrentStateId: SpecialMetaMacroState.Active } run
            ? run.JoinTimeEpoch + run.Rules.ActiveDuration
            : Data.Run + Data.Rules.InviteDuration;

    public bool HasTimeExpired => ServerTime.IsAvailable && ExpiryTime <= ServerTime.NowEpoch;

    bool IsInviteOpen =>
        !config.IsDisabled
        && ServerTime.NowEpoch >= Data.Run
        && ServerTime.NowEpoch < Data.Run + Data.Rules.InviteDuration
        && !worlds.Unlocked.ContainsKey(Data.MetaWorldName);

    /// <summary>Keeps what the player has done or seen.</summary>
    public void Change(Action<SpecialMetaUserData> change) => Record.Change(change);

    /// <summary>The clock was ahead when he joined. Nobody has longer for it.</summary>
    public void FollowClock()
    {
        if (HasJoined && ServerTime.IsAvailable && !ServerTime.IsInDoubt && Data.JoinTimeEpoch > ServerTime.NowEpoch)
            Change(static run => run.JoinTimeEpoch = ServerTime.NowEpoch);
    }
}
