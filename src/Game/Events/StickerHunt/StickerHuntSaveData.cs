using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Events;

/// <summary>
/// A player's run through the event, and its rules: stickers lie below cards, and who has turned all cards of one has found it. Whoever has
/// found all of a stage is at the next one in the same moment.
/// </summary>
public sealed class StickerHuntSaveData : TokenEventRecord<StickerHuntRemoteData>
{
    // Stickers that are dealt at random may leave no room for the last one.
    const int MostDeals = 51;

    /// <summary>Flips that the player has.</summary>
    public int CardsCount;

    /// <summary>All flips that he has won.</summary>
    public int CollectedCardsCount;

    /// <summary>As many as there are stages when all are finished.</summary>
    public int StageIndex;

    /// <summary>The stages of this run.</summary>
    public List<StickerHuntStageData> StagesData = [];

    public StickerHuntGridSaveData LevelGrid = new();

    /// <summary>What lies below the cards.</summary>
    public List<StickerHuntPieceSaveData> PieceDataList = [];

    /// <summary>The stickers of each stage up to this one, by their numbers in the catalogue. None comes twice.</summary>
    public List<List<int>> Pages = [];

    /// <summary>Cards with nothing below them, by stage.</summary>
    public List<int> LevelFailedMoves = [];

    /// <summary>Cards that the player has turned himself.</summary>
    public int TotalMovesCount;

    /// <summary>The player's level when he was invited.</summary>
    public int EventJoinLevel;

    /// <summary>Cards in a row with nothing below them.</summary>
    public int DeadMovesCount;

    /// <summary>Until then the films for hints are counted; 0 before the first can be had.</summary>
    public int HintExpirationTime;

    public int HintRVCount;

    /// <summary>Cards that are still to be shown to the player. He has earned them when there was nothing to show.</summary>
    public int KeptHints;

    /// <summary>Until then the films for flips are counted; 0 before the first can be had.</summary>
    public int FlipRVExpirationTime;

    public int FlipRVWatchedCount;

    /// <summary>Flips that were left, and have become a booster.</summary>
    public int ConvertedCardsCount;

    public override int Stage => StageIndex;

    public override int StagesCount => StagesData.Count;

    /// <summary>Cells that still hide a sticker.</summary>
    public override int TokensNeeded => HasCompletedAllStages ? 0 : LevelGrid.Grid.Count(static type => type > 0);

    public override bool CanGoOn => CardsCount > 0 && !HasCompletedAllStages;

    internal override ref int Tokens => ref CardsCount;

    internal override ref int TokensCollected => ref CollectedCardsCount;

    internal override ref int TokensConverted => ref ConvertedCardsCount;

    /// <summary>All stickers of the stage are found. One without stickers is never complete.</summary>
    public bool IsComplete() => PieceDataList.Count > 0 && PieceDataList.TrueForAll(static piece => piece.IsCollected);

    /// <summary>The player has found it, in this stage or before.</summary>
    public bool IsPieceCollected(int type) =>
        Pages.Take(StageIndex).Any(page => page.Contains(type)) || PieceDataList.Exists(piece => piece.Type == type && piece.IsCollected);

    /// <summary>Deals the cards of a stage.</summary>
    public void NewStageStarted(Random random)
    {
        var stage = StagesData[StageIndex];
        var stickers = ChooseStickers(stage, random);
        for (int deal = 0; deal < MostDeals && !TryPlacement(stage, stickers, random); deal++) { }
        if (PieceDataList.Count < stickers.Count)
            Log.Error("StickerHunt", $"Not enough stickers for stage {StageIndex + 1}");
        Pages.Add([.. PieceDataList.Select(static piece => piece.Type)]);
        LevelFailedMoves.Add(0);
    }

    /// <summary>The player turns a card.</summary>
    /// <returns>The sticker below it, 0 for none, or -1 when he has no flips or it is turned already.</returns>
    public int PieceRevealed(int x, int y)
    {
        int cell = x + y * LevelGrid.Width;
        if (CardsCount < 1 || HasCompletedAllStages || LevelGrid.Grid[cell] == StickerHuntGridSaveData.Turned)
            return -1;
        CardsCount--;
        TotalMovesCount++;
        int type = Turn(cell);
        if (type == 0)
            LevelFailedMoves[StageIndex]++;
        return type;
    }

    /// <summary>Turns cards that hide a sticker. What can be seen in part is finished first.</summary>
    /// <returns>Their cells.</returns>
    public List<int> GetHintIndices(int piecesToHint, Random random)
    {
        List<int> cells = [];
        if (HasCompletedAllStages)
            return cells;
        var hidden = PieceDataList.FindAll(static piece => !piece.IsCollected);
        hidden.Shuffle(random);
        foreach (var piece in hidden.OrderByDescending(static piece => piece.IsRevealed))
            while (cells.Count < piecesToHint && LevelGrid.Grid.IndexOf(piece.Type) is >= 0 and var cell)
            {
                Turn(cell);
                cells.Add(cell);
            }
        return cells;
    }

    /// <summary>The player has a flip for every card that is left in the event.</summary>
    public bool CanRevealAll() =>
        !HasCompletedAllStages
        && CardsCount
            >= LevelGrid.Grid.Count(static type => type != StickerHuntGridSaveData.Turned)
                + StagesData.Skip(StageIndex + 1).Sum(static stage => stage.Width * stage.Height);

    /// <summary>Turns all cards. Only those with something below them cost a flip.</summary>
    public void RevealAllPieces()
    {
        for (int cell = 0; cell < LevelGrid.Grid.Count; cell++)
            if (Turn(cell) > 0)
                CardsCount--;
    }

    int Turn(int cell)
    {
        int type = LevelGrid.Grid[cell];
        LevelGrid.Grid[cell] = StickerHuntGridSaveData.Turned;
        if (PieceDataList.Find(piece => piece.Type == type) is { } piece)
            (piece.IsRevealed, piece.IsCollected) = (true, !LevelGrid.Grid.Contains(type));
        return type;
    }

    List<StickerHuntSticker> ChooseStickers(StickerHuntStageData stage, Random random)
    {
        var unused = StickerHuntStagesCollection.GetUsableStickers(Rules).FindAll(one => !Pages.Exists(page => page.Contains(one.Type)));
        unused.Shuffle(random);
        return
        [
            .. stage
                .AllowedStickers.OrderByDescending(static some => some.Size)
                .SelectMany(some => unused.Where(one => one.Area == some.Size).Take(some.MaxCountAllowed)),
        ];
    }

    bool TryPlacement(StickerHuntStageData stage, List<StickerHuntSticker> stickers, Random random)
    {
        LevelGrid = new()
        {
            Width = stage.Width,
            Height = stage.Height,
            Grid = [.. new int[stage.Width * stage.Height]],
        };
        PieceDataList = [];
        foreach (var sticker in stickers)
        {
            bool isTurned = random.Next(2) == 1;
            // In a narrow grid it may lie only one way.
            if (!TryPlace(sticker, isTurned, random) && !TryPlace(sticker, !isTurned, random))
                return false;
        }
        return true;
    }

    bool TryPlace(StickerHuntSticker sticker, bool isTurned, Random random)
    {
        var (width, height) = isTurned ? (sticker.Height, sticker.Width) : (sticker.Width, sticker.Height);
        var cells = LevelGrid.GetPossiblePlacements(width, height);
        if (cells.Count == 0)
            return false;
        int cell = cells[random.Next(cells.Count)];
        LevelGrid.PlacePiece(sticker.Type, cell, width, height);
        var (row, column) = (cell / LevelGrid.Width, cell % LevelGrid.Width);
        PieceDataList.Add(
            new()
            {
                Type = sticker.Type,
                StartCoordinate = [row, column],
                EndCoordinate = [row + height - 1, column + width - 1],
                IsTransposed = isTurned,
            }
        );
        return true;
    }
}
