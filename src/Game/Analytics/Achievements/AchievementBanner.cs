using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Analytics;

/// <summary>Tells the player for a moment what he has just achieved, once no page lies over the menu. Of several each has its turn.</summary>
sealed class AchievementBanner : Canvas
{
    const float Width = 760;
    const float Height = 172;
    const float BadgeSize = 150;
    const float Left = 190;

    // Below the coins and lives, which may be counting just now.
    const float Top = 176;

    readonly AchievementFamily _family;
    readonly Card _card;

    AchievementBanner(AchievementKey key)
    {
        _family = AchievementFamily.Of(key);
        IsTouchable = false;
        // Over every view.
        Order = 985;
        float room = Width - Left - 40;
        _card = Add(
            new Card
            {
                Anchor = Anchor.Top,
                Offset = new(0, -Top),
                Size = new(Width, Height),
                Rounding = 60,
                Lip = 12,
                Shadow = 0.3f,
                Visible = false,
            }
        );
        _card.Add(new Toy(_family.GetBadge(key - _family.First + 1), BadgeSize, 0.04f) { Anchor = Anchor.Left, Offset = new(22, 4) });
        _card.Add(
            new Column
            {
                Anchor = Anchor.Left,
                Offset = new(Left, 4),
                Align = new(0, 0.5f),
                Spacing = 4,
                Children =
                [
                    new Label
                    {
                        KeyWord = LocalizationKeywords.AchievementReached,
                        Style = new(38, Palette.Current.Heading) { Align = Align.Left },
                        MostWidth = room,
                        Wraps = false,
                    },
                    new Label
                    {
                        Text = AchievementFamily.GetTitle(key),
                        Style = _card.Tone.Text(54) with { Align = Align.Left },
                        MostWidth = room,
                        Wraps = false,
                    },
                ],
            }
        );
    }

    /// <summary>Of several of a family that come together, as with the progress of another device, only the last is announced.</summary>
    public static void Show(AchievementKey key)
    {
        var root = Statics.Device.World.Root;
        var banner = new AchievementBanner(key);
        foreach (var lower in root.Children.OfType<AchievementBanner>().Where(other => other._family == banner._family).ToArray())
            if (!lower._card.Visible)
                lower.Destroy();
        root.Add(banner);
    }

    protected override void Started() => this.Run(Steps());

    IEnumerator<Wait> Steps()
    {
        // A page has its heading there, and is often seen for the first time just then: it can wait until he has left it.
        yield return Wait.Until(() =>
            World.Root.Children.OfType<AchievementBanner>().First() == this && !World.Root.Children.OfType<PageView>().Any()
        );
        var place = _card.Position;
        var above = place + new Vector3(0, Height + Top + 40, 0);
        _card.Position = above;
        _card.Visible = true;
        Feedbacks.Instance.Unlocked.Play();
        yield return Wait.For(_card.MoveTo(place, 0.4f).Eased(Ease.OutBack));
        yield return Wait.Seconds(2.4f);
        yield return Wait.For(_card.MoveTo(above, 0.3f).Eased(Ease.InSine));
        Destroy();
    }
}
