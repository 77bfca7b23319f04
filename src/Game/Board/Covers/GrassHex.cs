using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// The grass under a stack: high while it needs more than one clear, then short, then gone. Flowers on the top tile tell of it when the
/// stack hides it.
/// </summary>
sealed class GrassHex : Node
{
    static readonly Spray Cuttings = new()
    {
        Mesh = Engine.Shapes.Shape.Gem(4, (0.06f, 0), (0, 0.22f)),
        Colors = [Color.Rgb(0xC2EE62), Color.Rgb(0x9EDB49), Color.Rgb(0xFFFFFF)],
        Speed = (2.5f, 5),
        Size = (0.7f, 1.3f),
        Life = (0.5f, 0.9f),
    };

    const int Clovers = 3;

    // Around the stack, one for each corner.
    static readonly Vector3[] CloverPlaces =
    [
        .. Enumerable
            .Range(0, 6)
            .Select(corner => Vector3.Transform(new Vector3(0.94f, 0.08f, 0), Matrix4x4.CreateRotationY(corner * MathF.PI / 3))),
    ];

    readonly Model _grass = new() { Position = new(0, Block.YDelta, 0) };
    readonly Model _petals = new() { Mesh = GrassMeshes.Petals, Visible = false };
    readonly Sprite _symbol = new() { Angles = new(90, 0, 0), Size = new(0.62f) };
    readonly Particles _cuttings = new(Cuttings) { Position = new(0, Block.YDelta + 0.2f, 0) };
    int _totalCost;
    Cell? _cell;
    Routine? _showing;

    public GrassHex()
    {
        Add(_grass);
        _petals.Add(_symbol);
        Add(_petals);
        Add(_cuttings);
    }

    public void GenerateGrass(IReadOnlyList<Block> blocks, int cost, Cell cell)
    {
        (_cell, _totalCost) = (cell, cost);
        // Its own chance, so that no lawn changes what the game rolls next.
        var chance = new Random(31 * cell.Index.Row + cell.Index.Col);
        foreach (var place in chance.GetItems(CloverPlaces, Clovers).Distinct())
            _grass.Add(
                new Model
                {
                    Mesh = GrassMeshes.Clover,
                    Position = place,
                    Angles = new(8, 360 * chance.NextSingle(), 0),
                    Scale = new(0.65f + 0.35f * chance.NextSingle()),
                }
            );
        OnBlocksUpdated(blocks, 0);
        ShowCost();
    }

    /// <summary>It was sown while the board is played, and shoots up.</summary>
    public void Grow()
    {
        _grass.Scale = new(0.7f, 0, 0.7f);
        _grass.ScaleTo(1, 0.5f).Eased(Ease.OutElastic);
        _cuttings.Burst(10);
    }

    /// <summary>The cost may have fallen.</summary>
    public void SetState(Cell cell)
    {
        if (cell.Cost >= _totalCost)
            return;
        _totalCost = cell.Cost;
        _cuttings.Burst(14);
        _grass.PunchScale(new(0.1f, -0.25f, 0.1f), 0.4f, 4);
        ShowCost();
    }

    /// <summary>The stack has another height: the flowers come back on top of it when its tiles lie.</summary>
    public void OnBlocksUpdated(IReadOnlyList<Block> blocks, float delay)
    {
        _showing?.Stop();
        _petals.Visible = false;
        if (blocks.Count == 0)
            return;
        int height = blocks.Count + 1;
        // The top tile says its colour where flowers cover it; players who want symbols have one there already.
        var style = BlockColorConfig.StyleOf(blocks[^1].HexType);
        (_symbol.Picture, _symbol.Color) = (style.SymbolSprite, style.SymbolColor);
        SymbolsToggled();
        OnRotationUpdate();
        _showing = this.After(
            delay,
            () =>
            {
                _petals.Position = new(0, height * Block.YDelta - 0.01f, 0);
                _petals.Visible = true;
                _petals.Scale = default;
                _petals.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
            }
        );
    }

    public void SymbolsToggled() => _symbol.Visible = !_cell!.Content.ColorBlindEnabled;

    /// <summary>The board has been turned: the symbol stays upright.</summary>
    public void OnRotationUpdate() => _symbol.WorldRotation = Block.Upright;

    public void SetGrassHighlightState(bool isOn) => _grass.Glow = isOn ? 0.25f : 0;

    /// <summary>The last clear has cut it: it goes when the stack on it has gone, and counts when it lands at its goal.</summary>
    public void Animate(int blockCount)
    {
        _showing?.Stop();
        _petals.Visible = false;
        this.Run(CutAway(blockCount * 0.05f + 0.2f));
    }

    IEnumerator<Wait> CutAway(float wait)
    {
        yield return Wait.Seconds(wait);
        var cell = _cell!;
        if (!cell.Grid.IsTutorial)
            BlockMergeParticle
                .Create(WorldPosition, LevelGoalType.Grass, GrassMeshes.Trail, GrassMeshes.Icon)
                .OnComplete(() =>
                {
                    cell.Content.ReValidateSorting.Invoke();
                    cell.TellGoalView(LevelGoalType.Grass);
                });
        cell.Content.GameplaySounds.PlayGrassClearSound();
        _cuttings.Burst(26);
        yield return Wait.For(_grass.ScaleTo(0, 0.3f).Eased(Ease.InBack));
        yield return Wait.Seconds(1);
        Destroy();
    }

    void ShowCost() => _grass.Mesh = _totalCost == 1 ? GrassMeshes.Short : GrassMeshes.High;
}
