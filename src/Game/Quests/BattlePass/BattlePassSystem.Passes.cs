using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Social;
using TessaSort.Store;

namespace TessaSort.Quests;

/// <summary>Passes open the other side of the track for a season, also of what the player has reached before.</summary>
public partial class BattlePassSystem : IFrameSource
{
    const string Waits = "waits";

    static readonly IAPRewardType[] Passes = [RewardTypes.GoldPass, RewardTypes.UltimateGoldPass, RewardTypes.SupremeGoldPass];

    public bool HasPremiumPass => HasPass(Season);

    /// <summary>Lent for the season to who has a pass.</summary>
    public FrameInfo SeasonalFrame => GetTheme().SeasonalFrame;

    bool IFrameSource.IsEventActive => Season.IsRunning;

    FrameType IFrameSource.FrameType => FrameType.BattlePass;

    bool HasUltimateGoldPass => Has(RewardTypes.UltimateGoldPass) || Has(RewardTypes.SupremeGoldPass);

    // One that comes too late, or is one too many, waits for the next season.
    bool CanHavePass => Season.IsRunning && !HasPremiumPass;

    string ActivityStatus =>
        !Season.IsRunning ? "inactive"
        : HasUltimateGoldPass ? "ultimate_gold_pass"
        : HasPremiumPass ? "gold_pass"
        : "active";

    FrameInfo IFrameSource.GetFrame() => SeasonalFrame;

    /// <summary>The pass that players are offered, or null if they cannot have one now.</summary>
    public TessaIAPItem? GetCurrentIAPItem() => CanHavePass && !IsOver ? Describe(IAPItems.UltimateGoldPass) : null;

    /// <summary>The same with peace from advertisements up to the end of the season, in its first days.</summary>
    public TessaIAPItem? GetSupremeGoldPassIAP()
    {
        var data = RemoteConfig.Data;
        if (
            GetCurrentIAPItem() is null
            || !RemoteConfig.HasNoAdsIAP
            || ServerTime.Now.Day > data.NoAdsOfferActiveDaysCount
            || _offers.RemoveAdsOffersConfig.IsPointless
        )
            return null;
        if (Array.Find([IAPItems.SupremeGoldPass, IAPItems.SupremeGoldPassDiscount], item => item.SKU == data.NoAdsIAP) is not { } item)
        {
            Log.Error("BattlePass", $"No IAP found for {data.NoAdsIAP}");
            return null;
        }
        return Describe(item with { Rewards = [.. item.Rewards, new(GetRemainingTime(), RewardTypes.NoAdsBooster)] });
    }

    public string PriceOf(TessaIAPItem item) => _store.IAPStore.GetLocalizePrice(item);

    /// <summary>Shows what a pass brings, and sells it.</summary>
    /// <param name="listener">Who else wants to hear of it.</param>
    public BattlePassIAPView? MakeIAPView(IItemPurchase? listener = null) =>
        GetCurrentIAPItem() is null ? null : new(this, _store.IAPStore, _social, listener);

    void AddPasses()
    {
        foreach (var pass in Passes)
            _level.Economy.RewardHandler.Add(pass, _ => Bought(pass), isOpen: () => CanHavePass);
        _level.Economy.LifeSystem.HasExtraLives = () => Season.IsRunning && HasUltimateGoldPass;
        _social.UserProfileAvatars.AddFrameSourceListener(this);
        _store.StoreSystem.Sellers[IAPOfferType.BattlePass] = (_, _) => GetCurrentIAPItem();
        _store.StoreSystem.Screens[IAPOfferType.BattlePass] = (_, listener) => MakeIAPView(listener);
    }

    static bool HasPass(BattlePassRecord run) => Array.Exists(Passes, pass => run.Paid.Contains(pass.Name));

    bool Has(IAPRewardType pass) => Season.Paid.Contains(pass.Name);

    TessaIAPItem Describe(TessaIAPItem item) => item with { EndTime = Season.LastTime };

    // Nobody is asked to pay for what he has paid for already. The track that he sees next shows it.
    void GiveWaitingPass()
    {
        foreach (var pass in Passes)
            RewardManager.Pay(new(Feature.BattlePass, new IAPReward(1, pass)));
    }

    void Bought(IAPRewardType pass)
    {
        Change(run => run.Paid.AddRange([pass.Name, $"{pass.Name}/{Guid.NewGuid():N}"]));
        if (pass != RewardTypes.GoldPass)
            _level.Economy.LifeSystem.RefillLives();
        WearPass();
    }

    // Whoever has paid for one on each of two devices has one for this season and one for the next.
    void LetSecondPassWait()
    {
        var bought = Passes
            .Reverse()
            .SelectMany(pass => Season.Paid.FindAll(name => name.StartsWith($"{pass.Name}/")).Order().Select(name => (pass, name)));
        foreach (var (pass, name) in bought.Skip(1).Where(second => !Season.Paid.Contains($"{Waits}{second.name}")).ToArray())
        {
            Change(run => run.Paid.Add($"{Waits}{name}"));
            RewardManager.AddPendingRewards(new RewardOptions(Feature.BattlePass, new IAPReward(1, pass)).For(Waits, name));
        }
    }

    void WearPass()
    {
        int frame = _social.UserProfileAvatars.GetFrameIndex(FrameType.BattlePass);
        _social.UserProfile.AddFrame(frame);
        _social.UserProfile.SetFrameId(frame);
    }

    // Whoever wears another frame keeps it.
    void TakePassBack()
    {
        int frame = _social.UserProfileAvatars.GetFrameIndex(FrameType.BattlePass);
        if (_social.UserProfile.FrameId == frame)
            _social.UserProfile.SetFrameId(0);
        _social.UserProfile.RemoveFrame(frame);
    }
}
