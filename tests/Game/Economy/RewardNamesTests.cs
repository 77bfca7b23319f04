/*
 * Sends the reward types through the names and JSON shapes of live events, daily rewards and
 * leagues and back, and expects the same type object at the end. The second test feeds in rewards
 * that are not known. Hear collects the log lines tagged "Rewards", where an unknown one is
 * reported.
 */
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Social;

namespace TessaSort.Tests.Economy;

public sealed class RewardNamesTests : IDisposable
{
    readonly List<string> _unknown = [];

    public RewardNamesTests() => Log.Written += Hear;

    public void Dispose()
    {
        // The event outlives the test, which would otherwise go on hearing the lines of others.
        Log.Written -= Hear;
        Statics.Forget();
    }

    [Fact]
    public void A_gift_that_is_copied_from_any_document_or_letter_to_another_stays_the_same()
    {
        foreach (var type in RewardTypes.All)
        {
            string[] names =
            [
                type.Name,
                $"{RewardName<LiveOpsRewardType>.Of(type)}",
                $"{RewardName<DailyRewardType>.Of(type)}",
                $"{RewardName<LeagueRewardType>.Of(type)}",
            ];
            foreach (string name in names.Distinct())
            {
                // One text is read as three kinds of item, so it carries both Amount and Count.
                string gift = $$"""[{"Type": "{{name}}", "Amount": 2, "Count": 2}]""";
                Assert.Same(type, LiveOpsRewardData.GetIAPReward(Json.Read<List<LiveOpsRewardItem>>(gift)[0])!.RewardType);
                Assert.Same(type, RewardTypes.Find($"{Json.Read<List<LeaguesRewardItem>>(gift)[0].Type}"));
                Assert.Same(type, RewardTypes.Find($"{Json.Read<List<DailyRewardInfo>>(gift)[0].Type}"));
                Assert.Same(type, LiveOpsRewardData.GetIAPReward(name, 2)!.RewardType);
            }
            // As a record keeps what an event could not use.
            var kept = LiveOpsRewardData.GetLiveOpsRewardItemFromIAPReward(new(3, type));
            Assert.Same(type, LiveOpsRewardData.GetIAPReward(Json.Read<LiveOpsRewardItem>(Json.Write(kept)))!.RewardType);
        }
        Assert.Empty(_unknown);
    }

    [Fact]
    public void What_only_a_newer_version_knows_is_left_out_and_said_once()
    {
        var gift = Json.Read<LiveOpsReward>("""{"RewardsList": [{"Type": 99, "Amount": 5}, {"Type": 0, "Amount": 7}]}""");
        // Two passes, but one line in _unknown: the second must leave 99 out in silence. The
        // pattern "is var left" matches in any case and merely names the value.
        for (int i = 0; i < 2; i++)
            Assert.Equal(
                (7, RewardTypes.Coins),
                Assert.Single(LiveOpsRewardData.GetRewardList(gift)) is var left ? (left.Amount, left.RewardType) : default
            );
        Assert.Contains("99", Assert.Single(_unknown));
        // An unknown word is gone from RewardsList as soon as the text is read, before
        // GetRewardList is called.
        Assert.Equal(
            7,
            Assert
                .Single(
                    Json.Read<LiveOpsReward>(
                        """{"RewardsList": [{"Type": "Moon", "Amount": 5}, {"Type": "Coins", "Amount": 7}]}"""
                    ).RewardsList
                )
                .Amount
        );
    }

    void Hear(LogLine line)
    {
        if (line.Tag == "Rewards")
            _unknown.Add(line.Message);
    }
}
