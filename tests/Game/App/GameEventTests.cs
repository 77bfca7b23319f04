/*
 * Checks how GameEvent calls its listeners when they come, go or fail during a raise. A bare
 * player without a game is started for each test, as its error list shows what was logged, and
 * _heard collects the calls in their order.
 */
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class GameEventTests : IDisposable
{
    readonly Player _player = new(device =>
    {
        Statics.Begin(device);
        return null;
    });
    readonly GameEvent _event = new();
    readonly List<string> _heard = [];

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Who_comes_or_goes_during_a_raise_does_so_for_the_next()
    {
        void Late() => _heard.Add("late");
        void Once()
        {
            _heard.Add("once");
            _event.Handler -= Once;
            _event.Handler += Late;
        }
        // A raise without listeners must do nothing, not fail.
        _event.Invoke();
        _event.Handler += Once;
        // Added twice, Once is heard twice in one raise, although its first call already removes
        // one entry. The two Late listeners that it adds are heard from the next raise on.
        _event.Handler += Once;
        _event.Invoke();
        Assert.Equal(["once", "once"], _heard);
        _event.Invoke();
        Assert.Equal(["once", "once", "late", "late"], _heard);
    }

    [Fact]
    public void A_listener_that_fails_is_named_once_and_all_others_hear_it()
    {
        _event.Handler += () => _heard.Add("first");
        _event.Handler += () => throw new InvalidOperationException();
        _event.Handler += () => _heard.Add("third");
        _event.Invoke();
        _event.Invoke();
        Assert.Equal(["first", "third", "first", "third"], _heard);
        // Two raises fail twice but leave one error. Its tag is the class and method in which the
        // listener was written, even for a lambda.
        Assert.Equal(
            $"{nameof(GameEventTests)}.{nameof(A_listener_that_fails_is_named_once_and_all_others_hear_it)}",
            Assert.Single(_player.Errors).Tag
        );
    }
}
