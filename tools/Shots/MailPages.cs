using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Messaging;

namespace TessaSort.Shots;

/// <summary>The mailbox of somebody who has played for a while.</summary>
static class MailPages
{
    // So long the game needs until it knows what has come.
    const float MenuTime = 7;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["mail"] = device => Show(device, 45);
        pages["mail-menu"] = static device => Play(device, 45);
        // From the fourth second on, he takes what is in the first letter.
        pages["mail-claim"] = device => Show(device, 45, act: static view => Take(view));
        pages["mail-empty"] = device => Show(device, 5);
        // His device has something to say, and one gift is for him alone.
        pages["mail-full"] = device =>
            Show(
                device,
                45,
                prepare: static game =>
                {
                    game.Mailbox.IsLowStorage.SetValue(true);
                    game.Mailbox.IsPurchaseRestored.SetValue(true);
                    GiveForAWhile(game);
                }
            );
        pages["mail-news"] = device => Show(device, 90, isNews: true);
        pages["mail-news-long"] = device => Show(device, 90, isNews: true, static view => Unfold(view, 0), WriteMuch);
        pages["mail-news-open"] = device => Show(device, 90, isNews: true, static view => Unfold(view, 1));
    }

    /// <summary>His menu, with nothing open.</summary>
    static Game Play(Device device, int level)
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
    static void Show(Device device, int level, bool isNews = false, Action<MailboxView>? act = null, Action<Game>? prepare = null)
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

    /// <summary>Everything that finds room on a card, for two days.</summary>
    static void GiveForAWhile(Game game)
    {
        var config = game.Mailbox.MailboxBulkGiftSystem.MailboxBulkGiftConfig;
        config.RemoteJsonVariable.SetValue(
            $$"""
            {"IsEnabled": true, "GiftsList": [{
              "TimeStamp": 99, "ExpiryTime": {{ServerTime.NowEpoch + 180_000}},
              "Title": "Happy birthday to all of us", "Description": "The game is one year old. Take a piece of the cake!",
              "Rewards": [
                {"Key": "Coin", "Amount": 2500}, {"Key": "HammerCount", "Amount": 3}, {"Key": "ShuffleCount", "Amount": 3},
                {"Key": "TimedReplace", "Amount": 1800}, {"Key": "LivesInfinityEndTime", "Amount": 7200}
              ]
            }]}
            """
        );
        config.Init();
    }

    /// <summary>Somebody has a lot to say.</summary>
    static void WriteMuch(Game game)
    {
        string text = string.Concat(Enumerable.Repeat("There is so much that we would like to tell you about the new islands. ", 40));
        game.Mailbox.MailboxNewsSystem.MailboxNewsSystemRemoteConfig.SetValue(
            $$"""{"NewsList": [{"Title": "{{text[..70]}}", "Description": "{{text[..200]}}", "BodyText": "One.\nTwo.\n\n{{text}}"}]}"""
        );
    }

    static void Take(MailboxView view) => view.FindAll<MailboxCard>().First().FindAll<Button>().First().Clicked!();

    static void Unfold(MailboxView view, int index) => view.FindAll<MailboxNewsCard>().ElementAt(index).Clicked!();

    static Button Tab(this MailboxView view, int index) =>
        view.FindAll<Button>().Where(static button => button.Size.Y == Folder.TabHeight).ElementAt(index);
}
