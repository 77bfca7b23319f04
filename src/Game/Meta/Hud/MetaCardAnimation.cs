using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>A card jumps out of what has just been finished, shows its face, and flies into the pack.</summary>
sealed class MetaCardAnimation(Camera camera) : Node
{
    const float CardStartDelay = 0.1f;
    const float CardMoveToMidDuration = 0.55f;
    const float CardMidScale = 2.6f;
    const float CardJumpPower = 2.4f;
    const float CardMoveToPackDuration = 0.4f;
    const float CardEndScale = 0.7f;

    // In front of everything.
    const float Near = 12;

    static readonly Mesh Card = new MeshBuilder()
        .Add(Shape.Box(0.74f, 0.07f, 1.1f, 0.03f), White)
        .Add(Shape.Box(0.62f, 0.04f, 0.98f, 0.02f), Paints.Purple, at: new(0, 0.045f, 0))
        .Add(Shape.Extrude(0.04f, 0.01f, 0.03f, Outline.Star(5, 0.24f, 0.12f)), Paints.Gold, at: new(0, 0.075f, 0))
        .Build();

    readonly Model _card = new() { Mesh = Card, Visible = false };

    /// <param name="pack">The icon of the pack on the canvas, asked for when the card leaves.</param>
    public IEnumerator<Wait> Show(Vector3 place, Func<Vector2> pack)
    {
        if (_card.Parent is null)
            Add(_card);
        // It lies as the viewer sees it from the front.
        var facing = camera.Angles - new Vector3(90, 0, 0);
        (_card.Position, _card.Angles, _card.Scale, _card.Visible) = (place, facing, default, true);
        var middle = camera.RayAt(default).At(Near);
        yield return Wait.Seconds(CardStartDelay);
        _card.ScaleTo(CardMidScale, CardMoveToMidDuration).Eased(Ease.OutBack);
        _card
            .Count(0, 1, CardMoveToMidDuration, share => _card.Angles = facing + new Vector3(0, 0, 360 * (1 - share)))
            .Eased(Ease.OutCubic);
        yield return Wait.For(_card.JumpTo(middle, CardJumpPower, 1, CardMoveToMidDuration));
        Feedbacks.Instance.ConfettiExplosion.Play();
        yield return Wait.For(_card.PunchScale(new(0.2f), 0.35f, vibrato: 2));
        _card.ScaleTo(CardEndScale, CardMoveToPackDuration).Eased(Ease.InQuad);
        yield return Wait.For(_card.MoveTo(camera.RayAt(pack()).At(Near), CardMoveToPackDuration).Eased(Ease.InCubic));
        _card.Visible = false;
        Feedbacks.Instance.NewCard.Play();
    }
}
