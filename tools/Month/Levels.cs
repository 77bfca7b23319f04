using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Month;

/// <summary>
/// Plays a player's levels. They end as often well as they do for somebody calm, and what he has, or can pay, helps him as it helps people:
/// sometimes too late.
/// </summary>
sealed class Levels(Life life, bool isCurious, Random chance)
{
    const int MinutesPerLevel = 3;
    const int TilesPerStack = 10;
    const int StacksPerColor = 4;
    const int MostHelps = 2;

    // Who has fewer coins keeps them for a worse day.
    const int Savings = 200;

    const float ShareWithSlot = 0.1f;
    const float ShareNoticed = 0.4f;
    const float ShareOfRevives = 0.6f;

    // A level grows milder with each try.
    const float RiskOfNextTry = 0.7f;
    const float UsualRisk = 0.25f;

    static readonly HexType[] Colors = [HexType.Red, HexType.Blue, HexType.Green, HexType.Purple];

    readonly Dictionary<string, float> _failRates = MMRConfig.ExtractFailRateOfLevels(
        File.ReadAllText(Assets.PathOf("levels/fail-rates.csv"))
    );
    int _tries;

    Game Game => life.Game;

    Coin Coin => Game.Economy.Coin;

    /// <summary>Buys lives if he can.</summary>
    public bool FindLife()
    {
        var lives = Game.Economy.LifeSystem;
        int price = Game.Economy.EconomySystem.LivePrice * (lives.MaxLivesCount - lives.GetLivesCount());
        if (!isCurious || Coin.Balance < price + Savings || !Coin.Spend(price, "lives"))
            return false;
        life.Doing = Life.Buying;
        Game.Economy.RefillLives();
        life.Look(2);
        return true;
    }

    /// <summary>Plays the level that has just begun.</summary>
    /// <returns>He has won it.</returns>
    public bool Play()
    {
        life.Player.Time.Advance(TimeSpan.FromMinutes(MinutesPerLevel));
        var loop = Game.Level.GameState.GameLoop!;
        ClearTiles();
        bool isWon = IsWon();
        if (!isWon)
        {
            loop.Fail(FailReason.out_of_space);
            // The board has its moment first.
            life.Player.Wait(3);
            isWon = Revive();
            if (isWon)
                life.WaitUntil(() => loop is { IsReviving: false, IsFail: false });
        }
        if (isWon)
            loop.Complete();
        _tries = isWon ? 0 : _tries + 1;
        return isWon;
    }

    // They count for missions, as does the time.
    void ClearTiles()
    {
        foreach (var color in Colors)
            for (int i = 0; i < StacksPerColor; i++)
                Game.Quests.WeeklyQuestSystem.OnCellMerged(null, color, TilesPerStack + (i == 0 ? chance.Next(7) : 0));
        Game.App.TotalAppTime.ApplyChange(MinutesPerLevel * 60);
    }

    bool IsWon()
    {
        var slots = Game.Level.ExtraSlotConfig;
        if (isCurious && chance.NextSingle() < ShareWithSlot && Coin.Balance >= slots.CoinCost)
            Coin.Spend(slots.CoinCost, "slots");
        float risk = _failRates.GetValueOrDefault(Game.Level.GameState.LevelConfig!.Name, UsualRisk) * MathF.Pow(RiskOfNextTry, _tries);
        for (int helps = 0; chance.NextSingle() < risk; helps++)
        {
            if (helps == MostHelps || chance.NextSingle() > ShareNoticed || (FindBooster() ?? BuyBooster()) is not { } booster)
                return false;
            booster.Used();
            life.Ledger.Spent(booster.Name, boosters: 1);
            risk /= 2;
        }
        return true;
    }

    Booster? FindBooster() =>
        Game.Level.BoosterSystem.All.Where(static one => one is { IsUnlocked: true, Count: > 0 }).MaxBy(static one => one.Count);

    Booster? BuyBooster()
    {
        var booster = Game.Level.BoosterSystem.RefreshBooster;
        int price = booster.EconomyInfo.CoinPrice;
        if (!isCurious || !booster.IsUnlocked || Coin.Balance < price + 2 * Savings || !Coin.Spend(price, "boosters"))
            return null;
        life.Doing = Life.Buying;
        Game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(1, booster.Reward)));
        life.Doing = Life.Playing;
        return booster;
    }

    // The first time it is free; later whoever could pay twice for it may do so. What comes below is for money.
    bool Revive()
    {
        if (life.TopView is not LevelReviveView view || chance.NextSingle() > ShareOfRevives)
            return false;
        var offer = view.FindAll<Button>().FirstOrDefault(static one => one is { IsActive: true, IsTouchable: true } and not RoundButton);
        if (offer is null || 2 * (offer.Price ?? 0) > Coin.Balance)
            return false;
        life.See(view);
        life.Player.Tap(offer);
        return true;
    }
}
