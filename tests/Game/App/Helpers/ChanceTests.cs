/*
 * Checks the two sources of chance: Noise, which is worked out from a number and a seed alone, and
 * the list helpers Shuffle and Random, which draw on the seed of the running player. Fixed results
 * and repeated runs show that the same seed leads to the same game.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class ChanceTests
{
    /// <summary>
    /// These results are fixed values, so a change to the formula shows here even if it still looks
    /// random.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 56)]
    [InlineData(1, 0, 9)]
    [InlineData(0, 1, 91)]
    public void Noise_is_the_same_everywhere(int number, int seed, int expected) =>
        Assert.Equal(expected, Noise.Random(number, seed, 0, 100));

    [Fact]
    public void Noise_stays_in_its_range()
    {
        // Runs from -5000 to 4999 with a negative seed, so a remainder below zero would show. The
        // upper bound 13 is excluded, and 10, 11 and 12 all have to occur.
        var results = Enumerable.Range(-5000, 10_000).Select(number => Noise.Random(number, -7, 10, 13)).ToList();
        Assert.Equal([10, 11, 12], results.Distinct().Order());
    }

    [Fact]
    public void A_game_with_the_same_seed_shuffles_the_same()
    {
        var first = Play(1);
        Assert.Equal(first, Play(1));
        Assert.NotEqual(first, Play(2));
        // The first 20 entries are the shuffled list, with nothing lost or doubled. The entry
        // after them is the single draw and is left out.
        Assert.Equal(Enumerable.Range(0, 20), first.Take(20).Order());

        static List<int> Play(int seed)
        {
            // The player has to be running while the list is shuffled, as it carries the seed. It
            // is disposed before the next one starts.
            using var player = new Player(
                device =>
                {
                    Statics.Begin(device);
                    return null;
                },
                seed: seed
            );
            var list = Enumerable.Range(0, 20).ToList();
            list.Shuffle();
            return [.. list, list.Random()];
        }
    }

    [Fact]
    public void Nothing_can_be_chosen_from_nothing()
    {
        var failure = Assert.Throws<IndexOutOfRangeException>(() => new List<int>().Random());
        // The text is checked too, since an empty list would otherwise be hard to tell from any
        // other wrong index.
        Assert.Equal("List needs at least one entry to call Random()", failure.Message);
    }
}
