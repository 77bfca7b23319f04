using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>Prices of boosters for a group of players, and films for them by the level or by the day.</summary>
public sealed class BoosterBundleRvSystem(Int level, Bool premiumUser)
{
    const int Day = 24 * 60 * 60;

    readonly DBString _userBoosterData = new("UserBoosterData", DBCollection.UserState);

    public FirebaseJsonRemoteConfig<BoosterBundleRvData> Config { get; } = new BoosterBundleRvConfig();

    public bool BundlesAvailable => Data.IsEnabled && Data.BoosterBundleEconomy.IsBundlesEnabled;

    public bool RvAvailable => Data.IsEnabled && Data.BoosterRvInfo.IsRvsEnabled;

    BoosterBundleRvData Data => Config.Data;

    BoostersBundleEconomyInfo Groups => Data.BoosterBundleEconomy;

    /// <summary>The player's prices, if this decides them.</summary>
    public BoosterEconomyInfo? PricesOf(BoosterType type)
    {
        if (!BundlesAvailable)
            return null;
        var group = GetCurrentEconomyGroup();
        return type switch
        {
            BoosterType.Hammer => group.HammerEconomy,
            BoosterType.Replace => group.ReplaceEconomy,
            BoosterType.Refresh => group.RefreshEconomy,
            _ => null,
        };
    }

    public BoosterEconomyGroup GetCurrentEconomyGroup()
    {
        string tag = _userBoosterData.Read<UserBoosterData>().BundleTag;
        return tag == Groups.FreemiumExitBoosterEconomy.Tag ? Groups.FreemiumExitBoosterEconomy
            : tag == Groups.PremiumExitBoosterEconomy.Tag ? Groups.PremiumExitBoosterEconomy
            : Groups.EntryBoosterEconomy;
    }

    /// <summary>At every start and after every win. The document's highest level is the one from which on players have left the first prices.</summary>
    public void ValidateUserBoosterBundleTag()
    {
        if (!BundlesAvailable)
            return;
        string tag =
            level < Data.MaxLevel ? GetCurrentEconomyGroup().Tag
            : premiumUser ? Groups.PremiumExitBoosterEconomy.Tag
            : Groups.FreemiumExitBoosterEconomy.Tag;
        if (_userBoosterData.Read<UserBoosterData>().BundleTag != tag)
            _userBoosterData.Change<UserBoosterData>(data => data.BundleTag = tag);
    }

    /// <summary>How many films are left for it; null when this does not decide it, -1 for as many as he likes.</summary>
    public int? GetRvCount(BoosterType type) => RvAvailable ? UserData().RvInfos.Find(info => info.Type == type)?.RvCount : null;

    /// <summary>There are films for it at all.</summary>
    public bool CanShowRvBtn(BoosterType type) =>
        !RvAvailable || Data.BoosterRvInfo.RvInfo.Find(info => info.Type == type) is not { RvCount: 0 };

    /// <summary>Seconds until there are films again; null when that takes no time but a level.</summary>
    public int? GetRemainingTimeForRv(BoosterType type)
    {
        if (GetRvCount(type) is null || UserData() is not { RvCapType: RvCapType.PerDay, LastRvCheckInTime: var last })
            return null;
        return Math.Max(0, (last / Day + 1) * Day - ServerTime.NowEpoch);
    }

    public void OnRvWatched(BoosterType type)
    {
        if (!RvAvailable || UserData().RvInfos.Find(info => info.Type == type) is not { RvCount: > 0 } watched)
            return;
        _userBoosterData.Change<UserBoosterData>(data =>
            data.RvInfos = [
                .. data.RvInfos.Select(info =>
                    info.Type == type || watched.IsBundled && info.IsBundled ? info with { RvCount = Math.Max(0, info.RvCount - 1) } : info
                ),
            ]
        );
    }

    // As they are now: a new day, or a new level, brings all of them back.
    UserBoosterData UserData()
    {
        var (rules, data, now) = (Data.BoosterRvInfo, _userBoosterData.Read<UserBoosterData>(), ServerTime.NowEpoch);
        bool isNew = rules.RvCapType == RvCapType.PerDay ? data.LastRvCheckInTime / Day != now / Day : data.LastRvCheckInLevel != level;
        if (!isNew && data.RvCapType == rules.RvCapType && data.RvInfos.Count == rules.RvInfo.Count)
            return data;
        _userBoosterData.Change<UserBoosterData>(data =>
            (data.RvCapType, data.LastRvCheckInLevel, data.LastRvCheckInTime, data.RvInfos) = (
                rules.RvCapType,
                level,
                now,
                [.. rules.RvInfo]
            )
        );
        return _userBoosterData.Read<UserBoosterData>();
    }

    sealed class BoosterBundleRvConfig()
        : FirebaseJsonRemoteConfig<BoosterBundleRvData>(new("BoosterBundleRvConfig", DBCollection.RemoteConfig));
}
