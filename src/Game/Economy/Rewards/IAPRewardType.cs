using TessaSort.Engine.Pictures;

namespace TessaSort.Economy;

/// <summary>
/// A kind of thing that players are given. Documents, kept promises and reports know it by its name, whatever the case of its letters.
/// </summary>
/// <param name="IsTimeBasedReward">Its amounts are seconds.</param>
public sealed record IAPRewardType(string Name, IAPRewardCategory Category, Picture Icon, bool IsTimeBasedReward = false)
{
    public bool IsCoins => Category == IAPRewardCategory.Coins;

    public bool IsBooster => Category == IAPRewardCategory.Boosters;

    public bool IsCardPack => Category == IAPRewardCategory.CardPacks;

    public bool IsLives => Is("lives");

    public bool IsPlayOn => Is("playon");

    public bool IsDiceRoll => Is("diceroll");

    bool Is(string word) => Name.Contains(word, StringComparison.OrdinalIgnoreCase);
}
