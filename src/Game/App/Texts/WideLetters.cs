namespace TessaSort.App;

public static class WideLetters
{
    /// <summary>Japanese keyboards also write Latin letters, digits and signs as wide as their own. Here they are as all others write them.</summary>
    public static string Narrow(this string text) =>
        string.Concat(text.Select(static letter => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter));
}
