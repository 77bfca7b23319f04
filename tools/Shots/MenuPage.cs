/*
 * Fills the side columns and the tabs of a main menu with made-up entries, three on each side and
 * four tabs. Fill works through two local functions, which take the icon of a reward type and hand
 * the menu either a button or a tab.
 */
using TessaSort.App;
using TessaSort.Economy;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>As many features as the main menu will ever show at once.</summary>
static class MenuPage
{
    public static void Fill(MainMenuFeatures menu)
    {
        Add(MainMenuSide.Left, RewardTypes.RemoveAds, "2d 4h");
        Add(MainMenuSide.Left, RewardTypes.InfiniteLives, "18:42");
        Add(MainMenuSide.Left, RewardTypes.DiceRoll, "Lv 50");
        Add(MainMenuSide.Right, RewardTypes.SixCardsPack, "Free", news: 1);
        Add(MainMenuSide.Right, RewardTypes.TimedHammer, "3h 5m");
        Add(MainMenuSide.Right, RewardTypes.GoldPass, "21d");
        Tab(MainMenuTabType.Shop, RewardTypes.Coins, ShopHeading);
        Tab(MainMenuTabType.Events, RewardTypes.GoldPass, MainMenuTabLeagues);
        Tab(MainMenuTabType.Collections, RewardTypes.SixCardsPack, MainMenuTabEvents);
        Tab(MainMenuTabType.Social, RewardTypes.WalletLives, MainMenuTabEvents);

        // The menu gets a function and not a button, so each call makes a fresh one. Only the
        // cards pack passes news; the others keep 0.
        void Add(MainMenuSide side, IAPRewardType toy, string words, int news = 0) =>
            menu.Add(
                side,
                () =>
                    new()
                    {
                        Toy = toy.Icon,
                        Words = words,
                        News = news,
                    }
            );

        // The function passed last returns null: such a tab brings an icon and a name, and nothing
        // more.
        void Tab(MainMenuTabType type, IAPRewardType icon, LocalizationKeywords name) =>
            menu.Add(new MainMenuTab(type, icon.Icon, name, () => null));
    }
}
