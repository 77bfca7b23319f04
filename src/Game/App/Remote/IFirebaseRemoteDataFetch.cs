namespace TessaSort.App;

/// <summary>Wants to know when new remote values are there.</summary>
public interface IFirebaseRemoteDataFetch
{
    void FetchComplete();
}
