/*
 * Ties the dice to the rest of the game. The constructor creates the system and registers its
 * rolls as a reward, its reward filter and the developers' actions. Connect then adds the remote
 * config, the deeplink, the offer, the weekly quest and the main menu hooks. The menu starts a
 * round through Initialize, and may show an invitation that leads to the dice once it closes.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.LiveOps;
using TessaSort.Offers;
using TessaSort.Quests;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>The dice, and all ways to them.</summary>
public sealed class RollAndWinContent
{
    const string Category = "RollAndWin";

    /// <summary>
    /// Null until Connect has run; Interstitials relies on it.
    /// </summary>
    OffersContent? _offers;

    public RollAndWinContent(Device device, EconomyContent economy, CollectionsSystem collections)
    {
        Economy = economy;
        RollAndWinSystem = new(economy.App, economy, collections, device.World.Random);
        var (system, options) = (RollAndWinSystem, economy.App.DebuggerOptions);
        // Rolls won anywhere in the game go to DiceRollsCount, which RollDices later spends as
        // RollType.Wallet. The isOpen function is asked anew at each call, because availability
        // changes with level, time and album.
        economy.RewardHandler.Add(
            RewardTypes.DiceRoll,
            system.DiceRollsCount.ApplyChange,
            system.DiceRollsCount.GetValue,
            isOpen: () => system.IsAvailable,
            purse: system.DiceRollsCount
        );
        // The system takes dice rolls out of reward lists while the dice are unavailable, except
        // for promo codes.
        economy.RewardManager.AddRewardFilter(system);
        options.CreateAction("DebugOpenRollAndWinView", () => Open(), category: Category);
        // These actions do not roll. They leave a function in Next, which the following paid roll
        // uses and clears; a player's very first roll clears it unused.
        foreach (var type in Enum.GetValues<RollAndWinDiceRollResultType>())
            options.CreateAction($"DebugRoll{type}", () => system.Next = draw => draw.GetDiceRollResults(type), isCheating: true, Category);
        options.CreateAction("DebugRollThreeOfAKindCards", () => system.Next = static draw => draw.GetCards(), isCheating: true, Category);
        options.CreateAction("DebugResetRollAndWinUserData", system.DebugResetUserData, isCheating: true, "Collections");
    }

    public RollAndWinSystem RollAndWinSystem { get; }

    internal EconomyContent Economy { get; }

    /// <summary>
    /// Can be read only after Connect, which sets the offers.
    /// </summary>
    internal InterstitialSystem Interstitials => _offers!.Ads.InterstitialSystem;

    /// <summary>
    /// Call it once: it subscribes to menu events, and a second call would subscribe them again.
    /// </summary>
    public void Connect(RemoteContent remote, OffersContent offers, LiveOpsSystem liveOps, WeeklyQuestSystem quest)
    {
        _offers = offers;
        var (system, menu) = (RollAndWinSystem, Economy.App.MainMenu);
        remote.FirebaseRemoteData.Add(system.RemoteConfig);
        remote.DeeplinkOfferSystem.Add("rollandwin", () => system.IsActive ? new RollAndWinView(this) : null);
        // Fullness shows the share of cards collected: 3 of 12 gives 0.25. With no card yet it is
        // null rather than 0.
        offers.Add(
            new RollAndWinOffer(system),
            new("rollnwin", _ => RewardTypes.DiceRoll.Icon, (_, _) => new RollAndWinView(this))
            {
                Title = RollAndWinTitle,
                Sentence = RollAndWinInviteAgainTxt,
                Tone = Engine.Interface.Palette.Current.Blue,
                Fullness = _ =>
                    system.UserData is { CardsCollected: > 0 and var cards } user
                        ? (float)cards / user.Rules.CardsRequiredForCompletion
                        : null,
            },
            GameOfferType.RollAndWin
        );
        quest.Add(
            WeeklyQuestMissionType.RollnWin,
            WeeklyQuestMissionSubType.CompleteRollnWin,
            new(WeeklyQuestCompleteRollAndWin, static () => RewardTypes.DiceRoll.Icon)
            {
                UnlockLevel = () => system.MinLevel,
                IsAvailable = () => system.IsAvailable,
            }
        );
        // Both events may come many times in a round. Initialize returns at once while a round is
        // running, so the dice and the progress stay as they are.
        menu.Opening += _ => system.Initialize();
        menu.Refilling += system.Initialize;
        // CanInvite comes first, so TryInvite is asked only for a player with an active round who
        // has not seen the introduction.
        menu.Add(MainMenuPlace.LiveOps, _ => menu.Show(() => system.CanInvite && liveOps.TryInvite() ? Invite() : null));
    }

    /// <summary>The player has too few coins for a roll.</summary>
    internal void OpenShop(Action closed) => Economy.OpenStore?.Invoke(StoreOpenSource.Coins, closed, closed, "rollnwin");

    UIView? Open() => UIView.Open(() => new RollAndWinView(this));

    // The menu waits until he has seen them.
    UIView? Invite()
    {
        // The invitation may be null, and then there is nothing to wait for and the dice do not
        // open from here.
        var invite = UIView.Open(() => new RollAndWinInviteView(RollAndWinSystem));
        invite?.Closed += () => Open();
        return invite;
    }
}
