/*
 * Checks the balance that comes out when the document about first coins arrives, on a device that
 * already holds a coin count or has none. Both runs use one device and so share its preferences.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Economy;

public sealed class DefaultWalletTests
{
    [Theory]
    [InlineData(null, """{"IsEnabled": true, "DefaultCoinValue": 300}""", 300)]
    [InlineData(500, """{"IsEnabled": true, "DefaultCoinValue": 300}""", 500)]
    [InlineData(0, """{"IsEnabled": true, "DefaultCoinValue": 300}""", 0)]
    [InlineData(null, """{"IsEnabled": true, "DefaultCoinValue": 300, "MinLevel": 2}""", 0)]
    public void Only_a_new_player_is_given_his_first_coins_and_only_once(int? stored, string document, int coins)
    {
        using var player = new Player(_ => null, keepsData: false);
        // No entry and an entry of 0 are different things: the first gets 300, the second stays at
        // 0.
        if (stored is { } amount)
            player.Device.Preferences.SetInt("Coin", amount);
        for (int run = 0; run < 2; run++)
        {
            Statics.Begin(player.Device);
            var economy = new EconomyContent(player.Device, new AppContent(player.Device));
            economy.DefaultWallet.RemoteJsonVariable.SetValue(document);
            economy.DefaultWallet.FetchComplete();
            Assert.Equal(coins, economy.Coin.Balance);
            // The second run offers 900, so a gift paid again or raised would change the balance.
            document = document.Replace("300", "900");
        }
    }
}
