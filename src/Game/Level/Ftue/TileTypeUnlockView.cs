using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Introduces something that is new on the board: its name, what it is about, and on a small board what it does.</summary>
sealed class TileTypeUnlockView : UIView, IFrameEnd
{
    const float Tilt = 65;

    // Canvas units in a unit of the small board.
    const float Zoom = 130;

    // Stacks stand up from the board, so that its middle is seen below theirs.
    const float Sunk = 12;

    // Its button lies where the player was just taking a stack, and it does not come again.
    const float FirstLook = 1;

    // Where no other camera looks.
    static readonly Vector3 Aside = new(1000, 0, 0);

    readonly Widget _window = new() { Size = new(846, 800), Picture = Niche.Day(800) };
    readonly Camera _camera = new() { Order = 101, Angles = new(Tilt, 0, 0) };
    readonly Button _go = new()
    {
        KeyWord = TileTypeUnlockViewTxtLetsGo,
        Size = new(660, 190),
        Rounding = 95,
        TextSize = 88,
        IsTouchable = false,
    };
    readonly GameplayFtueAnimation _demonstration;
    readonly CellState _state;

    public TileTypeUnlockView(BoardContent board, CellState state)
    {
        _state = state;
        var names = new MultiGoalLocalisation();
        Title = names.GetNameText($"{state}");
        Spacing = 44;
        Content = [_window, new Label { Text = names.GetDescText($"{state}", ""), Style = Palette.Current.Card.Text(56) }, _go];
        _go.Clicked = BackPressed = Close;
        _demonstration = new(board)
        {
            Position = Aside,
            Scale = default,
            Sky = Add(new MergeFlights(_camera) { Order = 102 }),
        };
        Add(_demonstration);
        Add(_camera);
    }

    void IFrameEnd.FrameEnd()
    {
        _camera.Size = World.Screen.Canvas.Y / Zoom / 2;
        var middle = new Vector3(_window.Middle - new Vector2(0, Sunk), 0) / Zoom;
        _camera.Position = Aside - Vector3.Transform(middle with { Z = _camera.Depth / 2 }, _camera.Rotation);
    }

    protected override void Started()
    {
        _demonstration.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        _demonstration.Animate(_state);
        this.After(FirstLook, () => _go.IsTouchable = true);
    }

    protected override void Leaving()
    {
        base.Leaving();
        _demonstration.StopAnimation();
        _demonstration.ScaleTo(0, 0.2f).Eased(Ease.InBack);
    }
}
