using TessaSort.Board;
using TessaSort.Services;

namespace TessaSort.DevTools;

public enum RetoolRegion
{
    All = 0,
    US = 1,
    NonUS = 2,
    Tier1 = 3,
    Tier2 = 4,
    Tier3 = 5,
}

/// <summary>As the service writes them.</summary>
public enum RetoolPlatform
{
    android = 0,
    ios = 1,
    both = 2,
}

/// <summary>What a designer has filled in for tests of the levels that he has chosen, so many in each.</summary>
public sealed record LevelTestForm(
    string TestName,
    int MaxUsers,
    int BucketSize,
    string MinimumAppVersion,
    RetoolRegion Region = RetoolRegion.Tier3,
    RetoolPlatform Platform = RetoolPlatform.android
)
{
    /// <summary>Why there can be no such tests.</summary>
    public string? FaultWith(int levels) =>
        string.IsNullOrWhiteSpace(TestName) || string.IsNullOrWhiteSpace(MinimumAppVersion) || MaxUsers < 1 || BucketSize < 1
            ? "[INVALID] Invalid/Incomplete details."
        : levels == 0 || levels % BucketSize != 0 ? "[INVALID] Bucket count and number of levels do not sync."
        : null;

    /// <summary>The tests, in the order of their levels.</summary>
    public List<Payload> CreateBuckets(IReadOnlyList<LevelConfig> levels) =>
        [
            .. levels
                .Chunk(BucketSize)
                .Select(
                    (bucket, index) =>
                        new Payload
                        {
                            TestName = $"{TestName}{index + 1}",
                            MaxUsers = MaxUsers,
                            LevelIds = [.. bucket.Select(level => level.Name)],
                            LevelHashs = [.. bucket.Select(level => level.Hash)],
                            Platform = $"{Platform}",
                            MinimumAppVersion = MinimumAppVersion,
                            Region = $"{Region}",
                        }
                ),
        ];
}
