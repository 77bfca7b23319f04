using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>Something worth knowing about the game, with its picture.</summary>
public sealed record ToolTips(LocalizationKeywords ToolTipsEnums, Picture TipIcon);
