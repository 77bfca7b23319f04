/*
 * Plays signing in, signing out and deleting an account in a running game whose data lie in a
 * temporary folder, and checks level, coins and sign-in across restarts and kills. The constructor
 * leaves each test in the main menu at level 5. A restart runs the callback in Start again, which
 * replaces _game, so the properties read through it and OpenMenu waits for the new menu. Another
 * device is a second folder with a copy of the cloud's database. SignIn, SignOut and Tap work the
 * views by the texts on their buttons.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Social;

namespace TessaSort.Tests.Screens;

public sealed class GameLoginTests : IDisposable
{
    /// <summary>
    /// What a first sign-in is expected to pay, from the login view as well as from a link.
    /// </summary>
    const int Reward = 100;

    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
    Player _player;
    Game _game = null!;
    /// <summary>
    /// Read only when a game starts, so a change takes effect with the next restart and not in the
    /// running game.
    /// </summary>
    Failure _cloud;

    public GameLoginTests()
    {
        // Start has to come first, because its callback sets the _game that the next line uses.
        _player = Start(_folder);
        _game.App.Level.SetValue(5);
        OpenMenu();
    }

    GameLogin Login => _game.Screens.GameLogin;

    /// <summary>
    /// Google is second in the list. Tests that need an account of another kind take the first.
    /// </summary>
    AccountConnectSystem Google => Login.ConnectSystems[1];

    int Coins => _game.Economy.Coin.Balance;

    /// <summary>
    /// The player goes before the folder, so that its files are no longer in use when they are
    /// deleted. The errors come last, so a failure there still leaves no folder behind.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        Directory.Delete(_folder, recursive: true);
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void The_first_sign_in_pays_once_whenever_the_game_ends()
    {
        int coins = Coins;
        // Each round kills the game one frame later than the round before, until a sign-in
        // outlives the kill. The limit of 40 only ends a loop that would never succeed.
        for (int frames = 0; frames < 40 && !Google.IsLoggedIn; frames++)
        {
            SignIn(frames);
            _player.KillAndRestart();
            OpenMenu();
            // Sign-in and reward must be kept together: after a kill there are either both or
            // neither.
            Assert.Equal(coins + (Google.IsLoggedIn ? Reward : 0), Coins);
        }
        Assert.True(Google.IsLoggedIn);
        // He signs out, and in again.
        SignOut();
        // The second time the view ends with "Okay" and not with "Collect", since there is nothing
        // more to pay.
        SignIn(60);
        Tap("Okay");
        _player.Restart();
        OpenMenu();
        Assert.Equal((coins + Reward, true), (Coins, Google.IsLoggedIn));
    }

    [Fact]
    public void Progress_from_elsewhere_comes_with_the_next_start_and_has_had_its_reward()
    {
        string first = BeginOnAnotherDevice();
        long coins = InCloud(first, "Coin");
        int beginning = Coins;
        SignIn(60);
        // The running game keeps its own progress, level 3; the account's level 30 arrives only
        // with the restart that "Okay" asks for.
        Assert.Equal((3, beginning), (_game.App.Level.Value, Coins));
        Assert.False(_player.Device.WantsToQuit);
        Tap("Okay");
        Assert.True(_player.Device.WantsToQuit);
        _player.Restart();
        OpenMenu();
        _player.Wait(3);
        Assert.Equal((30, coins), (_game.App.Level.Value, (long)Coins));
        Assert.True(Google.IsLoggedIn);
        // Signed out, it is what it was before.
        _player.World.Root.Add(new AccountConnectLogoutView(_player.Device, Google)).Do();
        // Signing out wipes the database, and the restart after it has to bring back the level and
        // coins from before the sign-in.
        _player.WaitUntil(() => DBManager.IsWiped);
        _player.Wait(1);
        Tap("Okay");
        Assert.True(_player.Device.WantsToQuit);
        _player.Restart();
        OpenMenu();
        Assert.Equal((3, beginning), (_game.App.Level.Value, Coins));
        Assert.False(Google.IsLoggedIn);
        // Nobody has been paid on this device, yet nothing is offered, because the account had its
        // reward on the first one.
        Assert.Empty(Login.GetConnectionRewards(AccountConnectViewOpenSource.login_view).Rewards);
    }

    [Fact]
    public void Who_sees_whose_progress_would_come_can_keep_his_own()
    {
        long coins = InCloud(BeginOnAnotherDevice(), "Coin");
        int mine = Coins;
        SignIn(60);
        // The first two pills show the level and coins of the account, not those of this device.
        var texts = _player.Find<AccountProgressView>().FindAll<Pill>().Take(2).Select(static pill => pill.Text);
        Assert.Equal(["Level 30", CustomUtilities.FormatNumberWithSpaces((int)coins)], texts);
        // A level written while the question is open is dropped: "Cancel" goes back to the 3 from
        // before. The 4 written after that is kept over the restart.
        _game.App.Level.SetValue(7);
        Tap("Cancel");
        Assert.Equal((3, false, false), (_game.App.Level.Value, Google.IsLoggedIn, _player.Device.WantsToQuit));
        // Whoever cancels has not used up his reward.
        Assert.NotEmpty(Login.GetConnectionRewards(AccountConnectViewOpenSource.login_view).Rewards);
        _game.App.Level.SetValue(4);
        _player.Restart();
        OpenMenu();
        Assert.Equal((4, mine, false), (_game.App.Level.Value, Coins, Google.IsLoggedIn));
    }

    [Fact]
    public void Without_a_cloud_nobody_plays_on_with_what_is_another_ones()
    {
        string first = BeginOnAnotherDevice();
        int coins = (int)InCloud(first, "Coin");
        // A begun board belongs to the old progress and must be gone after the switch, while the
        // music setting stays as it is on this device.
        _game.Board.SaveJson.SetValue("a board that was begun");
        _game.App.MusicEnabled.SetValue(false);
        SignIn(60);
        Tap("Okay");
        // What he still does here is nobody's.
        _game.App.Level.SetValue(4);
        // From here the game has to start with the account's progress although the cloud cannot be
        // reached.
        _cloud = Failure.Offline;
        _player.Restart();
        OpenMenu();
        Assert.Equal((30, coins, ""), (_game.App.Level.Value, Coins, _game.Board.SaveJson.Value));
        Assert.False(_game.App.MusicEnabled);
        // Earned while offline. Once the cloud is back, these 50 must arrive in the account's
        // state.
        _game.Economy.Coin.DebugSet(coins + 50);
        _cloud = Failure.None;
        _player.Restart();
        OpenMenu();
        _game.Remote.UserProgress.SaveFullState();
        _player.Wait(1);
        // The device's own state still says 3: neither the account's 30 nor the 4 set after "Okay"
        // has got into it.
        Assert.Equal((coins + 50L, 3L), (InCloud(first, "Coin"), InCloud(DeviceId.Value!, "Level")));
        SignOut();
        _cloud = Failure.Offline;
        _player.Restart();
        OpenMenu();
        // Back to level 3 without a cloud, so the own progress must also be had offline.
        Assert.Equal((3, false), (_game.App.Level.Value, _game.App.MusicEnabled.Value));
    }

    [Fact]
    public void What_is_left_where_an_account_began_is_a_copy_for_whoever_plays_there_next()
    {
        SignIn(60);
        Tap("Collect");
        _player.Wait(3);
        int coins = Coins;
        var rankings = _game.Screens.Social.LeaderboardSystem;
        // Gives him one completed level in the ranking, which has to be 0 for his sister and 1
        // again on his next device.
        rankings.LevelComplete();
        SignOut();
        // His sister spends his coins, and has an account of her own.
        _game.App.Level.SetValue(6);
        _game.Economy.Coin.DebugSet(10);
        SignInSister();
        _player.WaitUntil(() => Login.IsSignedIn);
        _player.Wait(1);
        // His place has gone with him.
        Assert.Equal(0, rankings.LevelsCompletedInCurrentLeaderboard);
        GoToAnotherDevice();
        SignIn(60);
        Tap("Okay");
        _player.Restart();
        OpenMenu();
        // He gets the 5 and the coins he signed out with, not the 6 and 10 that his sister made of
        // the copy.
        Assert.Equal((5, coins), (_game.App.Level.Value, Coins));
        Assert.Equal(1, _game.Screens.Social.LeaderboardSystem.LevelsCompletedInCurrentLeaderboard);
        SignOut();
        _player.Restart();
        OpenMenu();
        SignInSister();
        _player.Tap("Okay");
        _player.Restart();
        OpenMenu();
        // Her account holds what she had when she signed in, untouched by his visit in between.
        Assert.Equal((6, 10), (_game.App.Level.Value, Coins));

        // Goes straight to Login with the first system, so no login view is opened.
        void SignInSister()
        {
            Login.SignIn(Login.ConnectSystems[0], Login.GetConnectionRewards(AccountConnectViewOpenSource.settings), static _ => { });
            _player.Tap("That’s me");
        }
    }

    [Fact]
    public void Killed_at_any_step_neither_progress_is_lost()
    {
        string first = BeginOnAnotherDevice();
        // Own coins and the account's together. Comparing the sum at the end shows that no switch
        // lost coins or paid twice.
        long coins = Coins + InCloud(first, "Coin");
        int frames = 0;
        // Kills one frame later each round. Until a sign-in holds, each start must show level 3
        // again.
        for (; frames < 60 && !Google.IsLoggedIn; frames++)
        {
            Assert.Equal(3, _game.App.Level.Value);
            SignIn(frames);
            // As long as he has not said so, nothing changes.
            if (_player.World.Root.Find<AccountProgressView>() is not null && frames % 2 == 0)
                Tap("Okay");
            // In odd rounds the question, if it is there, is killed unanswered, and that must
            // count as a no.
            _player.KillAndRestart();
            OpenMenu();
        }
        // At least three rounds means that kills also hit the sign-in before it was complete;
        // below 60 means that it did hold in the end.
        Assert.InRange(frames, 3, 59);
        Assert.Equal(30, _game.App.Level.Value);
        Assert.Equal((30L, 3L), (InCloud(first, "Level"), InCloud(DeviceId.Value!, "Level")));
        // The same for signing out: level 30 stays until the sign-out has outlived a kill, and
        // then it is 3.
        for (frames = 0; frames < 60 && Google.IsLoggedIn; frames++)
        {
            Assert.Equal(30, _game.App.Level.Value);
            _player.World.Root.Add(new AccountConnectLogoutView(_player.Device, Google)).Do();
            for (int i = 0; i < frames; i++)
                _player.Frame();
            _player.KillAndRestart();
            OpenMenu();
        }
        Assert.Equal((3, false), (_game.App.Level.Value, Google.IsLoggedIn));
        // Both states in the cloud are as before, so no kill wrote one progress over the other.
        Assert.Equal((30L, 3L), (InCloud(first, "Level"), InCloud(DeviceId.Value!, "Level")));
        // He has had his thank-you on the first device.
        Assert.Equal(coins, Coins + InCloud(first, "Coin"));
        Assert.Empty(Login.GetConnectionRewards(AccountConnectViewOpenSource.deeplink).Rewards);
    }

    [Fact]
    public void Who_played_on_as_somebody_who_is_deleted_has_his_own_progress_again()
    {
        string first = BeginOnAnotherDevice();
        int coins = Coins;
        SignIn(60);
        Tap("Okay");
        _player.Restart();
        OpenMenu();
        _game.Remote.UserProgress.SaveFullState();
        _player.Wait(1);
        Assert.Equal(30, _game.App.Level.Value);
        // Deletes the very player he is playing as, while the game runs.
        var deletion = _game.Remote.AccountRequests.Delete(new(first, first));
        _player.WaitUntil(() => deletion.IsCompleted);
        // The first start has to give him back his own progress, and the second shows that it
        // stays so.
        for (int start = 0; start < 2; start++)
        {
            _player.Restart();
            OpenMenu();
            Assert.Equal((3, coins, false), (_game.App.Level.Value, Coins, Google.IsLoggedIn));
        }
    }

    [Fact]
    public void A_link_leads_to_the_accounts_and_pays_once_and_the_settings_pay_nothing()
    {
        int coins = Coins;
        foreach (string link in new[] { "offerenabled=false", "OfferEnabled=true", "offerenabled=TRUE" })
        {
            // Checked before each link, so it judges the one before: "offerenabled=false" opens
            // nothing, nor does "OfferEnabled=true", as the key must be in small letters. The
            // value may be in capitals: after "TRUE" the sign-in button is there to tap.
            Assert.Null(_player.World.Root.Find<GameLoginView>());
            _game.Remote.DeepLinkSystem.Open($"tessasort://connections?{link}");
            _player.Wait(0.5f);
        }
        TapSignIn();
        _player.Wait(0.5f);
        Tap("That’s me");
        _player.Wait(1);
        Tap("Collect");
        _player.Wait(3);
        Assert.Equal(coins + Reward, Coins);
        // The same page leads out again, and no other account in.
        _game.Screens.MainMenuState.OpenSettings!();
        _player.Wait(0.5f);
        Tap("My account");
        _player.Wait(0.5f);
        // With Google signed in, the other account cannot be added.
        Assert.False(_player.World.Root.FindAll<Button>().Single(button => button.Text == "Sign in with Facebook").IsEnabled);
        Tap("Sign out of Google");
        _player.Wait(0.5f);
        Tap("Sign out");
        _player.Wait(1);
        Tap("Okay");
        _player.Wait(0.5f);
        // Makes the reward look unclaimed, so the unchanged coins below show that the settings
        // themselves do not pay.
        Login.HasClaimedConnectionsRewards.SetValue(false);
        _game.Screens.MainMenuState.OpenSettings!();
        _player.Wait(0.5f);
        Tap("Sign in");
        _player.Wait(0.5f);
        TapSignIn();
        _player.Wait(0.5f);
        Tap("That’s me");
        _player.Wait(1);
        Tap("Okay");
        _player.Wait(3);
        Assert.Equal((coins + Reward, true), (Coins, Google.IsLoggedIn));
    }

    [Fact]
    public void A_link_waits_for_the_main_menu()
    {
        _player.Restart();
        // Opened right after the restart, before the menu is there; the link must be kept until
        // then.
        _game.Remote.DeepLinkSystem.Open("tessasort://connections?offerenabled=true");
        OpenMenu();
        Assert.NotNull(_player.World.Root.Find<GameLoginView>());
    }

    [Fact]
    public void The_player_can_wear_the_picture_of_his_account()
    {
        var profile = _game.Screens.Social.UserProfile;
        int face = profile.AvatarId;
        UIView.Open(() => new UserProfileView(_game.Screens.Social));
        _player.Wait(1);
        var picture = _player.Find<AccountConnectSystemFBAvatar>()!;
        _player.Tap(picture);
        _player.Wait(0.5f);
        // Back dismisses the sign-in, so he keeps his old face and the picture is not selected.
        _player.Device.SetBack(true);
        _player.Wait(0.5f);
        Assert.Equal((face, false), (profile.AvatarId, picture.IsSelected));
        Tap("Try again");
        _player.Wait(0.5f);
        Tap("That’s me");
        _player.Wait(1);
        Assert.Equal((UserProfileAvatars.SPEACIAL_AVATAR_ID, true), (profile.AvatarId, picture.IsSelected));
        var photo = _game.Remote.Outside.Images.Load(profile.ImageURL);
        _player.WaitForOthers(() => photo.IsCompletedSuccessfully);
        // Only the picture comes from the account; the name stays the default one.
        Assert.Equal(UserInfo.DefaultUserName, profile.Name);
        // Others see it only as long as he is signed in.
        _player.World.Root.Add(new AccountConnectLogoutView(_player.Device, Login.ConnectSystems[0])).Do();
        _player.WaitUntil(() => !Login.IsSignedIn);
        Assert.Equal(0, profile.AvatarId);
    }

    [Fact]
    public void Who_says_no_can_try_again()
    {
        Open();
        TapSignIn();
        _player.Wait(0.5f);
        _player.Device.SetBack(true);
        _player.Wait(0.5f);
        Tap("Try again");
        _player.Wait(0.5f);
        Tap("That’s me");
        _player.Wait(1);
        // Single also proves that the login view and the failed attempt's view are closed.
        Assert.IsType<GameLoginSuccessView>(Assert.Single(_player.World.Root.FindAll<UIView>()));
    }

    [Fact]
    public void Who_was_deleted_by_another_device_is_not_signed_in_any_more()
    {
        SignIn(60);
        Tap("Collect");
        _player.Wait(3);
        // Deletes the player and his account in the cloud behind the game's back, as another
        // device would.
        _ = _game.Remote.Outside.Cloud.Delete([DeviceId.Value!, $"google:{Google.AccountUserId}"]);
        _player.Wait(1);
        // The game learns of the deletion by this save. It signs him out but leaves him his level
        // 5.
        _game.Remote.UserProgress.SaveFullState();
        _player.Wait(1);
        Assert.Equal((false, 5), (Google.IsLoggedIn, _game.App.Level.Value));
    }

    [Fact]
    public void A_sign_in_that_never_returns_is_given_up_and_a_slow_reader_is_not()
    {
        // A sign-in that gets no answer at all, neither yes nor no.
        _game.Remote.Outside.Settings.Failures.SignIn = Failure.Silent;
        Open();
        TapSignIn();
        _player.Wait(4.5f);
        Assert.Null(_player.World.Root.Find<GameLoginFailView>());
        // A minute away must not use up the patience: after 4.5 + 4.5 seconds of looking on there
        // is still no failure, and one second later there is.
        _player.LookAway(60);
        _player.Wait(4.5f);
        Assert.Null(_player.World.Root.Find<GameLoginFailView>());
        _player.Wait(1);
        _game.Remote.Outside.Settings.Failures.SignIn = Failure.None;
        Tap("Try again");
        // A minute in front of the open sheet is no silence, so he can still say yes.
        _player.Wait(60);
        Tap("That’s me");
        _player.Wait(1);
        Assert.NotNull(_player.Find<GameLoginSuccessView>());
    }

    /// <summary>
    /// In the first two cases the sign-in fails; in the last two only the server does.
    /// </summary>
    [Theory]
    [InlineData(Failure.Offline, Failure.None)]
    [InlineData(Failure.ErrorReply, Failure.None)]
    [InlineData(Failure.None, Failure.ErrorReply)]
    [InlineData(Failure.None, Failure.Empty)]
    public void A_sign_in_that_fails_changes_nothing(Failure signIn, Failure server)
    {
        int coins = Coins;
        (_game.Remote.Outside.Settings.Failures.SignIn, _game.Remote.Outside.Settings.Failures.Server) = (signIn, server);
        SignIn(60);
        Assert.NotNull(_player.Find<GameLoginFailView>());
        _player.Restart();
        OpenMenu();
        Assert.Equal((false, coins), (Google.IsLoggedIn, Coins));
    }

    [Theory]
    [InlineData(Failure.None)]
    [InlineData(Failure.ErrorReply)]
    public void Deleting_the_account_ends_the_game_or_changes_nothing(Failure server)
    {
        bool isDeleted = server == Failure.None;
        SignIn(60);
        Tap("Collect");
        _player.Wait(3);
        int coins = Coins;
        // Kept now, as it is searched for in the files when the account may be gone.
        string account = Google.AccountUserId;
        // Set only after the sign-in, which needs a working server itself.
        _game.Remote.Outside.Settings.Failures.Server = server;
        _game.Screens.MainMenuState.OpenSettings!();
        _player.Wait(0.5f);
        Tap("Delete account");
        _player.Wait(0.5f);
        Tap("Delete");
        _player.Wait(1);
        Tap("Okay");
        Assert.Equal(isDeleted, _player.Device.WantsToQuit);
        _game.Remote.Outside.Settings.Failures.Server = Failure.None;
        _player.LookAway();
        _player.Restart();
        _player.Wait(5);
        // Deleted, he begins again at level 1. If the server refused, he is still signed in at
        // level 5.
        Assert.Equal((isDeleted ? 1 : 5, !isDeleted), (_game.App.Level.Value, Google.IsLoggedIn));
        Assert.Equal(isDeleted, Coins < coins);
        // Not even between the lines of a database.
        Assert.Equal(!isDeleted, Directory.GetFiles(_folder, "*.db").Any(file => File.ReadAllText(file).Contains(account)));
    }

    [Fact]
    public void Nobody_finds_a_player_in_the_log_or_the_reports()
    {
        var lines = new List<string>();
        // Listens before the restart, so that what is logged while starting is searched too.
        Log.Written += Listen;
        _player.Restart();
        OpenMenu();
        SignIn(60);
        _player.World.Root.Add(new AccountDeletionView(_player.Device, _game.Remote.UserProgressDeletion)).Do();
        string account = Google.AccountUserId;
        // They end with his account.
        string[] reports = [];
        // Reads the reports anew until the wipe, so the last reading before it is what remains to
        // be searched.
        _player.WaitUntil(() =>
        {
            if (!DBManager.IsWiped)
                reports = _player.ReadReports();
            return DBManager.IsWiped;
        });
        // The event is static and would otherwise hold on to this list after the test.
        Log.Written -= Listen;
        Assert.Contains("\"socialPlatform\":\"Google\"", Assert.Single(reports, line => line.Contains("social_connect")));
        lines.AddRange(reports);
        Assert.DoesNotContain(lines, line => line.Contains(DeviceId.Value!) || line.Contains(account));

        void Listen(LogLine line)
        {
            // The log may be written from more than one thread, and a List does not bear that.
            lock (lines)
                lines.Add($"{line}");
        }
    }

    /// <summary>
    /// The first invitation comes at level 17, not at 16. After one, 48 hours must have passed; 47
    /// are too few. After three, 500 hours do not help at level 17, but level 20, a multiple of the
    /// interval 10, invites after a single hour. A buyer is not invited while IsPremium is false.
    /// </summary>
    [Theory]
    // Shown, hours since then, level, and whether he has bought something.
    [InlineData(true, 0, 0, 17)]
    [InlineData(false, 0, 0, 16)]
    [InlineData(false, 1, 47, 17)]
    [InlineData(true, 1, 48, 17)]
    [InlineData(false, 3, 500, 17)]
    [InlineData(true, 3, 1, 20)]
    [InlineData(false, 0, 0, 17, true)]
    public void A_player_is_invited_now_and_then(bool isInvited, int shown, int hoursAgo, int level, bool isPremium = false)
    {
        var rules = Login.RemoteConfig.Data;
        (rules.AbsoluteLevelInterval, rules.IsPremium) = (10, false);
        _game.App.Level.SetValue(level);
        _game.App.PremiumUser.SetValue(isPremium);
        // The time is in seconds, hence 3600 for each hour, and 0 if it was never shown.
        Login.SaveDataJson.Write(
            new GameLoginSaveData { LifetimeShownCount = shown, LastShowTime = shown > 0 ? ServerTime.NowEpoch - hoursAgo * 3600 : 0 }
        );
        Assert.Equal(isInvited, Login.CanShowLoginView);
        // A claimed reward ends the invitations, whatever the other rules say.
        Login.HasClaimedConnectionsRewards.SetValue(true);
        Assert.False(Login.CanShowLoginView);
    }

    [Fact]
    public void The_banner_is_there_until_somebody_has_signed_in_and_pays_what_it_says()
    {
        var rules = Login.BannerConfig.Data;
        // Each condition is broken alone: first a reward type that does not exist, then a valid
        // reward without the offer.
        rules.Reward = new(7, "Nonsense");
        Assert.Null(Login.MakeBanner(() => { }));
        rules.Reward = new(7, "Coins");
        rules.IsFreemiumOffer = false;
        Assert.Null(Login.MakeBanner(() => { }));
        rules.IsFreemiumOffer = true;
        int coins = Coins;
        Login.MakeBanner(() => { })!.Clicked!();
        _player.Wait(0.5f);
        TapSignIn();
        _player.Wait(0.5f);
        Tap("That’s me");
        _player.Wait(1);
        Tap("Collect");
        _player.Wait(3);
        // The banner's own 7 are paid, not the usual 100.
        Assert.Equal(coins + 7, Coins);
        Assert.Null(Login.MakeBanner(() => { }));
    }

    [Fact]
    public void The_invitation_comes_after_a_won_level_and_does_not_come_back_at_once()
    {
        _game.App.Level.SetValue(17);
        // It waits for a visit without the daily gift.
        Documents.Give(_player.Device, "DailyRewardsRemoteConfig", "{}");
        // The first start after a win invites. The second follows at once, and the invitation just
        // shown holds it back.
        foreach (bool isInvited in new[] { true, false })
        {
            // Set before the restart, because it is the next start that looks whether a level was
            // won.
            _game.Level.IsLevelComplete.SetValue(true);
            _player.Restart();
            OpenMenu();
            Assert.Equal(isInvited, _player.World.Root.Find<GameLoginView>() is not null);
        }
    }

    // Only the cloud is the same. What the first device had is in it, and belongs to an account.
    string BeginOnAnotherDevice()
    {
        _game.App.Level.SetValue(30);
        SignIn(60);
        Tap("Collect");
        _player.Wait(3);
        _game.Remote.UserProgress.SaveFullState();
        _player.Wait(3);
        // Must be read before the switch, since the other folder makes another device with its own
        // id.
        string first = DeviceId.Value!;
        GoToAnotherDevice();
        return first;
    }

    void GoToAnotherDevice()
    {
        // Disposed before the copy, so that the cloud's file is complete and no longer in use.
        _player.Dispose();
        string other = Directory.CreateDirectory(Path.Combine(_folder, "other")).FullName;
        // Copy throws if the target exists, so a test can change devices only once.
        File.Copy(Path.Combine(_folder, "cloud.db"), Path.Combine(other, "cloud.db"));
        _player = Start(other);
        _game.App.Level.SetValue(3);
        OpenMenu();
    }

    void SignOut()
    {
        // Taken beforehand, because after signing out there is no active system left to ask.
        var system = Login.GetActiveConnectSystem()!;
        _player.World.Root.Add(new AccountConnectLogoutView(_player.Device, system)).Do();
        _player.WaitUntil(() => !system.IsLoggedIn);
        _player.Wait(1);
        Tap("Okay");
    }

    long InCloud(string player, string key)
    {
        var state = _game.Remote.Outside.Cloud.Get("UserState", player);
        // Lets the game run on until the answer is there, so Result does not block.
        _player.WaitUntil(() => state.IsCompleted);
        return (long)state.Result.Fields[key]!;
    }

    Player Start(string folder) =>
        new(
            device =>
            {
                _game = new(device);
                // Set before the game is handed over, so it already counts for what the game loads
                // while starting.
                _game.Remote.Outside.Settings.Failures.Cloud = _cloud;
                return _game;
            },
            folder
        );

    void OpenMenu()
    {
        // The menu alone is not enough: the login's rules must have arrived as well, or no
        // invitation could be judged.
        _player.WaitUntil(() => _game.App.MainMenu.View is not null && Login.RemoteConfig.IsValidUser);
        // It is the last to have its turn.
        _player.Wait(5);
    }

    void Open()
    {
        UIView.Open(() => new GameLoginView(Login, AccountConnectViewOpenSource.login_view));
        _player.Wait(0.5f);
    }

    // Says that it is he, and looks for some frames at what becomes of it.
    void SignIn(int frames)
    {
        Open();
        TapSignIn();
        _player.Wait(0.5f);
        // If the sign-in fails there may be no sheet, so the button is not taken for granted.
        if (_player.World.Root.Find<SignInSheet>() is not null)
            Tap("That’s me");
        // Few frames leave the sign-in half done for tests that kill the game; 60 see it through.
        for (int i = 0; i < frames; i++)
            _player.Frame();
    }

    void TapSignIn() => Tap("Sign in with Google");

    /// <summary>
    /// Takes the first active button with exactly this text and throws if there is none, so a
    /// missing view fails the test here.
    /// </summary>
    void Tap(string text) => _player.Tap(_player.World.Root.FindAll<Button>().First(button => button.IsActive && button.Text == text));
}
