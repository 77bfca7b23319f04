/*
 * Runs a BoardKeeper against the test class itself, which plays the board: the public flags are
 * the state the keeper sees, and Record hands it a small fixed board. Saves and the Left and
 * CameBack calls go into _heard in order of arrival. A test sets flags or lets the player leave,
 * then compares that list or the loaded save. Dispose also fails a test that ended with errors.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Play;
using TessaSort.Level;
using static TessaSort.Board.BoardStateInfo;

namespace TessaSort.Tests.Level;

public sealed class BoardKeeperTests : IKeptBoard, IDisposable
{
    readonly Player _player;
    readonly List<string> _heard = [];
    SaveSystem _saves = null!;
    BoardKeeper _keeper = null!;

    public BoardKeeperTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            _saves = new(new("board", DBCollection.Local), device.World.Clock)
            {
                IsAdShown = static () => false,
                IsPurchasing = static () => false,
            };
            // Loads the save at the moment it is announced, so the entry proves that it can
            // already be read and shows its placement.
            _saves.Kept += () => _heard.Add($"{_saves.Load()!.SavePlacement}");
            _keeper = device.World.Root.Add(new BoardKeeper(device, _saves, this));
            return null;
        });

    public bool IsOpen { get; set; } = true;

    public bool IsMoving { get; set; }

    public bool IsWon { get; set; }

    public bool IsReviving { get; set; }

    BoardStateInfo IKeptBoard.Record(Placement placement) =>
        new()
        {
            LevelData = DrawnLevel.Of(["0 . 1"]).LevelData,
            Goals = [new() { Type = LevelGoalType.AnyColor, Target = 10 }],
            SavePlacement = placement,
        };

    void IKeptBoard.Left() => _heard.Add("left");

    void IKeptBoard.CameBack() => _heard.Add("back");

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void It_is_kept_at_rest_and_now_and_then()
    {
        IsMoving = true;
        _player.Wait(10);
        Assert.Empty(_heard);
        IsMoving = false;
        _player.Wait(1);
        // Ten seconds of movement kept nothing; the first second of rest gives one save, and 50
        // more give two, so a resting board is kept at intervals.
        Assert.Equal(["Quit"], _heard);
        _player.Wait(50);
        Assert.Equal(["Quit", "Quit", "Quit"], _heard);
    }

    [Fact]
    public void It_is_kept_before_anybody_hears_that_the_player_has_left()
    {
        _player.LookAway();
        _player.Device.SetPaused(true);
        _player.Device.SetPaused(false);
        IsWon = true;
        _player.Restart();
        // Directly before each "left" stands a save. IsWon is set before the restart, which makes
        // the last one Home.
        Assert.Equal(["Quit", "left", "back", "Quit", "Home", "left"], _heard);
    }

    [Fact]
    public void A_promise_of_room_outlives_all_that_happens_until_there_is_room()
    {
        IsOpen = false;
        _player.LookAway();
        Assert.False(_saves.IsValid);
        // Comes while the board is closed and no valid save exists. The mark must appear in the
        // later Quit and Home saves and go once IsReviving is false.
        _keeper.KeepRevived();
        (IsOpen, IsReviving) = (true, true);
        _player.LookAway();
        Assert.Equal((true, Placement.Quit), Kept());
        _keeper.KeepForHome();
        Assert.Equal((true, Placement.Home), Kept());
        IsReviving = false;
        _keeper.Keep();
        Assert.Equal((false, Placement.Quit), Kept());

        (bool, Placement) Kept() => _saves.Load() is { } kept ? (kept.IsRevived, kept.SavePlacement) : default;
    }
}
