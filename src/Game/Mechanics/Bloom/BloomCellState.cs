using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>
/// A bud, with a cost of two. The first clear beside it opens it in the colour that was cleared; the next one in that colour, or any hit,
/// picks the flower.
/// </summary>
sealed class BloomCellState : ACellState
{
    const int Bud = 2;
    const int Flower = 1;

    public static readonly CellStateProperties Settings = new(CellState.Bloom)
    {
        Icon = new(() => BloomFlower.Icon),
        HammerHeight = 2,
        Demonstration = [new() { State = CellState.Bloom, Cost = Bud }],
    };

    readonly BloomHex _bloom;

    public BloomCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Cell.RequiredType == HexType.None ? Bud : Flower;
        _bloom = Show(new BloomHex());
        if (Cost == Flower)
            _bloom.Open(Cell.RequiredType, isHeard: false);
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        // A bud looks first at all that is cleared at the same time.
        if (Cost == Bud)
            base.NeighbourCellMerged(cell, type, count);
        else if (type == Cell.RequiredType)
            Pick();
    }

    public override void PowerUpUsed()
    {
        if (Cost == Flower)
        {
            Pick();
            return;
        }
        Become(HexTypes.TypeFromInt(RandomColor()));
        _bloom.Open(Cell.RequiredType);
    }

    protected override void NeighboursMerged(IReadOnlyList<Clear> clears)
    {
        if (Cost != Bud)
            return;
        // Of colours that were cleared equally often, the first.
        var most = clears.GroupBy(clear => clear.Type).MaxBy(color => color.Count())!;
        Become(most.Key);
        Throw(BloomHex.Droplet(most.Key, most.First().Cell.WorldPosition), _bloom.Bud, time: 0.4f)
            .Eased(Ease.InCubic)
            .OnComplete(() => _bloom.Open(most.Key));
        if (most.Count() > 1)
            Pick();
    }

    void Become(HexType color) => (Cost, Cell.RequiredType) = (Flower, color);

    void Pick()
    {
        Earn();
        (Cost, Cell.RequiredType) = (0, HexType.None);
        Cell.SetState(CellState.Open);
        Cell.LockCellForSeconds(1);
        Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        yield return Wait.For(_bloom.Leap());
        FlyToGoal(_bloom.TakeFlower()).OnComplete(Feedbacks.Instance.BloomGoalHit.Play);
        yield return Wait.For(_bloom.Leave());
        ReValidateSorting();
    }
}
