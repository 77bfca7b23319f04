/*
 * Checks sequences of tweens, waits and calls on one timeline: the order of events, pace,
 * repetition, turning back, and what happens when nodes are destroyed. Several tests play the
 * sequence built by Story, which moves a node to 3 in two seconds and notes each event in a diary,
 * so that times and entries can be worked out from it. Every test runs in its own Player and fails
 * in Dispose if that has collected errors.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Tests.Tweens;

public sealed class SequenceTests : IDisposable
{
    readonly Player _player = new(_ => null);
    readonly Node _node;

    public SequenceTests() => _node = _player.World.Root.Add(new Node());

    public void Dispose()
    {
        Assert.Empty(_player.Errors);
        _player.Dispose();
    }

    /// <summary>
    /// The larger the scale, the more of the story falls into one frame, but the entries and their
    /// order must stay the same.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(100)]
    public void Everything_happens_once_and_in_order_however_long_a_frame_is(float timeScale)
    {
        var diary = new List<string>();
        var sequence = Story(diary);
        Assert.Equal(2, sequence.Duration, 0.001f);
        _player.World.Clock.Scale = timeScale;
        _player.WaitUntil(() => sequence.IsOver, atMost: 3);
        Assert.Equal(["begin", "call at 0.25", "a", "b starts", "b", "c", "end", "complete", "kill"], diary);
        Assert.Equal(3, _node.Position.X);
    }

    [Fact]
    public void Its_tweens_run_at_its_pace_only()
    {
        var sequence = _node.Sequence().Wait(1).Append(_node.MoveTo(new(1, 0, 0), 1)).Join(_node.ScaleTo(2, 0.5f).Delayed(0.5f));
        // The ease bends the time of the whole sequence, and the speed halves its two seconds to
        // one.
        sequence.Eased(Ease.InQuad).Speed = 2;
        _player.Wait(0.5f);
        Assert.Equal(0, _node.Position.X);
        _player.Wait(0.35f);
        // After 0.85 s the sequence stands at 2 * 0.85² = 1.445 s. The move began at 1 s, so it is
        // at 0.445 and eased on its own by OutQuad. The joined scaling waits until 1.5 s and has
        // not begun.
        Assert.Equal(Ease.OutQuad(2 * 0.85f * 0.85f - 1), _node.Position.X, 0.01f);
        Assert.Equal(1, _node.Scale.X);
        _player.Wait(0.2f);
        Assert.Equal((1, 2), (_node.Position.X, _node.Scale.X));
        Assert.True(sequence.IsOver);
    }

    [Fact]
    public void Each_round_begins_as_the_first_and_calls_again()
    {
        var diary = new List<string>();
        var story = Story(diary).Repeated(3);
        // 0.25 s into the second round, halfway through the first move: the node has started from
        // 0 again and not from 3.
        _player.Wait(2.25f);
        Assert.InRange(_node.Position.X, 0.1f, 0.9f);
        _player.World.Clock.Scale = 100;
        // The remaining 3.75 s take under 0.04 s at this scale, so rounds end and begin within a
        // frame or so, and their calls must still be made.
        _player.WaitUntil(() => story.IsOver, atMost: 0.1f);
        Assert.Equal(3, diary.Count(entry => entry == "call at 0.25"));
        Assert.Equal(3, diary.Count(entry => entry == "c"));
        Assert.Equal(1, diary.Count(entry => entry == "complete"));
        Assert.Equal(3, _node.Position.X);
    }

    [Fact]
    public void A_round_that_turns_back_undoes_everything_and_calls_nobody()
    {
        var diary = new List<string>();
        Story(diary).Repeated(2, turningBack: true);
        _player.Wait(2.6f);
        int calls = diary.Count;
        // 0.6 s into the way back the story stands at 1.4 s. Its second move runs from 1 s to 1.5
        // s, so it is at 0.8 between 1 and 2.
        Assert.Equal(1 + Ease.OutQuad(0.8f), _node.Position.X, 0.01f);
        // Now at 0.2 s of the story, within the first move.
        _player.Wait(1.2f);
        Assert.InRange(_node.Position.X, 0.1f, 0.9f);
        Assert.Equal(calls, diary.Count);
        _player.Wait(0.5f);
        Assert.Equal(0, _node.Position.X);
        Assert.Equal(["complete", "kill"], diary[^2..]);
    }

    [Fact]
    public void It_may_show_what_is_hidden_and_outlives_what_is_destroyed()
    {
        var star = _player.World.Root.Add(new Node { Scale = new(0) });
        var bomb = _player.World.Root.Add(new Node());
        star.Visible = false;
        var heard = new List<string>();
        _node
            .Sequence()
            .Append(bomb.ScaleTo(3, 0.1f).OnComplete(() => heard.Add("bomb")).OnKill(() => heard.Add("no bomb")))
            .Call(() => star.Visible = true)
            .Append(star.ScaleTo(1, 0.1f).OnComplete(() => heard.Add("star")));
        // Destroyed before the sequence has run: its tween is killed without completing, and the
        // sequence goes on to the star.
        bomb.Destroy();
        _player.Wait(0.3f);
        Assert.Equal(["no bomb", "star"], heard);
        Assert.Equal(1, star.Scale.X);
        Assert.True(star.IsActive);
    }

    [Fact]
    public void It_ends_with_its_node_in_the_middle_of_a_call()
    {
        var other = _player.World.Root.Add(new Node());
        int killed = 0;
        bool hasGoneOn = false;
        // The first call destroys the node that owns the sequence, so neither the second call nor
        // the move of the other node may follow.
        var sequence = _node
            .Sequence()
            .Call(_node.Destroy)
            .Call(() => hasGoneOn = true)
            .Append(other.MoveTo(new(1, 0, 0), 0).OnKill(() => killed++));
        other.Run(Steps());
        _player.Wait(0.1f);
        Assert.False(hasGoneOn);
        Assert.Equal(0, other.Position.X);
        // 1 from the OnKill of a move that never began, and 10 from the routine, which goes on
        // once the sequence is over, even when it was killed. Another sum would show one of them
        // missing or repeated.
        Assert.Equal(11, killed);
        Assert.Throws<ArgumentException>(() => other.Sequence().Append(other.ScaleTo(2, 1).Repeated(-1)));

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(sequence);
            killed += 10;
        }
    }

    /// <summary>
    /// The parts take 0.5 s, 0.5 s of delay and 0.5 s, 0.25 s for the nested sequence and 0.25 s of
    /// waiting, 2 s in all. The last call names its own time, so it comes before "a" at 0.5 s
    /// although it is added last, and it does not lengthen the sequence.
    /// </summary>
    Sequence Story(List<string> diary)
    {
        var sequence = _node
            .Sequence()
            .Call(() => diary.Add("begin"))
            .Append(_node.MoveTo(new(1, 0, 0), 0.5f).OnComplete(() => diary.Add("a")))
            .Append(_node.MoveTo(new(2, 0, 0), 0.5f).Delayed(0.5f).OnStart(() => diary.Add("b starts")).OnComplete(() => diary.Add("b")))
            .Append(_node.Sequence().Append(_node.MoveTo(new(3, 0, 0), 0.25f)).Call(() => diary.Add("c")))
            .Wait(0.25f)
            .Call(() => diary.Add("end"))
            .Call(0.25f, () => diary.Add("call at 0.25"));
        sequence.OnComplete(() => diary.Add("complete")).OnKill(() => diary.Add("kill"));
        return sequence;
    }
}
