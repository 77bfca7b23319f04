using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Board;

/// <summary>Keeps the board while the player is away.</summary>
public sealed class SaveSystem(DBString saveJson, Clock clock)
{
    /// <summary>There is a board to come back to, as it is now.</summary>
    public event Action? Kept;

    /// <summary>Whether an advertisement, or a purchase, is what took the player away; he is not to blame for either.</summary>
    public Func<bool> IsAdShown { get; set; } = static () => Unset.Answer(false);

    public Func<bool> IsPurchasing { get; set; } = static () => Unset.Answer(false);

    public bool IsValid => Load() is not null;

    /// <summary>Nothing to keep clears what was kept.</summary>
    public void Save(BoardStateInfo? info)
    {
        if (info is { SavePlacement: BoardStateInfo.Placement.Quit })
            info.SavePlacement =
                IsPurchasing() ? BoardStateInfo.Placement.IAP
                : IsAdShown() ? BoardStateInfo.Placement.Ad
                : BoardStateInfo.Placement.Quit;
        info?.SavedAt = clock.Calendar.ToUnixTimeSeconds();
        saveJson.SetValue(info is null ? "" : Json.Write(info));
        if (info is not null)
            Kept.Tell();
    }

    /// <summary>What was kept, if it can be played; what cannot is forgotten.</summary>
    public BoardStateInfo? Load()
    {
        if (Json.TryRead<BoardStateInfo>(saveJson, out var info) && info.IsValid)
            return info;
        if (saveJson.Value.Length > 0)
            RemoveExistingSave();
        return null;
    }

    public void RemoveExistingSave() => saveJson.SetValue("");
}
