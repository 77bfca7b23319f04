/*
 * Plays the unlocking of one avatar over the menu. MainMenuProfile adds it to the scene, calls
 * Play with the button's card as the target, and waits for the tween that comes back. The card
 * grows over a dimmed ground, rests, then shrinks on its way to the target while the ground fades.
 * Landing swaps the card for sparks, and a second later the canvas destroys itself, so each
 * instance serves for one flight.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>A new face grows in the middle of the menu and flies to where the player finds it.</summary>
sealed class MainMenuAvatarsProduction : Canvas
{
    const float MoveDuration = 0.6f;
    const float Largest = 460;
    const float Bow = -180;
    const int SparkCount = 30;

    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Colors = [Color.White, Color.Rgb(0xFFE27A), Color.Rgb(0xFFB3D1)],
        Life = (0.4f, 0.8f),
        Speed = (250, 560),
        Spread = 180,
        Gravity = new(0, -400, 0),
        Size = (24, 60),
    };

    readonly AvatarCard _item;
    readonly Widget _container;
    /// <summary>
    /// It does not run by itself, so light comes only from the burst in Land.
    /// </summary>
    readonly Particles _particles = new(Sparks) { IsRunning = false };

    public MainMenuAvatarsProduction(UserProfileAvatars avatars, int avatarId)
    {
        // Above the menu with its bar, and below all that opens.
        Order = 80;
        FillsWindow = true;
        IsTouchable = false;
        // Shown as somebody else's card, so that it has the new face and not the one in the
        // player's profile. At first it is 460 * 0.35 = 161 wide.
        _item = new AvatarCard(avatars) { Size = new(Largest), Scale = new(0.35f) }.Init(new UserInfo { AvatarId = avatarId });
        _container = Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = Plain.White,
                Color = Palette.Current.Dimmer with { A = 0.5f },
                Alpha = 0,
                Children =
                [
                    new Widget
                    {
                        Size = new(1700),
                        Picture = new Rays(),
                        Color = Color.White.Fade(0.3f),
                    },
                    new Banner { KeyWord = MainMenuViewTxtAvatar, Offset = new(0, 440) },
                ],
            }
        );
        Add(_item);
        Add(_particles);
    }

    /// <summary>Over when it has arrived; a little light stays for a moment.</summary>
    public Tween Play(Widget userAvatar)
    {
        // This fade runs beside the sequence and is over after 0.3 seconds. The fade back starts
        // at 0.4 + 0.5 = 0.9, so the two never pull at the same alpha. The final scale makes the
        // card as wide as its target: for 150 it is 150 / 460, about 0.33.
        _container.FadeTo(1, MoveDuration / 2);
        return this.Sequence()
            .Append(_item.ScaleTo(1, 0.4f).Eased(Ease.OutBack).OnComplete(Feedbacks.Instance.AvatarUnlock.Play))
            .Wait(0.5f)
            .Append(this.Count(0, 1, MoveDuration, Fly).Eased(Ease.OutQuad))
            .Join(_container.FadeTo(0, 0.2f))
            .Join(_item.ScaleTo(userAvatar.Size.X / Largest, MoveDuration).Eased(Ease.OutQuad))
            .Call(1.2f, Feedbacks.Instance.BoosterRewardCollect.Play)
            .OnComplete(Land);

        // In a bow, to wherever the menu has it by then.
        void Fly(float share) => _item.Offset = userAvatar.Middle * share + new Vector2(0, Bow * MathF.Sin(MathF.PI * share));

        // The card is only hidden, as the sparks still need the canvas. They live 0.8 seconds at
        // most, so the second before Destroy outlasts them.
        void Land()
        {
            _item.Visible = false;
            _particles.Burst(SparkCount, new(userAvatar.Middle, 0), Color.White);
            Feedbacks.Instance.BoosterClaim.Play();
            this.After(1, Destroy);
        }
    }
}
