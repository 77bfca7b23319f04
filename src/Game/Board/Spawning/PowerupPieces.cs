namespace TessaSort.Board;

/// <summary>
/// With one cell left, offers large stacks of colours that are all over the board but not beside that cell: too good to lose, and a
/// booster would save them.
/// </summary>
sealed class PowerupPieces(GridSystem grid, Random random)
{
    /// <summary>So many tiles beside the empty cell are few enough to be of no danger.</summary>
    const int FewTiles = 4;
    const int MostLeadTypes = 2;

    /// <summary>Puts them in place of the given stacks; false when the board has no use for a large one.</summary>
    public bool Replace(List<HexType[]> pieces, int maxTypes, int maxTypesInStack)
    {
        if (grid.Cells.Values.FirstOrDefault(cell => cell.IsPlaceAbleState && cell.TopType == HexType.None) is not { } empty)
            return false;
        var around = Enumerable.Range(0, maxTypes).Select(HexTypes.TypeFromInt).ToLookup(type => TilesBeside(empty, type));
        var near = Enumerable.Range(1, FewTiles).SelectMany(count => around[count]).Order().ToList();
        var lead = around[0]
            .Select(type => (Type: type, Cells: grid.Cells.Values.Count(cell => cell.IsPlaceAbleState && cell.TopType == type)))
            .Where(unseen => unseen.Cells > 0)
            .OrderByDescending(unseen => unseen.Cells)
            .ThenBy(_ => random.Next())
            .Select(unseen => unseen.Type)
            .Take(MostLeadTypes)
            .ToList();
        if (!around[0].Any() || near.Count + lead.Count <= 1)
            return false;

        int first = 0;
        if (near.Count > 0)
        {
            var below = maxTypesInStack > 1 ? lead.Take(1) : [];
            pieces[first++] = [.. below.SelectMany(type => Tiles(type, 2, 3)), .. Tiles(near[0], 2, 3)];
        }
        for (int i = first; i < pieces.Count && lead.Count > 0; i++)
            pieces[i] = [.. Tiles(lead[(i - first) % lead.Count], 7, 8)];
        return lead.Count > 0;
    }

    static int TilesBeside(Cell cell, HexType type) =>
        cell.Neighbours.Where(other => other.IsPlaceAbleState && other.TopType == type).Sum(other => other.TopTypeBlocks!.Count);

    IEnumerable<HexType> Tiles(HexType type, int least, int most) => Enumerable.Repeat(type, random.Next(least, most + 1));
}
