using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Ads;

/// <summary>Advertisements of one kind that cover the screen. One is kept ready; meanwhile the game holds still and is silent.</summary>
public abstract class FullScreenAd(Device device, AdFormat format, IAdvertisements advertisements)
{
    // What could not be fetched is tried once more for the next time, and then not by itself for so long.
    const int LoadingDelaySeconds = 15;

    // A network may never answer.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);

    // For what cannot be seen for so long the game does not wait: it may never come, or has gone without a word.
    static readonly TimeSpan LongestBlank = TimeSpan.FromSeconds(3);
    static readonly TimeSpan Glance = TimeSpan.FromSeconds(0.25);

    static FullScreenAd? _showing;

    Task<bool>? _loading;
    Canvas? _cover;
    double _nextRetry;
    string _placement = "";

    /// <summary>Everything that becomes of advertisements, for the reports.</summary>
    public static event Action<AdReport>? Reported;

    /// <summary>One of any kind covers the game. There is never a second one over it.</summary>
    public static bool IsAnyShowing => _showing is not null;

    public bool AdShowing => _showing == this;

    public bool IsAdReady => advertisements.IsReady;

    /// <summary>When the last one of any kind was over, in seconds since 1970 on the device's clock.</summary>
    public Int LastAdShowTime { get; init; } = new();

    /// <summary>For developers: each counts as seen, and none is shown.</summary>
    public Bool SkipAds { get; init; } = new();

    protected Device Device => device;

    Clock Clock => device.World.Clock;

    /// <summary>Sees to it that one is ready.</summary>
    /// <returns>False when there is none to be had now.</returns>
    public async Task<bool> Load()
    {
        if (IsAdReady)
            return true;
        if (_loading is not { IsCompleted: false })
            _loading = Fetch();
        bool isThere = false;
        try
        {
            isThere = await _loading.WaitAsync(Patience, Clock.Source);
        }
        catch (TimeoutException)
        {
            _loading = null;
        }
        if (!isThere && Clock.Real >= _nextRetry)
        {
            _nextRetry = Clock.Real + LoadingDelaySeconds;
            _loading = Fetch();
        }
        return isThere;
    }

    /// <summary>Never waits for one: what is not ready is fetched for the next time.</summary>
    /// <returns>False when there was nothing to be seen.</returns>
    protected async Task<bool> Show(string placement, Action earned)
    {
        if (IsAnyShowing)
            return false;
        if (SkipAds)
        {
            earned();
            return true;
        }
        _placement = placement;
        if (!IsAdReady)
        {
            Report(AdEvent.NotReady);
            _ = Load();
            return false;
        }
        Task? showing = null;
        AdInfo? film = null;
        bool isOver = false;
        Report(AdEvent.Requested);
        return await Watch();

        async Task<bool> Watch()
        {
            isOver = false;
            // Another one may have begun while this one was on its way.
            while (IsAnyShowing)
                await Task.Delay(Glance, Clock.Source);
            HoldGame(true);
            try
            {
                await WhileOnScreen(showing ??= advertisements.Show(placement, Happened));
                Report(AdEvent.Hidden, film);
                return true;
            }
            catch (Exception exception)
            {
                Log.Error("ADS", $"Failed To Display Ad :: Error = {exception.Message}");
                Report(AdEvent.DisplayFailed, film, exception.Message);
                return false;
            }
            finally
            {
                isOver = true;
                HoldGame(false);
                _ = Load();
            }
        }

        void Happened(AdEvent what, AdInfo ad)
        {
            film = ad;
            Report(what, ad);
            // The game had given it up, and gone on.
            if (what == AdEvent.Displayed && isOver)
                _ = Watch();
            if (what != AdEvent.Rewarded)
                return;
            Shown();
            earned();
        }
    }

    async Task<bool> Fetch()
    {
        string error = "";
        try
        {
            if (await advertisements.Load())
            {
                Report(AdEvent.Loaded);
                return true;
            }
        }
        catch (Exception exception)
        {
            error = exception.Message;
        }
        Report(AdEvent.LoadFailed, error: error);
        return false;
    }

    // Nobody waits for a network that has forgotten to say that it is done.
    async Task WhileOnScreen(Task showing)
    {
        bool wasSeen = false;
        for (var blank = TimeSpan.Zero; !showing.IsCompleted && blank < LongestBlank; blank += Glance)
        {
            await Task.WhenAny(showing, Task.Delay(Glance, Clock.Source));
            if (!advertisements.IsOnScreen)
                continue;
            wasSeen = true;
            blank = TimeSpan.Zero;
        }
        if (showing.IsCompleted)
            await showing;
        else if (!wasSeen)
            throw new TimeoutException("It does not come.");
        Shown();
    }

    void Shown() => LastAdShowTime.SetValue(Clock.Calendar.UtcDateTime.ToEpoch());

    void Report(AdEvent what, AdInfo? ad = null, string error = "") => Reported.Tell(new AdReport(format, what, _placement, ad, error));

    void HoldGame(bool isOn)
    {
        _showing = isOn ? this : null;
        device.Mixer.Pause(this, isOn);
        TessaSortMerge.PauseSorting(this, isOn);
        _cover?.Destroy();
        _cover = isOn ? device.World.Root.Add(new Cover()) : null;
    }

    // It may take a moment to come. Meanwhile nobody leaves the level, or restarts it once more.
    sealed class Cover : Canvas
    {
        public Cover()
        {
            Order = 945;
            FillsWindow = true;
            BackPressed = () => { };
            Add(new Widget { Anchor = Anchor.Fill, StopsTouches = true });
        }
    }
}
