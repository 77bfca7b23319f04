using TessaSort.Engine.Pictures;

namespace TessaSort.Economy;

/// <summary>
/// A kind of thing that players are given. Documents, kept promises and reports know it by its name, whatever the case of its letters.
/// </summary>
/// <param name="icon">Makes its picture, when somebody first looks at it.</param>
/// <param name="isTimeBasedReward">Its amounts are seconds.</param>
public sealed class IAPRewardType(
    string name,
    IAPRewardCategory category,
    Func<Picture> icon,
    bool isTimeBasedReward = false,
    int cards = 0
)
{
    public string Name => name;

    public IAPRewardCategory Category => category;

    public Picture Icon => field ??= icon();

    public bool IsTimeBasedReward => isTimeBasedReward;

    public bool IsCoins => Category == IAPRewardCategory.Coins;

    public bool IsBooster => Category == IAPRewardCategory.Boosters;

    /// <summary>How many cards are in it.</summary>
    public int Cards => cards;

    public bool IsCardPack => Category == IAPRewardCategory.CardPacks;

    public bool IsLives => Is("lives");

    public bool IsPlayOn => Is("playon");

    public bool IsDiceRoll => Is("diceroll");

    public override string ToString() => Name;

    bool Is(string word) => Name.Contains(word, StringComparison.OrdinalIgnoreCase);
}
