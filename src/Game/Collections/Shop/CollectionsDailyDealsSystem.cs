using System.Globalization;
using TessaSort.App;
using TessaSort.Store;
using static TessaSort.Store.StoreCurrencyType;

namespace TessaSort.Collections;

/// <summary>
/// A few deals a day for who has an album. Each is a ladder: what the player takes makes room for the next thing, until he has them all. At
/// midnight all begin anew.
/// </summary>
public sealed class CollectionsDailyDealsSystem(CollectionsSystem album) : ITessaIAPItem
{
    const int Day = 24 * 60 * 60;

    public CollectionsDailyDealsConfig CollectionsDailyDealsConfig { get; } = new();

    /// <summary>A <see cref="CollectionsDailyDealsUserData"/>.</summary>
    public DBString CollectionsDailyDealsUserDataJson { get; } =
        new("CollectionsDailyDealsUserData", DBCollection.LiveoOps)
        {
            Join = Join.Of<CollectionsDailyDealsUserData>(CollectionsDailyDealsUserData.Join),
        };

    /// <summary>When there will be others, in seconds since 1970.</summary>
    public static int EndTime => (Today + 1) * Day;

    string ITessaIAPItem.SellerName => "CollectionsDailyDeals";

    static int Today => ServerTime.NowEpoch / Day;

    static CollectionsDailyDealsUserData NewDay => new() { Run = Today, LastDealCheckTimestamp = ServerTime.NowEpoch };

    CollectionsDailyDealsData Data => CollectionsDailyDealsConfig.Data;

    CollectionsDailyDealsUserData UserData =>
        CollectionsDailyDealsUserDataJson.Read<CollectionsDailyDealsUserData>() is var user && user.Run == Today ? user : NewDay;

    /// <summary>Where the player is in each of today's deals. One that nobody can sell is left out, and the others keep their numbers.</summary>
    public IReadOnlyList<TessaIAPItem> GetTodayDeals()
    {
        var user = UserData;
        return [.. GetDealsForToday().Select((deal, index) => GetValidDealItem(deal, index, user)).OfType<TessaIAPItem>()];
    }

    /// <summary>How many he can take as they are, without a film.</summary>
    public int CountFree() => GetTodayDeals().Count(static item => item is { Deal.Left: > 0, CurrencyType: Free });

    /// <summary>How many he could have for nothing, unless he has seen that today.</summary>
    public int GetClaimableNonIAPsCount() =>
        UserData.HasSeenDeals ? 0 : GetTodayDeals().Count(static item => item is { Deal.Left: > 0, CurrencyType: Free or RV });

    public void MarkDailyDealsAsSeen()
    {
        var user = UserData;
        user.HasSeenDeals = true;
        CollectionsDailyDealsUserDataJson.Write(user);
    }

    /// <param name="memo">Which deal it was, and when: several may have the same thing, and a payment may come on another day.</param>
    public void Purchased(string sku, string memo = "")
    {
        if (!Sale.TryParse(memo, out var sale))
            return;
        if (sale.IsFree)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Collections, WeeklyQuestMissionSubType.ClaimFreeDailyDeal, 1);
        var user = UserData;
        if (sale.Day != Today || sale.Rung != user.RungOf(sale.Deal))
            return;
        user.Climb(sale.Deal);
        CollectionsDailyDealsUserDataJson.Write(user);
    }

    public void DebugResetDailyDealsUserData() => CollectionsDailyDealsUserDataJson.Write(NewDay);

    // Whoever sets his clock gets no second day.
    List<CollectionsDailyDeal> GetDealsForToday() =>
        Data.IsEnabled && ServerTime.IsAvailable && album.CanGiveCardPacks()
            ? Data.DailyDeals.Find(static day => day.DayOfWeek == ServerTime.Now.DayOfWeek)?.Deals ?? []
            : [];

    TessaIAPItem? GetValidDealItem(CollectionsDailyDeal deal, int index, CollectionsDailyDealsUserData user)
    {
        var items = deal.Items;
        if (items.Count == 0)
            return null;
        // Of one that is sold out the last thing stays in sight.
        int rung = Math.Min(user.RungOf(index), items.Count - 1);
        var step = items[rung];
        var entry = Data.AllItems.Find(entry => entry.Title == step.ItemId);
        if (entry is null || (entry with { Price = step.Price }).Make() is not { } item)
            return null;
        return item with
        {
            Listener = this,
            ReportName = $"daily_deal_{index}",
            Deal = new(index, Math.Max(0, items.Count - user.RungOf(index))),
            Memo = new Sale(Today, index, rung, item.CurrencyType is Free or RV).ToString(),
        };
    }

    /// <summary>What the player has bought, in words that a payment keeps.</summary>
    readonly record struct Sale(int Day, int Deal, int Rung, bool IsFree)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Day} {Deal} {Rung} {(IsFree ? 1 : 0)}");

        public static bool TryParse(string memo, out Sale sale)
        {
            int[] parts =
            [
                .. memo.Split(' ').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : -1),
            ];
            bool isSale = parts is [>= 0, >= 0, >= 0, >= 0];
            sale = isSale ? new(parts[0], parts[1], parts[2], parts[3] == 1) : default;
            return isSale;
        }
    }
}
