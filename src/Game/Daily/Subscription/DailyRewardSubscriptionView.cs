/*
 * Presents the pass with its daily amount, its sum and its price, and sends the order to the
 * system. The view never learns the result through its purchase callbacks, which are empty: the
 * system books the days, its state changes, and the next Frame closes the view. One Quote feeds
 * both labels and is asked again before the order goes out.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Daily;

/// <summary>Offers the pass.</summary>
public sealed class DailyRewardSubscriptionView : UIView, IItemPurchase, IFrame
{
    /// <summary>
    /// Static, so both heaps share one picture, and so do later views.
    /// </summary>
    static readonly Picture Coins = new Portrait(Hoards.Few(), 32);

    readonly DailyRewardSubscriptionSystem _system;
    /// <summary>
    /// Kept in a field because Started sets it in motion after the constructor has built the
    /// content.
    /// </summary>
    readonly Widget _calendar = new()
    {
        Size = new(500),
        Offset = new(0, -20),
        Picture = CoinCalendar.Icon,
    };

    public DailyRewardSubscriptionView(DailyRewardSubscriptionSystem system)
    {
        _system = system;
        PurchaseIntent = "daily_reward_subscription";
        this.KeyWord = ShopCardDynamicDailyRewardSubscription;
        TitleTone = Palette.Current.Violet;
        HasClose = true;
        Spacing = 40;
        var daily = new Label { Style = Palette.Current.Card.Text(54) };
        var sum = new Pill
        {
            Size = new(760, 118),
            Icon = RewardTypes.Coins.Icon,
            IconSize = 84,
            TextSize = 54,
        };
        // Both texts are written from the same figure, so they cannot disagree: 200 coins a day
        // make a sum of 200 * 30 = 6 000.
        var coins = new Quote<int>(
            this,
            () => system.DailyCoinRewardAmount,
            coins =>
            {
                daily.KeyWord = DailyRewardSubscriptionInviteDescription1.With(CustomUtilities.FormatNumberWithSpaces(coins));
                sum.KeyWord = DailyRewardSubscriptionInviteRewardCoins.With(
                    CustomUtilities.FormatNumberWithSpaces(coins * DailyRewardSubscriptionSystem.NumOfDays)
                );
            }
        );
        coins.Show();
        Content =
        [
            new Showcase(Niche.Day(540), 400) { Children = [Heap(-256, 1), _calendar, Heap(256, -1)] },
            daily,
            sum,
            new BuyButton
            {
                Text = system.Price,
                AnswersEnter = false,
                Clicked = () =>
                {
                    // The amount handed to Buy travels with the order as its memo, and the system
                    // credits thirty times that number. So it has to be the amount the player has
                    // read.
                    if (coins.Holds())
                        system.Buy(this, system.DailyCoinRewardAmount);
                },
            },
        ];
    }

    void IItemPurchase.PurchaseSuccess(TessaIAPItem item) { }

    void IItemPurchase.PurchaseFail(TessaIAPItem item) { }

    // Closes when there is nothing to be bought any more: a late payment may have brought the pass, for which nobody is to pay twice, or a
    // document has taken the offer away.
    void IFrame.Frame()
    {
        if (_system.SubscriptionState != DailyRewardSubscriptionMacroState.InvitePending)
            Close();
    }

    protected override void Started() => _calendar.Breathe(0.05f);

    /// <summary>
    /// A turn of 1 leaves the picture as it is and -1 mirrors it, so the heaps left and right of
    /// the calendar are symmetrical.
    /// </summary>
    static Widget Heap(float x, float turn) =>
        new()
        {
            Size = new(300),
            Offset = new(x, -176),
            Scale = new(turn, 1, 1),
            Picture = Coins,
        };
}
