namespace TessaSort.Services;

/// <summary>What a server answered.</summary>
/// <param name="Code">The HTTP status; 0 when no answer came.</param>
/// <param name="Text">The answer, or why none came.</param>
public readonly record struct ServerReply(int Code, string Text)
{
    public bool IsSuccess => Code is >= 200 and < 300;
}
