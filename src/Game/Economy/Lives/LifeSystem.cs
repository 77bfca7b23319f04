using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Economy;

/// <summary>
/// Who loses a level loses a life, and without one no level begins. Lives come back one at a time by the device's clock, also while the game
/// is closed; all that is kept of them is the moment at which they are full.
/// </summary>
public sealed class LifeSystem
{
    /// <summary>The seconds it takes for a life to come back.</summary>
    public const int TimeForOneLife = 30 * 60;

    /// <summary>The seconds until a notice that is never sent.</summary>
    public const int NOTIFICATION_HIDE_TIME = int.MaxValue;

    // The time is written down once a minute, and not more often.
    const int Step = 60;

    readonly Clock _clock;

    // By this device's clock, and so nothing to another one. Whoever has paid for lives here does not lose them to what the cloud remembers.
    readonly DBInt _livesRefillTime = new("LivesRefillTime", DBCollection.Local);
    readonly DBInt _livesSeenTime = new("LivesSeenTime", DBCollection.Local);

    // On top of those that come back by themselves, and spent before them.
    readonly DBInt _livesWallet = new("LivesWallet", DBCollection.UserState)
    {
        Least = 0,
        Most = 999,
        Join = Join.Sum,
    };
    readonly InfiniteLivesBooster _infiniteLivesBooster;
    Action? _giveBack;

    public LifeSystem(Clock clock, RewardHandler rewards)
    {
        _clock = clock;
        _infiniteLivesBooster = new(clock);
        rewards.Add(RewardTypes.Lives, _ => Give(RefillLives), GetLivesCount);
        rewards.Add(RewardTypes.WalletLives, count => Give(() => AddLives(count)), purse: _livesWallet);
        rewards.Add(RewardTypes.InfiniteLives, seconds => Give(() => BuyInfiniteLivesBooster(seconds)));
    }

    /// <summary>The last life is gone.</summary>
    public static event Action? LivesDepleted;

    /// <summary>Something is about to be given, and may fly to its counter first.</summary>
    public event Action? Giving;

    public int MaxLivesCount => WalletLivesCount + MostLives;

    public int WalletLivesCount => _livesWallet;

    public bool IsFull => Missing == 0;

    /// <summary>A level may begin.</summary>
    public bool HasLife => IsInfiniteLivesBoosterActive || GetLivesCount() > 0;

    public bool IsInfiniteLivesBoosterActive => _infiniteLivesBooster.IsBoosterActive;

    int MostLives => HasExtraLives() ? 8 : 5;

    // Seconds since 1970 on the device's clock: whoever sets it ahead has his lives at once.
    int CurrentTime => _clock.Calendar.UtcDateTime.ToEpoch();

    int Missing => (Wait + TimeForOneLife - 1) / TimeForOneLife;

    // Seconds until all lives are back. A clock that goes back takes nothing: there is as much to wait for as when it was last seen.
    int Wait
    {
        get
        {
            if (_livesRefillTime == 0)
                return 0;
            long now = CurrentTime;
            int wait = (int)Math.Clamp(_livesRefillTime - Math.Max(now, _livesSeenTime), 0, MostLives * TimeForOneLife);
            if (wait == 0 || now < _livesSeenTime || now - _livesSeenTime >= Step)
                Wait = wait;
            return wait;
        }
        set
        {
            _livesSeenTime.SetValue(CurrentTime);
            _livesRefillTime.SetValue(value > 0 ? CurrentTime + value : 0);
        }
    }

    int UntilNextLife => Wait is > 0 and var wait ? (wait - 1) % TimeForOneLife + 1 : 0;

    public int GetLivesCount() => MaxLivesCount - Missing;

    /// <summary>Seconds to the end of the infinite lives, or else to the next life.</summary>
    public int GetRemainingTime() => _infiniteLivesBooster.GetRemainingTime() is > 0 and var left ? left : UntilNextLife;

    public int GetTotalLivesRefillTime() => Wait is > 0 and var wait ? wait : NOTIFICATION_HIDE_TIME;

    public void SpendLife()
    {
        _giveBack = null;
        if (IsInfiniteLivesBoosterActive)
            return;
        if (WalletLivesCount > 0)
        {
            _livesWallet.ApplyChange(-1);
            _giveBack = () => AddToWallet(1);
        }
        else if (GetLivesCount() > 0)
        {
            Wait += TimeForOneLife;
            _giveBack = () => Wait -= TimeForOneLife;
        }
        if (GetLivesCount() == 0)
            LivesDepleted.Tell();
    }

    /// <summary>The player goes on after all: what was last spent comes back to where it was taken from, once.</summary>
    public void GiveBackLife()
    {
        _giveBack?.Invoke();
        _giveBack = null;
    }

    /// <summary>There are more lives as long as a season's best pass counts, which the season says.</summary>
    public Func<bool> HasExtraLives { get; set; } = static () => false;

    public void Connect(ServerTimeSystem serverTime) => _infiniteLivesBooster.Connect(serverTime);

    public void ResetInfiniteLives() => _infiniteLivesBooster.DisableBooster();

    /// <summary>For developers: nobody waits for the next one.</summary>
    public void BringNextLife() => Wait -= UntilNextLife;

    void Give(Action give)
    {
        Giving.Tell();
        give();
    }

    public void RefillLives() => Wait = 0;

    // What finds no place is kept for later.
    void AddLives(int count)
    {
        int missing = Math.Min(count, Missing);
        Wait -= missing * TimeForOneLife;
        AddToWallet(count - missing);
    }

    void BuyInfiniteLivesBooster(int seconds)
    {
        RefillLives();
        _infiniteLivesBooster.GiveBooster(seconds);
    }

    void AddToWallet(int count) => _livesWallet.SetValue((int)Math.Min(int.MaxValue, (long)WalletLivesCount + count));
}
