/*
 * Plays 500 random steps on three devices that share one cloud, and does the same in plain sums on
 * PlainProgress objects. Each step may change the device, then does one thing and notes what was
 * reached; after every 50, Compare lets the devices hear of each other and checks that game and
 * sums agree. One common age, _age, keeps the device clocks together, so a device is entered
 * through GoTo, which brings it up to that age. Whatever pays or spends in the game has to change
 * Owner too, directly or through Note.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Services;

namespace TessaSort.Tests.App;

/// <summary>
/// A player has two devices and an account, his sister an account of her own, and a guest another device. They play, buy, sign in and out, change
/// the device without waiting, leave it open for days or pull its plug, and have what the plain rules say.
/// </summary>
[Long]
public sealed class HouseholdTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
    readonly List<HouseholdDevice> _devices = [];
    readonly Dictionary<string, PlainProgress> _accounts = [];
    /// <summary>
    /// Counted on the last device made, and taken as the start for all three.
    /// </summary>
    readonly int[] _atStart;
    Random _random = new(0);
    TimeSpan _age;
    HouseholdDevice _device = null!;

    public HouseholdTests()
    {
        foreach (string name in new[] { "desk", "laptop", "guest's device" })
        {
            _devices.Add(new(name, _folder, _devices.FirstOrDefault()));
            GoTo(_devices[^1]);
        }
        _atStart = _device.CountPurses();
    }

    PlainProgress Owner => _device.Owner;

    Game Game => _device.Game;

    public void Dispose()
    {
        // The games are closed before the folder with their files is deleted.
        foreach (var device in _devices)
            device.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <param name="hasWrongClocks">Then nobody can say which day's gift it is.</param>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void Everybody_has_what_the_plain_rules_say(int seed, bool hasWrongClocks)
    {
        // The seed fixes the whole run, so a failing one can be played again. An additional draw
        // changes all that comes after it.
        _random = new(seed);
        for (int step = 1; step <= 500; step++)
        {
            // He stays for a while.
            if (_random.Next(4) == 0)
                GoTo(_devices[_random.Next(_devices.Count)], hasSlept: _random.Next(3) == 0);
            if (_random.Next(12) == 0 && hasWrongClocks)
                SetClock();
            else
                Do(_random.Next(24), hasWrongClocks);
            if (_device.IsClockWrong)
                // It may be long until he comes to this run again.
                _device.TakeAll();
            _device.Note();
            if (step % 50 == 0)
                Compare(hasWrongClocks);
        }
    }

    void Do(int what, bool hasWrongClocks)
    {
        int count = _random.Next(1, 30);
        // A case whose condition fails leaves its number to the cases below. So 4 with 100 coins
        // or fewer wins a level, 9 without an open mission and 12 with wrong clocks are an
        // interruption, and 19 with an account does nothing.
        switch (what)
        {
            case < 4:
                Say($"wins {count} coins");
                Give(RewardTypes.Coins, count);
                Owner.Coins += count;
                break;
            // At most 29 are spent, so with more than 100 there the balance cannot run out.
            case < 6 when Game.Economy.Coin.Balance > 100:
                Say($"spends {count} coins");
                Game.Economy.Coin.Spend(count, "shop");
                _device.Player.Frame();
                Owner.Coins -= count;
                break;
            case < 9:
                _device.OpenMenu();
                Say("wins a level");
                Game.App.Level.ApplyChange(1);
                Game.BattlePass.LevelComplete();
                _device.Player.Frame();
                break;
            case 9 when Game.Quests.WeeklyQuestSystem.SaveData.WeekUserData.Find(static mission => mission.IsInProgress) is { } mission:
                Say($"does mission {mission.MissionId}");
                Game.Quests.WeeklyQuestSystem.OnMissionUpdated(mission.MissionType, mission.MissionSubType, mission.RequiredCount);
                // The week may be over in the next frame.
                _device.Note();
                _device.Player.Frame();
                break;
            case 10:
                Say("takes all that he can take");
                _device.TakeAll();
                break;
            case 11 when _random.Next(4) == 0:
                _device.OpenMenu();
                Say("buys a pass");
                Give(RewardTypes.GoldPass, 1);
                Owner.Passes++;
                break;
            case 12 when !hasWrongClocks:
                TakeGiftOfDay();
                break;
            case < 15:
                Say("is interrupted");
                // Half of the time the state is saved just before the kill, so both saved and
                // unsaved progress meet it.
                if (_random.Next(2) == 0)
                    Game.Remote.UserProgress.SaveFullState();
                _device.Player.Wait(_random.Next(15) / 10f);
                _device.Player.KillAndRestart();
                _device.Player.Wait(_random.Next(20) / 10f);
                break;
            case 15:
                Say("closes the game, and starts it again");
                _device.Player.Restart();
                _device.Player.Wait(2);
                break;
            case 16:
                _device.Shared.Connection = _random.Next(6) switch
                {
                    0 => Failure.Offline,
                    1 => Failure.Slow,
                    2 => Failure.ErrorReply,
                    _ => Failure.None,
                };
                Say($"has the connection {_device.Shared.Connection}");
                break;
            case < 19:
                var time = _random.Next(3) == 0 ? TimeSpan.FromDays(_random.Next(9)) : TimeSpan.FromHours(_random.Next(12));
                Say($"is away for {time}");
                _age = _device.Age + time;
                _device.Enter(_age, hasSlept: _random.Next(2) == 0);
                _device.Player.LookAway();
                break;
            case < 21 when _device is { Account: null, IsClockWrong: false }:
                SignIn(_random.Next(3) == 0 ? "Facebook" : "Google", isYes: _random.Next(4) > 0);
                break;
            case 21 when _device is { Account: not null, IsClockWrong: false }:
                Say(_device.SignOut() ? $"signs out, and goes on with {_device.Own.Name}" : "cannot sign out");
                break;
            default:
                Say("does nothing");
                _device.Player.Wait(count / 3f);
                break;
        }
    }

    void Give(IAPRewardType type, int count)
    {
        Game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(count, type)));
        _device.Player.Frame();
    }

    void TakeGiftOfDay()
    {
        var today = ServerTime.Now.Date;
        bool hasGift = Game.DailyRewards.Data.ClaimFreeReward() is { } gift;
        Say($"takes the gift of {today:M}: {hasGift}");
        Game.Economy.RewardManager.PayBeforeLeaving();
        _device.Player.Frame();
        // Without a gift, the day has to be one that the owner has taken, or one that a copy may
        // have taken before it was made.
        Assert.True(hasGift || Owner.Days.Contains(today) || Owner.UnknownDays.Contains(today));
        if (hasGift)
            Owner.Days.Add(today);
    }

    void SetClock()
    {
        // A wrong clock is first put right, so errors do not follow directly on each other.
        // Otherwise one in four is 2000 days behind, and the rest are off by -5 to 9 or by -300 to
        // 899 hours.
        var wrong =
            _device.IsClockWrong ? default
            : _random.Next(4) == 0 ? TimeSpan.FromDays(-2000)
            : TimeSpan.FromHours(_random.Next(2) == 0 ? _random.Next(-5, 10) : _random.Next(-300, 900));
        Say($"has a clock that is {wrong} ahead");
        _device.SetClock(wrong);
        // Under the new time other runs may be due, and opening the menu ends and begins them
        // before the next step.
        _device.OpenMenu();
    }

    void SignIn(string provider, bool isYes)
    {
        if (!_device.SignIn(provider, out bool isElsewhere))
        {
            Say($"cannot sign in with {provider}");
            _device.CloseAll();
            return;
        }
        // An account that nobody has used yet becomes that of the present owner. One that is known
        // keeps its own progress, which may be somebody else's.
        var known = _accounts.GetValueOrDefault(provider, Owner);
        Say($"signs in with {provider}, to {known.Name}: {isYes || !isElsewhere}");
        // These are compared as objects, not by content: the question has to come just when the
        // account belongs to another PlainProgress.
        Assert.Equal(known != Owner, isElsewhere);
        _accounts[provider] = known;
        if (!isElsewhere)
            return;
        _device.Answer(isYes);
        Assert.Equal(isYes, _device.Account is not null);
        // Only Owner changes. The device's Own is kept for the sign-out.
        if (isYes)
            _device.Owner = known;
    }

    // In peace each hears of the others, takes what is his, and has it everywhere.
    void Compare(bool hasWrongClocks)
    {
        // In the first round the devices only hear and tell. From the second on they take what is
        // theirs, and the last round carries that to the others.
        for (int round = 0; round < 3; round++)
            foreach (var device in _devices)
            {
                GoTo(device);
                device.Shared.Connection = Failure.None;
                if (device.IsClockWrong)
                    SetClock();
                BeAway(device);
                device.OpenMenu();
                device.Note();
                if (round > 0)
                    device.TakeAll();
                device.Note();
                device.Shared.Meet();
            }
        foreach (var device in _devices)
        {
            GoTo(device);
            BeAway(device);
            Say($"has {string.Join(", ", device.CountPurses())}");
            Assert.Equal(Owner.Purses(_atStart), device.CountPurses());
            Assert.Equal(Owner.Level, Game.App.Level.Value);
            // A pass that was paid for is either used in a season or still waiting: of three
            // bought, two used leave one.
            Assert.Equal(Owner.Passes, Owner.SeasonsWithPass.Count + device.CountWaitingPasses());
            // There is none in the first hours of a month, and who has been somebody else does not know any more what he did ahead of its time.
            if (ServerTime.Now.Day > 1)
                Assert.True(Game.BattlePass.IsActive);
            if (ServerTime.Now.Day > 1 && !hasWrongClocks)
                Assert.Equal(Owner.Seasons[Game.BattlePass.Season.Run], Game.BattlePass.Season.CheckPointIndex);
        }
    }

    // Longer than a slow cloud thinks, and long enough for others to have news.
    void BeAway(HouseholdDevice device)
    {
        // The common age moves on with the device, so the next one is brought at least as far.
        device.Enter(_age = device.Age + TimeSpan.FromSeconds(11));
        device.Player.Wait(0.5f);
        device.Player.LookAway(0.1f);
        device.Player.Wait(1);
    }

    void GoTo(HouseholdDevice device, bool hasSlept = false)
    {
        // Playing moves a device's clock beyond the common age, so the later of the two counts:
        // left at 5 hours with _age at 3, the next device is brought to 5. This has to be read
        // before _device changes.
        _age = _device is null || _age > _device.Age ? _age : _device.Age;
        _device = device;
        device.Enter(_age, hasSlept);
        if (hasSlept)
            device.Player.LookAway();
    }

    void Say(string what) =>
        TestContext.Current.TestOutputHelper!.WriteLine($"{ServerTime.Now:MM-dd HH:mm} {Owner.Name}, at the {_device.Name}, {what}.");
}
