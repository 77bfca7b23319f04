/*
 * Tests the level editor itself: drawing on cells, limits of costs and parameters, undo history,
 * names of choices, and levels surviving a load and write unchanged. The constructor builds just
 * the app and level content and an editor scene, without a whole game. Tests either call the
 * shared EditorMode directly or send pointer and key input through the player, with PointOf
 * turning a cell index into a screen point. What is drawn or typed is visible to a test after the
 * player has run a frame.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.Mechanics;
using static TessaSort.Board.CellState;

namespace TessaSort.Tests.DevTools;

public sealed class EditorTests : IDisposable
{
    readonly Player _player;
    EditorMode _mode = null!;

    /// <summary>
    /// The callback sets _mode while the player is being built, so it is ready for use once the
    /// constructor ends. Statics.Begin runs before the content is made.
    /// </summary>
    public EditorTests()
    {
        _player = new(
            device =>
            {
                device.World.Screen.Resize(new(1920, 1080));
                Statics.Begin(device);
                var app = new AppContent(device);
                var level = new LevelContent(device, new(device, app), new(device, app), new());
                _mode = device.World.Root.Add(new EditorScene(new(device, level))).Mode;
                return null;
            },
            keepsData: false
        );
        _player.Frame();
    }

    EditorCell Middle => At(0, 0);

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Runs over every level file in the assets. Apply writes the editor's form of the level back
    /// into the same object, so the JSON taken beforehand is what shows a loss.
    /// </summary>
    [Fact]
    public void A_level_comes_out_as_it_went_in()
    {
        foreach (string file in Directory.GetFiles(Assets.PathOf("levels"), "*.json", SearchOption.AllDirectories))
        {
            var level = LevelConfig.FromFile(file)!;
            string before = level.GetJson();
            Assert.True(_mode.LevelSelected(level));
            _player.Frame();
            new EditorLevel(level).Apply();
            Assert.Equal(before, level.GetJson());
        }
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// The columns are old state and cost, the new state, its cost once chosen, a typed cost and
    /// what becomes of it. Open with 7 turned into Wood starts at 3, and a typed 9 is held at 3. A
    /// Cost of 25 keeps its number when Cost or BirdHouse is chosen, and a typed 0 becomes 100.
    /// </summary>
    [Theory]
    // What it starts with, and what the designer can make of it.
    [InlineData(Open, 7, Wood, 3, 9, 3)]
    [InlineData(Open, 7, Ice, 3, 1, 1)]
    [InlineData(Open, 0, Cost, 100, 25, 25)]
    [InlineData(Cost, 25, Cost, 25, 0, 100)]
    [InlineData(Cost, 25, BirdHouse, 25, 2, 2)]
    [InlineData(Open, 0, Safe, 60, 3, 30)]
    [InlineData(Open, 0, CupboardPrimary, 4, -2, 2)]
    [InlineData(Open, 0, Pearl, 1, 5, 1)]
    [InlineData(Open, 0, SoilBomb, 5, 9, 5)]
    public void A_state_holds_its_cost_in_range(CellState before, int cost, CellState state, int first, int typed, int then)
    {
        var content = (CellContent.Nothing with { State = before, Cost = cost }).Choose(state);
        Assert.Equal(first, content.Cost);
        Assert.Equal(then, content.WithCost(typed).Cost);
    }

    /// <summary>
    /// Values out of range are drawn to the nearest bound: 150 segments become 3 and a rotation of
    /// -1 becomes 0. Entries the editor was not asked to set, such as JelliesStatus, must stay in
    /// the record.
    /// </summary>
    [Fact]
    public void A_record_changes_only_in_what_is_set()
    {
        var jelly = CellContent.Nothing.Choose(Jelly);
        Assert.Equal("""{"Segments":2,"Rotation":0}""", jelly.AdditionalParam);
        Assert.Equal("""{"Segments":3,"Rotation":0}""", jelly.WithParameter("Segments", 150).AdditionalParam);
        var kept = jelly with { AdditionalParam = """{"JelliesStatus":[true],"Rotation":2}""" };
        Assert.Equal("""{"JelliesStatus":[true],"Rotation":0}""", kept.WithParameter("Rotation", -1).AdditionalParam);
    }

    [Fact]
    public void A_finger_draws_a_level()
    {
        _mode.DrawMode = DrawMode.Add;
        // The stroke over rows -1 to 2 adds four cells; the later tap in Remove mode takes row -1
        // away and leaves three.
        _player.Drag(PointOf(-1, 0), PointOf(2, 0), 0.5f);
        _mode.PaintWith(WaitingCell);
        // A curtain is refused as what lies under a waiting cell, so the brush keeps Open.
        _mode.Edit(brush => brush.ChooseNext(Curtain));
        Assert.Equal(Open, _mode.Brush.Next.State);
        _mode.Edit(brush => brush.ChooseNext(Wood));
        _player.Tap(PointOf(2, 0));
        _mode.DrawMode = DrawMode.Remove;
        _player.Tap(PointOf(-1, 0));
        _mode.DrawMode = DrawMode.None;
        // With no draw mode a tap selects the cell, and EditBlocks then works on that selection.
        _player.Tap(PointOf(0, 0));
        _mode.EditBlocks(cell => cell.AddBlocks(HexType.Blue, 2));
        Assert.True(_mode.IsChanged);

        var cells = _mode.LevelConfig!.LevelData.Cells;
        Assert.Equal([(0, 0), (1, 0), (2, 0)], cells.Select(cell => cell.Index));
        Assert.Equal([HexType.Blue, HexType.Blue], cells[0].Types);
        Assert.Equal((WaitingCell, 100, Wood, 3), (cells[2].State, cells[2].Cost, cells[2].NextState, cells[2].NextCost));
        Assert.Empty(_mode.LevelConfig.LevelData.Pieces);
    }

    [Fact]
    public void A_quick_hand_leaves_nothing_out()
    {
        _mode.DrawMode = DrawMode.Add;
        // Nine cells in 0.02 seconds are more than there are frames, so cells between two pointer
        // positions have to be filled in.
        _player.Drag(PointOf(-4, 0), PointOf(4, 0), 0.02f);
        Assert.Equal(9, _mode.LivingCells.Count());
    }

    [Fact]
    public void Whatever_is_taken_away_comes_back()
    {
        var keys = _player.Device.Keyboard;
        _mode.LevelSelected(DrawnLevel.Of(["- Wood3 - -", ". Grass1 Ice2:01 ."]));
        string whole = _mode.LevelConfig!.GetJson();
        _mode.DrawMode = DrawMode.Remove;
        _player.Frame();
        // The whole drag counts as one step, so a single undo later brings back all that it
        // removed.
        _player.Drag(PointOf(0, 0), PointOf(0, 2), 0.5f);
        string rest = _mode.LevelConfig!.GetJson();
        Assert.NotEqual(whole, rest);
        _player.Tap(PointOf(1, 1));
        Assert.NotEqual(rest, _mode.LevelConfig!.GetJson());
        keys.Press(EditKey.Undo);
        Assert.Equal(rest, _mode.LevelConfig!.GetJson());
        keys.Press(EditKey.Undo);
        Assert.Equal((whole, false), (_mode.LevelConfig!.GetJson(), _mode.IsChanged));
        // Undo with selects set is redo.
        keys.Press(EditKey.Undo, selects: true);
        Assert.Equal((rest, true), (_mode.LevelConfig!.GetJson(), _mode.IsChanged));

        // Saving here makes rest the saved state. After CreateNew, undo returns to rest as
        // unchanged, and one step further back to whole, which now counts as changed. Another undo
        // finds nothing earlier and leaves whole in place.
        _mode.Saved();
        _mode.CreateNew();
        keys.Press(EditKey.Undo);
        Assert.Equal((rest, false), (_mode.LevelConfig!.GetJson(), _mode.IsChanged));
        // It is not what is in the file now.
        keys.Press(EditKey.Undo);
        Assert.Equal((whole, true), (_mode.LevelConfig!.GetJson(), _mode.IsChanged));
        keys.Press(EditKey.Undo);
        Assert.Equal(whole, _mode.LevelConfig!.GetJson());
    }

    /// <summary>
    /// Of 100 states the last 60 stay, sheets 41 to 100. A second history over the same preferences
    /// takes up the position too: it stands at 99 with 100 still ahead. Adding a state at 41 drops
    /// what lay ahead of it.
    /// </summary>
    [Fact]
    public void The_last_sixty_states_outlive_the_game()
    {
        var kept = new Preferences();
        var history = new EditorHistory(kept);
        Assert.Null(history.Current);
        for (int i = 1; i <= 100; i++)
            history.Add(new() { Sheet = i });
        history.Previous();
        history = new(kept);
        Assert.Equal((99, 100), (history.Current!.Sheet, history.Next()!.Sheet));
        while (history.HasPrevious)
            history.Previous();
        Assert.Equal(41, history.Current!.Sheet);
        history.Add(new());
        Assert.False(history.HasNext);
    }

    [Fact]
    public void The_mouse_may_rest_beside_the_board()
    {
        _player.Device.Pointer.Move(PointOf(0, 9));
        _player.Frame();
        _player.Frame();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Mown_grass_is_gone()
    {
        _mode.PaintWith(Grass);
        _mode.CellSelected(Middle);
        _player.Frame();
        Assert.Single(_player.World.Root.FindAll<GrassHex>());
        _mode.PaintWith(Open);
        _mode.CellSelected(Middle);
        _player.Frame();
        Assert.Empty(_player.World.Root.FindAll<GrassHex>());
    }

    /// <summary>
    /// Tapping another cell ends the typing. The number must go to the cell it was typed for, so
    /// Middle gets 250 while the newly tapped cell keeps its 100.
    /// </summary>
    [Fact]
    public void A_number_is_held_when_it_has_been_typed_and_stays_with_its_cell()
    {
        _mode.PaintWith(Cost);
        _mode.CellSelected(Middle);
        _mode.CellSelected(At(1, 0));
        _mode.DrawMode = DrawMode.None;
        _mode.CellSelected(Middle);
        _player.Frame();
        _player.Tap(_player.Find<EditorHexProperty>().Find<TextField>()!);
        _player.Device.Keyboard.Press(EditKey.SelectAll);
        _player.Type("250");
        _player.Tap(PointOf(1, 0));
        Assert.Equal((250, 100), (Middle.Values.Now.Cost, At(1, 0).Values.Now.Cost));
    }

    /// <summary>
    /// Seven columns are too many. LevelSelected answers false and keeps the very same level
    /// object.
    /// </summary>
    [Fact]
    public void A_level_that_does_not_fit_is_refused_and_the_old_one_stays()
    {
        var before = _mode.LevelConfig;
        var far = DrawnLevel.Of([". . . . . . ."]);
        Assert.False(_mode.LevelSelected(far));
        Assert.Same(before, _mode.LevelConfig);
    }

    [Fact]
    public void All_that_the_game_has_can_be_chosen_and_has_a_name_of_its_own()
    {
        // The editor offers these beside the states the mechanics bring.
        CellState[] own = [Dead, Open, Grass];
        // It is drawn as its home.
        Assert.Equal(MechanicsContent.States.Except([Drone]).Union(own).Order(), EditorNames.Choices<CellState>());
        // Names must be unique and readable back, or a choice in a list would turn into another
        // state. For goals this holds even for Gramophone, which is not offered.
        Assert.All(EditorNames.Choices<CellState>(), state => Assert.Equal(state, EditorNames.Parse<CellState>(EditorNames.Of(state))));
        Assert.All(Enum.GetValues<LevelGoalType>(), goal => Assert.Equal(goal, EditorNames.Parse<LevelGoalType>(EditorNames.Of(goal))));
        Assert.DoesNotContain(LevelGoalType.Gramophone, EditorNames.Choices<LevelGoalType>());
    }

    /// <summary>Half a snake is no mistake while one draws it.</summary>
    [Fact]
    public void Each_state_can_be_drawn_alone()
    {
        // The states are painted one after the other on the same cell, so changing from one to the
        // next is tested as well.
        foreach (var state in Enum.GetValues<CellState>())
        {
            _mode.PaintWith(state);
            _mode.CellSelected(Middle);
            _player.Wait(0.2f);
            Assert.Empty(_player.Errors);
        }
    }

    /// <summary>
    /// Fails unless exactly one cell has this index.
    /// </summary>
    EditorCell At(int row, int col) => _mode.Cells.Single(cell => cell.Index == (row, col));

    /// <summary>
    /// The point lies Block.YDelta above the cell's position and is projected through the scene's
    /// camera as it stands at the call.
    /// </summary>
    Vector2 PointOf(int row, int col) =>
        _player.Find<EditorScene>().Camera.ToCanvas(HexFlatTop.GetPositionForIndex((row, col)) + new Vector3(0, Block.YDelta, 0));
}
