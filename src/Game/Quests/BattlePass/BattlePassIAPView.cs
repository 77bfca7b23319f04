/*
 * Offers the season's pass for sale. The constructor builds the whole view at once: a stage with
 * the pass and the player's face, a line for each benefit, and one or two buttons with prices. A
 * press goes through Buy to the store with the view itself as listener, and the outcome comes back
 * through the IItemPurchase methods, which hand it on to the outer listener if there is one. The
 * constructor relies on GetCurrentIAPItem having a pass to offer, which MakeIAPView checks
 * beforehand.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Level;
using TessaSort.Social;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>What a pass brings, and what it costs. In the first days of some seasons there are two to choose from.</summary>
public sealed class BattlePassIAPView : UIView, IItemPurchase
{
    readonly BattlePassSystem _system;
    readonly IAPStore _store;
    /// <summary>
    /// Null where nobody else waits for the outcome. IsForRevive reads it while the constructor
    /// fills Content, so it has to be set before that.
    /// </summary>
    readonly IItemPurchase? _listener;

    /// <param name="listener">Who else wants to hear of it.</param>
    public BattlePassIAPView(BattlePassSystem system, IAPStore store, SocialContent social, IItemPurchase? listener)
    {
        (_system, _store, _listener) = (system, store, listener);
        var theme = system.GetTheme();
        UIName = "battle_pass_iap_view";
        PurchaseIntent = "battle_pass";
        ShowActionType = GlobalViewActionType.InfoView;
        this.KeyWord = BattlePassIAPViewUltimatePass;
        TitleTone = Palette.Current.Yellow;
        HasClose = true;
        HasRays = true;
        Spacing = 36;
        // Null when the dearer pass is not on offer, such as later in the month than
        // NoAdsOfferActiveDaysCount; its button is then left out.
        var supreme = system.GetSupremeGoldPassIAP();
        // The player as he will be seen.
        var profile = social.UserProfile;
        // Only this UserInfo wears the season's frame. The player's own profile gets it in
        // WearPass, once a pass is bought.
        int frame = social.UserProfileAvatars.GetFrameIndex(FrameType.BattlePass);
        var face = new AvatarCard(social.UserProfileAvatars) { Size = new(270), Offset = new(190, 30) }.Init(
            new UserInfo
            {
                AvatarId = profile.AvatarId,
                ProfileImageURL = profile.ImageURL,
                FrameId = frame,
                UnlockedFrames = [frame],
            }
        );
        var stage = new Showcase(Niche.Day(450), 760);
        stage.Add(
            new Widget
            {
                Size = new(900),
                Picture = new Rays(),
                Color = Color.White.Fade(0.25f),
            }
        );
        stage.Add(new Toy(RewardTypes.UltimateGoldPass.Icon, 350) { Offset = new(-180, 20) });
        stage.Add(face);
        stage.Add(
            new Countdown
            {
                EndTime = system.Season.LastTime,
                Anchor = Anchor.Bottom,
                Offset = new(0, -30),
                Ended = Close,
            }
        );
        // IsForRevive decides here on the extra line, and in WithRevive on the extra reward, so
        // that what is promised is also what is sold. Both are settled while the view is built,
        // and each button keeps the item it was made with.
        Content =
        [
            stage,
            .. IsForRevive ? new[] { Line(RewardTypes.PlayOn.Icon, LevelRevivePlayOn) } : [],
            Line(RewardTypes.UltimateGoldPass.Icon, BattlePassIAPViewUltimateGoldTxtRewards),
            Line(RewardTypes.Lives.Icon, BattlePassIAPViewDescriptioGoldPassLives),
            Line(theme.SeasonalFrame.ImageSprite, BattlePassIAPViewDescription),
            Line(RewardTypes.Coins.Icon, BattlePassIAPViewDescriptionGoldPass),
            MakeButton(WithRevive(system.GetCurrentIAPItem()!), null),
            .. supreme is null ? [] : new Widget[] { MakeButton(WithRevive(supreme), BattlePassIAPViewNoAdsDurationTxt) },
        ];
    }

    // Who has just lost goes on with it.
    bool IsForRevive => _listener is not null && Statics.Device.World.Root.Find<LevelReviveView>() is not null;

    // However late he has paid, he has it.
    TessaIAPItem WithRevive(TessaIAPItem item) =>
        IsForRevive ? item with { Rewards = [.. item.Rewards, new(1, RewardTypes.PlayOn)] } : item;

    /// <summary>
    /// The text begins at 136, which leaves 28 after the icon's 108, and 136 + 700 = 836 keeps it
    /// within the 846 of the line.
    /// </summary>
    static Widget Line(Picture icon, LocalizationKeywords text) =>
        new()
        {
            Size = new(846, 104),
            Children =
            [
                new Widget
                {
                    Anchor = Anchor.Left,
                    Size = new(108),
                    Picture = icon,
                },
                new Label
                {
                    Anchor = Anchor.Left,
                    Offset = new(136, 0),
                    KeyWord = text,
                    Style = new(46, Palette.Current.Card.Ink) { IsHeavy = false, Align = Align.Left },
                    MostWidth = 700,
                    MostHeight = 104,
                },
            ],
        };

    // Where he sees the track, that shows what he has got.
    RewardOptions IItemPurchase.ShowOptions =>
        new(Feature.BattlePass)
        {
            AnimationType = World.Root.Find<BattlePassView>() is null ? RewardAnimationType.Collective : RewardAnimationType.None,
        };

    void IItemPurchase.PurchaseSuccess(TessaIAPItem item)
    {
        Close();
        _listener?.PurchaseSuccess(item);
    }

    void IItemPurchase.PurchaseSeen(TessaIAPItem item) => _listener?.PurchaseSeen(item);

    // Of two, the dearer one says what else is in it.
    Button MakeButton(TessaIAPItem item, LocalizationKeywords? extra)
    {
        var button = new Button
        {
            Text = extra is { } more ? $"{_system.PriceOf(item)}<br><size=40>{LocalizeString.Get(more)}</size>" : _system.PriceOf(item),
            Size = new(700, 190),
            Rounding = 95,
            Lip = 20,
            TextSize = extra is null ? 84 : 68,
            Tone = extra is null ? Palette.Current.Green : Palette.Current.Violet,
            AnswersEnter = false,
            Clicked = () => Buy(item),
        };
        // The price beside it is that of SupremeGoldPass, whichever item the button sells: when
        // NoAdsIAP names SupremeGoldPassDiscount, the player can compare the two.
        if (item.ExtraValuePct > 0)
            button.Add(
                new OldPrice
                {
                    Anchor = Anchor.Left,
                    Offset = new(56, 20),
                    Text = _system.PriceOf(IAPItems.SupremeGoldPass),
                    Style = button.Tone.Text(46),
                    MostWidth = 130,
                }
            );
        return button;
    }

    void Buy(TessaIAPItem item)
    {
        LogPress(item.SKU);
        // The press is logged even without a connection, but only with one does the store hear of
        // it. The item goes along with its added rewards.
        if (Connectivity.CheckInternet())
            _store.PurcahseItem(item, this);
    }

    /// <summary>
    /// Only success closes the view; after a failure it stays, and the player can press again.
    /// </summary>
    void IItemPurchase.PurchaseFail(TessaIAPItem item) => _listener?.PurchaseFail(item);
}
