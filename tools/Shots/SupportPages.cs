/*
 * Adds the help pages to a table of actions. They all end in the generic Show, which starts a
 * game, waits for the menu, replaces what is open with one view and later lets the page act on it.
 * Pages without an action take the shorter Show, which passes an empty one.
 */
using TessaSort.App;
using TessaSort.Messaging;

namespace TessaSort.Shots;

/// <summary>Help for a player, from the fifth second on. What he does there he does two seconds later.</summary>
static class SupportPages
{
    const float MenuTime = 5;
    const float Reading = 2;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["support"] = static device => Show(device, static help => new SupportView(help));
        // The player opens a question after two seconds.
        pages["support-answer"] = Ask;
        pages["support-letter"] = static device => Show(device, static help => new SupportLetterView(help));
        pages["support-written"] = Write;
        pages["support-sent"] = static device => Show(device, static _ => new SupportThanksView());
    }

    static void Show(Device device, Func<HelpShift, UIView> make) => Show(device, make, static _ => { });

    /// <summary>
    /// Counts from zero, so the fourth question is opened; with fewer than four ElementAt throws.
    /// </summary>
    static void Ask(Device device) =>
        Show(device, static help => new SupportView(help), static view => view.FindAll<SupportQuestion>().ElementAt(3).Clicked!());

    static void Write(Device device) =>
        Show(
            device,
            static help => new SupportLetterView(help),
            view => device.Keyboard.Type("Hello! Yesterday evening I won the race, but my chest stayed closed. I tapped it three times 🙂")
        );

    static void Show<T>(Device device, Func<HelpShift, T> make, Action<T> act)
        where T : UIView
    {
        device.Preferences.SetInt("Level", 12);
        var game = new Game(device);
        device.World.Root.After(
            MenuTime,
            () =>
            {
                device.World.Root.CloseAll();
                var view = device.World.Root.Add(make(game.HelpShift));
                // Counted from the moment the view is added, so act runs at 5 + 2 = 7 seconds. T
                // keeps the view's own type, and act needs no cast.
                view.After(Reading, () => act(view));
            }
        );
    }
}
