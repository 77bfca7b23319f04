namespace TessaSort.App;

/// <summary>How a read of the cloud ended.</summary>
public enum UserProgressFetchState
{
    FailedConnectivity = 0,
    UserDoesNotExist = 1,
    FetchedUserStateDocument = 2,
    FetchedAllDocuments = 3,
    FailedUserStateDueToException = 4,
    FailedFullStateDueToException = 5,
}
