using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>What an event's tokens are, and what is said of them.</summary>
/// <param name="Type">The reward that brings them.</param>
/// <param name="Name">Several of them in a word.</param>
/// <param name="Event">The event in the reports, as in "donut_craze".</param>
/// <param name="Mission">Weekly missions that belong to it.</param>
public sealed record EventTokens(IAPRewardType Type, LocalizedText Name, string Event, WeeklyQuestMissionType Mission)
{
    /// <summary>The player has none.</summary>
    public required LocalizedText Missing { get; init; }

    /// <summary>Won levels bring more.</summary>
    public required LocalizedText Source { get; init; }

    /// <summary>He has finished the event, and gets something for those that are left.</summary>
    public required LocalizedText Finished { get; init; }

    /// <summary>A film lets each won level bring so many.</summary>
    public required LocalizationKeywords Film { get; init; }

    /// <summary>That film in the reports.</summary>
    public required string FilmPlacement { get; init; }

    /// <summary>Four things that fly about where they are spoken of.</summary>
    public required Func<int, Picture> Piece { get; init; }
}
