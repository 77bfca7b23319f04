/*
 * Stands in for an advertising network by playing a film the game supplies. Load decides whether
 * one is ready; Show uses that up, runs Film and tells the caller through its callback what
 * happens. The chosen failure decides which step goes wrong, and whether the reward comes during
 * the film, late or not at all.
 */
namespace TessaSort.Services;

/// <summary>Nobody advertises in this game: it shows something of its own in the place of a film.</summary>
public sealed class EmbeddedAdvertisements(AdFormat format, string unitId, TimeProvider time, Failures failures) : IAdvertisements
{
    // What such a film would earn elsewhere, in dollars.
    const double Revenue = 0.01;

    static readonly TimeSpan LateBy = TimeSpan.FromSeconds(0.3);

    public bool IsReady { get; private set; }

    public bool IsOnScreen { get; private set; }

    /// <summary>What the game shows. It calls back when the player has seen enough of it.</summary>
    public Func<AdFormat, Action, Task>? Film { get; set; }

    public async Task<bool> Load()
    {
        await Task.Yield();
        if (failures.Advertisements == Failure.Slow)
            await failures.Delay(time);
        else if (failures.Advertisements == Failure.Silent)
            await Never();
        // LateReward, NoReward and WrongTypes still count as ready, for they go wrong only in
        // Show.
        return IsReady = !failures.IsOffline && failures.Advertisements is not (Failure.Offline or Failure.ErrorReply or Failure.Empty);
    }

    public async Task Show(string placement, Action<AdEvent, AdInfo> happened)
    {
        // Used up even if showing fails, so Load must come before the next one.
        IsReady = false;
        if (failures.Advertisements == Failure.Silent)
            await Never();
        if (failures.Advertisements == Failure.WrongTypes || Film is null)
            throw new IOException("This film is in no known format.");
        var ad = new AdInfo(unitId, format, "TessaSort", placement, "Breath", Revenue, "estimated");
        bool isLate = false;
        // Started before anything is reported: if Film throws at once, nobody hears of Displayed
        // or Paid, and IsOnScreen stays false.
        var film = Film(format, Earned);
        IsOnScreen = true;
        try
        {
            happened(AdEvent.Displayed, ad);
            happened(AdEvent.Paid, ad);
            await film;
        }
        finally
        {
            IsOnScreen = false;
        }
        // Not awaited, so Show ends first and the reward follows 0.3 seconds later.
        if (isLate)
            _ = TellLate();

        void Earned()
        {
            isLate = failures.Advertisements == Failure.LateReward;
            if (!isLate && failures.Advertisements != Failure.NoReward)
                happened(AdEvent.Rewarded, ad);
        }

        async Task TellLate()
        {
            await Task.Delay(LateBy, time);
            happened(AdEvent.Rewarded, ad);
        }
    }

    Task Never() => Task.Delay(Timeout.InfiniteTimeSpan, time);
}
