namespace TessaSort.Social;

/// <summary>A kind of things that players can show themselves with, and where they choose one.</summary>
public sealed record ProfileTab(LocalizationKeywords Name, Func<UserSelection> Make);
