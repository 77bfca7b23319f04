using TessaSort.Services;

namespace TessaSort.Offers;

/// <summary>Several units as one: they are fetched one after the other, and the first that is ready is shown.</summary>
public sealed class AdUnitList(IReadOnlyList<IAdvertisements> units) : IAdvertisements
{
    bool _isFetching;

    public bool IsReady => units.Any(unit => unit.IsReady);

    public bool IsOnScreen => units.Any(unit => unit.IsOnScreen);

    /// <summary>Answers with the first one; the others follow by themselves. Each is asked once, so that none that fails wakes the next in a circle.</summary>
    public async Task<bool> Load()
    {
        if (_isFetching)
            return IsReady;
        _isFetching = true;
        var first = new TaskCompletionSource<bool>();
        _ = FetchAll(first);
        return await first.Task;
    }

    public Task Show(string placement, Action<AdEvent, AdInfo> happened) =>
        units.FirstOrDefault(unit => unit.IsReady)?.Show(placement, happened) ?? throw new IOException("None is ready.");

    async Task FetchAll(TaskCompletionSource<bool> first)
    {
        foreach (var unit in units.Where(unit => !unit.IsReady))
        {
            try
            {
                if (await unit.Load())
                    first.TrySetResult(true);
            }
            catch (IOException)
            {
                // The next one may work.
            }
        }
        _isFetching = false;
        first.TrySetResult(IsReady);
    }
}
