using TessaSort.App;

namespace TessaSort.Board;

/// <summary>When stacks show their number: always, or while the player holds one to compare it with.</summary>
public sealed class CellUXRemoteConfig(DBString text, DBBool colorBlindEnabled, DBBool cellNumbersEnabled, CellDragData drag, Random random)
    : FirebaseJsonRemoteConfig<CellUXRemoteData>(text)
{
    // Labels come one after the other, up to three steps of a twentieth of a second apart.
    const float AnimationDuration = 0.4f;
    const float MaxSteps = 20;

    public float ExitAnimationDuration => 0.4f;

    public float SpawnDuration => AnimationDuration + random.Next(1, 3) / MaxSteps;

    public bool IsFeatureEnabled => Data.IsFeatureEnabled && Data.IsAnyOptionActive;

    public bool AlwaysShowNumber => Data.AlwaysShowNumber;

    /// <summary>The replace booster waits for its swap, or no longer does.</summary>
    public GameEventWithBoolParam ReplaceStatusChanged { get; } = new();

    public bool IsReplacing
    {
        get;
        set
        {
            field = value;
            ReplaceStatusChanged.Raise(value);
        }
    }

    protected override CellUXRemoteData JsonDataForFirebase =>
        new()
        {
            IsEnabled = true,
            IsFeatureEnabled = true,
            ShowSameTypesWhileDragging = true,
        };

    /// <param name="type">The colour of the stack that asks, or none when it has nothing to compare.</param>
    public bool CanShowNumber(HexType type)
    {
        if (!IsFeatureEnabled || !cellNumbersEnabled || colorBlindEnabled)
            return false;
        if (IsReplacing || AlwaysShowNumber)
            return true;
        return drag.IsDragging
            && (Data.ShowAllTypesWhileDragging || (Data.ShowSameTypesWhileDragging && type != HexType.None && type == drag.DraggedHexType));
    }
}
