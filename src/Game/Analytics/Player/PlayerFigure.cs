using System.Reflection;
using TessaSort.Engine.Pictures;

namespace TessaSort.Analytics;

/// <summary>Something that players are proud of, as their cards show it.</summary>
/// <param name="Own">How much of it the player himself has.</param>
/// <param name="Count">The field of <see cref="PlayerCounts"/> in which others are told.</param>
public sealed record PlayerFigure(Picture Icon, LocalizationKeywords Text, Func<int> Own, string Count)
{
    readonly FieldInfo _field =
        typeof(PlayerCounts).GetField(Count) ?? throw new ArgumentException($"Nobody counts {Count}.", nameof(Count));

    public bool IsPercent { get; init; }

    /// <summary>How much of it somebody else has.</summary>
    public int Of(PlayerCounts player) => (int)Convert.ToDouble(_field.GetValue(player));
}
