using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>Hands the player each booster when he comes from the win that has brought him to its level.</summary>
sealed class MainMenuBoosterUnlock(BoosterSystem boosters, EconomyContent economy)
{
    readonly AppContent _app = economy.App;

    public void Connect() => _app.MainMenu.Add(MainMenuPlace.BoosterUnlock, ShowBoosterUnlockView);

    // They are his before he is told, so that nothing keeps him from them.
    IEnumerator<Wait> ShowBoosterUnlockView(bool isLevelComplete)
    {
        var news = isLevelComplete ? boosters.All.LastOrDefault(booster => booster.CanUnlock && IsAvailable(booster)) : null;
        foreach (var booster in boosters.All.Where(booster => _app.Level >= booster.LevelToUnlock))
            booster.Unlock();
        if (news is not null)
            yield return Wait.For(_app.MainMenu.Show(() => new BoosterUnlockView(news)));
    }

    bool IsAvailable(Booster booster) => booster.Type != BoosterType.Vacuum || economy.EconomySystem.VacuumEconomyConfig.IsBoosterEnabled;
}
