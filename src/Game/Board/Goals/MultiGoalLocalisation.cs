using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Board;

/// <summary>What special cells are called when the player meets them for the first time.</summary>
public sealed class MultiGoalLocalisation()
    : NameTable<MultiGoalsLocalisationInfo>([
        new(nameof(CellState.Cost), MultiGoalsLockedSlotTitle, MultiGoalsLockedSlotDescription),
        new(nameof(CellState.Wood), GameHudGoalWoodTitle, GameHudGoalWoodDescription),
        new(nameof(CellState.Ice), GameHudGoalIceTitle, GameHudGoalIceDescription),
        new(nameof(CellState.Grass), GameHudGoalGrassTitle, GameHudGoalGrassDescription),
        new(nameof(CellState.LockHighRise), MultiGoalsLockedStackTitle, MultiGoalsLockedStackDescription),
    ])
{
    public string GetDescText(string id, string defaultText) => GetText(id, info => info.DescriptionMessage, defaultText);
}
