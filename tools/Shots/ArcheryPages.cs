using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Screens;

namespace TessaSort.Shots;

/// <summary>A day of archery, which the player has begun a moment ago.</summary>
static class ArcheryPages
{
    // So long the game needs until the menu has come in.
    const float MenuTime = 7;

    // There are rivals, and time left.
    static readonly DateTimeOffset Evening = new(2026, 12, 5, 17, 48, 0, TimeSpan.Zero);

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["archery"] = device => Show(device, 7, 6, static archery => new ArcheryEventView(archery));
        // In the fifteenth second the player asks what is in a chest.
        pages["archery-chest"] = device =>
        {
            Show(device, 3, 3, static archery => new ArcheryEventView(archery));
            device.World.Root.After(14, () => AskForChest(device.World.Root));
        };
        pages["archery-lost"] = device =>
            Show(
                device,
                6,
                6,
                static archery =>
                {
                    archery.LevelFailStart();
                    return new ArcheryEventView(archery);
                }
            );
        pages["archery-over"] = device => Show(device, 12, 12, static archery => new ArcheryEventView(archery), isOver: true);
        pages["archery-over-last"] = device => Show(device, 1, 1, static archery => new ArcheryEventView(archery), isOver: true);
        pages["archery-gifts"] = device => Show(device, 8, 8, static archery => new ArcheryEventRewardCollectView(archery));
        pages["archery-won"] = device => WonWith(device, new LevelGain(Bullseye.Icon, 30) { Before = 30, Room = 90 });
        pages["archery-info"] = device => Show(device, 1, 1, static _ => new ArcheryEventInfoPopup());
        pages["archery-menu"] = device => ComeBack(device, 3, 1);
        pages["archery-invite"] = device => Show(device, 0, 0, static archery => new GameEventInviteView(archery));
    }

    /// <summary>The menu, in which the event's button tells the news.</summary>
    /// <param name="wins">In a row, beginning with the one that leads him into a group.</param>
    /// <param name="seen">How many of them he has seen already.</param>
    static Game Play(Device device, int wins, int seen = 0)
    {
        ((SteppedTime)device.World.Clock.Source).Calendar = Evening;
        device.Preferences.SetInt("Level", 120);
        device.Preferences.SetInt("NextSpinUnlock", 132);
        Schedule.Only(device, GameEventType.Archery);
        Configure(device, "ArcheryEventConfig");
        var game = new Game(device);
        game.Social.UserProfile.SetUserName("Robin");
        if (wins > 0)
            device.World.Root.Run(Win(game, wins, seen));
        return game;
    }

    /// <summary>The player has been in the menu, and comes back to it after some more wins in the tenth second.</summary>
    static void ComeBack(Device device, int wins, int seen)
    {
        var game = Play(device, seen, seen);
        // All else that opens there by itself.
        UIView.OnViewStateUpdated += (view, isShown) =>
        {
            if (isShown && view.GetType().Namespace != typeof(ArcheryEventSystem).Namespace)
                view.After(0.1f, view.Close);
        };
        device.World.Root.Run(ComeBack(game, wins - seen));
    }

    /// <summary>Opens something over it.</summary>
    static void Show(Device device, int wins, int seen, Func<ArcheryEventSystem, UIView?> open, bool isOver = false)
    {
        var game = Play(device, wins, seen);
        device.World.Root.Run(Open(game, open, isOver));
    }

    static void AskForChest(Node root) => ((ITouchable)root.FindAll<ArcheryRewardElement>().First()).Tapped(default!);

    static IEnumerator<Wait> Win(Game game, int wins, int seen)
    {
        var archery = game.Events.Archery;
        yield return Wait.Seconds(2);
        // The first one only brings the invitation.
        game.Social.LeaderboardSystem.LevelComplete();
        for (int i = 0; i < wins; i++)
        {
            game.Social.LeaderboardSystem.LevelComplete();
            yield return Wait.Until(() => archery.State == LiveOps.GameEventState.Active);
            if (i < seen)
                archery.Change(static run =>
                    (run.LastSeenViewScore, run.LastSeenViewMultiplierIndex, run.LastSeenMMButtonMultiplierIndex, run.LastSeenRank) = (
                        run.Score,
                        run.MultiplierIndex,
                        run.MultiplierIndex,
                        40 - 4 * run.CheckpointIndex
                    )
                );
        }
    }

    static IEnumerator<Wait> ComeBack(Game game, int wins)
    {
        yield return Wait.Seconds(MenuTime + 2);
        var menu = Statics.Device.World.Root.Find<MainMenuView>()!;
        menu.HideMainMenu();
        for (int i = 0; i < wins; i++)
            game.Social.LeaderboardSystem.LevelComplete();
        yield return Wait.Seconds(1);
        menu.ShowMainMenu();
    }

    static IEnumerator<Wait> Open(Game game, Func<ArcheryEventSystem, UIView?> open, bool isOver)
    {
        yield return Wait.Seconds(MenuTime);
        var world = Statics.Device.World;
        world.Root.CloseAll();
        if (isOver)
        {
            ((SteppedTime)world.Clock.Source).Calendar += TimeSpan.FromDays(2);
            game.Remote.ServerTimeSystem.FetchTime();
            yield return Wait.Seconds(0.5f);
            yield return Wait.For(game.Events.Archery.EndDay());
        }
        UIView.Open(() => open(game.Events.Archery));
    }
}
