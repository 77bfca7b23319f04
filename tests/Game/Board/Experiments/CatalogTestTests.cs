/*
 * Runs a whole game on a simulated device and feeds its catalog test config with JSON lists to see
 * which catalog the player ends up in. The tests go through Offer, which sets the remote text,
 * reports the fetch as complete and lets half a second pass. What the player has taken part in
 * lasts from one offer to the next, so the order of offers within a test matters.
 */
using TessaSort.Board;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Board;

public sealed class CatalogTestTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public CatalogTestTests()
    {
        // _game is set only inside this callback, so the player must come first.
        _player = new(device => _game = new(device));
        _player.Wait(1);
    }

    CatalogTestConfig Tests => (CatalogTestConfig)_game.Board.CatalogConfig.CatalogTestConfig!;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Who_has_finished_his_catalog_gets_another_one_as_long_as_the_test_runs()
    {
        Offer("Winter");
        Assert.Empty(Tests.UserData.Tests);
        _game.Board.IsInRolodex.SetValue(true);
        Offer("Winter");
        Assert.Equal("AILevels", _game.Board.CatalogConfig.CurrentCatalog);
        Assert.Equal("AILevels", _game.Board.CatalogSystem.GetCurrentCatalog().Name);
        // This list no longer holds Winter, so the player moves on, and both names stay in the
        // order he met them.
        Offer("Spring");
        Assert.Equal("Winter Spring", string.Join(' ', Tests.UserData.Tests));
        Assert.Equal("Spring", Tests.UserData.CurrentTest);
        // Winter is already among his tests and is not taken twice; with Spring gone from the
        // list, the default catalog comes back.
        Offer("Winter");
        Assert.Equal(CatalogConfig.DefaultCatalog, _game.Board.CatalogConfig.CurrentCatalog);
    }

    [Fact]
    public void A_broken_list_leaves_the_player_in_his_catalog_and_a_broken_test_lets_the_others_go_on()
    {
        _game.Board.IsInRolodex.SetValue(true);
        Offer("Winter", before: """{"IsEnabled": true, "TestName": "Broken", "Platform": null}, null,""");
        Assert.Equal("AILevels", _game.Board.CatalogConfig.CurrentCatalog);
        foreach (string broken in new[] { "{", """{"Tests": 7}""", """{"Tests": [{"TestName": "Winter", "MaxUsers": "many"}]}""" })
        {
            // Cut-off text, a number for the list and a word for a number: none of them may end
            // the running test.
            Tests.RemoteJsonVariable.SetValue(broken);
            Tests.FetchComplete();
            Assert.Equal("AILevels", _game.Board.CatalogConfig.CurrentCatalog);
        }
    }

    void Offer(string name, string before = "")
    {
        Tests.RemoteJsonVariable.SetValue(
            $$"""{"Tests": [{{before}}{"IsEnabled": true, "TestName": "{{name}}", "MaxUsers": 1, "Platform": "Both", "CatalogName": "AILevels"}]}"""
        );
        Tests.FetchComplete();
        _player.Wait(0.5f);
    }
}
