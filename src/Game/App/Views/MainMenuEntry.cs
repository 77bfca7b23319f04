using TessaSort.Engine.Routines;

namespace TessaSort.App;

/// <summary>A feature's turn in the main menu's opening; it hears whether the player comes from a level he has won.</summary>
public delegate IEnumerator<Wait> MainMenuStep(bool isLevelComplete);

/// <summary>
/// What happens when the main menu has come in. Features hand in their steps; each is guarded, and all end with the menu.
/// </summary>
public sealed class MainMenuEntry
{
    readonly List<(MainMenuPlace Place, MainMenuStep Step)> _steps = [];

    public void Add(MainMenuPlace place, MainMenuStep step) => _steps.Add((place, step));

    public IEnumerator<Wait> Run(bool isLevelComplete)
    {
        foreach (var (_, step) in _steps.OrderBy(step => step.Place))
            yield return Wait.Guarded(() => step(isLevelComplete));
    }
}
