using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.Events.DonutCrazeAnimationConfig;

namespace TessaSort.Events;

/// <summary>The wall with a shelf for each row that the player has tried. It scrolls when he needs more than have room.</summary>
public sealed class DonutCrazeShelves : Card
{
    const float Margin = 30;

    static readonly Tone Wall = new(Color.Rgb(0xFFFAF2), Color.Rgb(0xFFEFE0), Color.Rgb(0xE9C3A6), Color.Rgb(0x8A4B2A));

    readonly ScrollList _scroller = new() { Anchor = Anchor.Fill, Insets = new(0, 14, 0, 10) };
    readonly DonutCrazeViewTexture _texture = new() { Insets = new(34, 24, 34, 24) };
    readonly Widget _shelves = new();
    readonly Widget _spares = new() { Anchor = Anchor.Top, Alpha = 0.3f };
    readonly List<DonutCrazeBoard> _boards = [];
    int _count;

    public DonutCrazeShelves()
    {
        Anchor = Anchor.FillTop;
        Pivot = new(0.5f, 1);
        Insets = new(46, 0, 46, 0);
        Rounding = 64;
        Lip = 16;
        Tone = Wall;
        _shelves.Add(_spares);
        _scroller.Content = _shelves;
        Add(_texture);
        Add(_scroller);
    }

    /// <summary>The shelf that is played.</summary>
    public DonutCrazeBoard Current => _boards[^1];

    float ShelfHeight => DonutCrazeBoard.HeightFor(_count);

    /// <summary>Another box is to be filled, with so many places. All that was tried for the last one leaves.</summary>
    public void NewStageStarted(int count)
    {
        foreach (var board in _boards)
        {
            board.MoveTo(board.Position + new Vector3(0, 900, 0), ShelfInDuration).Eased(Ease.InCubic);
            board.FadeTo(0, ShelfInDuration).OnKill(board.Destroy);
        }
        if (_boards.Count > 0)
            _texture.AnimateTexture(_boards.Count + 3, ShelfInDuration);
        _boards.Clear();
        _count = count;
        ShowSpares();
    }

    /// <summary>Adds a shelf with a row. It slides out from below the one before it.</summary>
    /// <param name="itemSize">How large donuts are in the tray.</param>
    /// <param name="isResuming">The player has seen it before.</param>
    public void Add(DonutCrazeSaveData run, int[] pattern, float itemSize, IDonutCrazeView listener, bool isResuming)
    {
        if (_boards.Count > 0)
            Current.Finish(isResuming);
        var place = new Vector2(0, -Margin - _boards.Count * ShelfHeight);
        var board = _shelves.Add(new DonutCrazeBoard(_count) { Anchor = Anchor.Top, Offset = place });
        _shelves.MoveChild(board, 1);
        board.Fill(run, pattern, itemSize, listener);
        _boards.Add(board);
        _shelves.Size = new(0, 2 * Margin + _boards.Count * ShelfHeight);
        if (isResuming)
        {
            _scroller.Place = _scroller.End;
            return;
        }
        board.NewGameStarted();
        if (_boards.Count > 1)
            board.Offset += new Vector2(0, ShelfHeight);
        board.MoveTo(new(place, 0), ShelfInDuration).Eased(Ease.OutBack);
        ScrollToCurrent(ShelfInDuration);
        _texture.AnimateTexture(1, ShelfInDuration);
    }

    public void ScrollToCurrent(float seconds) => _scroller.RollTo(_scroller.End, seconds);

    /// <summary>There is nothing more to guess.</summary>
    public void ShowFinished()
    {
        var party = Add(new Column { Spacing = 90 });
        party.Add(
            new Grid
            {
                Columns = 4,
                Spacing = 36,
                Children = [.. DonutColorConfig.Colors.Select(static color => new Toy(color.Sprite, 220, 0.06f))],
            }
        );
        party.Add(
            new Label
            {
                KeyWord = LocalizationKeywords.DonutCrazeViewAllOrdersCompletedText,
                Style = Wall.Text(84),
                MostWidth = 1000,
            }
        );
    }

    protected override void Resized()
    {
        base.Resized();
        if (_count > 0)
            ShowSpares();
    }

    // They fill the wall until the player needs them.
    void ShowSpares()
    {
        foreach (var shelf in _spares.Children.ToArray())
            shelf.Destroy();
        if (_count == 0)
            return;
        for (int i = 1; i < (Size.Y - Margin) / ShelfHeight - 0.5f; i++)
            _spares.Add(DonutCrazeBoard.MakePlank(new(0, 14 - Margin - (i + 1) * ShelfHeight)));
    }
}
