using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;

namespace TessaSort.Tests.App;

public sealed class AppStateMachineTests : IDisposable
{
    readonly Player _player = new(_ => null);
    readonly List<string> _heard = [];
    readonly TestState _first;
    readonly TestState _second;
    readonly TestState _third;
    readonly AppStateMachine _machine;

    public AppStateMachineTests()
    {
        (_first, _second, _third) = (new("first", _heard), new("second", _heard), new("third", _heard));
        _machine = new(_first);
        _player.World.Root.Run(_machine.Tick());
        _player.Frame();
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_old_state_leaves_when_the_new_one_has_come_in()
    {
        _machine.ChangeState(_first, _third);
        _machine.ChangeState(_first, _second);
        _player.Wait(0.1f);
        Assert.Equal(["first comes", "second comes", "first leaves"], _heard);
        Assert.Equal((_second, _first), (_machine.CurrentState, _machine.PrevState));
    }

    [Fact]
    public void Only_the_running_state_may_ask()
    {
        _machine.ChangeState(_second, _third);
        _machine.ResumePrevState(_third);
        _player.Wait(0.1f);
        Assert.Equal(_first, _machine.CurrentState);
        _machine.ForceChangeState(_third);
        _player.Wait(0.1f);
        Assert.Equal(_third, _machine.CurrentState);
    }

    [Fact]
    public void The_state_before_goes_on_as_it_was_left()
    {
        _machine.ChangeState(_first, _second);
        _player.Wait(0.1f);
        _heard.Clear();
        _machine.ResumePrevState(_second);
        _player.Wait(0.1f);
        Assert.Equal(["second leaves", "first goes on"], _heard);
        Assert.Equal(_first, _machine.CurrentState);
    }

    sealed class TestState(string name, List<string> heard) : AppState
    {
        public override IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
        {
            heard.Add($"{name} comes");
            yield return Wait.For(base.Init(listener, prevState));
        }

        public override IEnumerator<Wait> Exit()
        {
            heard.Add($"{name} leaves");
            yield break;
        }

        public override IEnumerator<Wait> Resume()
        {
            heard.Add($"{name} goes on");
            yield break;
        }
    }
}
