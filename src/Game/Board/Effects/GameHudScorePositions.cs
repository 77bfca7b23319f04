using System.Numerics;
using TessaSort.Engine.Interface;

namespace TessaSort.Board;

/// <summary>Where on the canvas the icon of each goal is, for all that flies there. It is asked for when a flight begins.</summary>
public static class GameHudScorePositions
{
    // High in the middle, where goals are shown.
    static readonly Vector2 Otherwise = new(0, 900);

    static IReadOnlyDictionary<LevelGoalType, Widget>? _icons;

    public static void SetHitPositions(IReadOnlyDictionary<LevelGoalType, Widget> icons) => _icons = icons;

    public static void Clear() => _icons = null;

    /// <summary>A colour without a goal of its own flies to the first one.</summary>
    public static Vector2 GetPosition(LevelGoalType goal) =>
        _icons is not { Count: > 0 } icons ? Otherwise : (icons.GetValueOrDefault(goal) ?? icons.First().Value).Middle;

    public static LevelGoalType ChangeHexToLevelGoalType(HexType type) =>
        type is HexType.None ? LevelGoalType.None
        : type is <= HexType.Black && int.IsPow2((int)type) ? LevelGoalType.Red + HexTypes.IntFromType(type)
        : LevelGoalType.AnyColor;
}
