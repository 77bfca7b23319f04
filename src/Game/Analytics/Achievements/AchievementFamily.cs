/*
 * Lists what can be achieved, and ties each AchievementKey to its family, its number of steps, its
 * title and its badge. A family holds only its first key; the others are found by counting on from
 * it, so the keys of a family must stay next to each other and in the order of its steps. The
 * static methods start from a key and find the family through Of, while emblem and badges are made
 * when first asked for and then kept.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Analytics.AchievementKey;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Analytics;

/// <summary>One thing to do, and how often for each of its achievements, which follow each other in <see cref="AchievementKey"/>.</summary>
public sealed class AchievementFamily(
    AchievementKey first,
    int[] steps,
    LocalizationKeywords name,
    LocalizationKeywords task,
    uint color,
    Func<MeshBuilder> emblem
)
{
    /// <summary>In the order in which the player sees them.</summary>
    public static IReadOnlyList<AchievementFamily> All { get; } =
    [
        new(SupremeSorterI, [500, 750, 1000], AchievementSupremeSorter, AchievementSupremeSorterTask, 0x3D8BFF, AchievementEmblems.Tiles),
        new(StreakKingI, [10, 30, 50], AchievementStreakKing, AchievementStreakKingTask, 0xF4485E, AchievementEmblems.Crown),
        new(
            AttemptSpeacilistI,
            [100, 200, 300],
            AchievementAttemptSpecialist,
            AchievementAttemptSpecialistTask,
            0x43C968,
            AchievementEmblems.Target
        ),
        new(SteadySorterI, [30, 60, 90], AchievementSteadySorter, AchievementSteadySorterTask, 0x55B9FF, AchievementEmblems.Sun),
        new(BlazinThroughI, [5, 10, 20], AchievementBlazinThrough, AchievementBlazinThroughTask, 0x5A38C4, AchievementEmblems.Flame),
        new(PinataMasterI, [100, 250, 500], AchievementPinataMaster, AchievementPinataMasterTask, 0x22BDC0, AchievementEmblems.Sweet),
        new(RaceChampionI, [10, 20, 50], AchievementRaceChampion, AchievementRaceChampionTask, 0xFF9A3C, AchievementEmblems.Flag),
        new(SharpHawkeyeI, [10, 15, 30], AchievementSharpHawkeye, AchievementSharpHawkeyeTask, 0x3D8BFF, AchievementEmblems.Arrow),
        new(TreasureHunterI, [10, 15, 30], AchievementTreasureHunter, AchievementTreasureHunterTask, 0xA45CF0, AchievementEmblems.Gem),
        new(QuestConquerorI, [10, 15, 30], AchievementQuestConqueror, AchievementQuestConquerorTask, 0x43C968, AchievementEmblems.List),
        new(SweetToothI, [10, 15, 30], AchievementSweetTooth, AchievementSweetToothTask, 0x34D0DE, AchievementEmblems.Donut),
        new(StickerSeekerI, [10, 15, 30], AchievementStickerSeeker, AchievementStickerSeekerTask, 0xF0568F, AchievementEmblems.Sticker),
        new(BadgeOfHonorI, [1, 2, 4], AchievementBadgeOfHonor, AchievementBadgeOfHonorTask, 0x5A38C4, AchievementEmblems.Rosette),
        new(StarCollectorI, [1, 2, 3], AchievementStarCollector, AchievementStarCollectorTask, 0xA45CF0, AchievementEmblems.Star),
        new(StarCollectorIV, [10], AchievementStarSpender, AchievementStarSpenderTask, 0xF4485E, AchievementEmblems.Stars),
        new(ShineBright, [10], AchievementShineBright, AchievementShineBrightTask, 0x3D8BFF, AchievementEmblems.Cup),
        new(RisingUp, [1], AchievementRisingUp, AchievementRisingUpTask, 0x43C968, AchievementEmblems.Steps),
    ];

    /// <summary>
    /// One place for each metal, filled by GetBadge. Counts that lead to the same metal share a
    /// picture.
    /// </summary>
    readonly Picture?[] _badges = new Picture?[AchievementBadge.Metals.Length];

    public AchievementKey First => first;

    /// <summary>How often, for each of its achievements.</summary>
    public IReadOnlyList<int> Steps => steps;

    public LocalizationKeywords Name => name;

    public LocalizationKeywords Task => task;

    /// <summary>
    /// The key of step n is the first key plus n, so this has the same length and order as Steps.
    /// </summary>
    public IReadOnlyList<AchievementKey> Keys { get; } = [.. steps.Select((_, tier) => first + tier)];

    /// <summary>
    /// Built once and used for the family's badges in every metal.
    /// </summary>
    Mesh Emblem => field ??= emblem().Build();

    /// <summary>
    /// The range leaves out its end: a family of three holds its first key and the two after it. A
    /// key that belongs to no family makes First throw, so a new key needs an entry in All before
    /// anything asks for it; where ranges overlap, the earlier entry wins.
    /// </summary>
    public static AchievementFamily Of(AchievementKey key) =>
        All.First(family => key >= family.First && key < family.First + family.Steps.Count);

    /// <summary>
    /// The distance from the first key is the index of the step: one after StreakKingI gives index
    /// 1, which is 30.
    /// </summary>
    public static int GetSteps(AchievementKey key) => Of(key) is var family ? family.Steps[key - family.First] : 0;

    /// <summary>As in "Streak King II".</summary>
    public static string GetTitle(AchievementKey key)
    {
        var family = Of(key);
        string name = LocalizeString.Get(family.Name);
        // The numeral is only a row of I's: distance 1 gives two of them, "II". This holds up to
        // three steps, the most that a family here has; a fourth would read "IIII". A family with
        // a single step gets no numeral.
        return family.Steps.Count == 1 ? name : $"{name} {new string('I', key - family.First + 1)}";
    }

    /// <summary>What the player's achievement of this place among them is made of; the last one is gold.</summary>
    public Color GetMetal(int tier) => AchievementBadge.Metals[MetalOf(tier + 1)];

    /// <summary>
    /// Takes the number completed, where zero is a badge too. The picture is made at the first
    /// request for its metal.
    /// </summary>
    public Picture GetBadge(int completed) =>
        _badges[MetalOf(completed)] ??= AchievementBadge.Make(Emblem, Color.Rgb(color), AchievementBadge.Metals[MetalOf(completed)]);

    /// <summary>
    /// A finished family gets the last metal however few steps it has: with one step the index goes
    /// from 0 straight to the last, with three it passes through 1 and 2. Unfinished counts are
    /// used as the index itself, so a family with more steps needs enough metals.
    /// </summary>
    int MetalOf(int completed) => completed == steps.Length ? AchievementBadge.Metals.Length - 1 : completed;
}
