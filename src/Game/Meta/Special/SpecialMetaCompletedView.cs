/*
 * Celebrates a finished event island with a title, a description and a continue button over
 * fireworks. The constructor takes words and colours from the system's current world, Started
 * plays the feedback and lets the parts grow, and Leaving fades the view out. It gives no rewards
 * and changes nothing in the event.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>The event's island is finished in its time, and the player looks at it under fireworks.</summary>
sealed class SpecialMetaCompletedView : UIView
{
    readonly Banner _title = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -150),
        Size = new(860, 190),
    };
    readonly Label _description = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -386),
        MostWidth = 900,
    };
    readonly GreatButton _continue = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 170),
        KeyWord = GenericContinue,
    };

    readonly SpecialMetaSystem _system;

    public SpecialMetaCompletedView(SpecialMetaSystem system)
    {
        _system = system;
        // The system must have a world when this view is made; without one the constructor fails
        // at the banner.
        var world = system.World!;
        ShowActionType = GlobalViewActionType.HideCoinAndLife;
        // No darkening, so that the island behind stays in sight.
        Darkness = 0;
        _title.Tone = world.Banner;
        _title.KeyWord = world.NameKeyword;
        _description.Style = world.Banner.Text(68);
        _description.KeyWord = SpecialMetaCompletedDescription.With(SpecialMetaSystem.NameOf(world));
        _continue.Clicked = BackPressed = Close;
        Add(new SpecialMetaFireworks());
        Add(_title);
        Add(_description);
        Add(_continue);
    }

    protected override void Started()
    {
        base.Started();
        Feedbacks.Instance.ConfettiExplosion.Play();
        foreach (var part in new Widget[] { _title, _description, _continue })
        {
            // Each part starts from nothing. The fireworks are not in this list, since they keep
            // their own time.
            part.Scale = default;
            part.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        }
    }

    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) =>
        base.LogOpenAnalytics(new Dictionary<string, object?> { ["join_date"] = _system.Run.Data.JoinDate });

    protected override void Leaving()
    {
        base.Leaving();
        this.FadeTo(0, 0.2f);
    }
}
