/*
 * Tries the donut puzzle's rules on their save data alone, without a game. A box hides one type of
 * donut for each place; PiecePlaced lays a donut into the next free place, and CheckForCompletion
 * judges the full row, keeping what was right. Begin makes a box with given chances, Lay puts down
 * a given row, and LayRow plays like somebody who remembers earlier rows. NewStageStarted has to
 * run before the first donut and again after CurrentLevel is raised.
 */
using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Events;

namespace TessaSort.Tests.Events;

public sealed class DonutCrazeRulesTests
{
    /// <summary>
    /// The fixed seed makes the shuffles and the chances come out the same in each run.
    /// </summary>
    readonly Random _random = new(7);

    [Theory, InlineData(3), InlineData(5), InlineData(8)]
    public void With_all_chances_the_first_row_is_right_and_without_any_it_can_still_be_found(int places)
    {
        // With a chance of 1 the donut laid in a place becomes the right one there, so any row
        // solves the box.
        var lucky = Begin([.. Enumerable.Repeat(1f, places)]);
        Assert.Equal(DonutCrazeVerdict.Solved, LayRow(lucky));
        for (int i = 0; i < 50; i++)
        {
            var unlucky = Begin(new float[places]);
            int rows = 1;
            while (LayRow(unlucky) != DonutCrazeVerdict.Solved)
                Assert.True(++rows <= places + 3);
            Assert.True(rows > 1);
        }
    }

    [Fact]
    public void A_repeated_row_costs_nothing_and_leaves_no_trace()
    {
        var run = Begin([0, 0, 0, 0]);
        // Sets the answer by hand after Begin, so that the result no longer depends on chance.
        SetCode(run, 4, 3, 2, 1);
        // Only the 3 in the second place is right, so three places are open again.
        Assert.Equal(DonutCrazeVerdict.Wrong, Lay(run, 1, 3, 4, 2));
        int donuts = run.DonutsCount;
        // The second place is found, and its donut stays there.
        Assert.Equal(DonutCrazeVerdict.Repeated, Lay(run, 1, 4, 2));
        Assert.Equal((donuts, 2, 3), (run.DonutsCount, run.Patterns.Count, run.TokensNeeded));
        Assert.Equal([-1, 3, -1, -1], run.CurrentPattern);
        Assert.Equal(DonutCrazeVerdict.Solved, Lay(run, 4, 2, 1));
    }

    [Fact]
    public void A_donut_that_is_taken_back_is_the_players_and_its_place_stays_decided()
    {
        var run = Begin([1, 0, 0]);
        // The first place has a chance of 1, so laying a 2 there settles its answer as 2.
        run.PiecePlaced(2, _random, isTutorial: false);
        int donuts = run.DonutsCount;
        Assert.True(run.PieceReturned(2));
        // It is no longer on the board, so there is nothing to give back, just as for None.
        Assert.False(run.PieceReturned(2));
        Assert.False(run.PieceReturned(DonutCrazeSaveData.None));
        Assert.Equal((donuts + 1, 2), (run.DonutsCount, run.BoardsData[0].CorrectPiece));
        run.DonutsCount = 0;
        // Without donuts nothing is laid: the answer is None and the row stays empty.
        Assert.Equal(DonutCrazeSaveData.None, run.PiecePlaced(1, _random, isTutorial: false));
        Assert.Equal([-1, -1, -1], run.CurrentPattern);
    }

    [Fact]
    public void A_first_row_shows_what_right_is_and_what_wrong_is_and_five_donuts_fill_the_box()
    {
        for (int first = 1; first <= 3; first++)
        {
            var run = Begin([1, 1, 1]);
            // Starting from none shows that the tutorial stage itself fills up to five: three are
            // laid and two remain, just enough for the two open places.
            run.DonutsCount = 0;
            run.NewStageStarted(_random, isTutorial: true);
            // Goes round from the first type: 1 gives 1, 2, 3, while 2 gives 2, 3, 1 and 3 gives
            // 3, 1, 2.
            int[] order = [first, first % 3 + 1, (first + 1) % 3 + 1];
            foreach (int type in order)
                run.PiecePlaced(type, _random, isTutorial: true);
            Assert.Equal(DonutCrazeVerdict.Wrong, run.CheckForCompletion());
            Assert.Equal((2, 2), (run.TokensNeeded, run.DonutsCount));
            // Despite chances of 1 the tutorial makes the first donut right and the other two
            // wrong, so swapping those two solves the box.
            Assert.Equal(DonutCrazeVerdict.Solved, Lay(run, order[2], order[1]));
        }
    }

    /// <summary>
    /// A stage without Probabilities and a list without stages both have to fail on reading, not
    /// later in play.
    /// </summary>
    [Theory, InlineData("""[{"Probabilities": [1, 1, 1]}, {}]"""), InlineData("[]")]
    public void A_document_that_breaks_off_is_not_taken(string stages) =>
        Assert.Throws<JsonException>(() =>
            Json.Read<DonutCrazeRemoteData>($$"""{"FeatureEnabled": true, "RemoteStageData": {{stages}}}""")
        );

    [Fact]
    public void Boxes_take_as_many_wins_as_the_calendar_has_for_them()
    {
        const int runs = 1000;
        var rules = Json.Read<DonutCrazeRemoteData>(File.ReadAllText(Assets.PathOf("remote/DonutCrazeRemoteConfig.json")))!;
        var wins = new double[rules.RemoteStageData.Count];
        for (int i = 0; i < runs; i++)
        {
            var run = new DonutCrazeSaveData { Rules = rules };
            run.NewStageStarted(_random, isTutorial: false);
            // Counts on through all boxes of a run and is not set back, so wins[i] becomes the
            // average number of wins until box i is solved, and the last one that of the whole
            // run.
            int won = 0;
            while (!run.HasCompletedAllStages)
            {
                while (!run.HasEnoughTokens)
                {
                    // The first multiplier, as for a player who has no row of wins.
                    run.DonutsCount += rules.Multipliers[0];
                    won++;
                }
                // A wrong row keeps what was found; the loop then earns donuts for the places
                // still open.
                if (LayRow(run) != DonutCrazeVerdict.Solved)
                    continue;
                wins[run.CurrentLevel - 1] += (double)won / runs;
                run.CurrentLevel++;
                run.NewStageStarted(_random, isTutorial: false);
            }
        }
        TestContext.Current.TestOutputHelper?.WriteLine(string.Join(", ", wins.Select(static one => $"{one:0.0}")));
        Assert.InRange(wins[0], 1.5, 4);
        Assert.InRange(wins[2], 12, 16);
        Assert.InRange(wins[^1], 41, 49);
    }

    DonutCrazeSaveData Begin(float[] chances)
    {
        var run = new DonutCrazeSaveData
        {
            DonutsCount = 1000,
            Rules = new() { RemoteStageData = [new() { Probabilities = [.. chances] }] },
        };
        run.NewStageStarted(_random, isTutorial: false);
        return run;
    }

    static void SetCode(DonutCrazeSaveData run, params int[] types)
    {
        foreach (var (i, type) in types.Index())
            run.BoardsData[i].CorrectPiece = type;
    }

    DonutCrazeVerdict Lay(DonutCrazeSaveData run, params int[] types)
    {
        foreach (int type in types)
            Assert.InRange(run.PiecePlaced(type, _random, isTutorial: false), 0, 8);
        return run.CheckForCompletion();
    }

    // A careful player never lays a donut where it was wrong before.
    DonutCrazeVerdict LayRow(DonutCrazeSaveData run)
    {
        // Places below 0 are still open; those already found keep their donut, and its type is
        // left out of the choice.
        int[] free = [.. Enumerable.Range(0, run.BoardsData.Count).Where(place => run.CurrentPattern[place] < 0)];
        int[] types = [.. Enumerable.Range(1, run.BoardsData.Count).Except(run.CurrentPattern)];
        _random.Shuffle(types);
        var row = new int[free.Length];
        // Fails if no row is left that avoids all earlier mistakes.
        Assert.True(Fill(0));
        return Lay(run, row);

        // Goes place by place and steps back from dead ends. If 1, 2, 3 was all wrong, 2, 1 would
        // leave only the 3 for the last place, so the second is changed and the row becomes 2, 3,
        // 1.
        bool Fill(int index)
        {
            if (index == free.Length)
                return true;
            foreach (int type in types)
            {
                // The last pattern is the row being laid now, so only the ones before it tell what
                // was wrong in this place.
                if (row.AsSpan(0, index).Contains(type) || run.Patterns.SkipLast(1).Any(earlier => earlier[free[index]] == type))
                    continue;
                row[index] = type;
                if (Fill(index + 1))
                    return true;
            }
            return false;
        }
    }
}
