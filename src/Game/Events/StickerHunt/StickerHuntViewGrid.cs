using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>The cards of a stage on their table, and the stickers below them.</summary>
sealed class StickerHuntViewGrid : Card
{
    const float Cell = StickerHuntSticker.Cell;
    const float Margin = 92;

    // So far the ground goes on round the cards.
    const float Rim = 14;

    static readonly Color Ground = Color.Rgb(0xD5DBFA);

    // After the last sticker all other cards turn, one after the other.
    const float CleanupTime = 0.5f;

    readonly StickerHuntGridSaveData _grid;
    readonly List<StickerHuntViewPiece> _pieces = [];
    readonly List<StickerHuntViewSticker> _stickers = [];
    readonly Widget _ground;
    readonly Widget _front = new() { IsTouchable = false };
    StickerHuntViewTutorial? _tutorial;

    public StickerHuntViewGrid(StickerHuntSaveData run, Action<StickerHuntViewPiece> tapped)
    {
        _grid = run.LevelGrid;
        StageIndex = run.StageIndex;
        var inner = new Vector2(_grid.Width, _grid.Height) * Cell;
        Size = inner + new Vector2(Margin, Margin + Lip);
        Rounding = 64;
        _ground = Add(new Widget { Size = inner + new Vector2(2 * Rim), Picture = new Groove(inner.Y + 2 * Rim, 40, Ground) });
        foreach (var piece in run.PieceDataList.Where(static piece => !piece.IsCollected))
            if (StickerHuntSpritesCollection.GetStickerFromType(piece.Type) is { } sticker)
                _stickers.Add(_ground.Add(new StickerHuntViewSticker(piece, sticker) { Offset = MiddleOf(piece) }));
        // Nobody looks between the cards.
        var lids = _grid
            .Grid.Select(
                (_, cell) =>
                    _ground.Add(
                        new Widget
                        {
                            Offset = At(cell),
                            Size = new(Cell),
                            Picture = Plain.White,
                            Color = Ground,
                        }
                    )
            )
            .ToList();
        foreach (var (cell, lid) in lids.Index())
        {
            var card = new StickerHuntViewPiece(cell % _grid.Width, cell / _grid.Width, lid)
            {
                Offset = At(cell),
                IsTurned = _grid.Grid[cell] == StickerHuntGridSaveData.Turned,
            };
            card.Clicked = () => tapped(card);
            _pieces.Add(_ground.Add(card));
        }
        _ground.Add(_front);
    }

    /// <summary>The stage that it shows. The player may be at the next one already.</summary>
    public int StageIndex { get; }

    /// <summary>No card has been turned.</summary>
    public bool IsNew => _pieces.TrueForAll(static card => !card.IsTurned);

    public StickerHuntViewSticker? GetSticker(int type) => _stickers.Find(sticker => sticker.Type == type);

    /// <param name="cell">By its number, row by row.</param>
    public StickerHuntViewPiece GetPiece(int cell) => _pieces[cell];

    /// <summary>A card turns, and what lies below it can be seen.</summary>
    public void Flip(StickerHuntViewPiece card)
    {
        if (card.IsTurned)
            return;
        Feedbacks.Instance.StickerHuntFlipCardSound.Play();
        card.PlayCardFlipAnimation(_front);
        // It says that there is something.
        if (_stickers.Find(sticker => Covers(sticker, card)) is { } sticker)
            sticker.PunchScale(new(0.06f), 0.3f, vibrato: 3);
    }

    /// <summary>Leads a newcomer to a sticker, card by card. Until then no other can be tapped.</summary>
    public void Lead(int type)
    {
        _tutorial ??= _ground.Add(new StickerHuntViewTutorial(_ground.Size));
        _ground.MoveChild(_tutorial, _ground.Children.Count - 1);
        var card = _pieces.First(card => !card.IsTurned && _stickers.Exists(sticker => sticker.Type == type && Covers(sticker, card)));
        _ground.MoveChild(card, _ground.Children.Count - 1);
        _ground.MoveChild(_front, _ground.Children.Count - 1);
        _tutorial.PointAt(card, _front);
    }

    /// <summary>He knows how it is played.</summary>
    public void StopLeading()
    {
        _tutorial?.Leave();
        _tutorial = null;
    }

    /// <summary>All cards that are left shake and turn.</summary>
    public IEnumerator<Wait> AnimateCleanup()
    {
        var left = _pieces.FindAll(static card => !card.IsTurned);
        if (left.Count == 0)
            yield break;
        left.Shuffle();
        foreach (var card in left)
            card.ShakePosition(new(5, 5, 0), CleanupTime);
        yield return Wait.Seconds(0.25f);
        Feedbacks.Instance.StickerHuntCardsFall.Play();
        foreach (var card in left)
        {
            card.PlayCardFlipAnimation(_front);
            yield return Wait.Seconds(CleanupTime / left.Count);
        }
        yield return Wait.Seconds(0.3f);
    }

    static bool Covers(StickerHuntViewSticker sticker, StickerHuntViewPiece card)
    {
        var size = sticker.Angles.Z == 0 ? sticker.Size : new(sticker.Size.Y, sticker.Size.X);
        var way = Vector2.Abs(card.Offset - sticker.Offset);
        return way.X < size.X / 2 && way.Y < size.Y / 2;
    }

    Vector2 MiddleOf(StickerHuntPieceSaveData piece) =>
        (At(piece.StartCoordinate[1], piece.StartCoordinate[0]) + At(piece.EndCoordinate[1], piece.EndCoordinate[0])) / 2;

    Vector2 At(int cell) => At(cell % _grid.Width, cell / _grid.Width);

    Vector2 At(int x, int y) => new((x - (_grid.Width - 1) / 2f) * Cell, ((_grid.Height - 1) / 2f - y) * Cell);
}
