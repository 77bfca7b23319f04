using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A propeller that comes for one cell of a full board: it swings out on that side, sweeps in, and takes the stack away.</summary>
sealed class PropellerAnimation : Node
{
    // The cell waits for it, and a little longer.
    const float Patience = 2;
    const float SecondsBeforeSorting = 0.5f;

    // From one to the next while they wait.
    const float Apart = 2.4f;

    static readonly FeedbackPlayer Start = new(() => Effects.Purr("C4 E4 G4"));
    static readonly FeedbackPlayer Reached = new(() => Effects.Pop("E4 A4"));

    static readonly Spray Dust = new()
    {
        Colors = [Color.White, Color.Rgb(0xFFE9A8)],
        Life = (0.3f, 0.6f),
        Speed = (2, 5),
        Size = (0.12f, 0.3f),
    };

    static readonly PropellerConfig Config = new();

    readonly Cell _cell;
    readonly BoardContent _board;
    readonly Propeller _propeller = new() { Scale = default };
    readonly Particles _dust = new(Dust);

    /// <param name="place">Among those that come together, 0 in the middle.</param>
    public PropellerAnimation(Cell cell, BoardContent board, float place)
    {
        (_cell, _board) = (cell, board);
        _propeller.Position = Config.SpawnPosition + new Vector3(place * Apart, 0, 0);
        Add(_propeller);
        Add(_dust);
    }

    float Between(float least, float most) => float.Lerp(least, most, World.Random.NextSingle());

    /// <summary>Starts it, the first one at once.</summary>
    /// <returns>After how many seconds the stack leaves its cell.</returns>
    public float Move(int index)
    {
        if (index == 0)
            Start.Play();
        var target = (_cell.Blocks.Count > 0 ? _cell.Blocks[^1] : (Node)_cell).WorldPosition + Vector3.UnitY;
        var from = _propeller.Position;
        float flight = Vector3.Distance(from, target) / Config.Speed;
        float delay = index * Config.SpawnDelay;
        float side = target.X < 0 ? -1 : 1;
        var beside = new Vector3(from.X + side * Between(4, 6), 0, from.Z - Between(1.5f, 3));
        _cell.LockCellForSeconds(delay + Config.SpawnDuration + flight + Patience, this);
        _propeller.Turn();
        this.Sequence()
            .Wait(delay)
            .Append(_propeller.ScaleTo(Config.SpawnScale, Config.SpawnDuration).Eased(Config.SpawnEase))
            .Append(_propeller.MoveAlong([target, beside, target], flight).Eased(Config.MoveEase))
            .Join(_propeller.ScaleTo(Config.FinalScale, flight).Eased(Config.ScaleEase))
            .Call(() => Hit(target))
            .Append(_propeller.MoveTo(target + Config.Exit, Config.ExitDuration).Eased(Ease.InQuad))
            .OnKill(Destroy);
        return delay + Config.SpawnDuration + flight;
    }

    protected override void Destroyed() => _cell.ForceUnlockCell(this);

    void Hit(Vector3 place)
    {
        Reached.Play();
        _dust.Position = place;
        _dust.Burst(14);
        TakeTiles();
        // A trap lets go of its stack, which leaves all the same.
        if (_cell.IsLowerLayerTrap)
            _cell.PowerUpDecrementCost(Patience);
        if (_cell.State == CellState.Open && _cell.Blocks.Count > 0)
            _cell.PowerupRemove(updateGoal: true);
        else if (_cell.IsTemporaryBlocker || _cell.IsGeneratorState)
            _cell.PowerUpDecrementCost(Patience);
        else if (_cell.IsLowerLayerState)
        {
            _cell.PowerupRemove(updateGoal: true);
            _cell.DecrementCost(1, updateGoal: true);
        }
        _cell.ForceUnlockCell(this);
        this.After(SecondsBeforeSorting, _board.ReValidateSorting.Invoke);
    }

    // The tiles themselves have left the game: what it carries away looks like them.
    void TakeTiles()
    {
        foreach (var block in _cell.Blocks)
        {
            var tile = new Model
            {
                Mesh = block.Mesh,
                Color = block.Color,
                Position = block.WorldPosition,
                Rotation = block.WorldRotation,
            };
            World.Root.Add(tile);
            _propeller.Add(tile, keepWorldPlace: true);
            block.Hide();
        }
    }
}
