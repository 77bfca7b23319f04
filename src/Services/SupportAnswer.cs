namespace TessaSort.Services;

/// <summary>What players often ask, and what helps them.</summary>
public sealed record SupportAnswer(string Question, string Answer);
