/*
 * Runs the end of the album in up to two rounds of the same chest screen. In the first the chest
 * is shown and paid; in the second, held only if a new medal is waiting, the medal appears and
 * flies off. Reveal and Leave tell the rounds apart by _isPaid, which Leave sets in the first, and
 * Collected opens the second by making _badge and calling Begin. The night sky, the fireworks and
 * the town lie under one widget, so they fade together.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>
/// The album is full: fireworks over the town, a chest of gold, and a medal to keep. Everything was promised before, and the chest is paid when the
/// player takes what is in it.
/// </summary>
public sealed class CollectionCompleteView : ChestView
{
    const float BadgeTime = 0.5f;

    // Eight in all. Then the sky rests.
    static readonly (float X, float Y, float Size, uint Color)[] Bursts =
    [
        (-420, 640, 720, 0xFF6FA3),
        (440, 700, 640, 0x5FD8FF),
        (-520, 120, 460, 0x7BE08F),
        (530, 180, 500, 0xC79BFF),
        (-120, 760, 600, 0xFFD27A),
        (500, 520, 560, 0xFF9C6F),
        (-480, 420, 620, 0x8DBBFF),
        (160, 820, 660, 0xFF8AC8),
    ];

    readonly AlbumScreens _screens;
    readonly RewardOptions _gift;
    /// <summary>
    /// Parent of bursts, town and confetti: its alpha fades them all.
    /// </summary>
    readonly Widget _sky = new()
    {
        Anchor = Anchor.Fill,
        Picture = new Gradient(Color.Rgb(0x1C1250), Color.Rgb(0x3A2690), Color.Rgb(0x7A49C8)),
    };
    readonly Widget _bursts = new() { Anchor = Anchor.Fill, IsTouchable = false };
    /// <summary>
    /// An empty one until Collected replaces it, so that it is never null.
    /// </summary>
    Widget _glow = new();
    CollectionBadgeInteractionHandler? _badge;
    /// <summary>
    /// Set once, in the first Leave. It guards the payment and also chooses the branch in Reveal
    /// and Leave.
    /// </summary>
    bool _isPaid;

    public CollectionCompleteView(AlbumScreens screens)
        : this(screens, screens.System.GetCompletionGift()) { }

    /// <summary>
    /// Takes the gift as a parameter so that it is asked for only once: the base shows a copy with
    /// its own chest and title, while _gift stays as it came and is what gets paid.
    /// </summary>
    CollectionCompleteView(AlbumScreens screens, RewardOptions gift)
        : base(
            gift.Rewards,
            gift with
            {
                ChestSetupConfig = new(ChestType.Grand),
                CollectiveRewardsViewData = new() { Title = CollectionCompleteViewTitle },
            }
        )
    {
        (_screens, _gift) = (screens, gift);
        Add(_sky);
        // Behind all light.
        MoveChild(_sky, 1);
        // Added before the town, so that the bursts go off behind the hills and houses.
        _sky.Add(_bursts);
        AddTown();
    }

    protected override void Started()
    {
        _sky.Alpha = 0;
        _sky.FadeTo(1, 0.3f);
        this.Run(Fireworks());
        base.Started();
    }

    protected override void Reveal(Sequence story)
    {
        if (!_isPaid)
        {
            base.Reveal(story);
            return;
        }
        ShowActionType = GlobalViewActionType.None;
        // The inserted parts overlap: light and glow start at once, and the title follows 0.2
        // seconds later.
        story.Insert(0, Shine(0.3f));
        story.Insert(0, _glow.ScaleTo(1, BadgeTime).Eased(Ease.OutBack));
        story.Insert(0.2f, ShowTitle());
        story.Call(0.3f, Celebrate);
        story.Call(0.2f, Feedbacks.Instance.StickerHuntBookPageCompletionSound.Play);
        story.Wait(BadgeTime);
    }

    protected override void Leave(Sequence story)
    {
        if (!_isPaid)
        {
            // Set before paying, so that the next Leave takes the other way and cannot pay again.
            _isPaid = true;
            _screens.Rewards.Pay(_gift);
            base.Leave(story);
            return;
        }
        // To where the player's face is.
        if (_badge is { } badge)
        {
            // Half the canvas less 130 each way: on a canvas of 1080 by 1920 the medal goes to
            // (-410, 830).
            var corner = World.Screen.Canvas / 2 - new Vector2(130);
            story.Insert(0, badge.MoveTo(new(-corner.X, corner.Y, 0), 0.5f).Eased(Ease.InBack));
            story.Insert(0, badge.ScaleTo(0.2f, 0.5f).Eased(Ease.InQuad));
        }
        story.Insert(0, _glow.ScaleTo(0, 0.3f).Eased(Ease.InQuad));
        // Starts while the medal is still on its way, and ends 0.1 seconds after it has arrived.
        story.Insert(0.3f, _sky.FadeTo(0, 0.3f));
    }

    protected override void Collected()
    {
        // A medal already made means that the second round is over, so the base ends the view. It
        // does so too if the view is no longer active, or if there is no new medal or no info for
        // it.
        if (_badge is null && IsActive && _screens.System is { IsBadgeNew: true } system && system.GetCurrentBadgeInfo() is { } info)
        {
            Announce(info.LockTextKeyword ?? UserProfileBadges);
            _glow = Front.Add(
                new Widget { Children = [new Glow(0, 1700, 0xFF8AC8, 0.55f), new Glow(0, 1150, 0xFFE6B0, 0.9f)], Scale = default }
            );
            // The spin of 14 is below the limit of 18. With a drag of 2 it falls to the stop
            // threshold of 0.1 in about 2.5 seconds, after some 398 degrees; the 38 left over are
            // then turned back in 2 seconds.
            _badge = Front.Add(new CollectionBadgeInteractionHandler(info) { Size = new(680), Tapped = GoOn });
            // It jumps out, turns, and shows its face.
            _badge.Animator.Spin(14);
            Begin();
        }
        else
            base.Collected();
    }

    void Celebrate()
    {
        _sky.Add(new Confetti { Delay = 0 });
        Sparkle(default);
    }

    IEnumerator<Wait> Fireworks()
    {
        // The first burst comes after 0.3 seconds and the eighth 3.5 seconds later.
        yield return Wait.Seconds(0.3f);
        foreach (var (x, y, size, color) in Bursts)
        {
            Feedbacks.Instance.Firework.Play();
            // A wide sky has room for them.
            Explode(new(x * MathF.Sqrt(World.Screen.Window.X / Screen.Width), y), size, Color.Rgb(color));
            yield return Wait.Seconds(0.5f);
        }
    }

    void Explode(Vector2 place, float size, Color color)
    {
        // A burst grows for 0.5 seconds, then sinks by 40, fades from 0.6 to 1.5 and is destroyed.
        // As a new one comes every half second, about three are in the sky at a time.
        var burst = _bursts.Add(
            new Widget
            {
                Offset = place,
                Scale = new(0.2f),
                Children =
                [
                    new Widget
                    {
                        // The light reaches past the sparks: 864 for a burst of 720.
                        Size = new(1.2f * size),
                        Picture = new Spot(0),
                        Color = color.Fade(0.34f),
                    },
                    new Widget
                    {
                        Size = new(size),
                        Picture = new Firework(size > 600 ? 16 : 12),
                        Color = Color.Mix(color, Color.White, 0.2f),
                        Angles = new(0, 0, 0.02f * place.X),
                    },
                ],
            }
        );
        burst.ScaleTo(1, 0.5f).Eased(Ease.OutCubic);
        burst.MoveTo(new(place.X, place.Y - 40, 0), 0.9f).Delayed(0.5f).Eased(Ease.InQuad);
        burst.FadeTo(0, 0.9f).Delayed(0.6f).OnKill(burst.Destroy);
    }

    // It has the colours of the night, and somebody is at home.
    void AddTown()
    {
        // Order is depth here: far hills, toys, lit windows, then the wide hills that cover the
        // feet of the toys.
        _sky.Add(Hill(-700, -1210, 1700, 0x4A3AA6));
        _sky.Add(Hill(760, -1240, 1800, 0x4A3AA6));
        (Picture Toy, float X, float Y, float Size)[] things =
        [
            (AlbumToys.Seen(Plants.Fir, 16), -590, -566, 250),
            (Sights.HouseIcon, -440, -560, 320),
            (Stall.Icon, 462, -584, 290),
            (AlbumToys.Seen(Plants.GreenTree, 16), 596, -584, 250),
        ];
        foreach (var (toy, x, y, size) in things)
            _sky.Add(
                new Widget
                {
                    Offset = new(x, y),
                    Size = new(size),
                    Picture = toy,
                    Color = Color.Rgb(0xB6A4F0),
                }
            );
        foreach (var (x, y, size) in new[] { (-451f, -630f, 130f), (-486f, -552f, 100f), (455f, -630f, 150f) })
            _sky.Add(
                new Widget
                {
                    Offset = new(x, y),
                    Size = new(size),
                    Picture = new Spot(0),
                    Color = Color.Rgb(0xFFE08A, 0.8f),
                }
            );
        // So wide that no window shows its ends.
        _sky.Add(Hill(0, -1318, 4500, 0x8B74EE));
        // Sits 16 lower than the one before, which leaves a lighter edge along the top.
        _sky.Add(Hill(0, -1334, 4500, 0x6450CC));
    }

    static Widget Hill(float x, float y, float width, uint color) =>
        new()
        {
            Offset = new(x, y),
            Size = new(width, 1360),
            Picture = new Disc(),
            Color = Color.Rgb(color),
        };
}
