using System.Numerics;
using TessaSort.Engine.Interface;

namespace TessaSort.Board;

/// <summary>Where on the canvas the icon of each goal is, for all that flies there. The display moves, so flights ask anew all the way.</summary>
public static class GameHudScorePositions
{
    static IReadOnlyDictionary<LevelGoalType, Widget>? _icons;

    public static void SetHitPositions(IReadOnlyDictionary<LevelGoalType, Widget> icons) => _icons = icons;

    public static void Clear() => _icons = null;

    /// <summary>Nothing where the level does not ask for it. Tiles without a goal of their own count for any colour.</summary>
    public static Vector2? GetPosition(LevelGoalType goal) =>
        (_icons?.GetValueOrDefault(goal) ?? (IsTile(goal) ? _icons?.GetValueOrDefault(LevelGoalType.AnyColor) : null))?.Middle;

    public static LevelGoalType ChangeHexToLevelGoalType(HexType type) =>
        type is HexType.None ? LevelGoalType.None
        : type is <= HexType.Black && int.IsPow2((int)type) ? LevelGoalType.Red + HexTypes.IntFromType(type)
        : LevelGoalType.AnyColor;

    public static bool IsTile(LevelGoalType goal) => goal is LevelGoalType.AnyColor or >= LevelGoalType.Red and <= LevelGoalType.Black;
}
