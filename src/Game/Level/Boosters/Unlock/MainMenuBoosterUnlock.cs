using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Hands the player each booster when he comes from the win that has brought him to its level.</summary>
sealed class MainMenuBoosterUnlock(BoosterSystem boosters, EconomyContent economy)
{
    readonly AppContent _app = economy.App;

    // Who is back in a level before the menu can tell him hears of it the next time.
    bool _hasWon;

    public void Connect()
    {
        GameState.LevelCompleted += () => _hasWon = true;
        _app.MainMenu.Add(MainMenuPlace.BoosterUnlock, ShowBoosterUnlockView);
    }

    // Each is his as soon as he has its level, so that nothing keeps him from it.
    IEnumerator<Wait> ShowBoosterUnlockView(bool isLevelComplete)
    {
        var news =
            isLevelComplete || _hasWon
                ? boosters.All.LastOrDefault(booster => booster is { CanUnlock: true, TotalUsedCount: 0 } && IsAvailable(booster))
                : null;
        foreach (var booster in boosters.All.Where(booster => booster != news && _app.Level >= booster.LevelToUnlock))
            booster.Unlock();
        if (news is not null)
            yield return Wait.For(_app.MainMenu.Show(() => Announce(news)));
    }

    static BoosterUnlockView Announce(Booster booster)
    {
        booster.Unlock();
        return new(booster);
    }

    bool IsAvailable(Booster booster) => booster.Type != BoosterType.Vacuum || economy.EconomySystem.VacuumEconomyConfig.IsBoosterEnabled;
}
