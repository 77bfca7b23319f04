using TessaSort.App;

namespace TessaSort.Level;

/// <summary>What a won level brings, and which buttons its card has.</summary>
public sealed class RewardsConfigRemoteData : FirebaseJsonData
{
    public bool IsFreeCoinsEnabled;

    /// <summary>The player may go on at once, with his coins.</summary>
    public bool IsNextEnabled;

    /// <summary>A film brings what the win has brought, once more.</summary>
    public bool IsX2TextEnabled;

    /// <summary>Its button says that it costs nothing.</summary>
    public bool IsFreeTextEnabled;
    public bool IsCoinsOnRvEnabled;
    public bool IsButtonArrangementInverted;
    public bool IsGreenRvButtonEnabled;

    /// <summary>0 leaves the amounts to the player's prices.</summary>
    public int RvCoinsAmount;

    /// <inheritdoc cref="RvCoinsAmount"/>
    public int FreeCoinsAmount;
}
