/*
 * Pins down the JSON that Json writes and how forgivingly it reads. Values are written, compared
 * with an exact text, read back and written again; hand-made texts then show what may be missing,
 * null, unknown or loosely spelled, and which faults throw. The small types at the end carry
 * defaults that differ from zero, so a test can tell a member that was left out from one that was
 * read. Where an error is reported instead of thrown, a Player made beforehand collects it.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;

namespace TessaSort.Engine.Tests.Storage;

public sealed class JsonTests
{
    /// <summary>
    /// Fields are written, an inherited one first. Properties appear if they belong to a record's
    /// constructor or carry JsonInclude, so Basket.Count and Marked.Hidden are missing.
    /// Floating-point numbers keep a ".0" to stay apart from whole ones, and an enum without a
    /// converter is a number as a value but a name as a key.
    /// </summary>
    public static readonly TheoryData<object?, string> Values = new()
    {
        {
            new Basket(),
            """{"Id":7,"Kind":1,"Taste":"Sour","Fruits":["pear"],"Price":{"Coins":3,"Gems":2},"Note":null,"Limit":null,"Weight":0.5}"""
        },
        { new Goal(2, "ice"), """{"Kind":2,"Name":"ice"}""" },
        {
            new Spot(1, 2) { Height = 0.5f },
            """{"Row":1,"Column":2,"Height":0.5}"""
        },
        {
            new Marked { Shown = 1, Hidden = 2 },
            """{"Shown":1}"""
        },
        { new Vector2(1, -2.5f), """{"x":1.0,"y":-2.5}""" },
        { new Vector3(1, 2, 3), """{"x":1.0,"y":2.0,"z":3.0}""" },
        { new Color(1, 0.5f, 0), """{"r":1.0,"g":0.5,"b":0.0,"a":1.0}""" },
        { new[] { 0.1f, 5, 1e20f }, "[0.1,5.0,1E+20]" },
        {
            new Dictionary<string, object?>
            {
                ["b"] = 5,
                ["a"] = 5.0,
                ["c"] = null,
            },
            """{"b":5,"a":5.0,"c":null}"""
        },
        {
            new Dictionary<Fruit, int> { [Fruit.Pear] = 4 },
            """{"Pear":4}"""
        },
        {
            new List<int?> { 1, null },
            "[1,null]"
        },
        {
            "Grüße <b>日本</b> \"&'\n",
            """
                "Grüße <b>日本</b> \"&'\n"
                """
        },
        { null, "null" },
    };

    [Theory]
    [MemberData(nameof(Values), DisableDiscoveryEnumeration = true)]
    public void A_value_becomes_its_text_and_comes_back(object? value, string text)
    {
        Assert.Equal(text, Json.Write(value));
        // Most of these types have no equality by value, so the value read back is compared by
        // writing it again. Read is generic and the type is known only at run time, hence the
        // reflection, which needs Read to have a single public overload. Null has no type to ask
        // for and is only written.
        if (value is not null)
            Assert.Equal(
                text,
                Json.Write(typeof(Json).GetMethod(nameof(Json.Read))!.MakeGenericMethod(value.GetType()).Invoke(null, [text]))
            );
    }

    [Fact]
    public void An_edited_text_may_be_incomplete_commented_and_loosely_written()
    {
        var basket = Json.Read<Basket>(
            """
            {
              // Sold out in summer.
              "Kind": "fig",
              "Taste": "sweet",
              "Price": { "Gems": 9, },
              "Fruits": ["plum", "fig"],
              "Unknown": [{ "x": 1 }],
            }
            """
        );

        // Id is not in the text and keeps its 7. Enum names are matched without regard to case,
        // and Kind takes a name although it is written as a number.
        Assert.Equal((7, Fruit.Fig, Taste.Sweet), (basket.Id, basket.Kind, basket.Taste));
        // The 3 comes from Basket's initializer, as a new Price has 0 coins: reading fills in the
        // defaults of the basket rather than starting from an empty Price.
        Assert.Equal((3, 9), (basket.Price.Coins, basket.Price.Gems));
        // A list, unlike an object, is replaced and not merged: the default "pear" is gone.
        Assert.Equal(["plum", "fig"], basket.Fruits);
        // Alpha counts as 1 when left out, the other channels as 0.
        Assert.Equal(new Color(0.5f, 0, 0, 1), Json.Read<Color>("""{"r":0.5}"""));
        Assert.Equal("{\n  \"Kind\": 1,\n  \"Name\": \"\"\n}", Json.Write(new Goal(1), indented: true));
    }

    [Fact]
    public void A_null_where_none_can_be_counts_as_left_out()
    {
        var basket = Json.Read<Basket>(
            """
            {
              "Id": null, "Kind": null, "Taste": null, "Price": { "Coins": null, "Gems": 5 }, "Weight": null, "Limit": 4,
              "Fruits": [null, "fig", null], /* This one can. */ "Limit": null,
            }
            """
        );

        Assert.Equal((7, Fruit.Pear, Taste.Sour, 0.5), (basket.Id, basket.Kind, basket.Taste, basket.Weight));
        Assert.Equal((3, 5), (basket.Price.Coins, basket.Price.Gems));
        // A null in a list of non-nullable strings is dropped, and so is a null basket in the list
        // below.
        Assert.Equal(["fig"], basket.Fruits);
        // Limit stands in the text twice, first 4 and then null. The later one wins, and since the
        // field is nullable its null is taken at its word.
        Assert.Null(basket.Limit);
        Assert.Equal(7, Json.Read<List<Basket>>("""[null, { "Fruits": null, "Price": null }]""").Single().Id);
        Assert.Equal("ice", Json.Read<Goal>("""{ "Kind": null, "Name": "ice" }""").Name);
        // NaN comes back as the default 0.5, so what is written for it reads like a value left
        // out.
        Assert.Equal(0.5, Json.Read<Basket>(Json.Write(new Basket { Weight = double.NaN })).Weight);
    }

    [Fact]
    public void An_entry_with_a_name_that_nobody_knows_is_left_out_as_a_whole()
    {
        using var player = new Player(_ => null);
        var baskets = Json.Read<List<Basket>>(
            """[{ "Id": 1, "Kind": "rock" }, { "Id": 2, "Fruits": ["plum", "rock"] }, { "Id": 3, "Kind": 99 }]"""
        );

        // Only basket 1 is dropped, for "rock" is no Fruit. In basket 2 it is a plain string, and
        // the number 99 passes although no Fruit has it. At the top level, with no list to drop
        // the entry from, the same name throws, as a later test shows.
        Assert.Equal([2, 3], baskets.Select(basket => basket.Id));
        Assert.Equal(["plum", "rock"], baskets[0].Fruits);
        Assert.Equal((Fruit)99, baskets[1].Kind);
        Assert.Contains("rock", Assert.Single(player.Errors).Message);
    }

    [Fact]
    public void A_text_of_unknown_shape_becomes_a_tree_that_keeps_the_kinds_of_numbers()
    {
        // The whole number is 2^53 + 1, which a double cannot hold, so it survives only if whole
        // numbers are read as long.
        const string text = """{"whole":9007199254740993,"float":5.0,"list":[true,null,"a",{"deep":[]}]}""";

        var tree = Json.Read<Dictionary<string, object?>>(text);

        Assert.Equal(9007199254740993L, tree["whole"]);
        Assert.Equal(5.0, tree["float"]);
        Assert.Equal("a", Assert.IsType<List<object?>>(tree["list"])[2]);
        Assert.Equal(text, Json.Write(tree));
        Assert.Equal(text, Json.Write(Json.Read<object>(text)));
    }

    [Theory]
    [InlineData("""{"Price":{"Coins":"many"}}""", "$.Price.Coins")]
    [InlineData("""{"Fruits":["fig",4]}""", "$.Fruits[1]")]
    [InlineData("""{"Taste":"salty"}""", "$.Taste")]
    [InlineData("""{"Kind":"rock"}""", "$.Kind")]
    [InlineData("""{"Kind":true}""", "$.Kind")]
    [InlineData("""{"Weight":{}}""", "$.Weight")]
    [InlineData("""{"Price":{""", "$.Price")]
    [InlineData("""{"Fruits":["\ud800",null]}""", "UTF-16")]
    [InlineData("null", "Basket")]
    [InlineData("", "JSON")]
    public void What_cannot_be_read_says_where(string text, string place)
    {
        using var player = new Player(_ => null);

        Assert.Contains(place, Assert.Throws<JsonException>(() => Json.Read<Basket>(text)).Message);
        Assert.False(Json.TryRead<Basket>(text, out _));
        // Covers both calls above: together they report one error, and none for an empty text.
        Assert.Equal(text.Length > 0 ? 1 : 0, player.Errors.Count);
    }

    /// <summary>
    /// Has no converter, so its values are written as numbers and their order matters: Pear must
    /// stay 1 for the expected texts.
    /// </summary>
    enum Fruit
    {
        Fig,
        Pear,
    }

    [JsonConverter(typeof(JsonStringEnumConverter<Taste>))]
    enum Taste
    {
        Sweet,
        Sour,
    }

    class Thing
    {
        public int Id = 7;
    }

    sealed class Basket : Thing
    {
        public Fruit Kind = Fruit.Pear;
        public Taste Taste = Taste.Sour;
        public List<string> Fruits = ["pear"];
        /// <summary>
        /// Leaves Gems at the 2 that Price gives itself, so the two defaults come from different
        /// places.
        /// </summary>
        public Price Price = new() { Coins = 3 };
        public string? Note = null;
        public int? Limit = null;
        public double Weight = 0.5;

        public int Count => Fruits.Count;
    }

    sealed class Price
    {
        public int Coins;
        public int Gems = 2;
    }

    sealed record Goal(int Kind, string Name = "");

    record struct Spot(int Row, int Column)
    {
        public float Height;
    }

    sealed class Marked
    {
        [JsonInclude]
        public int Shown { get; set; }

        public int Hidden { get; set; }
    }
}
