namespace TessaSort.Collections;

/// <summary>For developers.</summary>
public sealed partial class CollectionsSystem
{
    public void DebugCompleteRandomSet()
    {
        if (CanGiveCardPacks() && CurrentCollection!.Sets.Where(set => !set.IsSetComplete(UserData)).ToArray() is { Length: > 0 } sets)
            DebugGive(sets[random.Next(sets.Length)].Cards);
    }

    /// <summary>Leaves the player one card to find.</summary>
    public void DebugLastCard()
    {
        if (CanGiveCardPacks())
            DebugGive(CurrentCollection!.Cards.Skip(1));
    }

    /// <summary>He has never had an album.</summary>
    public void DebugResetCollection()
    {
        SaveUserData(new());
        MainMenuInit();
    }

    void DebugGive(IEnumerable<CardData> cards)
    {
        CardData[] missing = [.. cards.Where(card => !UserData.Has(card))];
        Settle((user, draw) => draw.Settle(user, CardPackType.One, missing), "debug");
    }
}
