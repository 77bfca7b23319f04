using TessaSort.Engine;
using TessaSort.Services;

namespace TessaSort.Ads;

/// <summary>Advertisements that nobody has asked for.</summary>
public sealed class InterstitialAd(Device device, AdFormat format, IAdvertisements advertisements)
    : FullScreenAd(device, format, advertisements)
{
    /// <inheritdoc cref="FullScreenAd.Show"/>
    public Task<bool> Show(string placement) => Show(placement, static () => { });
}
