using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Ads;

/// <summary>Who brought the player, and what he is worth to them. What was heard first is kept for good.</summary>
public sealed class MonetizationSdks(IAttribution attribution, IWhoAmIService whoAmI)
{
    // In seconds. After that, the next start asks again.
    const int Patience = 120;

    // The player is in the game by then, and nobody else needs the connection.
    const int SecondsBeforePayer = 13;

    public DBString CampaignName { get; } = new("CampaignName", DBCollection.UserState);

    public DBString InstallNetworkName { get; } = new("InstallNetworkName", DBCollection.UserState);

    /// <summary>He has paid in another game of the house.</summary>
    public DBBool IsZephraPayer { get; } = new("IsZephraPayer", DBCollection.UserState);

    /// <summary>The player's origin is known, perhaps once more.</summary>
    public event Action? OriginKnown;

    public void Start(Node host)
    {
        host.Run(AskForOrigin());
        host.Run(AskForPayer());
    }

    IEnumerator<Wait> AskForOrigin()
    {
        for (int second = 0; second < Patience; second++)
        {
            yield return Wait.RealSeconds(1);
            if (attribution.DeviceId is null)
                continue;
            var asking = attribution.GetOrigin();
            yield return Wait.For(asking);
            if (!asking.IsCompletedSuccessfully)
                continue;
            KeepFirst(InstallNetworkName, asking.Result.Network);
            KeepFirst(CampaignName, asking.Result.Campaign);
            OriginKnown.Tell();
            yield break;
        }
    }

    IEnumerator<Wait> AskForPayer()
    {
        yield return Wait.RealSeconds(SecondsBeforePayer);
        var asking = whoAmI.IsPayer();
        yield return Wait.For(asking);
        if (asking.IsCompletedSuccessfully)
            IsZephraPayer.SetValue(asking.Result);
    }

    static void KeepFirst(DBString kept, string heard)
    {
        if (string.IsNullOrWhiteSpace(kept) && !string.IsNullOrWhiteSpace(heard))
            kept.SetValue(heard);
    }
}
