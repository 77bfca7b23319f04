/*
 * Shows the podium with its three dice and plays the throw, the verdict and the celebration as
 * routines, each of which waits for its own sequence. A throw is simulated to its end before it is
 * seen; the dice then replay the recording while its knocks become sounds and dust. The caller
 * decides the faces, and each die gets an extra turn in the air so that the recorded rest shows
 * the one wanted. Init has to come before the first throw, since it gives the dice their mesh,
 * place and size.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.App.Effects;

namespace TessaSort.Collections;

/// <summary>The podium with the three dice.</summary>
sealed class RollAndWinDiceHandler : Node
{
    const float RevealTime = 0.42f;

    // How hard a die must hit something to be heard, and to be felt.
    const float Quiet = 4;
    /// <summary>
    /// From 13 on a hit is a Thump. Below that it is a Knock played with force / Heavy: 6.5 gives
    /// 0.5, and the least is about 0.31, because ThrowDices drops what is not above Quiet.
    /// </summary>
    const float Heavy = 13;

    static readonly FeedbackPlayer Knock = new(() => Wood("A4"))
    {
        PitchController = new(0, 3, -2, 5, 1) { TimeOut = 60, Back = 5 },
    };
    static readonly FeedbackPlayer Thump = new(() => Land("D4")) { Haptic = HapticsSystem.PlayLightHaptic };
    static readonly FeedbackPlayer Ring = new(() => Chime("D5"))
    {
        PitchController = new(0, 4, 7) { Back = 3 },
        Haptic = HapticsSystem.PlayLightHaptic,
    };

    static readonly Spray Dust = new()
    {
        Picture = new Spot(0.3f),
        Colors = [Color.Rgb(0xFFFFFF, 0.55f)],
        Life = (0.3f, 0.55f),
        Spread = 88,
        Speed = (3, 7),
        Drag = 6,
        Gravity = default,
        Radius = 0.9f,
        Size = (0.7f, 1.3f),
        Growth = static share => 0.5f + share,
        Fade = static share => 1 - share,
    };
    static readonly Spray Sparks = new()
    {
        Picture = new Spot(0.75f),
        Colors = [Color.Rgb(0xFFE36B), Color.Rgb(0xFFC62E), Color.White],
        Life = (0.5f, 0.9f),
        Spread = 60,
        Speed = (9, 17),
        Drag = 2,
        Gravity = new(0, -26, 0),
        Radius = 1.2f,
        Size = (0.2f, 0.5f),
    };

    // Where they lie, and how much each is turned: nothing lies quite straight.
    static readonly (Vector3 Place, float Turn)[] Homes =
    [
        (new(-3.05f, 0, -0.1f), 14),
        (new(0, 0, -2.2f), -8),
        (new(3.05f, 0, -0.1f), -20),
    ];

    /// <summary>
    /// All six ways to share three homes among three dice. The entry at i is the home of die i, so
    /// [1, 2, 0] sends die 0 to home 1. Another die would need longer rows and more of them.
    /// </summary>
    static readonly int[][] Orders =
    [
        [0, 1, 2],
        [0, 2, 1],
        [1, 0, 2],
        [1, 2, 0],
        [2, 0, 1],
        [2, 1, 0],
    ];

    readonly Node _ground = new() { Position = new(0, RollAndWinToys.Ground, 0) };
    /// <summary>
    /// The index here is the number of a die throughout: in the recording and its knocks, in Homes
    /// before the first throw, and in the lists that callers pass in.
    /// </summary>
    readonly RollAndWinDice[] _dice = [new(), new(), new()];
    readonly Particles _dust = new(Dust);
    readonly Particles _sparks = new(Sparks);

    public RollAndWinDiceHandler()
    {
        Add(new Model { Mesh = RollAndWinToys.Podium });
        Add(_ground);
        foreach (var die in _dice)
            _ground.Add(die);
        Add(_dust);
        Add(_sparks);
    }

    /// <param name="shown">The faces that are up until the first throw.</param>
    public void Init(IReadOnlyList<RollAndWinDiceItemData> faces, IReadOnlyList<int> shown)
    {
        // One mesh serves all three dice, so they carry the same faces, and a side means the same
        // on each.
        var mesh = RollAndWinToys.Die(faces);
        foreach (var (index, die) in _dice.Index())
        {
            die.Mesh = mesh;
            // This also sets the size from which the first throw shrinks the die.
            die.PrepareDice(Homes[index], shown[index]);
        }
    }

    /// <summary>Throws the dice, and ends with these faces up.</summary>
    public IEnumerator<Wait> ThrowDices(IReadOnlyList<int> targets)
    {
        // The whole simulation runs here in one go, with up to 60 tries, before anything moves. It
        // starts from where the dice lie now, so it must come before their tweens are made.
        var recorder = RollAndWinAnimationRecorder.Record([.. _dice.Select(static die => die.Start)], World.Random);
        Feedbacks.Instance.DiceToss.Play();
        var story = this.Sequence();
        foreach (var (index, die) in _dice.Index())
            story.Insert(0, die.Throw(recorder, index, targets[index]));
        // The dice replay the recording linearly from time 0, so frame * FrameTime is the moment
        // at which the hit is seen: frame 30 sounds after 0.5 seconds. Easing or delaying the
        // throws would part sound from picture.
        foreach (var (frame, die, force) in recorder.Knocks)
            if (force > Quiet)
                story.Call(frame * RollAndWinAnimationRecorder.FrameTime, () => Hit(_dice[die], force));
        // The wait must end before the homes are shared out, because the distances are measured
        // from where the dice have come to rest.
        yield return Wait.For(story);

        // Each goes where it has the shortest way, so that they do not cross.
        int[] order = Orders.MinBy(order =>
            _dice.Index().Sum(one => Vector3.Distance(one.Item.Start.Position, Homes[order[one.Index]].Place))
        )!;
        var reveal = this.Sequence();
        reveal.Call(0.15f, Feedbacks.Instance.CardMove.Play);
        // Only the home is exchanged, never the face: a die keeps targets[index] wherever it goes.
        // From left to right the faces may thus stand in another order than in targets. The pause
        // of 0.15 seconds lets the dice lie for a moment first.
        foreach (var (index, die) in _dice.Index())
            reveal.Insert(0.15f, die.RevealDice(Homes[order[index]], targets[index], RevealTime).Eased(Ease.InOutQuad));
        yield return Wait.For(reveal);
    }

    /// <summary>Three are alike: one after the other twirls through the air, and strikes sparks where it lands.</summary>
    public IEnumerator<Wait> Celebrate()
    {
        var story = this.Sequence();
        foreach (var (index, die) in _dice.Index())
        {
            // The dice start at 0, 0.13 and 0.26 seconds and land at 0.52, 0.65 and 0.78, so the
            // rings come one by one.
            float start = 0.13f * index;
            story.Insert(start, die.Twirl());
            story.Call(
                start + RollAndWinDice.TwirlTime,
                () =>
                {
                    Ring.Play();
                    _sparks.Burst(16, die.Foot, Color.White);
                }
            );
        }
        yield return Wait.For(story);
    }

    /// <summary>Those that are alike say so; others shake their heads.</summary>
    public IEnumerator<Wait> Tell(IReadOnlyList<int> results, bool hasWon)
    {
        // The results must be in the order of the dice. With a win and the results 2, 5, 2, dice 0
        // and 2 hop, the latter 0.14 seconds later, and die 1 stays still; without a win all three
        // shake.
        var story = this.Sequence();
        foreach (var (index, die) in _dice.Index())
            if (!hasWon)
                story.Insert(0, die.ShakeDice());
            else if (results.Count(result => result == results[index]) > 1)
                story.Insert(0.07f * index, die.Hop());
        yield return Wait.For(story);
    }

    /// <summary>
    /// Runs in the middle of the replay, so IsLow and Foot are those of the moment of the hit.
    /// Light hits leave early and raise no dust.
    /// </summary>
    void Hit(RollAndWinDice die, float force)
    {
        if (force < Heavy)
        {
            Knock.Play(force / Heavy);
            return;
        }
        Thump.Play();
        // They also meet in the air.
        if (die.IsLow)
            _dust.Burst(9, die.Foot, Color.White);
    }
}
