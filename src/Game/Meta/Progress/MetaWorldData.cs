using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>What is known of an island before it is on the device.</summary>
/// <param name="MetaWorldName">Also that of its file.</param>
/// <param name="ObjectCosts">What each of its objects costs, in the order in which they are built.</param>
public sealed record MetaWorldData(string MetaWorldName, LocalizationKeywords NameKeyword, params IReadOnlyList<int> ObjectCosts)
{
    /// <summary>It comes from the network; the others are part of the game.</summary>
    public bool IsAddressable { get; init; } = true;

    /// <summary>It belongs to an event.</summary>
    public bool IsSpecialWorld { get; init; }

    public MainMenuBarColorInfo MainMenuBarColor { get; init; } = new();

    /// <summary>Behind its name while it is built.</summary>
    public Color MetaBannerColor { get; init; } = Color.Rgb(0x3D8BFF);

    public Tone Banner =>
        Palette.Current.Blue with
        {
            Top = Color.Mix(MetaBannerColor, Color.White, 0.3f),
            Bottom = MetaBannerColor,
            Lip = MetaBannerColor.Shaded(),
            Outline = MetaBannerColor.Shaded().Shaded(),
        };

    public MetaWorldRewardChestName ChestName { get; init; }

    public int TotalObjectsCount => ObjectCosts.Count;

    public int TotalCost => ObjectCosts.Sum();

    /// <summary>How much of it is built with so much spent. Each object is an equal part of it, whatever it costs.</summary>
    public float GetProgress(int spent)
    {
        float objects = 0;
        foreach (int cost in ObjectCosts)
        {
            objects += Math.Clamp((float)spent / cost, 0, 1);
            spent = Math.Max(0, spent - cost);
        }
        return objects / TotalObjectsCount;
    }

    /// <summary>What is left to be paid for the object that is built then; 0 when all are finished.</summary>
    public int GetNextCost(int spent)
    {
        foreach (int cost in ObjectCosts)
        {
            if (spent < cost)
                return cost - spent;
            spent -= cost;
        }
        return 0;
    }

    /// <summary>The other way round, to the unit, although parts of an object are not exact.</summary>
    public int GetCurrencyRequiredForProgress(float progress)
    {
        double objects = (double)progress * TotalObjectsCount;
        int whole = Math.Clamp((int)(objects + 1e-4), 0, TotalObjectsCount - 1);
        return ObjectCosts.Take(whole).Sum() + (int)Math.Round(Math.Clamp(objects - whole, 0, 1) * ObjectCosts[whole]);
    }
}
