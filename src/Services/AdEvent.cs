namespace TessaSort.Services;

/// <summary>What happens to an advertisement.</summary>
public enum AdEvent
{
    Loaded,
    LoadFailed,

    /// <summary>Somebody wants to show one, and there is none.</summary>
    NotReady,

    /// <summary>Somebody shows one. It may take a moment to come.</summary>
    Requested,
    Displayed,
    DisplayFailed,
    Clicked,

    /// <summary>It has earned its <see cref="AdInfo.Revenue"/>.</summary>
    Paid,

    /// <summary>The player has seen what his reward asks for. This may come while he still looks at it, or when it is gone.</summary>
    Rewarded,
    Hidden,
}
