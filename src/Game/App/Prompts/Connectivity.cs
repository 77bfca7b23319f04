namespace TessaSort.App;

/// <summary>The one question whether the player is connected, for all that cannot do without.</summary>
public static class Connectivity
{
    static OutsideWorld? _outside;

    public static bool HasInternet => _outside is not { IsOnline: false };

    public static void Init(OutsideWorld outside) => _outside = outside;

    /// <summary>The same, and if he is not connected, he is told why nothing happens.</summary>
    public static bool CheckInternet()
    {
        if (!HasInternet)
            NoInternetView.Create();
        return HasInternet;
    }
}
