/*
 * Finds the text keyword for the title of something on sale, in two steps: first in a table filled
 * on construction, then by a key made from the title itself. KeywordOf gives null when neither
 * knows it, and GetDynamicShopText then hands back the title as it came.
 */
using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>What is on sale, by its title. Most titles are the keys of their texts, too, in lower case and without blanks; these are not.</summary>
public sealed class ShopCardLocalisation()
    : NameTable<NameInfo>([
        new(IAPItems.SpinWheel.Title, SpinWheelTitle),
        new(IAPItems.DailyPass.Title, ShopCardDynamicDailyRewardSubscription),
        new(IAPItems.OnePlusOne.Title, OnePlusOneTitle),
        new(IAPItems.OnePlusTwo.Title, OnePlusTwoTitle),
        .. IAPItems.Choices.Select(item => new NameInfo(item.Title, ChooseOneOfferTitle)),
        .. IAPItems.InfiniteLives.Select(item => new NameInfo(item.Title, InfiniteLivesOfferButtonTitle)),
        .. IAPItems.ChainOffers.Select(item => new NameInfo(item.Title, PurchaseTreeText)),
        .. IAPItems.PiggyBanks.Select(item => new NameInfo(item.Title, PiggyBankTitle)),
        new(IAPItems.PiggyBankSale.Title, PiggyBankTitle),
        new("Star Chests", CollectionsStarChestsTxt),
        new(IAPItems.CollectionsDeal.Title, CollectionsDealTxt),
        new(IAPItems.CollectorsGift.Title, CollectionsCollectorsGiftTxt),
    ])
{
    public string GetDynamicShopText(string id) => KeywordOf(id) is { } keyword ? LocalizeString.Get(keyword) : id;

    /// <summary>
    /// The table goes first and wants the exact title, case and blanks included. Only then is
    /// "Small Bundle" sought as "smallbundle". Where two rows have the same title, the first one
    /// counts.
    /// </summary>
    public LocalizationKeywords? KeywordOf(string title) =>
        Infos.FirstOrDefault(info => info.Id == title)?.Name ?? LocalizeString.Find(title.Replace(" ", "").ToLowerInvariant());
}
