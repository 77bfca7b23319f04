/*
 * Turns a localized mission text into the sentence on the card by filling its placeholders. Number
 * is also used for the bar's text, so both give playing time in minutes.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>Puts a mission into words.</summary>
static class WeeklyQuestMissionDescriptions
{
    /// <summary>
    /// A mission done once has no [Times], which can leave two spaces side by side, so joining and
    /// trimming come last. Playing time of 1800 seconds gives "30".
    /// </summary>
    public static string GetFinalText(
        string description,
        WeeklyQuestMissionType type,
        WeeklyQuestMissionSubType subType,
        int countRequired,
        int timesRequired
    ) =>
        description
            .Replace("[Target]", Number(type, countRequired))
            .Replace("[Times]", timesRequired > 1 ? $"{WeeklyQuestTimes.With(timesRequired)}" : "")
            .Replace("[Subtype]", description.Contains("[Subtype]") ? NameOf(subType) : "")
            .Replace("  ", " ")
            .Trim();

    /// <summary>Of playing time, the minutes.</summary>
    public static string Number(WeeklyQuestMissionType type, int count) =>
        Amounts.Text(type == WeeklyQuestMissionType.GameplayTime ? count / 60 : count);

    /// <summary>
    /// Blue has a key of its own; Red is looked up as WeeklyQuestSubtypeRed, and without such a key
    /// the bare enum name is shown.
    /// </summary>
    static string NameOf(WeeklyQuestMissionSubType subType) =>
        subType == WeeklyQuestMissionSubType.Blue ? LocalizeString.Get(WeeklyQuestSubtypeBlueHex)
        : Enum.TryParse($"WeeklyQuestSubtype{subType}", ignoreCase: true, out LocalizationKeywords name) ? LocalizeString.Get(name)
        : $"{subType}";
}
