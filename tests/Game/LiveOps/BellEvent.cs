/*
 * A minimal event built on AGameEventSystem, for tests that need one without the rules of a real
 * event. A won level adds to the rings in BellRecord, and Won owes the rewards that BellRules
 * lists for the rings reached. StandingOf turns the same numbers into progress for display, and
 * BellView has a single button that takes all that is owed.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Tests.LiveOps;

/// <summary>The smallest event there can be: each won level rings a bell, and some of the rings win something.</summary>
sealed class BellEvent(LiveOpsSystem liveOps, EconomyContent economy)
    : AGameEventSystem<BellRules, BellRecord>(
        liveOps,
        economy,
        new BellConfig(),
        new("BellEvent", DBCollection.LiveoOps) { Join = Join.Run }
    )
{
    public override GameEventType Type => GameEventType.StickerHunt;

    public override GameEventLook Look { get; } =
        new(MultiGoalsPearlTitle, MultiGoalsPearlDescription, new Portrait(PromptToys.Bell, Color.White), Color.Rgb(0x6C8CF8));

    public override IReadOnlyList<IAPReward> Prizes => Sum(Rules.Rewards.Values);

    protected override Feature Feature => Feature.StickerHunt;

    protected override GameEventStanding StandingOf(BellRecord run)
    {
        var rewards = Rules.Rewards;
        // Keys are text in the document, so they are parsed before sorting; as text, "10" would
        // come before "2".
        int[] steps = [.. rewards.Keys.Select(int.Parse).Order()];
        // Gives 0 when no step lies ahead. With steps 2 and 5 and 3 rings, Most is 5, Steps is 2
        // and Reached is 1; with 5 rings, Most is 0 and Next is null.
        int next = steps.FirstOrDefault(step => step > run.Rings);
        return base.StandingOf(run) with
        {
            Value = run.Rings,
            Most = next,
            Next = next > 0 ? LiveOpsRewardData.GetRewardList(rewards[$"{next}"])[0] : null,
            Steps = steps.Length,
            Reached = steps.Count(step => step <= run.Rings),
        };
    }

    protected override void Won() =>
        Change(run =>
        {
            // Progress is kept equal to Rings by the one assignment, both growing by the
            // multiplier.
            run.Progress = run.Rings += MultiplierValue;
            // Checks all steps, not just the next, since a multiplier can leap over some: from 1
            // ring to 4 passes both 2 and 3. Steps passed earlier go to Owe again.
            foreach (var (ring, reward) in run.Rules.Rewards)
                if (run.Rings >= int.Parse(ring))
                    Owe(run, ring, reward);
        });

    // The owed keys are read when the button is clicked, not when the view is made, and copied
    // into a new list for Take.
    protected override UIView MakeMainView() => new BellView("Take", () => Take([.. UserData.Owed.Keys]));
}

sealed class BellView : UIView
{
    /// <summary>
    /// The answer runs before the view closes. PinataTests also uses this view as a plain popup
    /// that covers the menu.
    /// </summary>
    public BellView(string answer, Action answered) =>
        Content = [
            new Button
            {
                Text = answer,
                Size = new(700, 196),
                Clicked = () =>
                {
                    answered();
                    Close();
                },
            },
        ];
}

sealed class BellConfig() : FirebaseJsonRemoteConfig<BellRules>(new("BellConfig", DBCollection.RemoteConfig));

sealed class BellRules : GameEventRemoteData
{
    /// <summary>By the ring that wins them.</summary>
    public Dictionary<string, LiveOpsReward> Rewards = [];
}

sealed class BellRecord : GameEventRecord<BellRules>
{
    public int Rings;
}
