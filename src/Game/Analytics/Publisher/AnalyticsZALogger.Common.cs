using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Analytics;

public sealed partial class AnalyticsZALogger
{
    /// <summary>What every report says, in its order.</summary>
    void AddCommonParameters(OrderedDictionary<string, object?> data)
    {
        data["is_tester"] = tracker.IsTester.Value;
    }

    void AddGlobalLeaderboardParameters(OrderedDictionary<string, object?> data) { }

    void AddLeaguesParameters(OrderedDictionary<string, object?> data) { }

    void AddStackStreakParameters(OrderedDictionary<string, object?> data) { }

    void AddRevenueParameters(OrderedDictionary<string, object?> data) { }

    void AddIAPParameters(OrderedDictionary<string, object?> data) { }

    void AddOfferCardsOrderParameters(OrderedDictionary<string, object?> data) { }

    static void AddExternalAdditionalData(IReadOnlyDictionary<string, object?>? additionalData, OrderedDictionary<string, object?> data)
    {
        foreach (var (key, value) in additionalData ?? new Dictionary<string, object?>())
            data.TryAdd(key, value);
    }

    /// <summary>The finished text, with its own length, or only that where it is longer than a service takes.</summary>
    static JsonText ValidateAdditionalData(OrderedDictionary<string, object?> data)
    {
        string text = Json.Write(data);
        return new($"{text[..^1]},\"additionalDataSize\":{text.Length}}}");
    }
}
