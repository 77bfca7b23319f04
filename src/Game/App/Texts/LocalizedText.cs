namespace TessaSort;

/// <summary>A text in whatever language the player reads, with the values that stand in it.</summary>
public sealed record LocalizedText(LocalizationKeywords KeyWord, params object[] Values)
{
    public static implicit operator LocalizedText(LocalizationKeywords keyWord) => new(keyWord);

    /// <summary>It as it reads now.</summary>
    public override string ToString() => Values is [] ? LocalizeString.Get(KeyWord) : LocalizeString.Fill(KeyWord, Values);
}
