using TessaSort.Engine.Storage;

namespace TessaSort.App;

/// <summary>
/// Who may open the developers' panel. A player can make his id what he likes, so the list alone guards nothing: his build has no panel.
/// </summary>
public sealed class DebuggerValidUsers(DBString userId)
{
    /// <summary>The list, as in <c>{"UsersList":["…"]}</c>. It is read once a game.</summary>
    public DBString ValidUsersJson { get; } = new("DebuggerValidUsers", DBCollection.RemoteConfig);

    /// <summary>Only a build for developers has one.</summary>
    public Action? ShowPanel { get; set; }

    /// <summary>Something was changed on the panel that players cannot do.</summary>
    public DBBool HasCheated { get; } = new("HasCheated", DBCollection.Local);

    /// <summary>Somebody has had the panel open here.</summary>
    public DBBool IsTester { get; } = new("IsTester", DBCollection.Local);

    public ValidUsers UsersData => field ??= Json.TryRead<ValidUsers>(ValidUsersJson, out var users) ? users : new();

    public bool IsValid => ShowPanel is not null && !string.IsNullOrWhiteSpace(userId) && UsersData.UsersList.Contains(userId);

    public bool ShowErrorNotify => HasCheated && IsValid;
}
