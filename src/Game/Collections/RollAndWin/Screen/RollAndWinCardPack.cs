/*
 * Draws a dark pill with the foil pack at its left, the count as its text and the last card's
 * prize at its right. Collect is a routine that plays a card's way into the pack on a stage above
 * the screen, where a double stands in for the pack of the pill. Its caller changes the count
 * through the landed callback, which calls Show. Whatever Collect adds to the stage it also
 * removes, and the pack of the pill is visible again afterwards.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>The pack that collects the cards of a round, how many are in it, and what waits for the last one.</summary>
sealed class RollAndWinCardPack : Pill
{
    /// <summary>
    /// Shared by the pack in the pill and its double on the stage, so that one can take the other's
    /// place without a jump in size.
    /// </summary>
    const float PackSize = 226;

    static readonly FoilPack Foil = new(RollAndWinToys.Teal, RollAndWinToys.Sign);

    /// <summary>
    /// Hidden while Collect runs, as its double is then seen in the same place and at the same
    /// angle.
    /// </summary>
    readonly Widget _pack = new()
    {
        Anchor = Anchor.Left,
        Pivot = new(0.5f),
        Offset = new(20, 14),
        Size = new(PackSize),
        Picture = Foil.Closed,
        Angles = new(0, 0, 8),
    };

    public RollAndWinCardPack(RewardData prize)
    {
        Size = new(470, 116);
        Rounding = 58;
        Tone = Palette.Current.Dark;
        TextSize = 62;
        Add(_pack);
        // A prize whose type is not found gets no picture, and the pill stays as it is otherwise.
        if (RewardTypes.Find(prize.Type) is { } type)
            Add(
                new Widget
                {
                    Anchor = Anchor.Right,
                    Pivot = new(0.5f),
                    Offset = new(-36, 14),
                    Size = new(180),
                    Picture = type.Icon,
                }
            );
    }

    /// <summary>How many cards are in it, and how many it takes.</summary>
    public void Show(int cards, int needed) => Text = $"{cards}/{needed}";

    /// <summary>A card comes out of the dice, is looked at, and jumps into the pack.</summary>
    /// <param name="stage">What fills the screen, and lies over everything else.</param>
    /// <param name="landed">It is in the pack.</param>
    public IEnumerator<Wait> Collect(Widget stage, Vector2 from, Action landed)
    {
        var shade = stage.Add(
            new Widget
            {
                // Also what a wide window shows beside the canvas.
                Size = new(9000),
                Picture = Plain.White,
                Color = Color.Rgb(0x1C0E46, 0.72f),
                Alpha = 0,
            }
        );
        var light = stage.Add(
            new Widget
            {
                Size = new(1500),
                Picture = new Rays(12),
                Color = Color.Rgb(0xFFE9A8, 0.6f),
                Alpha = 0,
            }
        );
        // It lies over the shade meanwhile.
        var pack = stage.Add(
            new Widget
            {
                Size = new(PackSize),
                Offset = Over(stage, _pack),
                Angles = _pack.Angles,
                Picture = Foil.Closed,
            }
        );
        // Starts at scale zero, so nothing of it is seen until the sequence lets it grow out of
        // the given place.
        var card = stage.Add(
            new Widget
            {
                Size = new(560),
                Offset = from,
                Picture = RollAndWinToys.Card,
                Scale = default,
            }
        );
        try
        {
            _pack.Visible = false;
            Feedbacks.Instance.NewCard.Play();
            // Times are seconds from the start: the card is at full size by 0.45, the pack opens
            // at 0.7, and the card leaves at 1 and lands at 1.55, which ends the sequence. Moving
            // one step means moving those that meet it.
            var story = stage.Sequence();
            story.Insert(0, shade.FadeTo(1, 0.25f));
            story.Insert(0, card.ScaleTo(1, 0.45f).Eased(Ease.OutBack));
            story.Insert(0, card.MoveTo(new(0, 60, 0), 0.45f).Eased(Ease.OutQuad));
            story.Insert(0.1f, light.FadeTo(1, 0.3f));
            story.Call(0.7f, Feedbacks.Instance.CardsComingOutOfPack.Play);
            story.Call(0.7f, () => pack.Picture = Foil.Open);
            story.Insert(0.7f, pack.ScaleTo(1.25f, 0.25f).Eased(Ease.OutBack));
            story.Insert(1, light.FadeTo(0, 0.25f));
            // Aims at the double and not at the pack in the pill, since card and double are both
            // placed within the stage. At 0.24 of 560 the card is about 134 wide and fits into the
            // pack of 226.
            story.Insert(1, card.JumpTo(pack.Position + new Vector3(0, 60, 0), 420, 1, 0.55f).Eased(Ease.InOutSine));
            story.Insert(1, card.ScaleTo(0.24f, 0.55f).Eased(Ease.InQuad));
            story.Insert(1, card.RotateBy(new(0, 0, -360), 0.55f));
            yield return Wait.For(story);
            card.Visible = false;
            pack.Picture = Foil.Closed;
            // Called once the card is hidden and the pack closed, so a new count appears just as
            // the pack jolts.
            landed();
            Feedbacks.Instance.CardsCollecting.Play();
            HapticsSystem.PlayLightHaptic();
            pack.PunchScale(new(0.25f, -0.2f, 0), 0.4f, vibrato: 3);
            // Delay and fade take 0.55 seconds together, longer than the jolt of 0.4, so the
            // double is not destroyed in the middle of it.
            yield return Wait.For(shade.FadeTo(0, 0.3f).Delayed(0.25f));
        }
        finally
        {
            // Also runs when the routine is disposed halfway; without it the pill would stay
            // without its pack and the shade would lie over the screen.
            _pack.Visible = true;
            foreach (var widget in new[] { shade, light, pack, card })
                widget.Destroy();
        }
    }

    static Vector2 Over(Widget stage, Widget widget)
    {
        // The pack sits inside the pill, so its middle is taken through world space into the
        // stage's own measure; depth is dropped.
        var place = stage.FromWorld(new(widget.Middle, 0));
        return new(place.X, place.Y);
    }
}
