using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;

namespace TessaSort.Tests.LiveOps;

/// <summary>The smallest event there can be: each won level rings a bell, and some of the rings win something.</summary>
sealed class BellEvent(Game game)
    : AGameEventSystem<BellRules, BellRecord>(
        game.LiveOps.LiveOpsSystem,
        game.Economy,
        new BellConfig(),
        new("BellEvent", DBCollection.LiveoOps) { IsRun = true }
    )
{
    public override GameEventType Type => GameEventType.StickerHunt;

    public override Picture Icon { get; } = new Portrait(PromptToys.Bell, Color.White);

    protected override Feature Feature => Feature.StickerHunt;

    public override MainMenuButton MakeButton(bool isLocked) =>
        new()
        {
            Toy = Icon,
            Words = isLocked ? $"Level {UnlockLevel}" : $"{UserData.Rings}",
            Clicked = isLocked ? null : MainMenuIconPressed,
        };

    protected override void Won() =>
        Change(run =>
        {
            run.Progress = run.Rings += MultiplierValue;
            foreach (var (ring, reward) in run.Rules.Rewards)
                if (run.Rings >= int.Parse(ring))
                    Owe(run, ring, reward);
        });

    protected override UIView MakeInviteView() => new BellView("Ring it!", InviteAccepted);

    protected override UIView MakeMainView() => new BellView("Take", () => Take([.. UserData.Owed.Keys]));

    protected override UIView MakeEndView() => new BellView("It is over", EvenEnded);
}

sealed class BellView : UIView
{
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
