/*
 * Plays the sticker hunt's save data directly, turning cards by cell index to check stages,
 * stickers, hints and the number of wins an album takes. Begin builds a run from a document and
 * deals its first stage; after that a test raises StageIndex itself and then deals the next stage
 * with NewStageStarted, in that order. Choose and Room model a careful player for the average over
 * many runs. The random generators have fixed seeds, so a failure repeats.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Events;

namespace TessaSort.Tests.Events;

/// <summary>Runs without a screen, by the document that ships.</summary>
public sealed class StickerHuntRulesTests
{
    static readonly StickerHuntRemoteData Rules = Json.Read<StickerHuntRemoteData>(
        File.ReadAllText(Assets.PathOf("remote/StickerHuntRemoteConfig.json"))
    );

    [Fact]
    public void A_careful_player_fills_the_album_in_a_long_weekend()
    {
        const int runs = 300;
        var random = new Random(7);
        double[] wins = new double[5];
        for (int i = 0; i < runs; i++)
        {
            var run = Begin(Rules, random);
            // Enough flips that the run does not stop for want of them; what it used is read from
            // TotalMovesCount.
            run.CardsCount = 1000;
            for (int stage = 0; stage < wins.Length; stage++)
            {
                while (!run.IsComplete())
                    Turn(run, Choose(run, random));
                // Moves beyond the starting tokens are earned at Multipliers[0] a win: with 6
                // tokens and a multiplier of 2, 20 moves take (20 - 6) / 2 = 7 wins. Dividing by
                // runs here makes the sum an average.
                wins[stage] += (double)(run.TotalMovesCount - Rules.StartingTokensCount) / Rules.Multipliers[0] / runs;
                if (++run.StageIndex < wins.Length)
                    run.NewStageStarted(random);
            }
        }
        TestContext.Current.TestOutputHelper?.WriteLine(string.Join(" ", wins.Select(static one => $"{one:0.0}")));
        Assert.InRange(wins[0], 2, 5);
        Assert.InRange(wins[2], 18, 26);
        Assert.InRange(wins[4], 42, 54);
    }

    [Fact]
    public void Every_stage_has_its_stickers_and_none_comes_twice()
    {
        Assert.All(Rules.CollectionRewards, static stage => Assert.NotEmpty(stage.Rewards));
        var random = new Random(3);
        for (int i = 0; i < 50; i++)
        {
            var run = Begin(Rules, random);
            // Begin has dealt the first stage, so dealing stands in the iterator, after StageIndex
            // was raised. The break keeps it from dealing a stage past the last.
            for (; ; run.NewStageStarted(random))
            {
                Assert.Equal(
                    run.StagesData[run.StageIndex].AllowedStickers.Sum(static some => some.MaxCountAllowed),
                    run.PieceDataList.Count
                );
                // A covered cell holds the type of its sticker, so one of area 3 must be found in
                // exactly 3 cells. An overlap would leave fewer.
                Assert.All(run.PieceDataList, piece => Assert.Equal(piece.Area(), run.LevelGrid.Grid.Count(type => type == piece.Type)));
                if (++run.StageIndex == run.StagesData.Count)
                    break;
            }
            // Equal counts mean that no sticker is repeated within a page or between two pages.
            Assert.Equal(run.Pages.Sum(static page => page.Count), run.Pages.SelectMany(static page => page).Distinct().Count());
        }
    }

    /// <summary>
    /// These ask for what cannot be dealt, such as 5 stickers of 4 cells, 20 in all, on a grid of
    /// 16. The last four bring one stage of their own, so finding five stages shows that it was
    /// refused.
    /// </summary>
    [Theory]
    [InlineData("""{"UsableStickersCount": 0}""")]
    [InlineData("""{"StagesData": [{"Width": 4, "Height": 4, "AllowedStickers": [{"Size": 5, "MaxCountAllowed": 1}]}]}""")]
    [InlineData("""{"StagesData": [{"Width": 4, "Height": 4, "AllowedStickers": [{"Size": 4, "MaxCountAllowed": 5}]}]}""")]
    [InlineData("""{"StagesData": [{"Width": 2, "Height": 3, "AllowedStickers": [{"Size": 3, "MaxCountAllowed": 90}]}]}""")]
    [InlineData("""{"StagesData": [{"Width": 4, "Height": 4}]}""")]
    public void A_document_that_cannot_be_played_leaves_the_stages_as_they_are(string document)
    {
        var run = Begin(Json.Read<StickerHuntRemoteData>(document), new(1));
        Assert.Equal((5, 4, false), (run.StagesData.Count, run.PieceDataList.Count, run.IsComplete()));
    }

    [Fact]
    public void A_document_with_stages_of_its_own_says_how_many_stickers_there_are()
    {
        var rules = Json.Read<StickerHuntRemoteData>(
            """{"UsableStickersCount": 3, "StagesData": [{"Width": 4, "Height": 4, "AllowedStickers": [{"Size": 4, "MaxCountAllowed": 2}]}]}"""
        );
        for (int seed = 0; seed < 9; seed++)
            Assert.Equal([2, 3], Begin(rules, new(seed)).PieceDataList.Select(static piece => piece.Type).Order());
    }

    [Fact]
    public void A_hint_finishes_first_what_can_be_seen_in_part()
    {
        for (int seed = 0; seed < 20; seed++)
        {
            var run = Begin(Rules, new(seed));
            run.CardsCount = 1;
            var begun = run.PieceDataList[seed % 4];
            Turn(run, run.LevelGrid.Grid.IndexOf(begun.Type));
            // With an area of 3, one cell is turned and 2 are left. A hint of 3 finishes this
            // sticker and spends its last cell on another, which makes two revealed. The turn took
            // CardsCount from 1 to 0, and the hint takes nothing more.
            int left = begun.Area() - 1;
            Assert.Equal(left + 1, run.GetHintIndices(left + 1, new(seed)).Count);
            Assert.True(begun.IsCollected);
            Assert.Equal((0, 2), (run.CardsCount, run.PieceDataList.Count(static piece => piece.IsRevealed)));
        }
    }

    static StickerHuntSaveData Begin(StickerHuntRemoteData rules, Random random)
    {
        var run = new StickerHuntSaveData { Rules = rules, StagesData = StickerHuntStagesCollection.GetCurrentStages(rules) };
        run.NewStageStarted(random);
        return run;
    }

    static void Turn(StickerHuntSaveData run, int cell) =>
        Assert.True(run.PieceRevealed(cell % run.LevelGrid.Width, cell / run.LevelGrid.Width) >= 0);

    // He sees where a sticker goes on, and otherwise tries where there is room for one.
    static int Choose(StickerHuntSaveData run, Random random)
    {
        // Turned cells no longer hold a type, so IndexOf below gives the first cell of the begun
        // sticker that is still covered.
        var grid = run.LevelGrid.Grid;
        if (run.PieceDataList.Find(static piece => piece is { IsRevealed: true, IsCollected: false }) is { } begun)
            return grid.IndexOf(begun.Type);
        // The random part stays below 1 and so decides between cells with equal room: 3 plus 0.9
        // still loses to 4.
        return Enumerable
            .Range(0, grid.Count)
            .Where(cell => grid[cell] != StickerHuntGridSaveData.Turned)
            .MaxBy(cell => Room(run.LevelGrid, cell) + random.NextSingle());
    }

    static int Room(StickerHuntGridSaveData cards, int cell)
    {
        var (x, y) = (cell % cards.Width, cell / cards.Width);
        return (IsLeft(x - 1, y) ? 1 : 0) + (IsLeft(x + 1, y) ? 1 : 0) + (IsLeft(x, y - 1) ? 1 : 0) + (IsLeft(x, y + 1) ? 1 : 0);

        // The bounds are tested before the index is used: in a grid 4 wide, x -1 in row 1 would
        // give index 3, the end of the row above.
        bool IsLeft(int x, int y) =>
            x >= 0 && x < cards.Width && y >= 0 && y < cards.Height && cards.Grid[x + y * cards.Width] != StickerHuntGridSaveData.Turned;
    }
}
