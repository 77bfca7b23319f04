/*
 * Runs one game on a simulated clock and keeps beside it, as Owner, the plain progress that its
 * present player should have, so that a test can compare the two. Enter comes before other work on
 * a device, since it changes to its game and brings its clock up to the given age. Note carries
 * what was reached in the running season and week over to Owner, and so has to be called before
 * these end. SignOut sets Owner itself, but after SignIn and Answer the caller has to do it.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Screens;

namespace TessaSort.Tests.App;

/// <summary>A device with a clock of its own, on which several people play.</summary>
sealed class HouseholdDevice : IDisposable
{
    /// <summary>
    /// Describe gives the season this many steps, and Note counts no more than these.
    /// </summary>
    const int Steps = 40;

    /// <summary>
    /// The order is that of PlainProgress.Purses: coins, then what a free step, a step of the pass
    /// and a chest bring, as Describe sets them.
    /// </summary>
    static readonly IAPRewardType[] Purses = [RewardTypes.Coins, RewardTypes.Shuffle, RewardTypes.Replace, RewardTypes.Hammer];

    readonly SharedGame _shared;
    readonly SteppedTime _time = new();
    readonly string _userId;
    TimeSpan _slept;
    TimeSpan _wrong;

    public HouseholdDevice(string name, string folder, HouseholdDevice? other)
    {
        (Name, folder) = (name, Path.Combine(folder, name));
        // The link has to be there before SharedGame starts in this folder, so that both devices
        // use one cloud file.
        if (other is not null)
            File.CreateSymbolicLink(Path.Combine(Directory.CreateDirectory(folder).FullName, "cloud.db"), other._shared.CloudFile);
        _shared = new(folder, Describe, _time);
        Player.FramesPerSecond = 10;
        _userId = Game.App.UserId;
        // Both are the same object until somebody signs in to another's account; then Owner
        // changes and Own waits for the sign-out.
        Owner = Own = new($"who is at the {name}") { Level = Game.App.Level };
    }

    public string Name { get; }

    public Game Game => _shared.Game;

    public Player Player => _shared.Player;

    public SharedGame Shared => _shared;

    /// <summary>Whose progress is played here.</summary>
    public PlainProgress Owner { get; set; }

    /// <summary>What comes back when somebody else signs out.</summary>
    public PlainProgress Own { get; set; }

    public bool IsOwn => Game.App.UserId.Value == _userId;

    /// <summary>How much time there has been for it, also while it slept.</summary>
    public TimeSpan Age => new TimeSpan(_time.GetTimestamp()) + _slept;

    public bool IsClockWrong => _wrong != default;

    public AccountConnectSystem? Account => Game.Remote.AccountConnectAuthStatus.GetActiveConnectSystem();

    /// <summary>Somebody sits down at it. Until then it was open, or has slept.</summary>
    public void Enter(TimeSpan age, bool hasSlept = false)
    {
        _shared.Enter();
        // Time does not go back: a device that is already as old as asked, or older, is only
        // entered.
        var away = age - Age;
        if (away <= TimeSpan.Zero)
            return;
        if (!hasSlept)
        {
            _time.Advance(away);
            return;
        }
        // Asleep, only the calendar goes on. What the timestamp misses is added up here, so that
        // Age comes out as the age asked for.
        _slept += away;
        _time.Calendar += away;
    }

    public void SetClock(TimeSpan wrong)
    {
        Player.Restart();
        // Only the difference to the last error is added, so errors do not pile up: from 5 hours
        // ahead to 3 behind, the calendar moves by -8. Age does not read the calendar and stays as
        // it is.
        _time.Calendar += wrong - _wrong;
        _wrong = wrong;
        Player.Restart();
        Player.Wait(2);
    }

    public int[] CountPurses() => [.. Purses.Select(Game.Economy.RewardHandler.CountOf)];

    public int CountWaitingPasses() =>
        new[] { "PendingRewards", "WaitingRewards" }.Sum(static key =>
            DBManager.GetString(null, key).Split($"\"{RewardTypes.GoldPass.Name}\"").Length - 1
        );

    public void CloseAll()
    {
        // The views are gathered into an array first, so that closing one cannot disturb the
        // search through the tree.
        foreach (var view in Player.World.Root.FindAll<UIView>().Where(static view => view.IsActive).ToArray())
            if (view is RewardStage)
                Player.Tap(System.Numerics.Vector2.Zero);
            else
                view.Close();
    }

    /// <summary>What he sees in the menu by himself: what is over ends, and what is new begins.</summary>
    public void OpenMenu()
    {
        Player.Wait(0.5f);
        CloseAll();
        Game.BattlePass.EvenEnded();
        Game.BattlePass.InviteAccepted();
        Game.Quests.WeeklyQuestSystem.MainMenuInit();
        Player.Frame();
        CloseAll();
    }

    public void TakeAll()
    {
        Game.Quests.WeeklyQuestSystem.PayOut();
        Game.BattlePass.Claim([.. Game.BattlePass.ClaimableSlots]);
        Player.Frame();
    }

    /// <summary>How far he is counts for good.</summary>
    public void Note()
    {
        // The larger level stays, so a device that has not heard of the newest one takes nothing
        // from the owner.
        Owner.Level = Math.Max(Owner.Level, Game.App.Level);
        var season = Game.BattlePass.Season;
        // The season's number goes into a set, so noting the same pass again, here or on another
        // device, does not count it twice.
        if (season.Paid.Contains(RewardTypes.GoldPass.Name))
            Owner.SeasonsWithPass.Add(season.Run);
        if (season.IsRunning)
            Reach(Owner.Seasons, season.Run, Math.Min(Steps, season.CheckPointIndex));
        var week = Game.Quests.WeeklyQuestSystem.SaveData;
        // Stars count for missions that are no longer in progress. The shares are those of the
        // chests in Describe: of 50 stars they need 17, 33 and 50, rounded down, so 34 stars make
        // two chests. Without the check for 0, a week with no stars would count as three.
        int stars = week.WeekUserData.Where(static mission => !mission.IsInProgress).Sum(static mission => mission.StarsCount);
        if (week.TotalStars > 0)
            Reach(Owner.Weeks, week.Run, new[] { 34, 67, 100 }.Count(share => stars >= share * week.TotalStars / 100));

        static void Reach(Dictionary<int, int> runs, int run, int now) => runs[run] = Math.Max(now, runs.GetValueOrDefault(run));
    }

    /// <returns>False when he cannot; otherwise whose progress comes is to be seen.</returns>
    public bool SignIn(string provider, out bool isElsewhere)
    {
        CloseAll();
        var system = Game.Remote.AccountConnectAuthStatus.ConnectSystems.First(system => system.AccountDisplayName == provider);
        var login = Game.Screens.GameLogin;
        bool isBusy = true;
        login.SignIn(system, login.GetConnectionRewards(AccountConnectViewOpenSource.settings), busy => isBusy = busy);
        // The wait also answers the question on the way, since the sign-in does not end its busy
        // state before somebody has tapped the button.
        Player.WaitUntil(() =>
        {
            if (Find("That’s me") is { } me)
                Player.Tap(me);
            return !isBusy;
        });
        Player.Wait(0.5f);
        isElsewhere = Player.World.Root.Find<AccountProgressView>() is not null;
        // True also while the other progress is only shown and not yet accepted; then Answer has
        // to follow.
        return system.IsLoggedIn || isElsewhere;
    }

    /// <summary>He has seen whose progress comes.</summary>
    public void Answer(bool isYes)
    {
        Player.Tap(Find(isYes ? "Okay" : "Cancel")!);
        Player.Restart();
        Player.Wait(2);
    }

    public bool SignOut()
    {
        CloseAll();
        Player.Wait(1);
        // Both are read before the logout, which changes what the properties say.
        var (account, isOwn) = (Account!, IsOwn);
        Player.World.Root.Add(new AccountConnectLogoutView(Player.Device, account)).Do();
        Player.WaitUntil(() => Find("Okay") is not null);
        // The button appears after a failure too. If the account is still logged in then, nobody
        // has left, and Owner stays.
        if (account.IsLoggedIn)
            return false;
        Player.Tap(Find("Okay")!);
        // Who leaves his own account goes on with a copy of it, counted before more time passes.
        // Who leaves another's gets back what was here before, after a restart.
        if (isOwn)
            Own = Copy();
        else
            Player.Restart();
        Player.Wait(2);
        Owner = Own;
        return true;
    }

    public void Dispose() => _shared.Dispose();

    // What others have not told yet is not in it.
    PlainProgress Copy()
    {
        var (season, week) = (Game.BattlePass.Season, Game.Quests.WeeklyQuestSystem.SaveData);
        // The false group holds the free steps and the true group those of the pass; a group
        // without entries counts as 0.
        var steps = season.Paid.Where(static name => name.StartsWith("battle_pass_", StringComparison.Ordinal)).ToLookup(IsOfPass);
        return Owner.Copy(
            Game.App.Level,
            CountPurses(),
            CountWaitingPasses(),
            season.IsRunning ? (season.Run, steps[false].Count(), steps[true].Count()) : default,
            (week.Run, week.Paid.Count)
        );
    }

    static bool IsOfPass(string name) => name.Contains("_paid_");

    Button? Find(string text) => Player.World.Root.FindAll<Button>().LastOrDefault(button => button.IsActive && button.Text == text);

    // A level is a step of the season.
    static void Describe(Device device)
    {
        Documents.Silence(device);
        const string step = """
            {"KeysCount": 1, "FreeRewardsList": [{"Type": "Shuffle", "Amount": 1}], "PaidRewardsList": [{"Type": "Replace", "Amount": 1}]}
            """;
        Documents.Give(
            device,
            "BattlePassRemoteConfig",
            $$"""{"IsEnabled": true, "FeatureEnabled": true, "CheckPoints": [{{string.Join(", ", Enumerable.Repeat(step, Steps))}}]}"""
        );
        Documents.Give(device, "GameEventsConfig", """{"GameEvents": [{"Type": "BattlePass", "StartDay": 1, "EndDay": 31}]}""");
        // Note counts chests by the same three shares, so both places have to change together.
        var chests = new[] { 34, 67, 100 }.Select(static share =>
            $$"""{"RewardAtStarsCount": {{share}}, "Reward": [{"Type": "Hammer", "Amount": 1}]}"""
        );
        string week = $$"""{"RewardsList": [{{string.Join(", ", chests)}}]}""";
        Documents.Give(
            device,
            "WeeklyQuestRemoteConfig",
            $$"""
            {"IsEnabled": true, "FeatureEnabled": true, "NewMissionsEnabled": true, "RewardsData": [{{string.Join(
                ", ",
                Enumerable.Repeat(week, 12)
            )}}]}
            """
        );
        Documents.Give(
            device,
            "DailyRewardsRemoteConfig",
            $$"""{"ViewEnabled": true, "FreeRewards": [{"Type": "Coins", "Count": {{PlainProgress.GiftOfDay}}}]}"""
        );
        device.Preferences.SetInt("Level", 120);
    }
}
