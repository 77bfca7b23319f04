namespace TessaSort.App;

/// <summary>A player wants to find his progress by his account elsewhere: "facebook", "google" or "apple".</summary>
/// <param name="AccountIdUserStateKey">Under which key the account's id is kept in the player's state.</param>
/// <param name="OriginalDeviceId">The device's own name, whoever's progress is played on it.</param>
/// <param name="AccountToken">Proves that the account is his.</param>
public sealed record AccountConnectRequestData(
    string AccountPlatform,
    string AccountId,
    string AccountIdUserStateKey,
    string UserId,
    string OriginalDeviceId,
    string Platform,
    string AccountToken
);

/// <param name="UserId">Whose progress belongs to the account.</param>
/// <param name="FetchRequired">It is another one's than before, and must be fetched.</param>
public sealed record AccountConnectResponseData(string UserId, bool FetchRequired, bool IsPrimaryDeviceUpdated);

public sealed record AccountLogoutRequestData(
    string AccountPlatform,
    string AccountId,
    string AccountIdUserStateKey,
    string CurrentUserId,
    string OriginalDeviceId
);

public sealed record DeleteAccountRequestData(string CurrentUserId, string OriginalDeviceId);

public sealed record DelectAccountResponse(bool Status, string Message);

/// <summary>A player has entered a test of levels or of a catalog.</summary>
/// <param name="RemoteConfigVariableName">The remote key of the test's document.</param>
public sealed record ABTestEntryRequestData(
    string UserId,
    string TestName,
    string TestCollectionPath,
    int MaxUserCount,
    string RemoteConfigVariableName
);
