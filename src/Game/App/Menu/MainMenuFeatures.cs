using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>A feature's turn when the main menu has come in; it hears whether the player comes from a level he has won.</summary>
public delegate IEnumerator<Wait> MainMenuStep(bool isLevelComplete);

/// <summary>
/// What features bring to the main menu: their turns when it opens, buttons at its sides, and pages of their own. The menu shows it all and
/// knows none of them; one that fails is left out.
/// </summary>
public sealed class MainMenuFeatures
{
    // Whoever has shown nothing for so long keeps the others waiting no longer.
    const float Patience = 3;

    // So long a hand needs to reach the way into the next level.
    const float Peace = 1.2f;

    readonly List<(MainMenuPlace Place, Func<IEnumerable<MainMenuStep>> Steps)> _steps = [];
    readonly List<(MainMenuSide Side, Func<IEnumerable<MainMenuButton?>> Make)> _buttons = [];
    readonly List<MainMenuTab> _tabs = [];

    public MainMenuFeatures() => Queue = new ViewQueue(() => View is { IsLeaving: false }, Peace).Begin();

    /// <summary>The menu has come in, and shows nothing yet of what features have. They hear whether the player comes from a level he has won.</summary>
    public event Action<bool>? Opening;

    /// <summary>The sides are to be filled anew.</summary>
    public event Action? Refilling;

    /// <summary>The menu in which the player is, if he is in one.</summary>
    public IMainMenuView? View { get; private set; }

    /// <summary>What features have for the player today stands at its sides. That depends on what the cloud knows of him.</summary>
    public bool IsFilled { get; private set; }

    /// <summary>The player is just back at his window, and it is not known yet what he has done elsewhere. Nothing begins or ends before.</summary>
    public Func<bool> IsHeldUp { get; set; } = static () => false;

    /// <summary>For what opens by itself: over the menu, and only when nothing else does.</summary>
    public ViewQueue Queue { get; }

    public IReadOnlyList<MainMenuTab> Tabs => _tabs;

    /// <summary>What lies behind the menu. It is made each time the menu opens.</summary>
    public Func<MainMenuWorld>? World { get; set; }

    /// <summary>What stands on the way into the next level, as on a shelf, where several take turns. It is made each time the menu opens.</summary>
    public List<Func<MainMenuTicker>> Tray { get; } = [];

    /// <summary>Who the player is, in the first corner. It is made each time the menu opens.</summary>
    public Func<Widget>? Face { get; set; }

    /// <summary>What has come for him, beside the settings. It is made each time the menu opens.</summary>
    public Func<Widget>? Mail { get; set; }

    /// <summary>What he works for in these days, below the first row. It is made each time the menu opens, and hides itself when there is nothing.</summary>
    public Func<Widget>? Goal { get; set; }

    public void Add(MainMenuPlace place, MainMenuStep step) => Add(place, () => [step]);

    /// <summary>The same for as many as have their turn today. They are asked for each time the menu opens.</summary>
    public void Add(MainMenuPlace place, Func<IEnumerable<MainMenuStep>> steps) => _steps.Add((place, steps));

    /// <summary>A button at one of the sides, below those that were handed in before. It is made each time the menu opens, or is none today.</summary>
    public void Add(MainMenuSide side, Func<MainMenuButton?> make) => Add(side, () => [make()]);

    /// <summary>The same for as many as there are today.</summary>
    public void Add(MainMenuSide side, Func<IEnumerable<MainMenuButton?>> make) => _buttons.Add((side, make));

    /// <summary>A page of its own. There is one of each type, and the last one counts.</summary>
    public void Add(MainMenuTab tab)
    {
        _tabs.RemoveAll(other => other.Type == tab.Type);
        _tabs.Add(tab);
    }

    public void Entered(IMainMenuView view) => (View, IsFilled) = (view, false);

    /// <summary>What still waits for its turn has lost it, and asks again in the next menu.</summary>
    public void Left(IMainMenuView view)
    {
        if (View != view)
            return;
        (View, IsFilled) = (null, false);
        Queue.Clear();
    }

    /// <summary>What stands at the sides of an open menu is not true any more: an event has begun or ended, or a document has come.</summary>
    public void Refill()
    {
        if (IsFilled)
            Refilling.Tell();
    }

    /// <summary>What the cloud knows of the player is known. Whoever has to prepare something for this menu does it now.</summary>
    public void Open(bool isLevelComplete) => Opening.Tell(isLevelComplete);

    public void FillSide(MainMenuSide side, Widget column)
    {
        foreach (var (at, make) in _buttons.ToArray())
            if (at == side)
                column.World.Tell(make, make => AddAll(column, make()));
        IsFilled = true;
    }

    public void FillTray(Widget place) => place.Add(new MainMenuTickers(this));

    public void FillHeader(Widget place)
    {
        Fill(place, Face);
        Fill(place, Mail);
    }

    public void FillGoal(Widget place) => Fill(place, Goal);

    /// <summary>Gives each feature its turn, in the order of their places. All of them belong to a node, and end with it.</summary>
    public IEnumerator<Wait> Run(Node turns, bool isLevelComplete)
    {
        double since = turns.World.Clock.Now;
        Queue.HasShown = false;
        yield return Wait.Until(() => IsFilled || turns.World.Clock.Now - since > Patience);
        Queue.OpenNext();
        foreach (var (place, step) in _steps.OrderBy(step => step.Place).SelectMany(StepsOf).ToArray())
        {
            var turn = turns.Run(Guarded(() => step(isLevelComplete)));
            double quietSince = turns.World.Clock.Now;
            while (!turn.IsOver && turns.World.Clock.Now - quietSince < Patience)
            {
                yield return Wait.Frame;
                if (!Queue.CanOpenView)
                    quietSince = turns.World.Clock.Now;
            }
            if (!turn.IsOver)
                Log.Info("MainMenu", $"{step.Method.DeclaringType} at {place} takes its time, and the others go on");
        }
    }

    /// <summary>For a step: opens a view as soon as it may, and is over when that is closed, or when it cannot come any more.</summary>
    public IEnumerator<Wait> Show(Func<UIView?> open)
    {
        UIView? view = null;
        bool hadItsTurn = false;
        var menu = View;
        try
        {
            Queue.Add(() =>
            {
                if (hadItsTurn)
                    return null;
                hadItsTurn = true;
                return view = open();
            });
            yield return Wait.Until(() => hadItsTurn ? !view.IsThere() : View != menu);
        }
        finally
        {
            // A step that was ended asks again in the next menu, and would show it twice.
            hadItsTurn = true;
        }
    }

    static void Fill(Widget place, Func<Widget>? make) => place.World.Tell(make, make => place.Add(make()));

    static IEnumerable<(MainMenuPlace Place, MainMenuStep Step)> StepsOf(
        (MainMenuPlace Place, Func<IEnumerable<MainMenuStep>> Steps) feature
    )
    {
        List<(MainMenuPlace, MainMenuStep)> steps = [];
        feature.Steps.Tell(make => steps.AddRange(make().Select(step => (feature.Place, step))));
        return steps;
    }

    static IEnumerator<Wait> Guarded(Func<IEnumerator<Wait>> steps)
    {
        yield return Wait.Guarded(steps);
    }

    static void AddAll(Widget column, IEnumerable<MainMenuButton?> buttons)
    {
        foreach (var button in buttons)
            if (button is not null)
                column.Add(button);
    }
}
