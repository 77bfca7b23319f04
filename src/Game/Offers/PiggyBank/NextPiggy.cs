/*
 * Builds a locked card for one reward, wholly in its constructor: a picture on top, the reward's
 * icon and amount below it, and a lock in the corner.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>The larger piggy bank that waits behind this one.</summary>
sealed class NextPiggy : Card
{
    public NextPiggy(IAPReward coins)
    {
        Size = new(210, 220);
        Rounding = 52;
        Lip = 10;
        Shadow = 0;
        Tone = Palette.Current.Inlay;
        Add(
            new Widget
            {
                Size = new(190),
                Offset = new(0, 28),
                Picture = PiggyPictures.Of(0),
            }
        );
        // The style of the caption comes from the card's own Tone, which therefore has to be set
        // before this.
        Add(
            new Caption
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 10),
                Icon = coins.RewardType.Icon,
                IconSize = 46,
                Spacing = 8,
                Text = CardRewards.TextOf(coins),
                Style = Tone.Text(46),
            }
        );
        Add(Seal.Locked).Anchor = Anchor.TopRight;
    }
}
