/*
 * Checks the stored variables `DBInt`, `DBFloat`, `DBBool` and `DBString` together with
 * `DBManager`, which exports and imports them by collection. Variables reach the store by their
 * key, so the tests create a second object with the same key to see what was really kept.
 * `DBManager` is static and has to be opened on a store before the first variable is created.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.Tests.App;

public sealed class VariableTests
{
    readonly Preferences _store = new();

    /// <summary>
    /// xUnit creates the class anew for each test case, so every case begins with an empty store.
    /// </summary>
    public VariableTests() => DBManager.Open(_store);

    [Fact]
    public void A_persisted_variable_comes_back_as_it_was_left()
    {
        new DBInt("coins", DBCollection.UserState).ApplyChange(7);
        new DBFloat("revenue", DBCollection.Analytics).SetValue(2.5f);
        new DBBool("music", DBCollection.Others, defaultValue: true).SetValue(false);
        new DBString("name", DBCollection.UserState).ApplyChange("Tessa");

        // The default of 100 differs from the 7 that was left, so a variable that ignored the
        // store would be noticed.
        Assert.Equal(7, new DBInt("coins", DBCollection.UserState, 100).Value);
        Assert.Equal(2.5f, new DBFloat("revenue", DBCollection.Analytics).Value);
        Assert.False(new DBBool("music", DBCollection.Others, defaultValue: true));
        Assert.Equal("Tessa", new DBString("name", DBCollection.UserState));
    }

    [Fact]
    public void What_is_only_tried_out_is_gone_afterwards_and_was_never_kept()
    {
        var coins = new DBInt("coins", DBCollection.UserState, 100);
        coins.SetValue(7);
        var name = new DBString("name", DBCollection.UserState, "Tessa");
        DBManager.BeginScratch();
        coins.ApplyChange(-5);
        name.SetValue("Leo");
        // While scratch is on, `coins` shows 7 - 5 = 2, but the store still holds 7 and has no
        // entry for `name`.
        Assert.Equal((2, 7, false), (coins.Value, _store.GetInt("coins"), _store.Has("name")));

        DBManager.EndScratch();

        Assert.Equal((7, "Tessa"), (coins.Value, name.Value));
        // After the scratch, changes must reach the store again: 7 + 1 = 8.
        coins.ApplyChange(1);
        Assert.Equal(8, _store.GetInt("coins"));
    }

    [Fact]
    public void A_variable_never_stored_starts_at_its_default_and_stores_nothing_by_itself()
    {
        Assert.Equal(5, new DBInt("lives", DBCollection.UserState, 5).Value);
        // Without `resetToDefaultOnPlay` an absent value is read as 0, although the default is 5.
        Assert.Equal(0, new DBInt("lives", DBCollection.UserState, 5, resetToDefaultOnPlay: false).Value);
        Assert.False(_store.Has("lives"));

        var lives = new DBInt("lives", DBCollection.UserState, 5);
        // The first new default is taken over as the value and stored. The second one changes just
        // `DefaultValue`, so 8 stays.
        lives.SetDefaultValue(8);
        lives.SetDefaultValue(9);
        Assert.Equal((8, 9, 8), (lives.Value, lives.DefaultValue, _store.GetInt("lives")));
    }

    /// <summary>
    /// The columns after the value are what the four variables hold after the import; they begin
    /// with 3, 2, true and "old". An int 7 reaches the int and the float and turns the flag to 0,
    /// while 2.5 fits the float alone and null fits none.
    /// </summary>
    [Theory]
    [InlineData(7, 7, 7f, 0, "old")]
    [InlineData(1L, 1, 2f, 1, "old")]
    [InlineData(2.5, 3, 2.5f, 1, "old")]
    [InlineData(true, 3, 2f, 1, "old")]
    [InlineData("new", 3, 2f, 1, "new")]
    [InlineData(null, 3, 2f, 1, "old")]
    public void An_import_changes_only_variables_that_its_value_fits(object? value, int number, float real, int flag, string text)
    {
        var variables = new IDBVariable[]
        {
            new DBInt("int", DBCollection.UserState, 3),
            new DBFloat("float", DBCollection.UserState, 2),
            new DBBool("bool", DBCollection.UserState, true),
            new DBString("string", DBCollection.UserState, "old"),
        };
        // Gives one and the same value to all four keys, so that each variable has to decide for
        // itself.
        DBManager.LoadJsonData(DBManager.GetJsonData(DBCollection.UserState).Keys.Select(key => KeyValuePair.Create(key, value)));
        Assert.Equal([number, real, flag, text], variables.Select(variable => variable.GetValue()));
    }

    [Fact]
    public void A_record_that_cannot_be_read_begins_anew_and_its_text_is_kept_elsewhere()
    {
        var variable = new DBString("cards", DBCollection.UserState);
        variable.Change<List<int>>(cards => cards.Add(3));
        Assert.Equal([3], variable.Read<List<int>>());

        // `[3,` breaks off and cannot be read. The next `Change` therefore starts from an empty
        // list, giving `[4]`, and the broken text moves to the key with `.unreadable` behind it.
        variable.SetValue("[3,");
        variable.Change<List<int>>(cards => cards.Add(4));
        Assert.Equal(("[4]", "[3,"), (variable.Value, _store.GetText("cards.unreadable")));
    }

    [Theory]
    [InlineData(-5, 1)]
    [InlineData(7, 7)]
    [InlineData(int.MaxValue, 100)]
    public void No_number_leads_beyond_its_bounds(int number, int kept)
    {
        // Creates a new variable at each call, so its value is read from the store again.
        DBInt Level() => new("level", DBCollection.UserState, 1) { Least = 1, Most = 100 };
        // Written past the variable, so the store really holds a number out of bounds. Reading
        // must bring it within 1 to 100, and so must `SetValue` before it stores.
        _store.SetInt("level", number);
        Assert.Equal(kept, Level().Value);
        Level().SetValue(number);
        Assert.Equal(kept, _store.GetInt("level"));
    }

    [Fact]
    public void A_value_that_does_not_fit_costs_only_itself()
    {
        var lives = new DBInt("lives", DBCollection.UserState, 5);
        // 5,000,000,000 is greater than an int can hold, so `lives` keeps its 5. The entries after
        // it are still handled: `coins` has no variable yet, but its 12 is stored and found by the
        // one created later.
        DBManager.LoadJsonData(
            new Dictionary<string, object?>
            {
                ["lives"] = 5_000_000_000,
                ["unknown"] = new Dictionary<string, object?>(),
                ["pieces"] = new List<object?>(),
                ["coins"] = 12L,
            }
        );
        Assert.Equal(5, lives.Value);
        Assert.Equal(12, new DBInt("coins", DBCollection.UserState).Value);
        Assert.False(_store.Has("unknown") || _store.Has("pieces"));
    }

    [Fact]
    public void No_document_changes_what_never_leaves_the_device()
    {
        var user = new DBString("UserId", DBCollection.Local, "me");
        DBManager.LoadJsonData(new Dictionary<string, object?> { ["UserId"] = "you" });
        Assert.Equal("me", user);
    }

    [Fact]
    public void The_players_state_takes_the_live_events_along_and_gives_up_what_is_too_large()
    {
        // Creating a variable is enough to make it part of the export. Live events alone do not
        // fill the player's state; they join once it has a variable of its own.
        _ = new DBString("event", DBCollection.LiveoOps, "week 3");
        Assert.Empty(DBManager.GetJsonData(DBCollection.UserState));

        _ = new DBBool("started", DBCollection.UserState, true);
        _ = new DBString("first", DBCollection.UserState, new('a', 600_000));
        _ = new DBString("second", DBCollection.UserState, new('b', 600_000));
        _ = new DBString("third", DBCollection.UserState, new('c', 400_000));
        // The three long texts have 1,600,000 characters together. Giving up `first` leaves
        // 1,000,000, and the small entries stay.
        Assert.Equal(["started", "second", "third", "event"], DBManager.GetJsonData(DBCollection.UserState).Keys);
        Assert.Equal(1, DBManager.GetJsonData(DBCollection.UserState)["started"]);
    }

    [Fact]
    public void Two_variables_with_one_key_share_what_is_stored_but_only_the_first_hears_an_import()
    {
        var first = new DBInt("streak", DBCollection.UserState);
        var second = new DBInt("streak", DBCollection.UserState);
        DBManager.LoadJsonData(new Dictionary<string, object?> { ["streak"] = 4 });
        Assert.Equal((4, 0), (first.Value, second.Value));
        // The import had stored the 4, but this object still showed the 0 it began with; `Load`
        // fetches it.
        second.Load();
        Assert.Equal(4, second.Value);
    }
}
