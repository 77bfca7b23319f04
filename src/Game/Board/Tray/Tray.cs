using System.Numerics;
using TessaSort.Analytics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

public delegate void PiecePlacedHandler(int index, bool isDeadMove, int tilesCount);

public delegate void TrayInteract(TrayInteractMode mode);

/// <summary>
/// The row of stacks the player chooses from. A new set comes when the last stack of the old one has been put down.
/// </summary>
public sealed class Tray : Node, IFrameEnd
{
    /// <summary>Where the row stands, in canvas units below the middle.</summary>
    public const float Below = 560;

    // Half a stack below the window it cannot be seen.
    const float HalfStack = 160;
    const float AsideTime = 0.3f;

    const int Slots = 3;
    const float SlotDistance = 3;

    // How wide the view is when it shows the tray at its own size.
    const float ViewSize = 9.3f;

    readonly BoardContent _content;
    readonly Camera _camera;
    readonly Pause _dragPause = new();
    TrayItem? _draggingTrayItem;
    TessaSortMerge? _tessaSortMerge;
    LevelConfig? _levelConfig;
    Tween? _sliding;
    float _aside;
    (Vector3, Quaternion) _laidOut;

    public Tray(BoardContent content, Camera camera)
    {
        (_content, _camera) = (content, camera);
        content.Tray = this;
        for (int i = 0; i < Slots; i++)
            TrayItems.Add(Add(new TrayItem(content, this, camera) { Position = new((SlotNumber(i) - 1) * SlotDistance, 0, 0) }));
    }

    /// <summary>A stack was put down: its slot, whether it met none of its colour, and how many tiles it had.</summary>
    public static event PiecePlacedHandler? PiecePlaced;

    public static event TrayInteract? TrayInteractEvent;

    /// <summary>On how many cells the stack of the slot would meet its colour; -1 without a stack.</summary>
    public static int Slot1Placements { get; private set; }

    public static int Slot2Placements { get; private set; }

    public static int Slot3Placements { get; private set; }

    /// <summary>In the order 1, 0, 2 of their numbers.</summary>
    public List<TrayItem> TrayItems { get; } = [];

    public bool IsTrayEmpty => TrayItems.TrueForAll(item => item.State == TrayItemState.Empty);

    public bool TrayItemCanStartDragging => !_dragPause.IsOn && _draggingTrayItem is null;

    GridSystem Grid => _content.GridSystem;

    public void Init(LevelConfig levelConfig, TessaSortMerge tessaSortMerge)
    {
        (_levelConfig, _tessaSortMerge) = (levelConfig, tessaSortMerge);
        _content.SpawningAlgorithm.Init(levelConfig);
    }

    public void InitialSpawn() => SpawnItems(startSpawn: true);

    /// <summary>The tray of a saved board.</summary>
    public void LoadPieces(IEnumerable<PieceData> pieces) => SpawnItems([.. pieces.Select(piece => piece.Types)]);

    /// <summary>New and easy stacks for all slots.</summary>
    public void RefreshTray()
    {
        _draggingTrayItem?.Drop();
        foreach (var item in TrayItems)
            item.DestroyPieces();
        _content.SpawningAlgorithm.SpawnEasyOverride = true;
        SpawnItems(startSpawn: false);
    }

    public void ReviveTrayRefresh(bool easyMode, bool easyModeTemp, int easyModeTempTrayCount)
    {
        _content.SpawningAlgorithm.SetupEasyTray(easyMode, easyModeTemp, easyModeTempTrayCount);
        RefreshTray();
    }

    public void VacuumUsed()
    {
        _content.SpawningAlgorithm.SpawnMediumOverride = true;
        CountFilledSlots();
    }

    public void RemoveMediumTray() => _content.SpawningAlgorithm.SpawnMediumOverride = false;

    public void CheckTrayStatus()
    {
        if (IsTrayEmpty)
            SpawnItems(startSpawn: false);
    }

    /// <summary>No stack can be picked until all who said so take it back.</summary>
    public void DisableDrag(object holder)
    {
        _dragPause.Set(holder, true);
        _draggingTrayItem?.Drop();
    }

    public void EnableDrag(object holder) => _dragPause.Set(holder, false);

    /// <summary>It makes room for a while.</summary>
    public bool IsAside
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _sliding?.Stop();
            _sliding = this.Count(_aside, value ? 1 : 0, AsideTime, aside => _aside = aside);
        }
    }

    public void Hide()
    {
        DisableDrag(this);
        Visible = false;
    }

    public List<HexType> GetTopTrayTypes() => [.. TrayItems.Select(item => item.PieceTopType).Where(type => type != HexType.None)];

    public int GetTrayItemIndex(TrayItem item) => TrayItems.IndexOf(item) is >= 0 and var place ? SlotNumber(place) : -1;

    public void FrameEnd()
    {
        // The row keeps its place and size on the screen, however much of the board the camera shows.
        float place = float.Lerp(-Below, -World.Screen.Window.Y / 2 - HalfStack, _aside);
        var view = (new Vector3(_camera.Size, World.Screen.Canvas.Y, place), _camera.WorldRotation);
        if (view == _laidOut)
            return;
        _laidOut = view;
        WorldPosition = _camera.ToGround(new(0, place));
        Scale = new(_camera.Size / ViewSize * Engine.Nodes.Screen.LeastHeight / World.Screen.Canvas.Y);
    }

    internal void TrayItemStartedDragging(TrayItem item)
    {
        _draggingTrayItem = item;
        TrayInteractEvent.Tell(static listener => listener(TrayInteractMode.StartDrag));
        _content.CellDragData.DraggingStarted(item);
    }

    internal void TrayItemOnDrag(TrayItem item, (int Row, int Col) index) =>
        TrayInteractEvent.Tell(static listener => listener(TrayInteractMode.UpdateDrag));

    internal void TrayItemStoppedDragging(TrayItem item, (int Row, int Col) index, bool placed, int tilesCount)
    {
        _content.CellDragData.DraggingStopped();
        if (_draggingTrayItem == item)
            _draggingTrayItem = null;
        CheckTrayStatus();
        if (!placed)
        {
            TrayInteractEvent.Tell(static listener => listener(TrayInteractMode.EndDragFailed));
            return;
        }
        _tessaSortMerge?.AddedHex();
        CountFilledSlots();
        var cell = Grid.Cells[index];
        bool isDeadMove = !cell.Neighbours.Any(other => other.TopType == cell.TopType);
        PiecePlaced.Tell(listener => listener(GetTrayItemIndex(item), isDeadMove, tilesCount));
        TrayInteractEvent.Tell(static listener => listener(TrayInteractMode.EndDragPlaced));
    }

    protected override void Enabled() => AnalyticsEvents.CalculateTrayPlacementsEvent += CountSlotsPlacements;

    protected override void Disabled() => AnalyticsEvents.CalculateTrayPlacementsEvent -= CountSlotsPlacements;

    /// <summary>Counts where each stack would meet its colour.</summary>
    public void CountSlotsPlacements()
    {
        var free = Grid.Cells.Values.Where(cell => cell.IsAvailable).ToList();
        int[] counts = [-1, -1, -1];
        foreach (var item in TrayItems)
        {
            if (item.PieceTopType == HexType.None || GetTrayItemIndex(item) is not (>= 0 and < Slots and var slot))
                continue;
            counts[slot] = free.Count(cell =>
                cell.Neighbours.Any(other => !other.IsTemporaryBlocker && !other.IsGlobalLocked && other.TopType == item.PieceTopType)
            );
        }
        (Slot1Placements, Slot2Placements, Slot3Placements) = (counts[0], counts[1], counts[2]);
    }

    static int SlotNumber(int place) =>
        place switch
        {
            0 => 1,
            1 => 0,
            _ => place,
        };

    void SpawnItems(bool startSpawn)
    {
        var given = startSpawn ? _levelConfig?.LevelData.GetPieces(TrayItems.Count) : null;
        if (given is null)
            SpawnItems(NextPieces(startSpawn));
        else
        {
            _content.SpawningAlgorithm.UseGiven([.. given.Take(TrayItems.Count)]);
            SpawnItems(given);
        }
    }

    void SpawnItems(List<HexType[]> pieces)
    {
        Fill(pieces);
        if (IsTrayEmpty)
            Fill(NextPieces(startSpawn: false));
        if (IsTrayEmpty)
            Log.Error("Tray", "There are no stacks to fill it with.");
        CountFilledSlots();
        CountSlotsPlacements();
    }

    List<HexType[]> NextPieces(bool startSpawn) =>
        _content.SpawningAlgorithm.GetNext(startSpawn, TrayItems.Count, Grid.EmptyCellCount, Grid.TypesWithEmptyNeighbours);

    void Fill(List<HexType[]> pieces)
    {
        for (int i = 0; i < Math.Min(pieces.Count, TrayItems.Count); i++)
            if (pieces[i].Length > 0)
                TrayItems[i].SpawnPiece(pieces[i], SlotNumber(i) * TrayItemAnimationConfig.Default.SpawnDelta);
    }

    void CountFilledSlots() => _content.TrayAvailableSlots.SetValue(TrayItems.Count(item => item.State != TrayItemState.Empty));
}
