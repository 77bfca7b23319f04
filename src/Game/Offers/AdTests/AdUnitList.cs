using TessaSort.Services;

namespace TessaSort.Offers;

/// <summary>Several units as one: all of them are fetched, and the first that is ready is shown.</summary>
public sealed class AdUnitList(IReadOnlyList<IAdvertisements> units) : IAdvertisements
{
    public bool IsReady => units.Any(unit => unit.IsReady);

    public bool IsOnScreen => units.Any(unit => unit.IsOnScreen);

    /// <summary>Answers with the first one; the others follow by themselves. None that fails, or never answers, holds up the next.</summary>
    public async Task<bool> Load()
    {
        var fetching = units.Where(unit => !unit.IsReady).Select(Fetch).ToList();
        while (!IsReady && fetching.Count > 0)
            fetching.Remove(await Task.WhenAny(fetching));
        return IsReady;
    }

    public Task Show(string placement, Action<AdEvent, AdInfo> happened) =>
        units.FirstOrDefault(unit => unit.IsReady)?.Show(placement, happened) ?? throw new IOException("None is ready.");

    static async Task Fetch(IAdvertisements unit)
    {
        try
        {
            await unit.Load();
        }
        catch (Exception)
        {
            // Another one may work.
        }
    }
}
