using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Messaging;

namespace TessaSort.Shots;

/// <summary>The mailbox of somebody who has played for a while.</summary>
static class MailPages
{
    // So long the game needs until it knows what has come.
    const float MenuTime = 7;

    /// <summary>His menu, with nothing open.</summary>
    public static Game Play(Device device, int level)
    {
        device.Preferences.SetInt("Level", level);
        device.Preferences.SetInt("NextSpinUnlock", level + 12);
        var game = new Game(device);
        // All else that opens by itself.
        UIView.OnViewStateUpdated += static (view, isShown) =>
        {
            if (isShown && view is not MailboxView)
                view.After(0.1f, view.Close);
        };
        return game;
    }

    /// <param name="level">Each brings more letters.</param>
    /// <param name="act">What he does with it a second later.</param>
    public static void Show(Device device, int level, bool isNews = false, Action<MailboxView>? act = null, Action<Game>? prepare = null)
    {
        var game = Play(device, level);
        device.World.Root.After(
            MenuTime,
            () =>
            {
                prepare?.Invoke(game);
                var view = device.World.Root.Add(MailboxView.Create(game.Mailbox));
                if (isNews)
                    view.Tab(1).Clicked!();
                view.After(1, () => act?.Invoke(view));
            }
        );
    }

    public static void Take(MailboxView view) => view.FindAll<MailboxCard>().First().FindAll<Button>().First().Clicked!();

    public static void Unfold(MailboxView view, int index) => view.FindAll<MailboxNewsCard>().ElementAt(index).Clicked!();

    static Button Tab(this MailboxView view, int index) =>
        view.FindAll<Button>().Where(static button => button.Size.Y == Folder.TabHeight).ElementAt(index);
}
