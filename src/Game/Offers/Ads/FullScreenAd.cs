using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Offers;

/// <summary>Advertisements of one kind that cover the screen. One is kept ready; meanwhile the game holds still and is silent.</summary>
public abstract class FullScreenAd(Device device, IAdvertisements advertisements)
{
    // A network may never answer.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    Task<bool>? _loading;

    public bool AdShowing { get; private set; }

    public bool IsAdReady => advertisements.IsReady;

    protected Device Device => device;

    /// <summary>Sees to it that one is ready.</summary>
    /// <returns>False when there is none to be had now.</returns>
    public async Task<bool> Load()
    {
        if (IsAdReady)
            return true;
        if (_loading is not { IsCompleted: false })
            _loading = advertisements.Load();
        try
        {
            return await _loading.WaitAsync(Patience, device.World.Clock.Source);
        }
        catch (Exception exception)
        {
            Log.Info("ADS", $"There is no advertisement: {exception.Message}");
            _loading = null;
            return false;
        }
    }

    /// <returns>False when it cannot be shown.</returns>
    protected async Task<bool> Show(string placement, Action earned)
    {
        if (AdShowing || !IsAdReady)
            return false;
        HoldGame(true);
        try
        {
            await advertisements.Show(placement, earned);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error("ADS", $"Failed To Display Ad :: Error = {exception.Message}");
            return false;
        }
        finally
        {
            HoldGame(false);
            _ = Load();
        }
    }

    void HoldGame(bool isOn)
    {
        AdShowing = isOn;
        device.Mixer.Pause(this, isOn);
        TessaSortMerge.PauseSorting(this, isOn);
    }
}
