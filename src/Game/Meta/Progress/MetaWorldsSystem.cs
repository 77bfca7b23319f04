namespace TessaSort.Meta;

/// <summary>
/// The row of worlds that the player builds, how far he is, and what that has cost him. What he has built is the record; what he has
/// spent follows from it.
/// </summary>
public sealed class MetaWorldsSystem(Int activeMetaWorlds, DBInt currencyConsumed, DBFloat completionProgress)
{
    // So few would be a mistake in the document.
    const int FewestWorlds = 3;

    static readonly NoSpecialMeta None = new();

    readonly List<MetaWorldData> _unlockedMetaWorlds = [];

    /// <summary>The event with a world of its own.</summary>
    public ISpecialMetaHandler SpecialMetaHandler { get; set; } = None;

    public ISpecialMetaWorldsSystem SpecialMetaWorldsSystem { get; set; } = None;

    /// <summary>The row has another world, or the player has built on another device.</summary>
    public event Action? Changed;

    public IReadOnlyList<MetaWorldData> UnlockedMetaWorlds => _unlockedMetaWorlds;

    public int UnlockedWorldsCount => _unlockedMetaWorlds.Count;

    /// <summary>How many worlds he has finished, those of events included.</summary>
    public int FinishedWorldsCount => Math.Min((int)completionProgress.Value, UnlockedWorldsCount);

    /// <summary>Every world there is has been built.</summary>
    public bool HasCompletedAllWorlds => (int)GetCompletionProgress() >= UnlockedWorldsCount;

    /// <summary>Puts the row together as the document has it now.</summary>
    public void Init()
    {
        Arrange();
        Validate();
    }

    void Arrange()
    {
        int count = activeMetaWorlds < FewestWorlds ? NormalMetaWorlds.All.Length : activeMetaWorlds;
        List<MetaWorldData> worlds = [.. NormalMetaWorlds.All.Take(count)];
        bool hasCompletedAll = completionProgress >= worlds.Count;
        SpecialMetaWorldsSystem.AddUnlockedSpecialWorlds(worlds);
        SpecialMetaWorldsSystem.UnlockAvailableSpecialWorlds(
            worlds,
            SpecialMetaHandler.GetCurrentSpecialMetaName,
            hasCompletedAll,
            SpecialMetaHandler.CanAutoAddSpecialMeta
        );
        if (!worlds.SequenceEqual(_unlockedMetaWorlds))
        {
            _unlockedMetaWorlds.Clear();
            _unlockedMetaWorlds.AddRange(worlds);
            Changed.Tell();
        }
    }

    /// <summary>Of the world that is being built. Once all are finished, it is the last one.</summary>
    public int GetCurrentWorldIndex() =>
        SpecialMetaHandler is { CanUpdateProgress: true, GetMetaIndex: >= 0 and var index }
            ? index
            : Math.Clamp((int)completionProgress.Value, 0, Math.Max(0, UnlockedWorldsCount - 1));

    /// <summary>Where a world stands in the row; -1 if it does not.</summary>
    public int IndexOf(string worldName) => _unlockedMetaWorlds.FindIndex(world => world.MetaWorldName == worldName);

    public MetaWorldData? GetMetaWorldDataAtIndex(int index) => _unlockedMetaWorlds.ElementAtOrDefault(index);

    public MetaWorldData? GetMetaWorldData(string worldName) =>
        Array.Find(NormalMetaWorlds.All, world => world.MetaWorldName == worldName) ?? SpecialMetaWorldsSystem.GetMetaWorldData(worldName);

    /// <summary>As the player reads it. Beyond the last world, there are more to come.</summary>
    public string GetWorldName(int index) =>
        LocalizeString.Get(GetMetaWorldDataAtIndex(index)?.NameKeyword ?? LocalizationKeywords.MetaWorldComingSoon);

    /// <summary>Finished worlds, and how much of the next one is built. While that of an event is, only that counts.</summary>
    public float GetCompletionProgress() =>
        SpecialMetaHandler.CanUpdateProgress ? SpecialMetaHandler.GetMetaCompletionProgress : completionProgress;

    /// <summary>How much of a world is built, from 0 to 1.</summary>
    public float GetWorldProgressAtIndex(int index) =>
        Math.Clamp(
            SpecialMetaHandler.CanUpdateProgress && index == GetCurrentWorldIndex()
                ? SpecialMetaHandler.GetMetaCompletionProgress
                : completionProgress - (IsPushedBack(index) ? index - 1 : index),
            0,
            1
        );

    public float GetCurrentWorldProgress() => GetWorldProgressAtIndex(GetCurrentWorldIndex());

    /// <summary>The world that is being built belongs to an event, and the player can still win something there.</summary>
    public bool IsSpecialWorld => SpecialMetaHandler is { CanUpdateProgress: true, IsEligibleForReward: true };

    /// <summary>What has been spent on a world.</summary>
    public int GetCurrencyConsumedForWorld(int index) =>
        SpecialMetaHandler.CanUpdateProgress && index == GetCurrentWorldIndex()
            ? SpecialMetaHandler.GetMetaCurrencyConsumed
            : Math.Clamp(
                currencyConsumed - CostBefore(index) + (IsPushedBack(index) ? _unlockedMetaWorlds[GetCurrentWorldIndex()].TotalCost : 0),
                0,
                GetMetaWorldDataAtIndex(index)?.TotalCost ?? 0
            );

    /// <summary>What is left to be paid for the object that is being built.</summary>
    public int GetNextCost() =>
        GetMetaWorldDataAtIndex(GetCurrentWorldIndex())?.GetNextCost(GetCurrencyConsumedForWorld(GetCurrentWorldIndex())) ?? 0;

    /// <summary>What is left to be paid for the whole world.</summary>
    public int GetRemainingCost() =>
        GetMetaWorldDataAtIndex(GetCurrentWorldIndex())?.TotalCost - GetCurrencyConsumedForWorld(GetCurrentWorldIndex()) ?? 0;

    /// <summary>The player has spent something on what he builds.</summary>
    public void Build(int consumed)
    {
        if (SpecialMetaHandler.CanUpdateProgress)
        {
            SpecialMetaHandler.UpdateCurrencyConsumed(consumed);
            return;
        }
        currencyConsumed.ApplyChange(consumed);
        FollowSpending();
    }

    /// <summary>Two devices were joined: what was built on either follows from what both have spent.</summary>
    public void Join()
    {
        Arrange();
        SpecialMetaHandler.UpdateCurrencyConsumed(0);
        if (!SpecialMetaHandler.CanUpdateProgress && currencyConsumed != GetCurrencyRequired(completionProgress))
            FollowSpending();
        Changed.Tell();
    }

    /// <summary>The world of an event is finished, and counts like the others from now on.</summary>
    public void AddFinished(int cost)
    {
        currencyConsumed.ApplyChange(cost);
        FollowSpending();
    }

    void FollowSpending()
    {
        int index = 0;
        int rest = currencyConsumed;
        while (index < UnlockedWorldsCount && rest >= _unlockedMetaWorlds[index].TotalCost)
            rest -= _unlockedMetaWorlds[index++].TotalCost;
        // A document may have shortened the row. What was built beyond its end is there when it is long again.
        float progress = GetMetaWorldDataAtIndex(index) is { } world
            ? index + world.GetProgress(rest)
            : Math.Max(index, completionProgress);
        // Both devices may have mended the same total. What is built stays.
        if (progress < completionProgress)
            currencyConsumed.SetValue(GetCurrencyRequired(completionProgress));
        else
            completionProgress.SetValue(progress);
    }

    // What was spent lies within the world that is being built. If it does not, what is built counts: a world may have got another price, or
    // come after all others were finished and the player had tiles to spare.
    void Validate()
    {
        if (SpecialMetaHandler.CanUpdateProgress)
            return;
        int index = (int)completionProgress.Value;
        int before = CostBefore(index);
        bool isWithin = GetMetaWorldDataAtIndex(index) is { } world
            ? completionProgress > index && currencyConsumed >= before && currencyConsumed < before + world.TotalCost
            : currencyConsumed >= before;
        if (!isWithin)
            currencyConsumed.SetValue(GetCurrencyRequired(completionProgress));
    }

    // That of an event stands before it, and is not counted with the others until it is finished.
    bool IsPushedBack(int index) =>
        SpecialMetaHandler is { CanUpdateProgress: true, GetMetaIndex: >= 0 and var special } && index > special;

    int GetCurrencyRequired(float progress) =>
        CostBefore((int)progress) + (GetMetaWorldDataAtIndex((int)progress)?.GetCurrencyRequiredForProgress(progress % 1) ?? 0);

    int CostBefore(int index) => _unlockedMetaWorlds.Take(index).Sum(world => world.TotalCost);
}
