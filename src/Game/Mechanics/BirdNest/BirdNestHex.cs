/*
 * Stacks the eggs of a nest in layers of three and plays what happens to the first, which is the
 * last in the list. BirdNestCellState queues Crack for a whole first egg and Hatch for a cracked
 * one, then fetches the bird with TakeBird. Only Hatch shortens the list, after which the others
 * move to the places that PlaceOf gives for the new count. Crack and Hatch need at least one egg.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A nest of twigs; its eggs lie in threes, the first on top.</summary>
sealed class BirdNestHex : MechanicHex
{
    public const int MostEggs = 30;

    const int EggsInLayer = 3;

    static readonly Mesh Twigs = Standing(() =>
    {
        var twig = Shape.Tube(0.07f, 0.06f, (-0.28f, 0, 0), (0.28f, 0.04f, 0));
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.6f, 0.16f, 0), Color.Rgb(0x6E4526))
            .Add(Shape.Lathe(0.12f, (0.62f, 0), (0.84f, 0.3f), (0.7f, 0.48f), (0.56f, 0.4f), (0.5f, 0), (0.62f, 0)), Wood)
            .AddAround(9, twig, Color.Rgb(0xD9A066), at: new(0, 0.44f, -0.7f), turn: new(0, 12, 6))
            .AddAround(6, twig, Color.Rgb(0x94602F), at: new(0, 0.3f, -0.79f), turn: new(0, -8, -8));
    });

    // The first one last.
    readonly List<BirdEgg> _eggs = [];
    /// <summary>
    /// An empty node until the first Hatch, then the bird that hatched last.
    /// </summary>
    Node _bird = new();

    public BirdNestHex(int eggs, bool isFirstCracked)
    {
        Body.Add(new Model { Mesh = Twigs });
        for (int i = 0; i < eggs; i++)
            _eggs.Add(Body.Add(new BirdEgg(i, isCracked: isFirstCracked && i == eggs - 1) { Scale = new(1.12f) }));
        // A loop of its own, since PlaceOf reads the count of the list: all eggs must be in it
        // before the first is placed.
        for (int i = 0; i < eggs; i++)
            (_eggs[i].Position, _eggs[i].Angles) = PlaceOf(i);
    }

    BirdEgg First => _eggs[^1];

    /// <summary>
    /// The egg is looked up when the routine runs, not when it is made, so after a Hatch it finds
    /// the next one. It stays the first until it hatches.
    /// </summary>
    public IEnumerator<Wait> Crack()
    {
        Body.PunchScale(new(0.05f, -0.08f, 0.05f), 0.4f, vibrato: 4);
        yield return Wait.For(First.Crack());
    }

    /// <summary>The bird is about to fly; the other eggs roll into their places.</summary>
    public IEnumerator<Wait> Hatch()
    {
        yield return Wait.For(First.Hatch());
        Body.PunchScale(new(0.1f, -0.16f, 0.1f), 0.4f, vibrato: 5);
        Feedbacks.Instance.BirdFly.Play();
        // The bird is taken before the egg leaves the list, because First would then be the next
        // egg.
        _bird = First.TakeBird();
        _eggs.RemoveAt(_eggs.Count - 1);
        for (int i = 0; i < _eggs.Count; i++)
        {
            var (place, angles) = PlaceOf(i);
            _eggs[i].MoveTo(place, 0.3f).Eased(Ease.OutBack).Delayed(0.1f);
            _eggs[i].RotateTo(angles, 0.3f).Delayed(0.1f);
        }
    }

    public Node TakeBird() => _bird;

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        foreach (var egg in _eggs)
            egg.Notice(way);
    }

    protected override void Breathe()
    {
        base.Breathe();
        foreach (var egg in _eggs)
            egg.Breathe();
    }

    (Vector3 Place, Vector3 Angles) PlaceOf(int egg)
    {
        // With 5 eggs, egg 4 is in layer 1, which holds min(5 - 3, 3) = 2, and is the second
        // there: place (0.2, 0.14), height 0.16 + 0.44 = 0.6. When one egg goes, only the top
        // layer is arranged anew, as the full ones below keep their three.
        int layer = egg / EggsInLayer;
        int inLayer = Math.Min(_eggs.Count - layer * EggsInLayer, EggsInLayer);
        var place = (inLayer, egg % EggsInLayer) switch
        {
            (1, _) => new Vector2(0, 0),
            (2, 0) => new(-0.28f, -0.14f),
            (2, _) => new(0.2f, 0.14f),
            (_, 0) => new(-0.3f, -0.17f),
            (_, 1) => new(0.3f, -0.17f),
            _ => new(0, 0.24f),
        };
        return (new(place.X, 0.16f + 0.44f * layer, place.Y), new(20 * place.Y - 8, 0, -45 * place.X));
    }
}
