/*
 * Slides a card with the player's avatar, name and level in from the top, lets it rest and takes
 * it away again. Started begins both the slide and the timer. The timer and the close button end
 * in Hide, which slides the card back and destroys the view when it has arrived. The event for the
 * analytics is static, so one subscription hears every later view.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Social;

namespace TessaSort.Screens;

/// <summary>Looks in from above when the cloud has brought the player's progress back.</summary>
public sealed class OutOfSyncView : Canvas
{
    const float Away = 420;
    const float SlideTime = 0.3f;
    /// <summary>
    /// Counted from the start of the slide in, so the card rests for about 5.3 - 0.3 = 5 seconds.
    /// </summary>
    const float SecondsShown = 5.3f;

    readonly Card _container = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, Away),
        Size = new(1100, 300),
        Rounding = 70,
    };

    Tween? _sliding;

    /// <param name="words">With a place for his name and one for his level.</param>
    public OutOfSyncView(SocialContent social, LocalizationKeywords words = LocalizationKeywords.OutOfSyncDescription)
    {
        Order = 1500;
        Add(_container);
        _container.Add(
            new AvatarCard(social.UserProfileAvatars)
            {
                Anchor = Anchor.Left,
                Offset = new(50, 0),
                Size = new(190),
            }.Init()
        );
        _container.Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(280, 0),
                KeyWord = words.With(Lettering.Literal(social.UserProfile.Name), social.Level.Value),
                Style = Palette.Current.Card.Text(50),
                MostWidth = 730,
            }
        );
        _container.Add(
            new RoundButton
            {
                Icon = new Art("close"),
                Anchor = Anchor.TopRight,
                Pivot = new(0.5f),
                Offset = new(-12, -12),
                Clicked = Hide,
            }
        );
    }

    /// <summary>What the player did with it, for the analytics: opened, or closed.</summary>
    public static event Action<string>? LogUIInteraction;

    protected override void Started()
    {
        LogUIInteraction.Tell("open");
        Slide(-70);
        this.AfterReal(SecondsShown, Hide);
    }

    void Hide()
    {
        // The timer may still fire while a card closed by hand slides away; without this check the
        // closing would be reported twice.
        if (!_container.IsTouchable)
            return;
        _container.IsTouchable = false;
        LogUIInteraction.Tell("button_press_close");
        Slide(Away).OnComplete(Destroy);
    }

    Tween Slide(float to)
    {
        // A card closed within its first 0.3 seconds is still coming in, and without the stop two
        // tweens would move it at once.
        _sliding?.Stop();
        return _sliding = _container.MoveTo(new(0, to, 0), SlideTime).Eased(Ease.OutQuad);
    }
}
