/*
 * Draws the box for a row of donuts from three flat pictures of meshes (body, open lid, closed
 * lid) and moves it. The constructor lines the pictures up on one hinge and sets out an empty
 * widget per slot, which DonutsPosition hands out for donuts of DonutSize. MoveBoxInside brings
 * the box in from the right; the routine of MoveBoxOutside swaps one lid for the other by their
 * scale and sends the box off to the left. MakeBody and MakeLid build the meshes for both the
 * constructor and Make, so a changed measure touches them all.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Engine.Pictures.Color;
using static TessaSort.Events.DonutCrazeAnimationConfig;

namespace TessaSort.Events;

/// <summary>The open box in which the guessed row goes away. Its pictures fit over each other: its lid swings, and donuts lie in it.</summary>
public sealed class DonutCrazeViewContainerBox : Widget
{
    /// <summary>
    /// Slot and the depths are in mesh units, and the constructor's unit turns them into screen
    /// size. A slot of 1.32 leaves 0.12 between places that are 1.2 wide.
    /// </summary>
    const float Slot = 1.32f;
    const float Depth = 1.5f;
    const float LidDepth = 1.3f;
    const float Tilt = 50;
    const float OutScreenValue = 1400;

    // How far its lower edge is below the middle of its pictures.
    const float Foot = 0.62f;

    // Where the lid hangs, in the box's own space.
    const float HingeHeight = 0.52f;

    static readonly Color[] Papers = [Rgb(0x63D9C0), Rgb(0x7FB4FF), Rgb(0xFFC24D), Rgb(0xB78BFF), Rgb(0xFF8F86), Rgb(0x8BD867)];

    static readonly Mesh Plate = new MeshBuilder()
        .Add(Shape.Cylinder(0.58f, 0.1f, 0.04f), White)
        .Add(Shape.Cylinder(0.46f, 0.03f, 0.01f), Rgb(0xFFE3D0), at: new(0, 0.09f, 0))
        .Build();

    readonly Widget _body = new();
    readonly Widget _openLid = new();
    /// <summary>
    /// Starts with no height, so that it is unseen until MoveBoxOutside unfolds it from the hinge.
    /// </summary>
    readonly Widget _closedLid = new() { Scale = new(1, 0, 1) };
    readonly List<Widget> _places = [];

    /// <param name="stage">Each has a colour of its own.</param>
    public DonutCrazeViewContainerBox(int count, int stage)
    {
        // Stages count from 1 and the colours come round again: stage 7 has that of stage 1. Stage
        // 0 would give index -1 and throw.
        var paper = Papers[(stage - 1) % Papers.Length];
        float width = count * Slot + 0.4f;
        float reach = MathF.Max(width, 3.4f) / 2;
        // As large as its places can be, so that donuts need not shrink much.
        float unit = MathF.Min(106, 1110 / width);
        // Seen at this tilt, a height shrinks to sin 40° = 0.64 and a depth to cos 40° = 0.77. The
        // hinge and the donuts' places are reckoned with the same two factors, so they stay on the
        // pictures if Tilt changes.
        var (up, away) = MathF.SinCos(float.DegreesToRadians(90 - Tilt));
        float hinge = unit * (HingeHeight * up + Depth / 2 * away);
        Size = new(width * unit, 2 * Foot * unit);
        foreach (
            var (part, thing) in new[]
            {
                (_body, MakeBody(count, paper)),
                (_openLid, MakeLid(width, paper, -34)),
                (_closedLid, MakeLid(width, paper, 180)),
            }
        )
        {
            part.Size = new(2 * reach * unit);
            part.Picture = new Portrait(thing, Tilt, reach: reach);
            // They turn about the hinge.
            part.Pivot = new(0.5f, 0.5f + hinge / part.Size.Y);
            // The offset makes up for the moved pivot, so the middles of the three pictures still
            // meet. With 4 slots the unit is 106, the hinge lies 96 above the middle, and the
            // pivot of a picture 602 high is at 0.66.
            part.Offset = new(0, hinge);
        }
        Add(_openLid);
        Add(_body);
        // Centred about the middle: 4 places have factors -1.5, -0.5, 0.5 and 1.5, so their
        // offsets are about -210, -70, 70 and 210. The height is that of a plate, seen at the
        // tilt.
        for (int i = 0; i < count; i++)
            _places.Add(
                Add(
                    new Widget
                    {
                        Offset = new((i - (count - 1) / 2f) * Slot * unit, unit * (0.34f * up + 0.04f * away)),
                        Size = new(1.2f * unit),
                    }
                )
            );
        // Added after the places, so that it covers the donuts when it closes; the open lid comes
        // first and stays behind the body.
        Add(_closedLid);
    }

    /// <summary>A donut for each lies here.</summary>
    public IReadOnlyList<Widget> DonutsPosition => _places;

    /// <summary>
    /// Needs at least one slot, as it reads the first place; they are all of one size.
    /// </summary>
    public float DonutSize => _places[0].Size.X;

    public void MoveBoxInside()
    {
        // Read before the shift, since this is where the box has to come to rest.
        var place = Position;
        Offset += new System.Numerics.Vector2(OutScreenValue, 0);
        this.MoveTo(place, ContainerBoxInDuration).Eased(Ease.OutBack);
        DonutCrazeSounds.DonutContainerBoxInSound.Play();
    }

    /// <summary>Closes, and drives off.</summary>
    public IEnumerator<Wait> MoveBoxOutside()
    {
        // One after the other: the open lid folds down to the hinge in 0.14 seconds, the closed
        // one unfolds from it in 0.2, then come the sound and a squeeze of 0.3.
        var story = this.Sequence();
        story.Append(_openLid.ScaleTo(new System.Numerics.Vector3(1, 0, 1), 0.14f).Eased(Ease.InQuad));
        story.Append(_closedLid.ScaleTo(1, 0.2f).Eased(Ease.OutBounce));
        story.Call(DonutCrazeSounds.DonutBoxCloseSound.Play);
        story.Append(this.PunchScale(new(0.06f, -0.1f, 0), 0.3f, 3));
        // The routine does not wait for the sequence, which lasts 0.64 seconds, but keeps its own
        // time. With a configured wait under 0.44 the box starts to slide while it is still being
        // squeezed.
        yield return Wait.Seconds(ContainerBoxWaitBeforeClosing + 0.2f);
        DonutCrazeSounds.DonutSlideSound.Play();
        yield return Wait.For(
            this.MoveTo(Position - new System.Numerics.Vector3(OutScreenValue, 0, 0), ContainerBoxOutDuration).Eased(Ease.InBack)
        );
    }

    /// <summary>The box as a thing, open.</summary>
    public static Node Make(int slots) => new() { Children = [MakeBody(slots, Papers[0]), MakeLid(slots * Slot + 0.4f, Papers[0], -34)] };

    static Node MakeBody(int slots, Color paper)
    {
        // The walls are 0.1 wider than this, which gives the slots * Slot + 0.4 that the lid and
        // the constructor reckon with.
        float width = slots * Slot + 0.3f;
        var dark = Mix(paper, paper.Shaded(), 0.7f);
        var body = new Node();
        body.Add(
            new Model
            {
                Mesh = new MeshBuilder()
                    .Add(Shape.Box(width, 0.2f, Depth, 0.06f), dark)
                    .Add(Shape.Box(width + 0.1f, 0.6f, 0.16f, 0.07f), paper, at: new(0, 0, -Depth / 2))
                    .Add(Shape.Box(width + 0.1f, 0.6f, 0.14f, 0.05f), dark, at: new(0, 0, Depth / 2))
                    .AddPair(Shape.Box(0.16f, 0.6f, Depth + 0.1f, 0.07f), paper, at: new(width / 2, 0, 0))
                    .Add(Shape.Box(width - 0.3f, 0.09f, 0.2f, 0.03f), White, at: new(0, 0.25f, -Depth / 2))
                    .Build(),
            }
        );
        // Each is a thing of its own, and so all are equally light.
        for (int i = 0; i < slots; i++)
            body.Add(new Model { Mesh = Plate, Position = new((i - (slots - 1) / 2f) * Slot, 0.2f, 0.04f) });
        return body;
    }

    static Node MakeLid(float width, Color paper, float turn)
    {
        float side = width / 2;
        // A turn of exactly 180 stands for the closed lid and is not used as an angle: that lid
        // lies flat, starts at the near edge and is 0.1 deeper than the box. Other values tilt the
        // lid at the far edge.
        bool isClosed = turn == 180;
        float depth = isClosed ? Depth + 0.1f : LidDepth;
        var lid = new MeshBuilder().Add(Shape.Extrude(0.14f, 0.05f, 0.34f, (-side, 0), (side, 0), (side, depth), (-side, depth)), paper);
        // Rounded down, then spread evenly: a lid 5.68 wide gets 3 stripes, 1.89 apart.
        int stripes = (int)(width / 1.48f);
        for (int i = 0; i < stripes; i++)
            lid.Add(
                Shape.Box(0.36f, 0.05f, depth - 0.16f, 0.02f),
                White,
                at: new((i - (stripes - 1) / 2f) * width / stripes, 0.12f, depth / 2)
            );
        lid.Add(Shape.Cylinder(0.5f, 0.1f, 0.04f), Rgb(0xFF8FB4), at: new(0, 0.14f, depth / 2))
            .Add(Treasures.Heart(), White, at: new(0, 0.22f, depth / 2 + 0.03f), scale: new(0.42f));
        return new Node
        {
            Children =
            [
                new Model
                {
                    Mesh = lid.Build(),
                    // Closed, it lies over the box.
                    Position = new(0, HingeHeight, isClosed ? -Depth / 2 : Depth / 2),
                    Angles = new(isClosed ? 0 : turn, 0, 0),
                },
            ],
        };
    }
}
