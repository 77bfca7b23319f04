/*
 * Keeps a popcorn cup on its cell by way of PrizeCellState, and adds a rotation stored in
 * AdditionalParam, so that the cup stands the same when it is set up again.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Storage;

namespace TessaSort.Mechanics;

sealed class PopcornCellState(CellStateSetup setup) : PrizeCellState<PopcornHex>(setup)
{
    public static readonly CellStateProperties Settings = new(CellState.Popcorn)
    {
        Icon = new(() => PopcornHex.Icon),
        HammerHeight = 0.5f,
        MechanicState = CellState.PopcornMaker,
        Demonstration = [new() { State = CellState.Popcorn, Cost = 1 }],
    };

    public override void PostInit()
    {
        var data = CellUtilities.FromJsonOrDefault<PopcornCellStateData>(Cell.AdditionalParam);
        // Zero means not chosen yet; the roll starts at 1, so a stored rotation is kept.
        if (data.CupRotation == default)
        {
            data.CupRotation = new(0, Cell.World.Random.Next(1, 361), 0);
            Cell.AdditionalParam = Json.Write(data);
        }
        Prize.Turn(data.CupRotation);
    }
}

sealed class PopcornCellStateData
{
    /// <summary>How the cup stands, from the moment it has come.</summary>
    public Vector3 CupRotation;
}
