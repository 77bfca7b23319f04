using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Level;

/// <summary>
/// Shows a newcomer where his first two stacks belong, without a word: a hand goes there, and only what matters is in the light. It makes
/// way as soon as he does something himself, and is gone after the second stack.
/// </summary>
sealed class EndlessTutorial : Node, IFrameEnd
{
    const int LitLayer = 26;

    // The player has seen the goals, and how his last stack has joined others.
    const float FirstDelay = 1.8f;
    const float Delay = 0.4f;

    const float DotDistance = 0.5f;

    // The first dots of the path would lie on the stack itself, and are left out.
    const int FirstDot = 3;

    readonly GridSystem _grid;
    readonly Tray _tray;
    readonly Camera _camera;
    readonly Func<bool> _isQuiet;
    readonly List<TrayItem> _stacks;
    readonly Camera _light = new() { Order = 96, Layers = 1u << LitLayer };
    readonly TutorialOverlay _overlay = new() { Order = 95 };
    readonly List<Node> _lit = [];
    (int Row, int Col)[] _places = [.. HexFlatTop.GetNeighbours((0, 0)), (0, 0)];
    Node? _way;
    PathFollower? _hand;

    /// <param name="isQuiet">No tiles are moving.</param>
    public EndlessTutorial(BoardContent board, Tray tray, Camera camera, Func<bool> isQuiet)
    {
        (_grid, _tray, _camera, _isQuiet) = (board.GridSystem, tray, camera, isQuiet);
        _stacks = [.. board.SpawningAlgorithm.TutorialIndices.Select(place => tray.TrayItems[place])];
        Add(_overlay);
        Add(_light);
    }

    void IFrameEnd.FrameEnd() =>
        (_light.Position, _light.Rotation, _light.Size) = (_camera.WorldPosition, _camera.WorldRotation, _camera.Size);

    protected override void Started() => this.Run(Guide());

    protected override void Enabled() => Tray.PiecePlaced += PiecePlaced;

    protected override void Disabled()
    {
        Tray.PiecePlaced -= PiecePlaced;
        Hide();
    }

    IEnumerator<Wait> Guide()
    {
        for (float delay = FirstDelay; ; delay = Delay)
        {
            yield return Wait.Seconds(delay);
            if (!_tray.TrayItemCanStartDragging || !_isQuiet())
                continue;
            Show();
            // In another window the tray lies elsewhere.
            yield return Wait.Until(() => !_tray.TrayItemCanStartDragging || _hand is not { IsRight: true });
            Hide();
        }
    }

    void PiecePlaced(int slot, bool isDeadMove, int tilesCount)
    {
        if (_stacks.Count < 2)
            Destroy();
        else if (_stacks.RemoveAll(stack => _tray.GetTrayItemIndex(stack) == slot) > 0)
            _places = [.. HexFlatTop.GetNeighbours(_grid.LastIndexAdded), _grid.LastIndexAdded];
    }

    void Show()
    {
        var stack = _stacks.Random();
        var free = _places.Where(_grid.IsIndexEmpty).Select(index => _grid.Cells[index]).ToArray();
        if (free.Length == 0)
        {
            Destroy();
            return;
        }
        // Where it meets most of its colour, it says why it belongs there. What is nearer to the player is hidden by no other stack.
        var target = free.MaxBy(cell => (Mates(cell).Sum(mate => mate.TopTypeBlocks!.Count), -cell.WorldPosition.Z))!;
        foreach (var thing in new Node[] { stack, target }.Concat(Mates(target)))
        {
            thing.Layer = LitLayer;
            _lit.Add(thing);
        }
        _way = Add(Way(stack, target.WorldPosition));
        _way.Layer = LitLayer;
        _overlay.Show();

        IEnumerable<Cell> Mates(Cell cell) => cell.Neighbours.Where(mate => mate.TopType == stack.PieceTopType);
    }

    void Hide()
    {
        _lit.ForEach(thing => thing.Layer = 0);
        _lit.Clear();
        _way?.Destroy();
        _way = null;
        _overlay.Hide();
    }

    Node Way(TrayItem stack, Vector3 target)
    {
        var way = new Node();
        var path = new GuidePath(stack.WorldPosition, target);
        var floor = target + new Vector3(0, Block.YDelta, 0);
        way.Add(
            new Model
            {
                Mesh = Pieces.Cell,
                Color = Color.Rgb(0xC9C6FF),
                Position = floor + new Vector3(0, -0.155f, 0),
            }
        );
        way.Add(Flat(new Spot(0.1f), 2, floor + new Vector3(0, 0.03f, 0), 0.8f));
        way.Add(Flat(new Disc(0.8f), 0.9f, path.End + new Vector3(0, 0.25f, 0), 1));
        int dots = (int)(path.Length / DotDistance);
        for (int i = FirstDot; i < dots; i++)
            way.Add(Flat(new Disc(), 0.2f + 0.008f * i, path.At((float)i / dots) + new Vector3(0, 0.1f, 0), 1));
        _hand = way.Add(new PathFollower(path, stack, _tray.Scale.X));
        return way;
    }

    static Sprite Flat(Picture picture, float size, Vector3 place, float alpha) =>
        new()
        {
            Picture = picture,
            Size = new(size),
            Color = Color.White.Fade(alpha),
            Position = place,
            Angles = new(90, 0, 0),
        };
}
