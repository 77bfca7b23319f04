using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Nodes;

namespace TessaSort.Screens;

/// <summary>A cell of the loading board, from which a stack turns over onto a free neighbour.</summary>
public sealed class LoadingAnimationCell : Node
{
    public LoadingAnimationCell(Vector3 place, string colors)
    {
        Position = place;
        Add(Pieces.EmptyCell(Vector3.Zero));
        Add(HexContainer);
        foreach (char color in colors)
        {
            var block = HexContainer.Add(new LoadingAnimationBlock(color - '0'));
            block.Position = LoadingAnimationBlock.PlaceAt(BlocksList.Count);
            BlocksList.Add(block);
        }
        if (BlocksList.Count > 0)
            CellState = LoadingAnimationCellState.Occupied;
    }

    /// <summary>Holds its blocks.</summary>
    public Node HexContainer { get; } = new() { Position = LoadingAnimationBlock.Ground };

    public LoadingAnimationCellState CellState { get; private set; }

    /// <summary>Its stack, the lowest block first.</summary>
    public List<LoadingAnimationBlock> BlocksList { get; private set; } = [];

    public LoadingAnimationCell[] NeighboursList { get; set; } = [];

    public bool CanAnimate => CellState == LoadingAnimationCellState.Occupied;

    public bool IsAvailable => CellState == LoadingAnimationCellState.Available && BlocksList.Count == 0;

    public void AddBlocks(IEnumerable<LoadingAnimationBlock> blocks)
    {
        BlocksList.AddRange(blocks);
        CellState = LoadingAnimationCellState.Occupied;
    }

    /// <summary>Sends the stack to a free neighbour, which it returns; null if there is none.</summary>
    public LoadingAnimationCell? AnimateToNeighbour()
    {
        World.Random.Shuffle(NeighboursList);
        if (Array.Find(NeighboursList, static neighbour => neighbour.IsAvailable) is not { } destination)
            return null;
        CellState = LoadingAnimationCellState.Animating;
        BlocksList.Reverse();
        destination.AddBlocks(BlocksList);
        var angles = GetSpawnRotation(destination);
        for (int i = 0; i < BlocksList.Count; i++)
            BlocksList[i].AnimateToNewCell(i, destination, angles, i == BlocksList.Count - 1 ? ClearBlocks : null);
        return destination;
    }

    public void ClearBlocks()
    {
        BlocksList = [];
        CellState = LoadingAnimationCellState.Available;
    }

    /// <summary>The angles from which a block comes home so that it seems to fold over the edge between the two cells.</summary>
    public Vector3 GetSpawnRotation(LoadingAnimationCell destination)
    {
        var direction = Position - destination.Position;
        float length = direction.Length();
        float cosine = length > 0.00001f ? Math.Clamp(direction.X / length, -1, 1) : 0;
        float angle = length > 0.00001f ? MathF.Acos(cosine) * 180 / MathF.PI : 0;
        bool isAway = Position.Z < destination.Position.Z;
        return angle switch
        {
            > 85 and < 95 => new(isAway ? 180 : 181, 0, 0),
            > 25 and < 35 => isAway ? new(0, -60, 181) : new(0, 60, 181),
            > 145 and < 155 => isAway ? new(0, 60, 180) : new(0, -60, -180),
            _ => Vector3.Zero,
        };
    }
}
