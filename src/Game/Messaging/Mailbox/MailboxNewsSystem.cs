using TessaSort.App;
using TessaSort.Engine.Storage;

namespace TessaSort.Messaging;

/// <summary>News for this player, and which of them he has already looked at on this device.</summary>
/// <param name="isCodeUsed">The player has used a promo code.</param>
/// <param name="canConnect">There is a gift for him if he signs in.</param>
public sealed class MailboxNewsSystem(AppContent app, DBString countryCode, Func<string, bool> isCodeUsed, Func<bool> canConnect)
{
    string? _read;
    MailboxNewsData _data = new();

    public DBString MailboxNewsSystemRemoteConfig { get; } = new("MailboxNewsSystemRemoteConfig", DBCollection.RemoteConfig);

    public DBString MailboxNewsSystemSeenNewsIdList { get; } = new("MailboxNewsSystemSeenNewsIdList", DBCollection.Local);

    /// <summary>How many he has not looked at.</summary>
    public int LatestNewsCount => GetNewsList().Select(static news => news.NewsId).Except(SeenIds).Count();

    /// <summary>In the order in which he sees them.</summary>
    public IReadOnlyList<News> GetNewsList()
    {
        if (_read != MailboxNewsSystemRemoteConfig)
        {
            _read = MailboxNewsSystemRemoteConfig;
            if (Json.TryRead<MailboxNewsData>(_read, out var data))
                _data = data;
        }
        return [.. _data.News.Where(CanShow).OrderBy(static news => news.SortingOrder)];
    }

    public bool IsInSeenHistory(int id) => SeenIds.Contains(id);

    public void MarkAsSeen(int newsId)
    {
        if (!IsInSeenHistory(newsId))
            MailboxNewsSystemSeenNewsIdList.Change<NewsID>(seen => seen.SeenNewsIds.Add(newsId));
    }

    /// <summary>What he has seen and cannot see any more. Nobody needs their pictures.</summary>
    public IEnumerable<int> GetRemovedNews() => SeenIds.Except(GetNewsList().Select(static news => news.NewsId));

    List<int> SeenIds => MailboxNewsSystemSeenNewsIdList.Read<NewsID>().SeenNewsIds;

    bool CanShow(News news) =>
        app.Level >= news.MinLevelRequired
        && (news.MaxLevelRequired < 1 || app.Level <= news.MaxLevelRequired)
        && MailboxRules.IsValidPlatform(news.Platform)
        && IsValidAppVersion(news)
        && (news.ValidCountryCodes.Count == 0 || string.IsNullOrWhiteSpace(countryCode) || news.ValidCountryCodes.Contains(countryCode))
        && (news.Category != NewsCategory.PromoCode || !string.IsNullOrWhiteSpace(news.PromoCode) && !isCodeUsed(news.PromoCode))
        && (news.Category != NewsCategory.Connections || canConnect());

    static bool IsValidAppVersion(News news) =>
        string.IsNullOrWhiteSpace(news.RequiredAppVersion)
        || MailboxRules.Compare(news.RequiredAppVersion) is { } age && age < 0 == (news.Category == NewsCategory.GameUpdate);

    sealed class NewsID
    {
        public List<int> SeenNewsIds = [];
    }
}
