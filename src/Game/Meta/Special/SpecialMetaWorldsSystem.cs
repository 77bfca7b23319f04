using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>The islands of events in the order in which they come, and which of them the player has.</summary>
public sealed class SpecialMetaWorldsSystem(IReadOnlyList<MetaWorldData> worlds) : ISpecialMetaWorldsSystem
{
    // From this one on, those of past events join everybody's row.
    const int FirstForAll = 9;

    readonly DBString _unlocked = new("UnlockedSpecialMetaWorlds", DBCollection.UserState)
    {
        Join = Join.Of<Dictionary<string, SpecialMetaWorldPlace>>(Both),
    };

    (string Text, Dictionary<string, SpecialMetaWorldPlace> Places) _read = ("", []);

    /// <summary>All there are today. They come with the game: the player sees the island as soon as he is invited.</summary>
    public static IReadOnlyList<MetaWorldData> All { get; } =
    [
        World("bakery", LocalizationKeywords.MetaWorldScoopTown, 0xE8589E, 0xFFEAF4, 400, 70, 220, 120, 170, 220, 100, 200),
        World("desert", LocalizationKeywords.MetaWorldGoldenDunes, 0xE9793A, 0xFFF1D9, 260, 110, 90, 110, 200, 220, 90, 350, 70),
        World("norse", LocalizationKeywords.MetaWorldNorseOutpost, 0x3E78D8, 0xE6F5FF, 340, 120, 80, 360, 80, 110, 100, 220, 190),
        World("music", LocalizationKeywords.MetaWorldSymphonyStage, 0xE0487A, 0xFFEDE0, 360, 270, 170, 130, 90, 110, 190, 180),
        World("dinos", LocalizationKeywords.MetaWorldDinoLand, 0x23A088, 0xFFF6DC, 360, 80, 300, 210, 170, 90, 230, 60),
        World("witch", LocalizationKeywords.MetaWorldWitchsWhimsy, 0x6A45D0, 0xFFE4F2, 380, 140, 260, 230, 100, 190, 90, 110),
    ];

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyDictionary<string, SpecialMetaWorldPlace> Unlocked
    {
        get
        {
            // It is asked for in every frame.
            if (_read.Text != _unlocked.Value)
                _read = (_unlocked.Value, _unlocked.Read<Dictionary<string, SpecialMetaWorldPlace>>());
            return _read.Places;
        }
    }

    /// <summary>The first one that the player does not have.</summary>
    public MetaWorldData? Next => worlds.FirstOrDefault(world => !Unlocked.ContainsKey(world.MetaWorldName));

    public MetaWorldData? GetMetaWorldData(string worldName) => worlds.FirstOrDefault(world => world.MetaWorldName == worldName);

    public void AddUnlockedSpecialWorlds(List<MetaWorldData> row)
    {
        foreach (var (name, place) in Unlocked)
            if (GetMetaWorldData(name) is { } world)
                row.Insert(
                    Math.Clamp(place.Index, 0, row.Count),
                    place.ObjectCosts.Count == world.TotalObjectsCount ? world with { ObjectCosts = place.ObjectCosts } : world
                );
    }

    public void UnlockAvailableSpecialWorlds(
        List<MetaWorldData> row,
        string currentSpecialWorld,
        bool hasCompletedAllWorlds,
        bool canAddSpecialWorld
    )
    {
        int last = worlds.ToList().FindIndex(world => world.MetaWorldName == currentSpecialWorld);
        for (int i = FirstForAll; i <= last; i++)
            if (!Unlocked.ContainsKey(worlds[i].MetaWorldName) && (i < last || canAddSpecialWorld))
            {
                AddWorld(row.Count, worlds[i].MetaWorldName, worlds[i].ObjectCosts);
                row.Add(worlds[i]);
            }
    }

    /// <summary>The player has one more from now on.</summary>
    public void AddWorld(int index, string worldName, IReadOnlyList<int> objectCosts) =>
        _unlocked.Write(new Dictionary<string, SpecialMetaWorldPlace>(Unlocked) { [worldName] = new(index, objectCosts) });

    public void RemoveWorld(string worldName) => _unlocked.Write(Unlocked.Where(entry => entry.Key != worldName).ToDictionary());

    // What the player has on either device, he has.
    static Dictionary<string, SpecialMetaWorldPlace> Both(
        Dictionary<string, SpecialMetaWorldPlace> before,
        Dictionary<string, SpecialMetaWorldPlace> here,
        Dictionary<string, SpecialMetaWorldPlace> there
    ) => here.Concat(there).DistinctBy(static entry => entry.Key).ToDictionary();

    static MetaWorldData World(string name, LocalizationKeywords keyword, uint banner, uint bar, params int[] costs) =>
        new(name, keyword, costs)
        {
            IsAddressable = false,
            IsSpecialWorld = true,
            MetaBannerColor = Color.Rgb(banner),
            MainMenuBarColor = new() { BackgroundColor = Color.Rgb(bar) },
            ChestName = MetaWorldRewardChestName.Chest_40,
        };
}
