namespace TessaSort.App;

/// <summary>The texts of things that others know only by an id.</summary>
public abstract class NameTable<T>(IReadOnlyList<T> infos)
    where T : NameInfo
{
    public IReadOnlyList<T> Infos => infos;

    public bool Knows(string id) => infos.Any(info => info.Id == id);

    /// <summary>Its name, or the id of what is not listed.</summary>
    public string GetNameText(string id) => GetText(id, info => info.Name, id);

    protected string GetText(string id, Func<T, LocalizationKeywords> keyword, string otherwise) =>
        infos.FirstOrDefault(info => info.Id == id) is { } found ? LocalizeString.Get(keyword(found)) : otherwise;
}
