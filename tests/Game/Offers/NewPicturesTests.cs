/*
 * Checks that pictures sent by the server replace the built-in ones on the offer button and on a
 * collection card, and that unusable ones leave the built-in picture standing. The start callback
 * hands out the offer documents, puts _tree where the content server finds it, starts the game and
 * then sets _failure, so a change to either field needs a restart. _reports lives outside the
 * callback and gathers the reports of all starts in a test. Pictures travel as Base64 text under
 * their names, and one has arrived when the shown Picture is a Photo.
 */
using SkiaSharp;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Meta;
using TessaSort.Offers;
using TessaSort.Services;

namespace TessaSort.Tests.Offers;

/// <summary>Pictures that the game never shipped come into the main menu, or do not.</summary>
public sealed class NewPicturesTests : IDisposable
{
    /// <summary>
    /// Has to stand above Troubles: static fields are filled in the order of the text, and Troubles
    /// already reads this one.
    /// </summary>
    static readonly string Good = Encode(SKEncodedImageFormat.Png, 64);

    readonly List<object?> _reports = [];
    readonly Player _player;
    string _tree = $$"""{"Snowman": "{{Good}}"}""";
    Failure _failure;
    Game _game = null!;

    public NewPicturesTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "CollectionConfig", """{ "IsEnabled": true, "IsFeatureEnabled": true }""");
            // ThemeIconName is the key under which _tree holds the picture. The second document
            // offers the chain from level 40, which is the level the game starts with.
            Documents.Give(
                device,
                "ChainedOffersConfig",
                """{ "Offers": [{ "Id": "A", "ThemeIconName": "Snowman", "RunInEvenWeeks": true, "Items": [{ "Sku": "free1", "Rewards": [{ "Type": "Coins", "Amount": 50 }] }] }] }"""
            );
            Documents.Give(
                device,
                "GameOffersConfig",
                """{ "MaxAllowedConsecutiveEventsCount": 3, "Offers": [{ "What": { "Id": "A", "Type": "ChainOffer" }, "Who": { "MinLevel": 40, "FreemiumUser": true } }] }"""
            );
            string folder = Directory.CreateDirectory(Path.Combine(device.DataFolder, "remote", "worlds")).FullName;
            File.WriteAllText(Path.Combine(folder, "PurchaseTree.json"), _tree);
            _game = Menus.Start(device, 40);
            // The settings belong to the game just started, so this cannot come before it.
            _game.Remote.Outside.Settings.Failures.Content = _failure;
            AddressableExceptionHandling.AddressableExceptionEvent += (_, _, _, data) => _reports.Add(data.GetValueOrDefault("feature"));
            return _game;
        });

    Picture? OnButton => _game.Offers.Buttons.Single().Toy;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_usual_tree_stands_until_its_picture_comes_and_the_next_start_needs_no_network()
    {
        EnterMenu();
        var first = OnButton;
        SeeArrive(() => OnButton is Photo);
        Assert.IsNotType<Photo>(first);
        Assert.IsType<Photo>(OfferToys.Find("Snowman"));

        // Nothing can be fetched in the next start, so the Photo has to come from what the device
        // has stored.
        _failure = Failure.BrokenLink;
        _player.Restart();
        EnterMenu();
        SeeArrive(() => OnButton is Photo);
        Assert.DoesNotContain("chained_offer", _reports);
    }

    /// <summary>
    /// Each row spoils one thing: the connection, one picture of two, the format, the size, the
    /// content or the shape of the JSON. The 120 letters of Sledge are valid Base64 for 90 bytes, a
    /// PNG cut short, and they spoil the good Snowman beside them. A side of 1025 is refused where
    /// 64 passes.
    /// </summary>
    public static readonly TheoryData<Failure, string> Troubles = new()
    {
        { Failure.BrokenLink, $$"""{"Snowman": "{{Good}}"}""" },
        // Whole, or not at all.
        { Failure.None, $$"""{"Snowman": "{{Good}}", "Sledge": "{{Good[..120]}}"}""" },
        { Failure.None, $$"""{"Snowman": "{{Encode(SKEncodedImageFormat.Jpeg, 64)}}"}""" },
        { Failure.None, $$"""{"Snowman": "{{Encode(SKEncodedImageFormat.Png, 1025)}}"}""" },
        { Failure.None, $$"""{"Snowman": "{{Convert.ToBase64String("<svg/>"u8)}}"}""" },
        { Failure.None, """{"Snowman": null}""" },
        { Failure.None, "[]" },
    };

    [Theory]
    [MemberData(nameof(Troubles))]
    public void Without_them_the_reports_hear_of_it_and_the_player_does_not(Failure failure, string file)
    {
        (_failure, _tree) = (failure, file);
        // The callback reads both values, so only the restart puts them in force.
        _player.Restart();
        EnterMenu();
        _player.WaitUntil(() => _reports.Count > 0);
        Assert.Contains("chained_offer", _reports);
        Assert.IsNotType<Photo>(OnButton);
        Assert.False(_game.Offers.PurchaseTreeAddressables.ItemExists);
        Assert.Empty(_player.World.Root.FindAll<UIView>());
    }

    [Fact]
    public void A_card_shows_what_was_sent_for_it()
    {
        var card = ToyTown.Album.Sets[0].Cards[0];
        var toy = card.Image;
        // The key is the card's display name, and the file has to be there before the menu is
        // entered.
        File.WriteAllText(
            Path.Combine(_player.Device.DataFolder, "remote", "worlds", "Collections.json"),
            $$"""{"{{card.DisplayName}}": "{{Good}}"}"""
        );
        EnterMenu();
        SeeArrive(() => card.Image is Photo);
        Assert.IsNotType<Photo>(toy);
    }

    void EnterMenu()
    {
        // The chained offer has RunInEvenWeeks set, so the day is fixed and the result does not
        // hang on when the tests run.
        _player.Time.Calendar = DateTimeOffset.Parse("2030-03-10T12:00Z");
        _player.WaitForMenu(0);
    }

    // Another thread unpacks them.
    void SeeArrive(Func<bool> isHere)
    {
        // Game time runs first so that the request can be answered; the second wait is for the
        // unpacking.
        _player.Wait(1);
        _player.WaitForOthers(isHere);
    }

    /// <summary>
    /// Gives a plain red square as Base64. The 90 is the quality, which matters for Jpeg and not
    /// for Png.
    /// </summary>
    static string Encode(SKEncodedImageFormat format, int side)
    {
        using var bitmap = new SKBitmap(side, side);
        bitmap.Erase(SKColors.Red);
        return Convert.ToBase64String(bitmap.Encode(format, 90).ToArray());
    }
}
