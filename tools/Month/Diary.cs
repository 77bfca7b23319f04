using TessaSort.App;
using TessaSort.Engine.Interface;

namespace TessaSort.Month;

/// <summary>What a player has met, and when.</summary>
sealed class Diary
{
    readonly HashSet<string> _known = [];
    readonly List<(int Day, int Level, string What)> _news = [];
    readonly List<Day> _days = [];

    public Day Today => _days[^1];

    public void BeginDay(DateTime date) => _days.Add(new(_days.Count + 1, date));

    /// <summary>Something stands before the player.</summary>
    /// <returns>He has never seen it before.</returns>
    public bool Met(string what, int level)
    {
        if (!_known.Add(what))
            return false;
        _news.Add((Today.Number, level, what));
        return true;
    }

    /// <summary>The player is in the menu: what stands there, and what runs.</summary>
    public void Saw(Game game)
    {
        foreach (var one in game.LiveOps.GameEventsConfig.Events.Where(static one => one.IsActive))
            Today.Events.Add(one.Type);
        foreach (var button in Statics.Device.World.Root.FindAll<MainMenuButton>())
            if (button is { Title: { } title, State: not MainMenuButtonState.Locked })
                Met($"    menu: {title}", game.App.Level);
    }

    public void Print()
    {
        Console.WriteLine("\nday  level  what is new");
        foreach (var (day, level, what) in _news)
            Console.WriteLine($"{day, 3} {level, 6}  {what}");
        Console.WriteLine("\nday  date        won  lost  waits  level  coins  gifts  first minute; and what runs");
        foreach (var day in _days)
            Console.WriteLine(
                $"{day.Number, 3}  {day.Date:ddd dd MMM}  {day.Wins, 4} {day.Losses, 5} {day.Waits, 6} {day.Level, 6} {day.Coins, 6} {day.Gifts, 6}"
                    + $"  {string.Join(", ", day.Greetings)}; {string.Join(", ", day.Events)}"
            );
    }

    /// <summary>What a view is, as a player would say it.</summary>
    public static string NameOf(UIView view)
    {
        string title =
            view.Title.Length > 0 ? view.Title : view.FindAll<Banner>().FirstOrDefault(banner => banner.Text.Length > 0)?.Text ?? "";
        string type = view.GetType().Name.Replace("View", "").Replace("PopUp", "").Replace("Popup", "");
        return title.Length > 0 ? $"{type} \"{title}\"" : type;
    }

    public sealed record Day(int Number, DateTime Date)
    {
        public List<string> Greetings { get; } = [];

        public SortedSet<GameEventType> Events { get; } = [];

        public int Wins { get; set; }

        public int Losses { get; set; }

        /// <summary>How often he had no life left, and went away.</summary>
        public int Waits { get; set; }

        public int Gifts { get; set; }

        public int Level { get; set; }

        public int Coins { get; set; }
    }
}
