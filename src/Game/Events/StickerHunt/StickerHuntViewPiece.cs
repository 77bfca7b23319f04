using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A card that lies on its face.</summary>
sealed class StickerHuntViewPiece : Button
{
    public const float Width = 170;

    const float FlipTime = 0.36f;

    readonly Widget _lid;

    /// <param name="lid">What hides its whole cell until it is turned.</param>
    public StickerHuntViewPiece(int x, int y, Widget lid)
    {
        Dress(this, x, y);
        (X, Y, _lid) = (x, y, lid);
    }

    /// <summary>Its column.</summary>
    public int X { get; }

    /// <summary>Its row.</summary>
    public int Y { get; }

    public bool IsTurned
    {
        get => !Visible;
        set => Visible = _lid.Visible = !value;
    }

    /// <summary>It is gone at once, so that no second tap is meant for it. What turns over lies in front of all others.</summary>
    public void PlayCardFlipAnimation(Widget front)
    {
        IsTurned = true;
        var card = front.Add(new Card { Offset = Offset });
        Dress(card, X, Y);
        card.MoveTo(card.Position + new System.Numerics.Vector3(0, 34, 0), FlipTime).Eased(Ease.OutQuad);
        card.Sequence()
            .Append(card.ScaleTo(1.18f, 0.3f * FlipTime).Eased(Ease.OutQuad))
            .Insert(0, card.RotateTo(new(0, 90, -14), FlipTime).Eased(Ease.InSine))
            .OnKill(card.Destroy);
    }

    // Like a chessboard.
    static void Dress(Card card, int x, int y)
    {
        card.Size = new(Width);
        card.Rounding = 36;
        card.Lip = 8;
        card.Tone = (x + y) % 2 == 0 ? Palette.Current.Blue : Palette.Current.Violet;
        card.Add(
            new Widget
            {
                Size = new(125),
                Picture = new Hexagon(Color.White) { Lip = 0 },
                Color = Color.White.Fade(0.2f),
            }
        );
        card.Add(
            new Widget
            {
                Size = new(78),
                Picture = new Art("star"),
                Color = Color.White.Fade(0.85f),
            }
        );
    }
}
