/*
 * Drives a clip player through simulated time and checks its state, the pose its clips have set
 * and the calls they have made. The constructor hangs a pot with its clips and transitions into a
 * new player's world; the clips write to _bulge and _lid or append to _calls. A test sets
 * triggers, flags or speeds, lets time pass with Wait or Frame, and then looks.
 */
using TessaSort.Engine.Clips;
using TessaSort.Engine.Play;

namespace TessaSort.Engine.Tests.Clips;

public sealed class ClipTests : IDisposable
{
    readonly Player _player = new(_ => null);
    readonly List<string> _calls = [];
    readonly ClipPlayer _pot;
    float _bulge;
    float _lid;

    /// <summary>
    /// The moments of "open" are added out of order, and still have to come by time. A transition
    /// from null leaves any state; the one from "hit" to "idle", with neither trigger nor
    /// condition, waits for the end of the clip.
    /// </summary>
    public ClipTests() =>
        _pot = _player.World.Root.Add(
            new ClipPlayer
            {
                ["idle"] = new Clip(1, time => _bulge = time) { Loops = true }.At(0.5f, () => _calls.Add("breathe")),
                ["open"] = new Clip(0.5f, time => _lid = Clip.Share(time, 0.1f, 0.5f) * 90)
                    .At(0.5f, () => _calls.Add("clap"))
                    .At(0, () => _calls.Add("creak")),
                ["hit"] = new(0.2f, time => _bulge = -time),
                ["angry"] = new(0.2f, _ => { }) { Loops = true },
                Transitions =
                [
                    new(null, "hit") { Trigger = "hit" },
                    new("hit", "idle"),
                    new("idle", "open") { Trigger = "open", When = pot => !pot.Flag("locked") },
                    new(null, "angry") { When = pot => pot.Number("anger") > 2 },
                ],
            }
        );

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_first_state_plays_by_itself_and_calls_at_its_moments_in_each_round()
    {
        _player.Wait(3.25f);
        Assert.Equal("idle", _pot.State);
        Assert.Equal(0.25f, _bulge, 0.01f);
        Assert.Equal(3, _calls.Count);
        _player.World.Clock.Scale = 100;
        // At a hundredfold pace this is 60 rounds, more than one in a frame, and none may lose its
        // call: 3 + 60.
        _player.Wait(0.6f);
        Assert.Equal(63, _calls.Count);
    }

    [Fact]
    public void A_state_plays_forwards_backwards_at_a_pace_or_stands_at_its_end()
    {
        _pot.Play("open", speed: 2);
        // At speed 2 the clip is at 0.3, and (0.3 - 0.1) / (0.5 - 0.1) is half of the 90.
        _player.Wait(0.15f);
        Assert.Equal(45, _lid, 2f);
        Assert.False(_pot.IsDone);
        _player.Wait(0.15f);
        Assert.Equal(90, _lid);
        Assert.True(_pot.IsDone);
        Assert.Equal(["creak", "clap"], _calls);
        // A clip that is done sets its pose no more, so a value from elsewhere stays.
        _lid = 5;
        _player.Frame();
        Assert.Equal(5, _lid);

        _pot.Play("open", speed: -1);
        _player.Wait(0.6f);
        Assert.Equal(0, _lid);
        Assert.True(_pot.IsDone);
        Assert.Equal(["creak", "clap", "clap", "creak"], _calls);

        _pot.PlayEnd("open");
        _player.Wait(0.1f);
        Assert.Equal(90, _lid);
        Assert.Equal(4, _calls.Count);
        Assert.Throws<KeyNotFoundException>(() => _pot.Play("close"));
    }

    [Fact]
    public void Triggers_flags_and_numbers_choose_the_next_state()
    {
        _pot.Set("locked", true);
        _pot.Trigger("open");
        _player.Wait(0.1f);
        Assert.Equal("idle", _pot.State);
        _pot.Trigger("hit");
        _player.Wait(0.1f);
        _pot.Trigger("hit");
        // The second trigger has started the clip anew; else 0.25 would be past its end at 0.2.
        _player.Wait(0.15f);
        Assert.Equal("hit", _pot.State);
        _player.Wait(0.1f);
        Assert.Equal("idle", _pot.State);
        _pot.Set("locked", false);
        // The trigger from the beginning is still waiting, and goes through once the flag is down.
        _player.Wait(0.1f);
        Assert.Equal("open", _pot.State);
        _pot.Set("anger", 3);
        _player.Wait(0.15f);
        Assert.Equal("angry", _pot.State);
        // The anger stays above 2, but must not restart the state in each frame, which would hold
        // its time near 0.
        Assert.InRange(_pot.Time, 0.1f, 0.2f);
    }

    [Fact]
    public void A_call_may_play_another_state()
    {
        // Both calls are due in the same frame. The first leaves the clip, so the second must not
        // come any more.
        _pot["spring"] = new Clip(0.3f, _ => { }).At(0.1f, () => _pot.Play("open")).At(0.1f, () => _calls.Add("never"));
        _pot.Play("spring");
        _player.World.Clock.Scale = 10;
        _player.Frame();
        Assert.Equal("open", _pot.State);
        Assert.Empty(_calls);
    }
}
