using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>Which of the cards a board brings, one for each kind of special cell. None come by themselves: new cells have a demonstration.</summary>
public sealed class InGamePopUpSystem(Int level, IReadOnlyList<InGamePopUp> popUps)
{
    public IReadOnlyList<InGamePopUp> GetAvailablePopUpList(IEnumerable<CellState> specialCellTypes)
    {
        List<InGamePopUp> available = [];
        foreach (var type in specialCellTypes)
            if (popUps.FirstOrDefault(card => !card.Shown && card.CellState == type && card.MinLevelReq <= level) is { } next)
            {
                next.Shown = true;
                available.Add(next);
            }
        return available;
    }
}
