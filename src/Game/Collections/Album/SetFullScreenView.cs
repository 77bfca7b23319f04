using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>A card that the player has taken out of his album to look at. His next tap puts it back.</summary>
sealed class SetFullScreenView : UIView, ITouchable
{
    const float Width = 2 * PictureCard.Width;
    const float MoveDuration = 0.15f;

    readonly CardSmallView _place;
    readonly PictureCard _card;
    Tween? _lifting;

    public SetFullScreenView(CardSmallView place)
    {
        _place = place;
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0.75f;
        BackPressed = Close;
        _card = Add(new PictureCard(place.CardData, Width) { IsTouchable = false });
    }

    bool ITouchable.WaitsForTap => true;

    // Not with the second of two quick taps that took it out.
    void ITouchable.Tapped(Touch touch)
    {
        if (_lifting is { IsOver: true })
            Close();
    }

    protected override void Started()
    {
        _place.IsLifted = true;
        _card.Position = new(_place.Middle, 0);
        _card.Scale = new(0.5f);
        _card.MoveTo(new(0, 60, 0), 0.3f).Eased(Ease.OutBack);
        _lifting = _card.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        Feedbacks.Instance.CardMove.Play();
    }

    protected override void Leaving()
    {
        base.Leaving();
        _card.StopAll();
        _card.MoveTo(new Vector3(_place.Middle, 0), MoveDuration);
        // In the same frame there is a card in its place again.
        _card.ScaleTo(0.5f, MoveDuration).OnKill(PutBack);
        Feedbacks.Instance.CardMove.Play();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        _place.IsLifted = false;
    }

    void PutBack()
    {
        _card.Visible = false;
        _place.IsLifted = false;
    }
}
