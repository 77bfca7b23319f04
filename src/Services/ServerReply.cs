using System.Text;

namespace TessaSort.Services;

/// <summary>What a server answered.</summary>
/// <param name="Code">The HTTP status; 0 when no answer came.</param>
/// <param name="Content">The answer, or why none came.</param>
public readonly record struct ServerReply(int Code, byte[] Content)
{
    public ServerReply(int code, string text)
        : this(code, Encoding.UTF8.GetBytes(text)) { }

    public bool IsSuccess => Code is >= 200 and < 300;

    public string Text => new StreamReader(new MemoryStream(Content)).ReadToEnd();

    /// <summary>Why it failed, for the log. A page that says so can be megabytes long, and its beginning will do.</summary>
    public string Reason => (this with { Content = Content[..Math.Min(200, Content.Length)] }).Text;
}
