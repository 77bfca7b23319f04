/*
 * Checks the news side of the mailbox on a game at level 20: who gets an item, when it counts as
 * read, how its picture is kept and what its form link carries. The constructor starts the game
 * with empty gift and news documents, and Write then puts a list into the running config. Tests
 * ask the news system directly or go through Open and the cards on the screen.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Messaging;
using TessaSort.Services;
using TessaSort.Tests.App;

namespace TessaSort.Tests.Messaging;

public sealed class MailboxNewsTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public MailboxNewsTests()
    {
        // The game is made inside the player's callback, and _game is set there, because the
        // device it needs comes from the player.
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "MailboxBulkGiftConfig", "{}");
            Documents.Give(device, "MailboxNewsSystemRemoteConfig", "{}");
            return _game = Menus.Start(device, 20);
        });
        _player.WaitForMenu(0);
    }

    MailboxNewsSystem News => _game.Mailbox.MailboxNewsSystem;

    MailboxNewsCard[] Cards => [.. _player.Find<MailboxView>().FindAll<MailboxNewsCard>()];

    public void Dispose()
    {
        _player.Dispose();
        // An error noted along the way fails a test whose own checks have passed. The player goes
        // first, so that errors from closing are counted too.
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// Limits include the level itself: at 20, a maximum of 20 lets him in and 19 does not. A
    /// negative maximum is none. Category 2 turns the version check round, so 77.0 reaches those
    /// who have less. A version that cannot be read hides the news, and so does category 4 without
    /// a code.
    /// </summary>
    [Theory]
    [InlineData("\"MaxLevelRequired\": 20", true)]
    [InlineData("\"MaxLevelRequired\": 19", false)]
    [InlineData("\"MaxLevelRequired\": -5, \"MinLevelRequired\": 20", true)]
    [InlineData("\"MinLevelRequired\": 21", false)]
    [InlineData("\"Category\": 2, \"RequiredAppVersion\": \"77.0\"", true)]
    [InlineData("\"Category\": 2, \"RequiredAppVersion\": \"1.0\"", false)]
    [InlineData("\"RequiredAppVersion\": \"77.0\"", false)]
    [InlineData("\"RequiredAppVersion\": \"1.0\"", true)]
    [InlineData("\"RequiredAppVersion\": \"next\"", false)]
    [InlineData("\"ValidCountryCodes\": [\"DE\"]", true)]
    [InlineData("\"ValidCountryCodes\": [\"US\"]", false)]
    [InlineData("\"Category\": 4, \"PromoCode\": \"NEW\"", true)]
    [InlineData("\"Category\": 4, \"PromoCode\": \"USED\"", false)]
    [InlineData("\"Category\": 4", false)]
    public void News_comes_to_whom_it_is_meant_for(string condition, bool isForHim)
    {
        _game.Remote.IPAddressInfoSystem.CountryCode.SetValue("DE");
        // The claimed codes are one text parted by commas. "USED" is found in it as "used", so
        // case does not matter.
        _game.Screens.PromoCodeSystem.PromoOffersClaimed.SetValue("old,used,");
        Write($$"""{"NewsId": 1, {{condition}}}""");
        Assert.Equal(isForHim, News.GetNewsList().Count == 1);
    }

    [Fact]
    public void News_counts_as_read_once_looked_at_and_unfolds_one_at_a_time()
    {
        Write([.. Enumerable.Range(1, 8).Select(static id => $$"""{"NewsId": {{id}}, "Title": "News {{id}}", "BodyText": "More"}""")]);
        Assert.Equal(8, News.LatestNewsCount);
        Open();
        // Only what came into view counts as read, so of eight between two and five are gone from
        // the count.
        int unseen = News.LatestNewsCount;
        Assert.InRange(unseen, 3, 6);

        // Each of them before the last one has unfolded.
        foreach (int card in new[] { 1, 0, 1, 0 })
            _player.Tap(Cards[card]);
        _player.Wait(1);
        Assert.Equal([1, 0, 0], Cards.Take(3).Select(static card => card.Openness));
        _player.Tap(Cards[0]);
        _player.Wait(1);
        Assert.All(Cards, static card => Assert.Equal(0, card.Openness));
    }

    [Fact]
    public void A_picture_is_fetched_once_and_stays_until_nobody_needs_it()
    {
        using var server = new PictureServer();
        var news = new News { NewsId = 5, ImageURL = $"{server.Address}/red/100" };
        string file = Path.Combine(_player.Device.DataFolder, "News", "5");
        Assert.Equal(new(100, 100), Load()?.Size);
        // From here a picture can only come from the disk, which the single request confirms.
        _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        Assert.NotNull(Load());
        Assert.Equal(1, server.Requests);

        // The disk has kept only half of it.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..20]);
        // Twenty bytes are no picture, and without a connection there is none to replace it. Once
        // the server is back, the damaged file does not stand in the way.
        Assert.Null(Load());
        _game.Remote.Outside.Settings.Failures.Server = Failure.None;
        Assert.NotNull(Load());

        News.MarkAsSeen(5);
        // The config lists no news 5, so its picture is cleared away.
        _game.Mailbox.DeleteRemovedNewsCache();
        Assert.False(File.Exists(file));

        Photo? Load()
        {
            var coming = _game.Mailbox.NewsPictures.Load(news);
            // Frames go on until the task is done. Reading Result before that would block the
            // thread.
            _player.WaitForOthers(() => coming.IsCompleted);
            return coming.Result;
        }
    }

    [Fact]
    public void A_form_knows_who_fills_it_in()
    {
        _game.App.TotalIAPRevenue.SetValue(25);
        _game.App.UserId.SetValue("a b");
        // The ampersand has to become %26, or the region would end there and a new parameter
        // begin.
        _game.Remote.IPAddressInfoSystem.UserRegionName.SetValue("Baden & more");
        var news = new News { LinkButtonImage = LinkButtonImage.TallyForm, Deeplink = "https://forms.example/1" };
        Assert.Equal(
            "https://forms.example/1?userID=a%20b&iap_spend=Dolphin&region=Baden%20%26%20more&levelsplayed=20",
            NewsLinkButton.GetModifiedLink(_game.Mailbox, news)
        );
    }

    void Open()
    {
        // The constructor does not wait after the menu is filled, and its sides cannot be hit
        // while they slide in.
        _player.Wait(2);
        _player.Tap(_player.Find<MailboxButton>());
        _player.Wait(1);
    }

    void Write(params string[] news) => News.MailboxNewsSystemRemoteConfig.SetValue($$"""{"NewsList": [{{string.Join(',', news)}}]}""");
}
