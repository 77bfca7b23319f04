/*
 * Keeps up to five tray places in a list and, in step with it, in the preferences under
 * "TraySelection1" and on. Add and ClearList go by the list's length, so Load must come first to
 * bring back what was stored.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.Analytics;

/// <summary>From which places of the tray the first stacks of a level were taken.</summary>
public sealed class AnalyticsTraySelectionOrder(Preferences preferences)
{
    const string Key = "TraySelection";
    const int Most = 5;

    readonly List<int> _order = [];

    public IReadOnlyList<int> Order => _order;

    public void Load()
    {
        _order.Clear();
        // The first missing key ends the list.
        while (preferences.Has(KeyOf(_order.Count)))
            _order.Add(preferences.GetInt(KeyOf(_order.Count)));
    }

    public void Add(int number)
    {
        if (_order.Count == Most)
            return;
        preferences.SetInt(KeyOf(_order.Count), number);
        _order.Add(number);
    }

    public void ClearList()
    {
        for (int i = 0; i < _order.Count; i++)
            preferences.Delete(KeyOf(i));
        _order.Clear();
    }

    static string KeyOf(int place) => $"{Key}{place + 1}";
}
