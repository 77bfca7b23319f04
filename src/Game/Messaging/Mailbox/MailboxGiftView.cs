/*
 * Builds the list of letters once, in the constructor: a notice about storage, one about a
 * restored purchase, then the bulk gifts and the player's own. Each gift card carries the claim
 * method of the system it came from, and its answer goes through Claim, which celebrates only when
 * that method returns true. A card that leaves calls ShowWhetherEmpty, which adds MailboxEmpty
 * once no card remains.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Meta;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Messaging;

/// <summary>All letters that bring the player something, or ask something of him.</summary>
sealed class MailboxGiftView : Widget
{
    static readonly Palette Colors = Palette.Current;

    readonly Column _cards = new() { Spacing = 30, Insets = new(MailboxView.Rim, 0, MailboxView.Rim, 0) };
    readonly ScrollList _list = new() { Anchor = Anchor.Fill, Margin = 36 };

    public MailboxGiftView(MailboxContent mailbox)
    {
        Anchor = Anchor.Fill;
        // This card gets no answer and no callbacks, so the view does not count as empty while it
        // stands.
        if (mailbox.IsLowStorage)
            _cards.Add(
                new MailboxCard(
                    new Toy(ContentToys.FullCase, 230),
                    new() { KeyWord = MailBoxFullStorageHeaderText },
                    new() { KeyWord = MailBoxFullStorageDescriptionText }
                )
            );
        if (mailbox.IsPurchaseRestored)
            _cards.Add(
                new MailboxCard(
                    new Toy(RewardTypes.RemoveAds.Icon, 210),
                    new() { KeyWord = MailboxNoAdsRestoredHeadingText },
                    new() { KeyWord = MailboxNoAdsRestoredInfoText }
                )
                {
                    Answer = GenericOkay,
                    Taken = _ => mailbox.IsPurchaseRestored.SetValue(false),
                    Left = ShowWhetherEmpty,
                }
            );
        foreach (var gift in mailbox.MailboxBulkGiftSystem.GetBulkGifts())
            AddGift(gift, mailbox.MailboxBulkGiftSystem.GiftClaimed);
        foreach (var gift in mailbox.MailboxGiftSystem.GetRemoteGifts())
            AddGift(gift, mailbox.MailboxGiftSystem.GiftClaimed);
        _list.Content = _cards;
        Add(_list);
        ShowWhetherEmpty();
    }

    void AddGift(MailboxGift gift, Func<MailboxGift, RewardOptions, bool> claim)
    {
        // Declared before it is assigned, because the countdown's callback needs the card while
        // that is still being built. If the time ends before the assignment, the null check makes
        // the call do nothing.
        MailboxCard? card = null;
        card = _cards.Add(
            new MailboxCard(Post.MakeGift(), new() { Text = gift.Title }, new() { Text = gift.Description }, gift.Rewards)
            {
                Time = TimeOf(gift, () => card?.Leave()),
                Answer = GenericClaim,
                Taken = place => Claim(gift, place, claim),
                Left = ShowWhetherEmpty,
            }
        );
    }

    static void Claim(MailboxGift gift, Vector2 place, Func<MailboxGift, RewardOptions, bool> claim)
    {
        var show = new RewardOptions(Feature.Mailbox) { AnimationType = RewardAnimationType.Floater, FloaterStartPos = place };
        // False means that the gift is no longer there; then neither the sound nor the coin
        // counter may suggest that something was given.
        if (!claim(gift, show))
            return;
        Feedbacks.Instance.BoosterClaim.Play();
        EconomyAnimationEvents.PlayCoinCounterTextAnimation();
    }

    static Widget TimeOf(MailboxGift gift, Action ended)
    {
        if (gift.ExpiryTime > 0)
            return new Countdown { EndTime = gift.ExpiryTime, Ended = ended };
        // For a personal gift the stamp is the second in which it came: at 1000, a stamp of 400
        // gives an age of 600. A stamp that lies ahead gives no positive age, and the label stays
        // away.
        int age = ServerTime.NowEpoch - gift.TimeStamp;
        return gift.IsPersonal && age > 0
            ? new Label
            {
                KeyWord = MailBoxTimeAgo.With(CustomUtilities.TimeFromSecondsSingleLetter(age)),
                Style = new(38, Colors.Symbol) { IsHeavy = false },
            }
            : new Widget { Visible = false };
    }

    void ShowWhetherEmpty()
    {
        // Counts the cards still in the column, so one that leaves must be out of it before its
        // Left is called.
        if (_cards.Children.OfType<MailboxCard>().Any())
            return;
        var empty = Add(new MailboxEmpty(MailBoxAllSortedTxt));
        empty.Alpha = IsActive ? 0 : 1;
        if (IsActive)
            empty.FadeTo(1, 0.3f);
    }
}
