/*
 * Puts the album into states that are slow to reach by play. The card actions go through
 * DebugGive, which uses the normal Settle path, so saving, reports and completion happen as in the
 * game.
 */
using TessaSort.App;

namespace TessaSort.Collections;

/// <summary>For developers.</summary>
public sealed partial class CollectionsSystem
{
    public void DebugCompleteRandomSet()
    {
        // The length check keeps a random pick from being made out of no sets.
        if (CanGiveCardPacks() && CurrentCollection!.Sets.Where(set => !set.IsSetComplete(UserData)).ToArray() is { Length: > 0 } sets)
            DebugGive(sets[random.Next(sets.Length)].Cards);
    }

    public void DebugCompleteCollection()
    {
        if (CanGiveCardPacks())
            DebugGive(CurrentCollection!.Cards);
    }

    public void DebugSetUserStarsCount(int stars)
    {
        var user = UserData;
        user.Stars = Math.Max(0, stars);
        SaveUserData(user);
    }

    /// <summary>Leaves the player one card to find.</summary>
    public void DebugLastCard()
    {
        if (CanGiveCardPacks())
            DebugGive(CurrentCollection!.Cards.Skip(1));
    }

    /// <summary>Until the next fetch, the album that runs ends in an hour.</summary>
    public void DebugSetTimeToOneHour() =>
        (Remote.StartTimeEpoch, Remote.Duration, Remote.Repeats) = (StartTime, ServerTime.NowEpoch + 60 * 60 - StartTime, false);

    /// <summary>He has never had an album.</summary>
    public void DebugResetCollection()
    {
        SaveUserData(new());
        MainMenuInit();
    }

    void DebugGive(IEnumerable<CardData> cards)
    {
        // Cards he has are left out, and the list is fixed before Settle changes his data.
        CardData[] missing = [.. cards.Where(card => !UserData.Has(card))];
        Settle((user, draw) => draw.Settle(user, CardPackType.One, missing), "debug");
        Show.Start();
    }
}
