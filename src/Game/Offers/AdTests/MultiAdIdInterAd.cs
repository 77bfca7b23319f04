using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Offers;

/// <summary>
/// Advertisements between levels from units of their own, to find out which are worth more. They look after their pace themselves, and no
/// level asks for them yet.
/// </summary>
public sealed class MultiAdIdInterAd(Device device, IReadOnlyList<IAdvertisements> units, InterstitialSystem rules)
    : FullScreenAd(device, AdFormat.Interstitial, new AdUnitList(units))
{
    /// <summary>In seconds.</summary>
    public Int InterstitialInterval { get; } = new(60);

    public bool HasTimePassed => Now - LastAdShowTime >= InterstitialInterval;

    int Now => Device.World.Clock.Calendar.UtcDateTime.ToEpoch();

    /// <inheritdoc cref="FullScreenAd.Show"/>
    public Task<bool> Show(string placement)
    {
        if (HasTimePassed && !rules.HasRemoveAds)
            return Show(placement, static () => { });
        Log.Info("ADS", "It is not yet time for another one.");
        return Task.FromResult(false);
    }

    /// <summary>For developers.</summary>
    public void ForcePassAdTime() => LastAdShowTime.SetValue(Now - 2 * InterstitialInterval);
}
