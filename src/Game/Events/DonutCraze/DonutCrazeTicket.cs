/*
 * Draws one stage's card: its number at the left and, at the right, either a picture of the reward
 * or the tick that replaces it. The constructor lays out both and hides the tick. Later, IsCurrent
 * recolours the card and Tick swaps the picture for the tick; nothing here swaps it back.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>Says which box it is and what it brings, or that it is full.</summary>
public sealed class DonutCrazeTicket : Card
{
    public const float Width = 250;

    const float IconSize = 128;

    static readonly Tone Paper = new(Color.Rgb(0xFFFDF6), Color.Rgb(0xFFF0D6), Color.Rgb(0xE8C79A), Color.Rgb(0x8A4B2A));

    readonly Seal _tick = Seal.Got;
    readonly Widget _icon;

    public DonutCrazeTicket(int stage, IReadOnlyList<IAPReward> rewards)
    {
        (Stage, Rewards) = (stage, rewards);
        Size = new(Width, 150);
        Rounding = 40;
        Lip = 12;
        StopsTouches = false;
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(26, 0),
                Text = $"{stage}",
                Style = Paper.Text(72),
            }
        );
        // Several rewards share one chest, a single one shows its own icon, and an empty list
        // leaves no picture.
        _icon = Add(
            new Widget
            {
                Anchor = Anchor.Right,
                Offset = new(-22, 4),
                Size = new(IconSize),
                Picture = rewards.Count > 1 ? Chest : rewards.FirstOrDefault()?.RewardType.Icon,
            }
        );
        // Matches exactly one reward that is not a card pack, so no amount is written on a chest.
        if (rewards is [{ RewardType.IsCardPack: false } only])
            _icon.Add(
                new Label
                {
                    Anchor = Anchor.Bottom,
                    Offset = new(0, -8),
                    Text = GameEventPrizes.AmountOf(only),
                    Style = Palette.Current.Violet.Text(46),
                    MostWidth = 150,
                    Wraps = false,
                }
            );
        (_tick.Anchor, _tick.Offset, _tick.Visible) = (Anchor.Right, new(-86, 4), false);
        // The tween in Tick ends at the same 1.35, so old and new ticks look alike.
        _tick.Scale = new(1.35f);
        Add(_tick);
    }

    public int Stage { get; }

    public IReadOnlyList<IAPReward> Rewards { get; }

    static Picture Chest => field ??= new Engine.Drawing.Portrait(new Chest(ChestType.Gold), 24);

    /// <summary>The box is being filled.</summary>
    public bool IsCurrent
    {
        // The copy leaves Paper itself unchanged, so false brings the plain card back.
        set => Tone = value ? Paper with { Top = Color.Rgb(0xFFE9A8), Bottom = Color.Rgb(0xFFD36B), Lip = Color.Rgb(0xCB8A00) } : Paper;
    }

    /// <summary>The box is full, and its reward is the player's.</summary>
    public void Tick(bool isNew)
    {
        _icon.Visible = false;
        _tick.Visible = true;
        if (!isNew)
            return;
        // Starts at nothing to grow from there; a tick that is not new has returned above, at full
        // size and without a sound.
        _tick.Scale = default;
        _tick.ScaleTo(1.35f, 0.4f).Eased(Ease.OutBack);
        Feedbacks.Instance.BoosterClaim.Play();
    }
}
