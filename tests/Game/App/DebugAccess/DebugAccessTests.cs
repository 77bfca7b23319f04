/*
 * Checks who can open the debug panel with the hidden button. A bare device without a game holds
 * the button on a canvas, and a counter takes the place of the panel. The tests set the list of
 * valid users and the user id, press the button for a given time through Press and look at how
 * often the panel was asked for.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class DebugAccessTests : IDisposable
{
    readonly Player _player;
    readonly DebuggerButton _button;
    readonly DebuggerValidUsers _users;
    readonly DBString _userId;
    int _shown;

    public DebugAccessTests()
    {
        // A readonly field can't be assigned inside a lambda, so the factory fills locals that are
        // copied to the fields afterwards. This needs the player to run the factory before its
        // constructor returns.
        DebuggerButton? button = null;
        DebuggerValidUsers? users = null;
        DBString? userId = null;
        _player = new(device =>
        {
            Statics.Begin(device);
            userId = new("UserId", DBCollection.Local, "ada");
            users = new(userId) { ShowPanel = () => _shown++ };
            button = new(users) { Size = new(200) };
            device.World.Root.Add(new Canvas { Children = [button] });
            return null;
        });
        (_button, _users, _userId) = (button!, users!, userId!);
    }

    [Fact]
    public void Who_may_opens_the_panel_with_a_long_press_and_then_with_a_touch()
    {
        _users.ValidUsersJson.SetValue("""{"UsersList":["bob","ada"]}""");
        Press(0.4f);
        // The second after the release shows that a press broken off too early doesn't open the
        // panel later on.
        _player.Wait(1);
        Assert.Equal(0, _shown);
        // The time needed lies between 0.4 and 0.55 seconds. Once the long press has worked, 0.05
        // seconds are enough.
        Press(0.55f);
        Assert.Equal(1, _shown);
        Press(0.05f);
        Assert.Equal(2, _shown);

        // Somebody on the list is told of errors only after he has cheated.
        Assert.False(_users.ShowErrorNotify);
        _users.HasCheated.SetValue(true);
        Assert.True(_users.ShowErrorNotify);
    }

    /// <summary>
    /// An empty or unreadable list admits nobody, names must match in case, and an empty id is
    /// refused even if it is listed. In the last row the user is on the list, but there is no panel
    /// to show.
    /// </summary>
    [Theory]
    [InlineData("", "ada", true)]
    [InlineData("not JSON", "ada", true)]
    [InlineData("""{"UsersList":["Ada"]}""", "ada", true)]
    [InlineData("""{"UsersList":[""]}""", "", true)]
    [InlineData("""{"UsersList":["ada"]}""", "ada", false)]
    public void Nobody_else_ever_sees_it(string list, string userId, bool hasPanel)
    {
        _users.ValidUsersJson.SetValue(list);
        _userId.SetValue(userId);
        if (!hasPanel)
            _users.ShowPanel = null;
        // Far longer than the long press needs, so a count of 0 can't come from too short a touch.
        Press(1);
        Assert.Equal(0, _shown);
        Assert.False(_users.IsValid);
    }

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Frames run while the pointer is down, so the button sees a press of that length.
    /// </summary>
    void Press(float seconds)
    {
        _player.Device.Pointer.Press(_button.Middle);
        _player.Wait(seconds);
        _player.Device.Pointer.Release(_button.Middle);
    }
}
