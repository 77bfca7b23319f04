/*
 * Checks the island files and the arithmetic of building. IslandRecipe reads a recipe from the
 * worlds folder or from text in the test, and a MetaWorld made from it takes tiles through Consume
 * or SetState and spends them on its objects in order. The helper Island makes such a world from a
 * list of costs, and one test lets a finished island run in a Player to watch it move.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Meta;

namespace TessaSort.Tests.Meta;

public sealed class IslandTests
{
    // From the first to the last.
    static readonly string[] Order =
    [
        "harbour",
        "camping",
        "themepark",
        "japan",
        "london",
        "egypt",
        "paris",
        "beach",
        "farm",
        "west",
        "aero",
        "lodge",
        "hellas",
        "cove",
        "turkiye",
        "buses",
        "italy",
        "moon",
        "liberty",
        "storybook",
    ];

    [Fact]
    public void All_islands_can_be_read_and_each_costs_200_more_than_the_last()
    {
        var errors = new List<LogLine>();
        Log.Written += errors.Add;
        foreach (string file in Directory.GetFiles(Assets.PathOf("worlds")))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            var island = IslandRecipe.Find(name)!;
            // IndexOf gives -1 for a file that is not in the row, and then its cost is not
            // checked. In the row harbour must cost 1000, japan at index 3 must cost 1600 and
            // storybook at index 19 must cost 4800.
            int number = Array.IndexOf(Order, name);
            if (number >= 0)
                Assert.Equal((name, 1000 + 200 * number), (name, island.Cost));
            if (island.Count > 0)
                Assert.InRange(island.Count, 8, 9);
            // In the list its last layer is the edge of its white name.
            var edge = IslandRecipe.ColorOf(island.Ground.Layers[^1]);
            Assert.True(edge.Brightness < 0.7f, $"Nobody can read the name of {name}.");
        }
        Log.Written -= errors.Add;
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData("no island")]
    [InlineData("""{ "Objects": 4 }""")]
    public void What_is_no_island_gives_none(string text) => Assert.Null(IslandRecipe.Read("odd", text));

    [Fact]
    public void A_file_from_elsewhere_has_limits()
    {
        string land = """{ "Outline": [[1e30, 1e30], [1e30, 1e30], [0], []] }""";
        string toy = """{ "Toy": "Crates", "At": [1e30], "Scale": 1e30, "Cost": 2000000000 }""";
        string many = string.Join(", ", Enumerable.Repeat(toy, 500));
        var island = IslandRecipe.Read(
            "odd",
            $$"""
            { "Ground": { "Corners": 1000000, "Drips": 1e30, "Top": "?", "Lands": [{{land}}], "Layers": [] }, "Sky": [],
              "Objects": [{ "Toy": "ToString" }, { "Toy": "Nothing", "Cost": 5 }, {{many}}] }
            """
        )!;
        Assert.InRange(island.Count, 1, 64);
        // Two such toys at 2000000000 would already exceed an int, so a plain sum could turn
        // negative.
        Assert.True(island.Cost > 0);
        var world = new MetaWorld(island);
        world.CompleteWorld();
        Assert.Equal(0, world.Remaining);
    }

    [Fact]
    public void What_is_left_over_goes_into_the_next_thing()
    {
        var world = Island(100, 50, 200);

        Assert.False(world.Consume(30));
        Assert.True(world.Consume(150));
        // The first 30 leave 70 of the first thing. The 150 then pay those 70 and the 50 of the
        // second, and the last 30 bring the third from 200 to 170.
        Assert.Equal([0, 0, 170], world.Objects.Select(item => item.Remaining));
        Assert.True(world.Consume(1000));
        Assert.False(world.Consume(10));
    }

    [Theory]
    [InlineData(175, 0, 2, 175)]
    [InlineData(400, 50, 3, 0)]
    public void What_was_built_before_stands_there(int spent, int left, int finished, int remaining)
    {
        var world = Island(100, 50, 200);
        // SetState returns what the island has no use for: 400 pay the 350 that it costs and 50
        // are left, while 175 finish two things and put 25 into the third.
        Assert.Equal(left, world.SetState(spent));
        Assert.Equal((finished, remaining), (world.CompletedObjectsCount, world.Remaining));
        world.LockWorld();
        Assert.Equal(350, world.Remaining);
    }

    [Fact]
    public void Prices_are_counted_thing_by_thing()
    {
        // The things of 100 and 20 count, although the one of 150 between them is too dear for
        // 120.
        Assert.Equal(2, Island(100, 150, 20).GetObjectsCanBeCompletedCount(120));
        var world = Island(100, 300);
        Assert.False(world.ApplyCost([5]));
        Assert.True(world.ApplyCost([5, 7]));
        Assert.Equal(12, world.Remaining);
    }

    [Fact]
    public void Finished_things_live_and_stand_where_they_stood()
    {
        var world = new MetaWorld(IslandRecipe.Find("harbour")!);
        using var player = new Player(device =>
        {
            device.World.Root.Add(world);
            return null;
        });
        world.Consume(world.TotalCost);
        player.Wait(2);
        List<string> moments = [];
        for (int i = 0; i < 100; i++)
        {
            player.Wait(0.2f);
            moments.Add(Places());
        }
        // One thing after the other, and without a graphics card the picture rests in between.
        Assert.InRange(moments.Distinct().Count(), 8, 30);
        // Places writes positions and scales as text, so equal texts mean an equal picture. The
        // commonest one must fill 70 to 90 of the 100 moments, so the island rests for most of
        // these 20 seconds.
        Assert.InRange(moments.CountBy(static moment => moment).Max(static moment => moment.Value), 70, 90);
        Assert.Empty(player.Errors);

        string Places() => string.Join(" ", world.FindAll<Node>().Select(node => $"{node.WorldPosition:0.000} {node.Scale:0.000}"));
    }

    static MetaWorld Island(params int[] costs)
    {
        var toys = costs.Select((cost, i) => $$"""{ "Toy": "Cone", "At": [{{i}}, 0], "Cost": {{cost}} }""");
        return new(IslandRecipe.Read("test", $$"""{ "Objects": [{{string.Join(", ", toys)}}] }""")!);
    }
}
