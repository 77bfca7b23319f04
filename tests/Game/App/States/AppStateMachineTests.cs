/*
 * Checks the order in which AppStateMachine lets states in and out, who may ask for a change, and
 * what happens when a state throws. The constructor runs Tick as a routine, and requests made by a
 * test are carried out in the frames that follow. TestState writes each call to a shared list and
 * can be told to fail on entering, leaving or ticking. The main menu is the state to which the
 * machine falls back.
 */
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
    readonly TestState _menu;
    readonly AppStateMachine _machine;

    public AppStateMachineTests()
    {
        (_first, _second, _third, _menu) = (new("first", _heard), new("second", _heard), new("third", _heard), new("menu", _heard));
        _machine = new(_first, _menu);
        _player.World.Root.Run(_machine.Tick());
        // The first state has to be running before a test begins, since requests from any other
        // state are ignored.
        _player.Frame();
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_old_state_leaves_when_the_new_one_has_come_in()
    {
        _machine.ChangeState(_first, _third);
        // Both requests come before the next frame, and the later one replaces the earlier: the
        // third state never comes in.
        _machine.ChangeState(_first, _second);
        _player.Wait(0.1f);
        Assert.Equal(["first comes", "second comes", "first leaves"], _heard);
        Assert.Equal((_second, _first), (_machine.CurrentState, _machine.PrevState));
    }

    [Fact]
    public void Only_the_running_state_may_ask()
    {
        // The first argument is the state that asks. The second state is not running, so nothing
        // changes, and the same goes for the third asking to resume.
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
        // Resume is called in place of Init, so the list says "goes on" and not "comes". Here the
        // old state leaves first, the other way round than in ChangeState.
        Assert.Equal(["second leaves", "first goes on"], _heard);
        Assert.Equal(_first, _machine.CurrentState);
    }

    [Fact]
    public void A_state_that_cannot_come_in_leads_to_the_main_menu()
    {
        bool isSaid = false;
        _machine.Failed += () => isSaid = true;
        _second.Fails = 1;
        _machine.ChangeState(_first, _second);
        _player.Wait(0.1f);
        // The second state is noted before it throws. It then counts as the old state and is asked
        // to leave once the menu is in.
        Assert.Equal(["first comes", "second comes", "first leaves", "menu comes", "second leaves"], _heard);
        Assert.Equal(_menu, _machine.CurrentState);
        Assert.True(isSaid);
        Assert.Contains("TestState.Init", Assert.Single(_player.Errors).Tag);
    }

    [Fact]
    public void The_main_menu_tries_again_until_it_comes_in_and_nobody_who_fails_to_leave_keeps_it_out()
    {
        _menu.Fails = 2;
        _first.FailsToLeave = true;
        _machine.ChangeState(_first, _menu);
        // Long enough for two failed attempts and a third that succeeds. Fails at zero shows that
        // both failures really took place.
        _player.Wait(2.5f);
        Assert.Equal(0, _menu.Fails);
        Assert.Equal(_menu, _machine.CurrentState);
    }

    [Fact]
    public void A_state_that_fails_in_every_frame_can_still_be_left()
    {
        _first.FailsToTick = true;
        _player.Wait(0.1f);
        _machine.ChangeState(_first, _second);
        _player.Wait(0.1f);
        Assert.Equal(_second, _machine.CurrentState);
    }

    sealed class TestState(string name, List<string> heard) : AppState
    {
        /// <summary>How often it still cannot come in.</summary>
        public int Fails { get; set; }

        public bool FailsToLeave { get; set; }

        public bool FailsToTick { get; set; }

        /// <summary>
        /// This is no iterator, so it throws as soon as Tick is called. Init and Exit contain a
        /// yield and throw only when they are first moved on.
        /// </summary>
        public override IEnumerator<Wait> Tick() => FailsToTick ? throw new InvalidOperationException("No way on.") : base.Tick();

        public override IEnumerator<Wait> Init(IAppState listener, AppState? prevState)
        {
            heard.Add($"{name} comes");
            // Counts down with each failure, so a state with Fails = 2 comes in at the third
            // attempt.
            if (Fails > 0)
            {
                Fails--;
                throw new InvalidOperationException("No way in.");
            }
            yield return Wait.For(base.Init(listener, prevState));
        }

        public override IEnumerator<Wait> Exit()
        {
            heard.Add($"{name} leaves");
            if (FailsToLeave)
                throw new InvalidOperationException("No way out.");
            yield break;
        }

        public override IEnumerator<Wait> Resume()
        {
            heard.Add($"{name} goes on");
            yield break;
        }
    }
}
