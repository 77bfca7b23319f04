/*
 * Asks the player to confirm a purchase and hands his answer to the caller as a task. Ask opens
 * the sheet and returns the task of its _answer, or throws an IOException when Open gives no
 * sheet. The two buttons answer true or false through Answer, which then closes the sheet. Leaving
 * and Destroyed answer false, so that a caller who awaits is not left hanging when the sheet goes
 * without a button.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>Stands where a real shop would ask for money, and says that none is taken.</summary>
public sealed class PaymentSheet : UIView
{
    /// <summary>
    /// Takes one result only. Each place uses TrySetResult, so the first answer stands and later
    /// ones are ignored without an exception.
    /// </summary>
    readonly TaskCompletionSource<bool> _answer = new();

    public PaymentSheet(TessaIAPItem item, string price)
    {
        // Above what waits for the answer, which has taken the light already.
        Order = 960;
        Darkness = 0;
        // Back sets no answer itself; the false comes from Leaving or Destroyed.
        BackPressed = Close;
        this.KeyWord = PaymentTitle;
        TitleTone = Palette.Current.Blue;
        Spacing = 40;
        Content =
        [
            new Showcase(Niche.Morning(470), 340)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(410),
                        Offset = new(0, -22),
                        Picture = item.Icon,
                    },
                ],
            },
            Goods(item),
            new Label { KeyWord = PaymentNoMoney, Style = Palette.Current.Card.Text(46) },
            new Button
            {
                KeyWord = PaymentBuy.With(price),
                AnswersEnter = false,
                Clicked = () => Answer(true),
            },
            new Button
            {
                KeyWord = PaymentCancel,
                Tone = Palette.Current.Blue,
                Size = new(660, 136),
                TextSize = 54,
                Clicked = () => Answer(false),
            },
        ];
    }

    /// <returns>The player wants to buy it.</returns>
    public static Task<bool> Ask(TessaIAPItem item, string price) =>
        Open(() => new PaymentSheet(item, price))?._answer.Task ?? throw new IOException("The payment cannot be shown.");

    protected override void Leaving()
    {
        base.Leaving();
        _answer.TrySetResult(false);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        _answer.TrySetResult(false);
    }

    /// <summary>
    /// Coins get a spaced number and RemoveAds an empty text, as there is nothing to count; other
    /// rewards word their own amount.
    /// </summary>
    static Grid Goods(TessaIAPItem item)
    {
        var goods = new Grid { Columns = 3, Spacing = 20 };
        foreach (var reward in item.Rewards)
            goods.Add(
                new Caption
                {
                    Icon = reward.RewardType.Icon,
                    IconSize = 100,
                    Spacing = 14,
                    Text =
                        reward.RewardType.IsCoins ? CustomUtilities.FormatNumberWithSpaces(reward.Amount)
                        : reward.RewardType == RewardTypes.RemoveAds ? ""
                        : reward.GetRewardAmountText(),
                    Style = Palette.Current.Card.Text(56),
                }
            );
        return goods;
    }

    void Answer(bool isWanted)
    {
        // The answer must come before Close: the false from Leaving would otherwise be first, and
        // a wanted purchase would count as declined.
        _answer.TrySetResult(isWanted);
        Close();
    }
}
