/*
 * Draws the edited level and turns pointer positions into cells for EditorMode. Presses and drags
 * go through Click and PlaceAt to the mode's CellSelected; what the mode changes comes back as
 * events. Those only mark the picture as old, and the next Frame rebuilds grid and labels, so many
 * changes between two frames cost one rebuild. Arrange fits the camera to the board when a level
 * is loaded, the window is resized, the grid is switched or the node is enabled.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.DevTools;

/// <summary>
/// Shows the level as it will begin, on a real board on which nothing is played, with the tray at its left, and tells which place is
/// clicked. A finger that moves on clicks all that it comes over.
/// </summary>
sealed class EditorBoard : Node, ITouchable, IHoverable, IFrame
{
    const float CellRadius = 1.15f;

    // A toy on the farthest cell.
    const float ToyHeight = 2;

    static readonly Mesh Floor = Shape.Cylinder(40, 0.1f, 0);
    static readonly Mesh RingMesh = MakeRing();

    readonly EditorMode _mode;
    readonly Camera _camera;
    readonly Pointer _pointer;
    readonly EditorGrid _grid;
    readonly EditorLabels _labels;
    readonly Model _ring = Ring(1);
    readonly Model _hover = Ring(0.6f);
    EditorCell? _last;

    // From the press to the release.
    object _stroke = new();
    EditorCell? _over;
    bool _isGridOn = true;
    bool _isOld;
    bool _isHovered;

    public EditorBoard(EditorMode mode, LevelEditor editor, Camera camera)
    {
        (_mode, _camera, _pointer) = (mode, camera, editor.Device.Pointer);
        _grid = Add(new EditorGrid(editor.Level.Board));
        _labels = mode.Canvas.Add(new EditorLabels(mode, PlaceOnCanvas));
        Add(
            new Model
            {
                Mesh = Floor,
                Color = Color.Clear,
                Position = new(0, -0.1f, 0),
            }
        );
        Add(_ring);
        Add(_hover);
        mode.LevelLoaded += Arrange;
        mode.Changed += () => _isOld = true;
        mode.ToolChanged += ToolChanged;
    }

    IEnumerable<EditorCell> Places => _mode.Cells.Concat(_mode.TrayCells);

    /// <summary>
    /// Forgetting the last cell lets a new press click the same cell again; within a stroke, Click
    /// ignores a repeat.
    /// </summary>
    void ITouchable.Pressed(Touch touch)
    {
        (_last, _stroke) = (null, new());
        Click(touch.Point);
    }

    // A quick hand leaves nothing out.
    void ITouchable.Dragged(Touch touch)
    {
        if (!touch.IsDrag || _mode.DrawMode == DrawMode.None)
            return;
        // Clicks lie at most half a cell radius apart. At a zoom of 40 that is 23, so a move of
        // 100 gives 5 steps, at 20, 40, 60, 80 and 100 percent of the way. The starting point is
        // left out.
        int steps = 1 + (int)(touch.Delta.Length() / (CellRadius / 2 * _camera.Zoom));
        for (int left = steps - 1; left >= 0; left--)
            Click(touch.Point - touch.Delta * left / steps);
    }

    void IHoverable.Hovered(bool isOver) => _isHovered = isOver;

    void IFrame.Frame()
    {
        if (_isOld)
            Build();
        var over = _isHovered ? PlaceAt(_pointer.Point) : null;
        if (over == _over)
            return;
        _over = over;
        Mark(_hover, over);
        _labels.Over = over;
    }

    /// <summary>
    /// Resizes are heard only while the node is enabled, so it arranges anew here to catch up.
    /// </summary>
    protected override void Enabled()
    {
        World.Screen.Resized += Arrange;
        Arrange();
    }

    protected override void Disabled() => World.Screen.Resized -= Arrange;

    Vector2 PlaceOnCanvas(EditorCell cell) => _camera.ToCanvas(cell.Place);

    void Click(Vector2 point)
    {
        if (PlaceAt(point) is not { } cell || cell == _last)
            return;
        _last = cell;
        _mode.CellSelected(cell, _stroke);
    }

    /// <summary>
    /// Compares only X and Z, on the ground plane. The circles of neighbours can overlap, so the
    /// nearest centre wins; null means that no cell is near. Dead cells count only while the grid
    /// is on.
    /// </summary>
    EditorCell? PlaceAt(Vector2 point)
    {
        var ground = _camera.ToGround(point, Block.YDelta);
        return Places.Where(cell => (_mode.IsGridOn || !cell.IsDead) && DistanceTo(cell) < CellRadius).MinBy(DistanceTo);

        float DistanceTo(EditorCell cell) => Vector2.Distance(new(cell.Place.X, cell.Place.Z), new(ground.X, ground.Z));
    }

    void ToolChanged()
    {
        _isOld = true;
        Mark(_ring, _mode.SelectedCell);
        if (_isGridOn == _mode.IsGridOn)
            return;
        _isGridOn = _mode.IsGridOn;
        Arrange();
    }

    void Mark(Model ring, EditorCell? cell)
    {
        ring.Visible = cell is not null;
        if (cell is null)
            return;
        ring.Position = cell.Place + new Vector3(0, 0.3f, 0);
        ring.Color = _mode.DrawMode switch
        {
            DrawMode.Add => Palette.Current.Green.Bottom,
            DrawMode.Remove => Palette.Current.Red.Bottom,
            DrawMode.Paint => Palette.Current.Yellow.Bottom,
            _ => Color.White,
        };
    }

    void Build()
    {
        _isOld = false;
        _grid.Show(Places, _mode.IsGridOn);
        _labels.Show();
    }

    /// <summary>Moves the camera so that the board fills the room between bars and panels.</summary>
    void Arrange()
    {
        _isOld = true;
        if (!IsActive || !_mode.Cells.Any())
            return;
        // The camera first goes back to a fixed place and size, so that the measuring below does
        // not depend on the last arrangement.
        _camera.Position = new(0, 26.33f, -16.24f);
        _camera.Size = 10;
        var places = Places.Where(cell => _mode.IsGridOn || !cell.IsDead).Select(PlaceOnCanvas).ToList();
        float zoom = _camera.Zoom;
        var low = places.Aggregate(Vector2.Min) / zoom - new Vector2(CellRadius);
        var high = places.Aggregate(Vector2.Max) / zoom + new Vector2(CellRadius, ToyHeight);
        var window = World.Screen.Window;
        var room = new Vector2(
            window.X - 2 * EditorRoom.Panel - 4 * EditorRoom.Gap,
            window.Y - EditorRoom.TopBar - EditorRoom.BottomBar - 4 * EditorRoom.Gap
        );
        // The larger ratio decides, so both directions fit: 1000 by 600 in a room of 800 by 600
        // gives 1.25, and a size of 12.5. The shift comes after this, as it needs the new zoom.
        _camera.Size *= MathF.Max((high - low).X * zoom / room.X, (high - low).Y * zoom / room.Y);
        var shift = (low + high) / 2 + new Vector2(0, (EditorRoom.TopBar - EditorRoom.BottomBar) / 2 / _camera.Zoom);
        _camera.Position += Vector3.Transform(new(shift, 0), _camera.Rotation);
        Mark(_ring, _mode.SelectedCell);
    }

    static Model Ring(float strength) =>
        new()
        {
            Mesh = RingMesh,
            Glow = strength,
            Visible = false,
        };

    static Mesh MakeRing()
    {
        var ring = new MeshBuilder();
        // Six tubes join corners 60 degrees apart; the last ends at 360 degrees, where the first
        // began.
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 3 * i);
            var (next, along) = MathF.SinCos(MathF.PI / 3 * (i + 1));
            ring.Add(Shape.Tube(0.09f, (1.1f * cos, 0, 1.1f * sin), (1.1f * along, 0, 1.1f * next)), Color.White);
        }
        return ring.Build();
    }
}
