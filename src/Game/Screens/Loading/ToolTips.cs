using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>Something worth knowing about the game, with its picture.</summary>
/// <param name="Needs">The class without which there is nothing to know; the tip waits for the day on which the game has it.</param>
public sealed record ToolTips(LocalizationKeywords ToolTipsEnums, Picture TipIcon, string? Needs = null)
{
    public bool IsTrue => Needs is null || typeof(ToolTips).Assembly.GetTypes().Any(type => type.Name == Needs);
}
