namespace TessaSort.Tests.App;

public sealed class GameEventTests
{
    readonly GameEvent _event = new();
    readonly List<string> _heard = [];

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
        _event.Invoke();
        _event.Handler += Once;
        _event.Handler += Once;
        _event.Invoke();
        Assert.Equal(["once", "once"], _heard);
        _event.Invoke();
        Assert.Equal(["once", "once", "late", "late"], _heard);
    }

    [Fact]
    public void A_listener_that_fails_ends_the_raise_and_tells_the_raiser()
    {
        _event.Handler += () => _heard.Add("first");
        _event.Handler += () => throw new InvalidOperationException();
        _event.Handler += () => _heard.Add("third");
        Assert.Throws<InvalidOperationException>(_event.Invoke);
        Assert.Equal(["first"], _heard);
    }
}
