/*
 * Builds the panel on the left, with a row of tiles on top and a scrolling list of cell states in
 * groups below. The constructor lays out the frame, and Started fills the groups, with Thing
 * making one entry for each state. A tap on a tile adds it to the chosen cell, while a tap on a
 * state hands that state to the mode as paint. Show marks the state in use whenever the mode
 * reports a changed tool, going by the entries that Thing has left in _things.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.Board.CellState;

namespace TessaSort.DevTools;

/// <summary>Everything that can be put on a cell: tiles for the chosen one, and things to paint with.</summary>
sealed class EditorShelf : Card
{
    const int Columns = 4;
    /// <summary>
    /// Four columns of 182 with three gaps of 4 make 740, just what the panel's 800 less 60 leaves.
    /// Change one of these numbers and the others have to follow.
    /// </summary>
    const float CellWidth = 182;
    const float CellHeight = 210;
    const float TileSize = 80;

    static readonly Portrait Car = new(BlockCar.Car, Color.White, turn: 130);

    /// <summary>
    /// Order on the shelf is the order here, for the groups as well as for the states in them.
    /// Thing looks up a name and an icon for each state, so a new one needs both.
    /// </summary>
    static readonly (string Name, CellState[] States)[] Groups =
    [
        ("Ground", [Open, Grass, Cost, RV, LockHighRise, WaitingCell, WaitingCellStack, Curtain]),
        (
            "In the way",
            [
                Wood,
                Ice,
                FireCracker,
                Playpen,
                Doll,
                BirdNest,
                Safe,
                Honey,
                HoneyTrap,
                FridgeCan,
                Jelly,
                SoilBomb,
                CupboardPrimary,
                CupboardSecondary,
                SnakeTail,
                SnakeBody,
                Mole,
                Rabbit,
                Gem,
                Popcorn,
                Steam,
            ]
        ),
        (
            "Makes things",
            [Pearl, Toaster, CellState.Camera, Kettle, PopcornMaker, GemBox, SeedBox, Bloom, GeneratorNuts, Dice, CandyMachine, Candy]
        ),
        ("Helps", [BoxingGlove, RainbowLauncher, Drill, TeslaTower, TeslaBulb, DroneHandler, DronePad, CarParking]),
    ];

    readonly EditorMode _mode;
    readonly Column _groups = new() { Anchor = Anchor.FillTop, Spacing = 18 };
    /// <summary>
    /// Filled by Thing and read by Show, which needs the card and the label again to mark an entry.
    /// </summary>
    readonly List<(CellState State, Card Back, Label Name)> _things = [];

    public EditorShelf(EditorMode mode)
    {
        _mode = mode;
        Anchor = Anchor.FillLeft;
        Size = new(EditorRoom.Panel, 0);
        Offset = new(EditorRoom.Gap, 0);
        // Starts 268 below the top: 196 for the bar and two gaps of 36. One more gap stays free at
        // the bottom.
        Insets = new(0, EditorRoom.TopBar + 2 * EditorRoom.Gap, 0, EditorRoom.Gap);
        (Rounding, Lip) = (48, 14);
        Add(Heading("Tiles", new(44, -28)));
        Add(Tiles());
        Add(
            new ScrollList
            {
                Anchor = Anchor.Fill,
                Insets = new(24, 240, 24, 24),
                Content = _groups,
                Backdrop = Palette.Current.Card.Bottom,
            }
        );
        mode.ToolChanged += Show;
    }

    protected override void Started()
    {
        foreach (var (name, states) in Groups)
        {
            _groups.Add(new Widget { Size = new(EditorRoom.Panel - 60, 56), Children = [Heading(name, new(16, 0))] });
            var things = _groups.Add(
                new Grid
                {
                    Columns = Columns,
                    Spacing = 4,
                    Align = new(0, 1),
                }
            );
            foreach (var state in states)
                things.Add(Thing(state));
        }
        // ToolChanged may have been raised before the entries existed, so the first marks are set
        // by hand.
        Show();
    }

    static Label Heading(string text, Vector2 place) =>
        new()
        {
            Anchor = Anchor.TopLeft,
            Offset = place,
            Text = text,
            Style = new(46, Palette.Current.Heading) { Align = Align.Left },
        };

    Field Tiles()
    {
        var field = new Field
        {
            Anchor = Anchor.Top,
            Offset = new(0, -98),
            Size = new(EditorRoom.Panel - 60, 116),
            Rounding = 40,
        };
        // The last one is a car.
        for (int i = 0; i <= HexTypes.ColorCount; i++)
        {
            var type = HexTypes.TypeFromInt(i);
            // Centres the row: i less half of ColorCount runs evenly from minus to plus. Were
            // ColorCount 8, nine tiles would stand from -320 to 320, 80 apart and 72 wide, and
            // take up 720 of the field's 740. More than nine would not fit at this size.
            field.Add(
                new Tappable(() => AddHex(type))
                {
                    Offset = new((i - HexTypes.ColorCount / 2f) * TileSize, 0),
                    Size = new(TileSize - 8),
                    Picture = type == HexType.Car ? Car : new Hexagon(BlockColorConfig.GetStyleForIndex(i).Color),
                }
            );
        }
        return field;
    }

    void AddHex(HexType type)
    {
        // A tile needs a cell to lie on, so without a chosen one the designer gets a hint and
        // nothing is edited. Otherwise each tap adds one block.
        if (_mode.SelectedCell is null)
            _mode.Tell("Choose a cell for the tile first.");
        else
            _mode.EditBlocks(cell => cell.AddBlocks(type, 1));
    }

    Widget Thing(CellState state)
    {
        // Marks the entry as chosen. It starts hidden, and Show alone turns it on and off.
        var back = new Card
        {
            Anchor = Anchor.Fill,
            Rounding = 36,
            Lip = 8,
            Tone = Palette.Current.Blue,
            Visible = false,
        };
        var name = new Label
        {
            Anchor = Anchor.Bottom,
            Pivot = new(0.5f),
            Offset = new(0, 36),
            Text = CellStateRule.Of(state).Name,
            Style = Palette.Current.Card.Text(36),
            MostWidth = CellWidth - 10,
            Wraps = false,
        };
        // An entry that is not listed here would still paint, but would never be marked.
        _things.Add((state, back, name));
        return new Tappable(() => _mode.PaintWith(state))
        {
            Size = new(CellWidth, CellHeight),
            Children = [back, new Toy(_mode.Icons.Of(state), 146) { Anchor = Anchor.Top, Offset = new(0, -6) }, name],
        };
    }

    void Show()
    {
        // While painting, the brush decides what is marked; in the other modes the chosen cell
        // does. Without a chosen cell this is null, which equals no state, so every mark goes
        // away.
        var chosen = _mode.DrawMode == DrawMode.Paint ? _mode.Brush.Now.State : _mode.SelectedCell?.CellState;
        foreach (var (state, back, name) in _things)
        {
            back.Visible = state == chosen;
            // Set for each entry, not just for the chosen one, so that the one marked before gets
            // its plain style back.
            name.Style = (state == chosen ? Palette.Current.Blue : Palette.Current.Card).Text(36);
        }
    }
}
