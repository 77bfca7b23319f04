using TessaSort.App;

namespace TessaSort.Meta;

/// <summary>What the islands of the list are called, in their order; whatever lies beyond is still to come.</summary>
public sealed class MetaWorldKeyWordNames
{
    readonly List<LocalizationKeywords> _names = [];

    public void Init(IEnumerable<LocalizationKeywords> worlds)
    {
        _names.Clear();
        _names.AddRange(worlds);
    }

    public LocalizationKeywords GetWorldName(int index) =>
        index >= 0 && index < _names.Count ? _names[index] : LocalizationKeywords.MetaWorldComingSoon;
}
