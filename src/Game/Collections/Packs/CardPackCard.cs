using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>A card out of a pack. It comes with its back up and turns over.</summary>
sealed class CardPackCard : Widget
{
    const float Seconds = 0.3f;

    readonly CardBack _back = new();
    readonly PictureCard _face;
    readonly Pill _new = new()
    {
        Pivot = new(1, 0.5f),
        Offset = new(196, 214),
        Size = new(200, 92),
        Growth = 80,
        Rounding = 46,
        Lip = 8,
        Tone = Palette.Current.Red,
        TextSize = 52,
        KeyWord = LocalizationKeywords.CardSmallNewText,
        Scale = default,
    };

    public CardPackCard(CardData card, bool isNew)
    {
        (CardData, IsNew) = (card, isNew);
        Size = new(PictureCard.Width, PictureCard.Height);
        _face = new(card);
        Add(_back);
        Add(_face);
        Add(_new);
        Show(0);
    }

    public CardData CardData { get; }

    public bool IsNew { get; }

    /// <summary>Worth a moment of its own.</summary>
    public bool IsGreat => IsNew && CardData.Stars == 5;

    public Sequence Turn()
    {
        var turn = this.Sequence();
        turn.Insert(0, this.Count(0, 1, Seconds, Show).Eased(Ease.InOutQuad));
        if (IsNew)
            turn.Insert(0.8f * Seconds, _new.ScaleTo(1, 0.25f).Eased(Ease.OutBack));
        return turn;
    }

    /// <summary>How far it is turned over. It is a little larger while it stands upright.</summary>
    public void Show(float share)
    {
        bool isOver = share >= 0.5f;
        (_back.Visible, _face.Visible) = (!isOver, isOver);
        _back.Angles = new(0, 180 * share, 0);
        _face.Angles = new(0, 180 * share - 180, 0);
        _back.Scale = _face.Scale = new(1 + 0.06f * MathF.Sin(MathF.PI * share));
    }
}
