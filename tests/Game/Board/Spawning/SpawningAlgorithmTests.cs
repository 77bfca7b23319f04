/*
 * Checks the stacks that the spawning algorithm offers, by colour count, fit and length. Start
 * sets the count of made tiles to nought and hands over the difficulty steps, and it must come
 * before stacks are asked for. Next then draws one set, and MostColors draws many to find the most
 * colours in a stack. Much of the outcome is chance, so the tests look at many sets and at bounds,
 * patterns or maxima. All of them work on the one small level that the constructor lays out and
 * Dispose ends.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class SpawningAlgorithmTests : IDisposable
{
    /// <summary>
    /// This is only the number told to the algorithm as empty cells; the drawn level has a single
    /// free one.
    /// </summary>
    const int ManyCells = 20;

    // One free cell with two red tiles beside it; far away four stacks show green and one shows blue.
    readonly PlayedLevel _level = new(["1 - 1 - 1 - 1 - 2", "- - - - - - - - -", ". - - - - - - - -", "00 - - - - - - - -"]);

    SpawningAlgorithm Spawning => _level.Board.SpawningAlgorithm;

    /// <summary>The colours are two for so many tiles and four from then on.</summary>
    [Theory]
    [InlineData(1, 60)]
    [InlineData(0.5f, 30)]
    [InlineData(1.5f, 90)]
    public void A_step_lasts_as_long_as_the_difficulty_lets_it(float multiplier, int tiles)
    {
        // The step up to 60 tiles is given last and still rules first, so the order of the list
        // does not matter. The multiplier stretches its end: 60 times 1.5 is 90.
        Start(Step(1_000_000, 3, 4), Step(60, 3, 2));
        _level.Board.DDSystem.DDRainbowLauncherOverride.UpdateDD(true, multiplier);
        // Next raises the count, which is what ends this loop. The limit is compared with the
        // count from before the draw, so a stack begun at 59 tiles still belongs to the first
        // step.
        for (int made = 0; made < 200; made = _level.Board.TotalHexCreatedInLevel)
        {
            Next(count: 1);
            Assert.Equal(made < tiles ? 2 : 4, Spawning.MaxTypesInTray);
        }
    }

    [Theory]
    [InlineData(LevelDifficulty.Easy, 4, 3)]
    [InlineData(LevelDifficulty.Easy, 3, 1)]
    [InlineData(LevelDifficulty.Medium, 3, 2)]
    [InlineData(LevelDifficulty.Hard, 3, 3)]
    public void Stacks_have_fewer_colours_when_room_is_short(LevelDifficulty difficulty, int emptyCells, int most)
    {
        Start(Step(1_000_000, 3, 8, difficulty));
        // Equality demands two things of a hundred sets: no stack has more colours than this, and
        // at least one has as many.
        Assert.Equal(most, MostColors(emptyCells));
    }

    [Fact]
    public void Help_takes_colours_out_of_the_stacks()
    {
        Start(Step(1_000_000, 3, 8));
        // This switch holds for all the sets until it is turned off, while SpawnEasyOverride below
        // is spent by a single set.
        Spawning.SpawnMediumOverride = true;
        Assert.Equal(2, MostColors());
        Spawning.SpawnMediumOverride = false;
        Spawning.SetupEasyTray(true, false, 0);
        Assert.Equal(2, MostColors());
        // The help lasts for 40 sets. The next line draws exactly those, and the one after it
        // finds three colours again.
        Spawning.SetupEasyTray(false, true, 40);
        Assert.Equal(1, MostColors(sets: 40));
        Assert.Equal(3, MostColors());
        Spawning.SpawnEasyOverride = true;
        Assert.Equal(1, MostColors(sets: 1));
        Assert.Equal(3, MostColors());
    }

    [Fact]
    public void The_first_set_has_a_short_stack_that_matches_another()
    {
        Start(Step(1_000_000, 3, 8));
        for (int i = 0; i < 50; i++)
        {
            var pieces = Spawning.GetNext(true, 3, ManyCells, []);
            // The two indices name a short stack of one colour and the stack whose top tile, the
            // last in the array, has that colour.
            var (easy, other) = (pieces[Spawning.TutorialIndices[0]], pieces[Spawning.TutorialIndices[1]]);
            Assert.NotSame(easy, other);
            Assert.InRange(easy.Length, 3, 4);
            Assert.All(easy, type => Assert.Equal(other[^1], type));
        }
    }

    [Fact]
    public void Who_shuffles_twice_within_a_minute_gets_a_stack_that_fits()
    {
        Start(Step(1_000_000, 3, 3));
        int fitting = 0;
        for (int i = 0; i < 50; i++)
        {
            // More than a minute passes, so the shuffles of the round before no longer count and
            // the next one is a first shuffle again.
            _level.Player.Wait(61);
            Shuffle();
            Assert.False(SpawningAlgorithm.SmartRefreshUsed);
            _level.Player.Wait(1);
            fitting += Shuffle().Exists(piece => piece[^1] == HexType.Blue) ? 1 : 0;
        }
        // Chance still has a part in it, so up to ten misses in fifty are let through.
        Assert.InRange(fitting, 40, 50);

        List<HexType[]> Shuffle()
        {
            // One set uses this up, so it is set before each shuffle.
            Spawning.SpawnEasyOverride = true;
            return Spawning.GetNext(false, 3, ManyCells, [HexType.Blue]);
        }
    }

    [Fact]
    public void The_last_cell_is_offered_stacks_that_are_too_good_to_lose()
    {
        Start(Step(1_000_000, 3, 3, LevelDifficulty.Hard));
        Next(emptyCells: 1);
        Assert.False(SpawningAlgorithm.DidGetPowerupPieces);
        _level.Board.SmartTrayJson.SetValue("""{"IsEnabled":true,"IsPowerUpEngagementAlgoEnabled":true}""");
        // The tray settings are read from the JSON here; setting the text alone comes too early to
        // be checked.
        _level.Board.SmartTrayConfig.FetchComplete();
        string[] sets = [.. Enumerable.Range(0, 20).Select(_ => string.Join(' ', Next(emptyCells: 1).Select(Text)))];
        Assert.True(SpawningAlgorithm.DidGetPowerupPieces);
        // Digits are colours from the bottom up: 0 is red, 1 green, 2 blue. "1100 1111111 2222222"
        // would pass: red fits the two red tiles beside the free cell and bares green, and the
        // others are long stacks of the colours shown far away.
        Assert.All(sets, set => Assert.Matches("^1{2,3}0{2,3} 1{7,8} 2{7,8}$", set));
    }

    /// <summary>Broken steps still give a tray.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(8, 8)]
    public void Any_step_gives_stacks(int typesInStack, int types)
    {
        Start(Step(1_000_000, typesInStack, types));
        for (int i = 0; i < 100; i++)
            Assert.All(Next(), Assert.NotEmpty);
    }

    public void Dispose() => _level.Dispose();

    static DifficultyThreshold Step(int hexCount, int typesInStack, int types, LevelDifficulty difficulty = LevelDifficulty.Hard) =>
        new()
        {
            HexCount = hexCount,
            MaxTypesInStack = typesInStack,
            MaxTypes = types,
            Difficulty = difficulty,
        };

    static string Text(HexType[] piece) => string.Concat(piece.Select(HexTypes.IntFromType));

    void Start(params DifficultyThreshold[] steps)
    {
        // The steps are measured against this count, so it has to start from nought for their
        // limits to hold.
        _level.Board.TotalHexCreatedInLevel.SetValue(0);
        Spawning.Init(new() { Thresholds = steps });
    }

    List<HexType[]> Next(int count = 3, int emptyCells = ManyCells) => Spawning.GetNext(false, count, emptyCells, []);

    int MostColors(int emptyCells = ManyCells, int sets = 100) =>
        Enumerable.Range(0, sets).Max(_ => Next(emptyCells: emptyCells).Max(piece => piece.Distinct().Count()));
}
