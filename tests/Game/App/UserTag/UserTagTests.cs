/*
 * Tests how the game gets a user's tag from the server and keeps it. Answer sets the reply and
 * counts the questions, and OpenMenu waits for the main menu, which is where the game asks. The
 * tests then compare the tag and the count, or put a stored response in place directly to see how
 * it is read.
 */
using TessaSort.App;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.Services;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.App;

public sealed class UserTagTests : IDisposable
{
    readonly Finger _finger = new(30, 0.1f, 0.3f);
    /// <summary>
    /// Counts across restarts, since it belongs to the test and not to the game.
    /// </summary>
    int _questions;

    UserTagSystem Tags => _finger.Game.Remote.UserTagSystem;

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void Main_menus_ask_the_server_until_it_answers_and_its_answer_outlives_the_game()
    {
        Answer(new ServerReply(500, "busy"));
        OpenMenu();
        // A failed question leaves the default tag, so the next main menu has to ask again.
        Assert.Equal(("no_tag", 1), (Tags.UserTag, _questions));
        Assert.Equal("User tag fetch failed = 500 || InternalServerError", Assert.Single(_finger.Player.Errors).Message);
        _finger.Player.Errors.Clear();

        Answer(new { status = true, data = new { tag = "whale" } });
        // A trip into a level and home again opens the main menu a second time within the same
        // game.
        _finger.EnterLevel();
        _finger.Game.Level.GameState.LevelPauseViewClose(ViewCloseReason.Home);
        OpenMenu();
        Assert.Equal(("whale", 2), (Tags.UserTag, _questions));
        // With a tag at hand, even a direct request does not reach the server.
        Tags.FetchUserTag();
        Assert.Equal(2, _questions);

        Documents.Give(_finger.Player.Device, "UserTagConfig", "{\"IsEnabled\": true}");
        _finger.Player.Restart();
        // The server would now give another tag. The old one and an unchanged count show that the
        // saved answer is used and no question is asked.
        Answer(new { status = true, data = new { tag = "minnow" } });
        OpenMenu();
        Assert.Equal(("whale", 2), (Tags.UserTag, _questions));
    }

    [Theory]
    [InlineData("{\"status\":", 1)]
    [InlineData("[1]", 1)]
    [InlineData("{\"status\":true}", 0)]
    [InlineData("{\"data\":{\"tag\":null}}", 0)]
    public void An_answer_without_a_tag_is_none(string text, int errors)
    {
        Tags.UserTagLastResponseJson.SetValue(text);
        // The tag is read twice on purpose: a text that cannot be parsed must report one error,
        // not one for each reading.
        Assert.Equal(("no_tag", "no_tag"), (Tags.UserTag, Tags.UserTag));
        Assert.Equal(errors, _finger.Player.Errors.Count);
        _finger.Player.Errors.Clear();
    }

    /// <summary>
    /// The reply is either an object for the body or a ServerReply with a status code of its own.
    /// The count goes up only after the request has named the right user.
    /// </summary>
    void Answer(object reply) =>
        _finger.Game.Remote.Outside.GameServer.Answer(
            "/api/user/get-tag",
            text =>
            {
                Assert.Equal(_finger.Game.App.UserId, Json.Read<UserTagAPIRequest>(text).UserId);
                _questions++;
                return reply;
            }
        );

    void OpenMenu()
    {
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        // The question is sent from the menu, so its answer gets a second to arrive.
        _finger.Player.Wait(1);
    }
}
