/*
 * Checks promo codes from typing to payment: which are accepted, which message a refusal brings,
 * and that each pays only once. The offers are given to the device before the game starts;
 * OpenMenu waits until they have arrived, and Enter types a code into the opened form. Results are
 * read from the coin balance and from the stored text of claimed codes. That text holds each code
 * in lower case followed by a comma, such as "summer,summer2,".
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Screens;

namespace TessaSort.Tests.Screens;

public sealed class PromoCodeTests : IDisposable
{
    /// <summary>
    /// SUMMER2 mixes a known reward with an unknown one: its 20 coins are still paid. The entries
    /// with a version check cover a version that is reached, one that is not and one that cannot be
    /// read.
    /// </summary>
    const string Offers = """
        {
          "Summer": { "Rewards": [{ "Type": "Coins", "Amount": 100 }] },
          "SUMMER2": { "Rewards": [{ "Type": "Coins", "Amount": 20 }, { "Type": "Nonsense", "Amount": 5 }] },
          "old": { "Rewards": [{ "Type": "Coins", "Amount": 1 }], "HasAppVersionCheck": true, "MinAppVersion": "0.9" },
          "future": { "Rewards": [{ "Type": "Coins", "Amount": 1 }], "HasAppVersionCheck": true, "MinAppVersion": "99.0" },
          "malformed": { "Rewards": [{ "Type": "Coins", "Amount": 1 }], "HasAppVersionCheck": true, "MinAppVersion": "soon" },
          "dice": { "Rewards": [{ "Type": "DiceRoll", "Amount": 3 }] },
          "thief": { "Rewards": [{ "Type": "Coins", "Amount": -100 }] },
          "card": { "CardPackReward": "card_5_8" },
          "nothing": null,
          "shop": { "Rewards": [{ "Type": "Coins", "Amount": 1 }], "OfferType": "CommunityOffer" }
        }
        """;

    readonly Player _player;
    Game _game = null!;

    public PromoCodeTests() =>
        _player = new(device =>
        {
            Documents.Give(device, "PromoOffersAvailable", Offers);
            return _game = Menus.Start(device, 5);
        });

    /// <summary>
    /// Looked up through _game on each use, because the start callback assigns that field anew
    /// whenever it runs.
    /// </summary>
    PromoCodeSystem Codes => _game.Screens.PromoCodeSystem;

    int Coins => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Theory]
    [InlineData("summer", "", 100)]
    [InlineData(" SuMMeR ", "", 100)]
    // What a used code contains is another code, and so is what contains one.
    [InlineData("summer", "summer2,", 100)]
    [InlineData("summer2", "summer,", 20)]
    [InlineData("old", "", 1)]
    [InlineData("summer", "old,summer,", 0, "PromoCodeAlreadyClaimedView")]
    [InlineData("Ｓｕｍｍｅｒ２", "summer2,", 0, "PromoCodeAlreadyClaimedView")]
    [InlineData("dice", "", 0, "PromoCodeInactiveEventView")]
    [InlineData("future", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData("malformed", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData("thief", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData("card", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData("nothing", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData("shop", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData("winter", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData("summer,", "", 0, "PromoCodeInvalidOfferView")]
    [InlineData(" ", "", 0, "PromoCodeInvalidOfferView")]
    public void A_code_brings_what_is_in_it_or_the_player_hears_why_not(string code, string used, int coins, string? refusal = null)
    {
        OpenMenu();
        Codes.PromoOffersClaimed.SetValue(used);
        int before = Coins;
        Enter(code);
        // The coins are booked by the time the reward view has closed, so it is closed before the
        // balance is compared.
        if (refusal is null)
            _player.Find<PromoCodeRewardView>().Close();
        else
            Assert.Equal(refusal, _player.Find<PromoCodeFailView>().GetUIName());
        Assert.Equal(before + coins, Coins);
        // A success appends the trimmed, lower-case code: "summer2" after "summer," gives
        // "summer,summer2,". A refusal must leave the text as it was.
        Assert.Equal(refusal is null ? $"{used}{code.Trim().ToLowerInvariant()}," : used, Codes.PromoOffersClaimed.Value);
    }

    [Theory]
    [InlineData("wwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwwww")]
    [InlineData("<br><br><br><br>w")]
    public void Whatever_he_typed_is_read_again_in_its_place(string code)
    {
        OpenMenu();
        Enter(code);
        // Found by its exact text, so the typed tags must appear as they are and not turn into
        // line breaks. The label has to stay within 846 by 130 however long the code is.
        var label = _player.Find<PromoCodeFailView>().FindAll<Label>().Single(label => label.Text == code);
        Assert.InRange(label.Size.X, 1, 846);
        Assert.InRange(label.Size.Y, 1, 130);
    }

    [Fact]
    public void A_code_pays_once_whenever_the_game_ends()
    {
        OpenMenu();
        int before = Coins;
        Enter("summer");
        // He has seen it, and not taken it.
        _player.KillAndRestart();
        OpenMenu();
        Assert.Equal(before, Coins);
        // The code still works, because the first time it was only shown. Neither the coins nor
        // the claim may be stored before the reward is collected.
        Enter("summer");
        var collect = _player.Find<PromoCodeRewardView>().FindAll<Button>().Single(button => button is not RoundButton);
        _player.Tap(collect);
        // The second tap must not pay again: after the restart the balance is up by 100, not 200.
        _player.Tap(collect);
        _player.KillAndRestart();
        OpenMenu();
        Assert.Equal(before + 100, Coins);
        Enter("summer");
        Assert.NotNull(_player.Find<PromoCodeFailView>());
    }

    [Fact]
    public void A_link_brings_its_code_to_the_next_menu_once()
    {
        // This test does not go through OpenMenu, which waits until codes are enabled, so it
        // switches them on itself.
        Codes.PromoOffersEnabled.SetValue(true);
        Codes.DeeplinkOpened(new("tessasort://promocode?Summer&from=friend"));
        _player.WaitUntil(() => _player.World.Root.Find<PromoCodeView>() is not null);
        // Only the part of the query before the "&" is the code, with its capitals kept.
        Assert.Equal("Summer", _player.Find<PromoCodeView>().PromoCode);
        _player.Find<PromoCodeView>().Close();
        _player.Wait(1);
        _game.App.MainMenu.View!.ShowMainMenu();
        _player.Wait(3);
        Assert.Null(_player.World.Root.Find<PromoCodeView>());
    }

    void OpenMenu()
    {
        _player.WaitForMenu(0);
        // The menu may be there before the remote documents are. Entering a code earlier would
        // test it against other offers.
        _player.WaitUntil(() => Codes.PromoOffersAvailable.Value == Offers && Codes.IsPromoOffersEnabled);
        _player.Wait(2);
    }

    void Enter(string code)
    {
        Codes.ShowPromo();
        _player.Frame();
        _player.Type(code);
        _player.Device.Keyboard.Press(EditKey.Enter);
        // Pressed twice with no wait between, and still one outcome is expected: "summer" brings
        // 100 coins and is noted once.
        _player.Device.Keyboard.Press(EditKey.Enter);
        _player.Wait(0.5f);
    }
}
