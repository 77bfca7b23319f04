/*
 * Registers the pages of the main menu: the game as it opens, the menu in several conditions, and
 * a sheet with the states of its buttons. Fill stocks a menu with four tabs and with the buttons
 * from Events and Gifts, which build them through Event and Other; these turn a few arguments into
 * a complete MainMenuButton. The sheet of states is made with Event too. Pages that act on the
 * menu build it first and then look up their target in the node tree.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Mechanics;
using TessaSort.Meta;
using TessaSort.Screens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>The main menu.</summary>
static class MenuPages
{
    /// <summary>
    /// Made once and shared by the sheet of states and the first of the events.
    /// </summary>
    static readonly Picture Clam = new Portrait(new ClamHex(), 50);
    static readonly Picture Sweet = CandyMachineCandy.Icon;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["opening"] = device => _ = new Game(device);
        pages["opening-later"] = device => Later(device);
        pages["opening-level"] = device => Enter(device);
        pages["menu"] = device => Menu(device, spentLives: 1);
        pages["menu-hard"] = device => Menu(device, spentLives: 1, isHard: true);
        // With everything that can stand in the menu at once.
        pages["menu-full"] = device => Menu(device, spentLives: 1, isFull: true);
        // What a level has brought flies to its events.
        pages["menu-gains"] = device =>
        {
            Menu(device, isFull: true);
            // Called as soon as Menu has returned, so the view has to be in the tree by then.
            device.World.Root.Find<MainMenuView>()!.ShowMenuAndHeader(isLevelComplete: true);
        };
        pages["menu-drawer"] = device =>
        {
            Menu(device, spentLives: 1, isFull: true);
            // The button is looked up when the time comes, not now; by then it has to exist and
            // have a click handler, or this throws.
            device.World.Root.After(1.5f, () => device.World.Root.Find<MoreButton>()!.Clicked!());
        };
        pages["menu-buttons"] = device =>
        {
            device.World.Root.Add(new MetaSky()).Show(IslandRecipe.Find("harbour")!);
            device.World.Root.Add(States());
        };
        pages["menu-store"] = device => Menu(device, hasStore: true);
        // 7500 seconds are 2 hours and 5 minutes.
        pages["menu-infinite"] = device => Menu(device, infiniteSeconds: 7500);
    }

    /// <summary>An evening on which as much goes on in it as ever will.</summary>
    public static void Fill(MainMenuFeatures menu)
    {
        // Events is passed as a method, so its buttons are made only when the menu asks for them,
        // and anew each time.
        menu.Add(MainMenuSide.Left, Events);
        menu.Add(MainMenuSide.Right, Gifts);
        Tab(MainMenuTabType.Shop, RewardTypes.Coins, ShopHeading);
        Tab(MainMenuTabType.Events, RewardTypes.GoldPass, MainMenuTabLeagues);
        Tab(MainMenuTabType.Collections, RewardTypes.SixCardsPack, MainMenuTabEvents);
        Tab(MainMenuTabType.Social, RewardTypes.WalletLives, MainMenuTabEvents);

        void Tab(MainMenuTabType type, IAPRewardType icon, LocalizationKeywords name) =>
            menu.Add(new MainMenuTab(type, icon.Icon, name, () => null));
    }

    /// <summary>Each state of a button, with its name below.</summary>
    static Node States()
    {
        var rows = new Column { Spacing = 150 };
        // Three to a row; the last row takes what is left, so seven states would stand as 3, 3 and
        // 1.
        foreach (var states in Enum.GetValues<MainMenuButtonState>().Chunk(3))
        {
            var row = rows.Add(new Row { Spacing = 170 });
            foreach (var state in states)
                row.Add(Event(state, Clam, 14));
        }
        return new Canvas { Children = [rows] };
    }

    static IEnumerable<MainMenuButton> Events()
    {
        yield return Event(MainMenuButtonState.Running, Clam, 12);
        // 20 is also the Most that Event sets, so this one has reached its goal, as fits Reward.
        yield return Event(MainMenuButtonState.Reward, RewardTypes.DiceRoll.Icon, 20, 0x45B9F2);
        // This event and the next are the ones with a gain, of 3 and 4; the others keep 0.
        yield return Event(MainMenuButtonState.Running, RewardTypes.TimedHammer.Icon, 17, 0x5ED2C2, gained: 3);
        yield return Event(MainMenuButtonState.EndingSoon, RewardTypes.Shuffle.Icon, 18, 0xFFB45C, gained: 4);
        yield return Event(MainMenuButtonState.New, RewardTypes.GoldPass.Icon, 0, 0x5B55C8);
        yield return Event(MainMenuButtonState.Running, RewardTypes.Replace.Icon, 4, 0x9A7BF2);
        yield return Event(MainMenuButtonState.Over, Stars.Smiling, 4);
        yield return Event(MainMenuButtonState.Running, Stars.Winking, 4, 0x8A6BEF);
        yield return Event(MainMenuButtonState.Locked, Stars.Laughing, 4);
        yield return Event(MainMenuButtonState.Running, RewardTypes.InfiniteLives.Icon, 9);
    }

    static IEnumerable<MainMenuButton> Gifts()
    {
        yield return Other(
            MainMenuButtonKind.Gift,
            Gift.Icon,
            DailyRewardsTitle,
            DailyRewardsTask,
            LocalizeString.Get(GenericFree),
            0xFFB45C,
            isOwing: true
        );
        yield return Other(MainMenuButtonKind.Gift, SpinWheelToy.Icon, SpinWheelTitle, SpinWheelTask, "7/12", 0x45B9F2);
        yield return Other(
            MainMenuButtonKind.Offer,
            RewardTypes.InfiniteLives.Icon,
            InfiniteLivesOfferButtonTitle,
            InfiniteLivesOfferDescriptionText,
            "18:42",
            0x9A7BF2
        );
        // 187,200 seconds are 2 days and 4 hours (172,800 + 14,400). The words come from the
        // game's own formatter here, not from a fixed text.
        yield return Other(
            MainMenuButtonKind.Offer,
            RewardTypes.SixCardsPack.Icon,
            ChooseOneOfferTitle,
            ChooseOneOfferTask,
            CustomUtilities.TimeFromSecondsDoubleLetter(187_200),
            0x6C8CF8
        );
    }

    /// <summary>
    /// Title, sentence, piece and Most are the same for all events; the state picks the prize and
    /// the words. An event that is Over with value 4 gets 4 of 20, a gift as its prize in place of
    /// the hammer, and "1d 6h", as it falls to the last case.
    /// </summary>
    static MainMenuButton Event(MainMenuButtonState state, Picture toy, int value, uint ground = 0x6C8CF8, int gained = 0) =>
        new()
        {
            Title = MultiGoalsPearlTitle,
            Sentence = MultiGoalsPearlDescription,
            Toy = toy,
            Ground = Color.Rgb(ground),
            State = state,
            Value = value,
            Most = 20,
            Gained = gained,
            Piece = Sweet,
            Prize = (state == MainMenuButtonState.Over ? Gift.Icon : RewardTypes.Hammer.Icon, "×2"),
            Words = state switch
            {
                MainMenuButtonState.EndingSoon => "42:10",
                MainMenuButtonState.Locked => "Level 90",
                _ => "1d 6h",
            },
        };

    /// <summary>
    /// Leaves state and counts at their defaults, since gifts and offers pass none. isOwing sets
    /// the flag and the news together: 1 if something is owed, else 0.
    /// </summary>
    static MainMenuButton Other(
        MainMenuButtonKind kind,
        Picture toy,
        LocalizationKeywords title,
        LocalizationKeywords sentence,
        string words,
        uint ground,
        bool isOwing = false
    ) =>
        new()
        {
            Kind = kind,
            Toy = toy,
            Title = title,
            Sentence = sentence,
            Words = words,
            Ground = Color.Rgb(ground),
            IsOwing = isOwing,
            News = isOwing ? 1 : 0,
        };
}
