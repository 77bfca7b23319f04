using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>
/// A present for a player who comes back after some days. Each visit to the main menu moves the day on which it is due; once it is due, it
/// stays so until he has it. Days that he has had by setting his clock do not bring another one.
/// </summary>
public sealed class WelcomeBackRewardSystem(Node root, AppContent app, IRewardManager rewards) : DeeplinkListener
{
    const int Day = 24 * 60 * 60;
    const int MostDays = 3650;

    // The starts of the days on which he had one.
    readonly DBString _givenDates = new("WelcomeBackGivenDates", DBCollection.UserState) { Join = Join.Of<List<int>>(Join.Unite) };

    public WelcomeBackRewardRemoteConfig RemoteConfig { get; } = new();

    /// <summary>When the present is due, as the start of a day; 0 before the first visit.</summary>
    public DBInt RewardDate { get; } = new("WelcomeBackRewardDate", DBCollection.UserState) { Join = Join.Greatest };

    public bool CanGiveReward => IsDue && ServerTime.IsAvailable;

    static int CurrentDate => ServerTime.Now.Date.ToEpoch();

    bool IsEventAvailable => Data is { Enabled: true, InActiveDaysCount: > 0 } && app.Level >= Data.UnlockLevel;

    bool IsDue =>
        IsEventAvailable
        && RewardDate <= CurrentDate
        && _givenDates.Read<List<int>>().TrueForAll(date => Math.Abs((long)CurrentDate - date) >= Absence);

    int NextDate => (int)Math.Min(int.MaxValue, (long)CurrentDate + Absence);

    // In seconds.
    int Absence => Math.Min(Data.InActiveDaysCount, MostDays) * Day;

    WelcomeBackRemoteData Data => RemoteConfig.Data;

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.ServerTimeSystem.Timekeeper.AddMoment(RewardDate);
        remote.DeepLinkSystem.DeepLinkListeners.Add(this);
        app.MainMenu.Add(MainMenuPlace.WelcomeBack, _ => Greet(isInMenu: true));
        app.DebuggerOptions.CreateAction("WelcomeBackReward", () => root.Run(GiveReward()), isCheating: true, "Economy");
    }

    public override string GetHost() => "welcome-back";

    /// <summary>Only brings nearer what is due anyway.</summary>
    public override void DeeplinkOpened(Uri uri) => root.Run(Greet(isInMenu: false));

    /// <summary>The player is in the main menu.</summary>
    public void LoggedIn()
    {
        if (IsEventAvailable && (RewardDate == 0 || !IsDue))
            RewardDate.SetValue(NextDate);
    }

    /// <summary>The player has it from this frame on, and sees it as soon as the screen is free.</summary>
    public IEnumerator<Wait> GiveReward()
    {
        var gift = new RewardOptions(
            Feature.WelcomeBack,
            rewards.GetFilteredRewards(LiveOpsRewardData.GetRewardList(Data.Rewards), Feature.WelcomeBack)
        )
        {
            Placement = "welcome_back_reward",
            AnimationType = RewardAnimationType.Collective,
            CollectiveRewardsViewData = new() { Title = WelcomeBackTitle, Description = WelcomeBackDescription },
        }.For("due", RewardDate.Value);
        if (gift.Rewards.Count == 0)
            yield break;
        rewards.AddPendingRewards(gift);
        RewardDate.SetValue(NextDate);
        _givenDates.Change<List<int>>(dates => dates.Add(CurrentDate));
        yield return Wait.Until(() => app.MainMenu.Queue.CanOpenView);
        yield return Wait.For(rewards.PayRoutine(gift));
    }

    IEnumerator<Wait> Greet(bool isInMenu)
    {
        // Another device may have greeted him already.
        yield return Wait.Until(() => app.IsFetchCompleted);
        // And his own clock does not say how long he was away.
        yield return Wait.Until(() => !IsDue || ServerTime.IsAvailable || !Connectivity.HasInternet);
        if (isInMenu)
            LoggedIn();
        if (CanGiveReward)
            yield return Wait.For(GiveReward());
    }
}
