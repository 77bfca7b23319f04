/*
 * Follows gifts and notices through the mailbox, from the cloud or the config to the badge, the
 * cards and the coin balance. Gifts for one player are written into the cloud by Receive, which
 * restarts the game to fetch them. Gifts for many come from a config, either through _gifts at the
 * next start or through SetGifts while the game runs. Each restart makes a new game, so the
 * properties look everything up afresh, and Dispose fails a test that leaves errors behind.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Messaging;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Messaging;

/// <summary>The player stands at level 10, and his coins say what he has got.</summary>
public sealed class MailboxTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Read whenever the game starts, so a change shows only after a restart.
    /// </summary>
    string _gifts = "{}";

    /// <summary>
    /// There is no wait for the menu here, since some tests first prepare the cloud or the disk and
    /// restart.
    /// </summary>
    public MailboxTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "MailboxBulkGiftConfig", _gifts);
            Documents.Give(device, "MailboxNewsSystemRemoteConfig", "{}");
            return _game = Menus.Start(device, 10);
        });

    MailboxContent Mailbox => _game.Mailbox;

    int Balance => _game.Economy.Coin.Balance;

    Alert Badge => _player.Find<MailboxButton>().Find<Alert>()!;

    /// <summary>
    /// The cards as they stand now. After a claim the later ones move up, so an index must be
    /// chosen anew.
    /// </summary>
    MailboxCard[] Cards => [.. _player.Find<MailboxView>().FindAll<MailboxCard>()];

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void A_gift_from_the_cloud_pays_once_whatever_the_connection_and_the_player_do()
    {
        Receive(("1700000000", Gift("""[{"key":"Coin","amount":50}]""")));
        _player.WaitForMenu();
        Assert.Equal(1, Badge.Count);
        int before = Balance;

        Open();
        // The cloud goes away before the claim, so the coins cannot depend on its answer.
        _game.Remote.Outside.Settings.Failures.Cloud = Failure.Offline;
        // The button is held on to, so that both taps are meant for the same letter. The second
        // must not pay again: 50 coins, not 100.
        var claim = ButtonOf(Cards[0]);
        _player.Tap(claim);
        _player.Tap(claim);
        // He looks at the news while the letter is on its way out, and comes back.
        _player.Tap(TabOf("News"));
        _player.Tap(TabOf("Letters"));
        Assert.Empty(Cards);
        Assert.Equal(before + 50, Balance);

        // Killed right after the claim and still offline at that moment, the game must have kept
        // both the coins and the fact that they were taken.
        _player.KillAndRestart();
        _player.WaitForMenu();
        Assert.Equal((0, before + 50), (Badge.Count, Balance));
    }

    [Fact]
    public void A_gift_that_was_taken_back_does_not_return_without_a_connection()
    {
        Receive(("1700000000", Gift("""[{"key":"Coin","amount":50}]""")));
        _player.WaitForMenu();
        // Without this check the zeros below would also hold if the gift had never come.
        Assert.Equal(1, Badge.Count);
        var delete = _game.Remote.Outside.Cloud.Delete([_game.App.UserId]);
        _player.WaitUntil(() => delete.IsCompleted);
        // This start still reaches the cloud and learns that the gift is gone. The next one does
        // not, and must not bring back an older copy.
        _player.Restart();
        _player.WaitForMenu();
        Assert.Equal(0, Badge.Count);
        // Written to the disk and not set on the running game, so that the new game is offline
        // from its first moment.
        File.WriteAllText(Path.Combine(_player.Device.DataFolder, "settings.json"), """{"Failures": {"Cloud": "Offline"}}""");
        _player.Restart();
        _player.WaitForMenu();
        Assert.Equal(0, Badge.Count);
    }

    [Fact]
    public void A_new_device_tells_that_an_old_purchase_has_come_along()
    {
        string ledger = Path.Combine(_player.Device.DataFolder, "payments.json");
        // The ledger names a purchase this game has not yet heard of, as on a new device.
        File.WriteAllText(ledger, $$"""{"Owned": [{"ProductId": "{{IAPItems.NoAds.SKU}}", "TransactionId": "1"}]}""");
        _player.Restart();
        _player.WaitForMenu();
        // The notice marks the badge as unread without adding to its number, which is for gifts.
        // At the next start it is not told again.
        Assert.Equal((0, true), (Badge.Count, Badge.IsUnread));
        _player.Restart();
        _player.WaitForMenu();
        Assert.False(Badge.Visible);
    }

    /// <summary>
    /// Keys must be plain timestamps: a word, leading zeros and 99999999999, which is more than an
    /// int holds, are left out. An unknown reward such as Moon is dropped from gift 6 and the
    /// hammers remain, while gift 5 has nothing usable left. A reward that cannot be taken just now
    /// holds back the whole of gift 8. What remains comes newest first, as 7 and 6.
    /// </summary>
    [Fact]
    public void What_is_badly_written_hides_only_itself()
    {
        const string Coins = """[{"key":"Coin","amount":5}]""";
        Receive(
            ("yesterday", Gift(Coins)),
            ("0017", Gift(Coins)),
            ("99999999999", Gift(Coins)),
            ("1", "7"),
            ("2", """{"title":"No rewards","description":"","status":false}"""),
            ("3", Gift(Coins, status: "\"True\"")),
            ("4", Gift(Coins, status: "\"perhaps\"")),
            ("5", Gift("""[{"key":"Coin","amount":-500},{"key":"Moon","amount":1},7,{"key":"Coin"},{"key":"Coin","amount":"many"}]""")),
            ("6", Gift("""[{"key":"Moon","amount":1},{"key":"HammerCount","amount":"2"}]""")),
            ("7", Gift(Coins)),
            // Nobody takes donuts just now. The coins wait with them.
            ("8", Gift("""[{"key":"Coin","amount":5},{"key":"DonutCrazeDonuts","amount":4}]"""))
        );
        _gifts = """
            {"IsEnabled": true, "GiftsList": [
              7, null, {"TimeStamp": "soon"},
              {"TimeStamp": 1, "RequiredAppVersion": "one", "Rewards": [{"Key": "Coin", "Amount": 1}]},
              {"TimeStamp": 2, "Rewards": [{"Key": "Coin", "Amount": 1}]}
            ]}
            """;
        _player.Restart();
        _player.WaitForMenu();
        Assert.Equal([7, 6], Mailbox.MailboxGiftSystem.GetRemoteGifts().Select(static gift => gift.TimeStamp));
        Assert.Equal([2], Mailbox.MailboxBulkGiftSystem.GetBulkGifts().Select(static gift => gift.TimeStamp));
        // Exactly two complaints about the documents are expected. They are taken out because
        // Dispose accepts no errors, and another kind would still fail there.
        Assert.Equal(2, _player.Errors.RemoveAll(static error => error.Tag == "Json"));
    }

    /// <summary>
    /// He stands at level 10 and has spent 5, so both limits are tried right at the edge: 10 and 5
    /// let him in, 11 and 5.5 do not. In the last case the key Rewards appears twice, and the later
    /// one counts.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("\"MinRequiredLevel\": 10", true)]
    [InlineData("\"MinRequiredLevel\": 11", false)]
    [InlineData("\"RequiredAppVersion\": \"1.0\"", true)]
    [InlineData("\"RequiredAppVersion\": \"77.0\"", false)]
    [InlineData("\"Platform\": 1", false)]
    [InlineData("\"Platform\": 2", true)]
    [InlineData("\"MinLifetimeSpend\": 5", true)]
    [InlineData("\"MinLifetimeSpend\": 5.5", false)]
    [InlineData("\"ExpiryTime\": 1000", false)]
    [InlineData("\"Rewards\": [{\"Key\": \"MysterySixPackRewardType\", \"Amount\": 1}]", false)]
    public void A_gift_for_many_comes_to_whom_it_is_meant_for(string condition, bool isForHim)
    {
        _game.App.TotalIAPRevenue.SetValue(5);
        // The comma comes only with a condition, since an empty one would leave the document
        // ending in a stray comma.
        SetGifts($$"""{"TimeStamp": 1, "Rewards": [{"Key": "Coin", "Amount": 1}]{{(condition.Length > 0 ? $", {condition}" : "")}}}""");
        Assert.Equal(isForHim, Mailbox.MailboxBulkGiftSystem.GetBulkGifts().Count == 1);
    }

    [Fact]
    public void A_gift_for_many_is_given_once_on_all_devices_of_a_player()
    {
        var gifts = Mailbox.MailboxBulkGiftSystem;
        SetGifts(
            """{"TimeStamp": 7, "Rewards": [{"Key": "Coin", "Amount": 20}]}""",
            """{"TimeStamp": 9, "Rewards": [{"Key": "Coin", "Amount": 30}]}""",
            """{"TimeStamp": 11, "MinRequiredLevel": 11, "Rewards": [{"Key": "Coin", "Amount": 1}]}"""
        );
        var both = gifts.GetBulkGifts();
        int before = Balance;
        // The answer tells whether this call paid. The second finds the timestamp among the
        // claimed ones and changes nothing.
        Assert.True(gifts.GiftClaimed(both[0], new(Feature.Mailbox)));
        Assert.False(gifts.GiftClaimed(both[0], new(Feature.Mailbox)));
        Assert.Equal(before + 20, Balance);

        // Both devices have claimed the first one, and the other one the second, too.
        var claimed = gifts.MailboxClaimedBulkGiftIds;
        // Merging keeps what either side has claimed and names nothing twice: 7 here and 7, 9
        // there make 7, 9.
        claimed.SetValue((string)claimed.Join.Merge("", claimed.Value, """{"Ids":[7,9]}""")!);
        Assert.Equal("""{"Ids":[7,9]}""", claimed);

        // Nobody knows any more what he has claimed.
        claimed.SetValue("""{"Ids":[7,""");
        Assert.Empty(gifts.GetBulkGifts());
        _game.App.Level.SetValue(11);
        Assert.Equal([11], gifts.GetBulkGifts().Select(static gift => gift.TimeStamp));
        // The damage has to be reported. Then the errors are cleared, or Dispose would fail the
        // test.
        Assert.NotEmpty(_player.Errors);
        _player.Errors.Clear();
    }

    [Fact]
    public void A_gift_whose_time_is_over_leaves_by_itself_and_is_not_written_off()
    {
        _player.WaitForMenu();
        int soon = TessaSort.App.ServerTime.NowEpoch + 5;
        SetGifts($$"""{"TimeStamp": 1, "ExpiryTime": {{soon}}, "Rewards": [{"Key": "Coin", "Amount": 20}]}""");
        int before = Balance;
        Open();
        Assert.Single(Cards);
        // One second has passed in Open, and seven more go well beyond the five that the gift had
        // left.
        _player.Wait(7);
        Assert.Empty(Cards);
        Assert.Equal(before, Balance);
        // The same timestamp with a later end comes back, which it could not if running out had
        // been noted as a claim.
        SetGifts($$"""{"TimeStamp": 1, "ExpiryTime": {{soon + 500}}, "Rewards": [{"Key": "Coin", "Amount": 20}]}""");
        Assert.Single(Mailbox.MailboxBulkGiftSystem.GetBulkGifts());
    }

    [Fact]
    public void What_the_device_has_to_tell_stays_when_the_last_gift_has_gone()
    {
        _player.WaitForMenu();
        SetGifts("""{"TimeStamp": 1, "Rewards": [{"Key": "Coin", "Amount": 20}]}""");
        Mailbox.IsLowStorage.SetValue(true);
        Mailbox.IsPurchaseRestored.SetValue(true);
        _player.Wait(1);
        // Three cards are waiting, but only the gift is counted. The two notices show as the
        // unread mark.
        Assert.Equal((1, true), (Badge.Count, Badge.IsUnread));
        Open();
        // Taken from the last index down, so that the cards not yet tapped keep their places.
        _player.Tap(ButtonOf(Cards[2]));
        _player.Wait(2);
        Assert.Equal(2, Cards.Length);
        _player.Tap(ButtonOf(Cards[1]));
        _player.Wait(2);
        Assert.Single(Cards);
        Assert.False(Mailbox.IsPurchaseRestored);
    }

    /// <summary>
    /// The status goes in as raw JSON, so a caller can pass a quoted word as well as a plain false.
    /// </summary>
    static string Gift(string rewards, string status = "false") =>
        $$"""{"title":"For you","description":"From us","status":{{status}},"rewards":{{rewards}}}""";

    static Button ButtonOf(MailboxCard card) => card.FindAll<Button>().Single();

    Button TabOf(string name) => _player.Find<MailboxView>().FindAll<Button>().Single(button => button.Text == name);

    void Open()
    {
        _player.Tap(_player.Find<MailboxButton>());
        _player.Wait(1);
    }

    // Somebody writes them into the cloud while he is away.
    void Receive(params (string Key, string Gift)[] gifts)
    {
        // All gifts go into one Data object with their timestamps as keys, and replace what an
        // earlier call wrote there. Each gift may be nonsense to the mailbox but has to be valid
        // JSON, since the text is read here first. The game is restarted at the end, so cards and
        // systems taken before belong to the old one.
        _player.Wait(1);
        string all = string.Join(',', gifts.Select(static gift => $"\"{gift.Key}\":{gift.Gift}"));
        var fields = new Dictionary<string, object?> { ["Data"] = Json.Read<object>($"{{{all}}}") };
        var commit = _game.Remote.Outside.Cloud.Commit([new("Gifts", _game.App.UserId, fields)]);
        _player.WaitUntil(() => commit.IsCompleted);
        _player.Restart();
    }

    void SetGifts(params string[] gifts)
    {
        var config = Mailbox.MailboxBulkGiftSystem.MailboxBulkGiftConfig;
        config.RemoteJsonVariable.SetValue($$"""{"IsEnabled": true, "GiftsList": [{{string.Join(',', gifts)}}]}""");
        // The config has to be initialised again after its text was set, for the new list to be
        // used without a restart.
        config.Init();
    }
}
