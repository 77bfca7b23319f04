/*
 * Covers the way to the support desk: the data sent with a ticket, a letter that cannot be sent at
 * once, the mark for unread answers, and the answers in each language. The game starts as for a
 * new player, so the constructor accepts either the menu or a running level. Open puts the letter
 * view straight onto the screen and Press taps its button, which works from both places.
 */
using System.Globalization;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Messaging;
using TessaSort.Screens;
using TessaSort.Services;

namespace TessaSort.Tests.Messaging;

public sealed class SupportTests : IDisposable
{
    /// <summary>
    /// Taken before a test changes it, because the culture would otherwise stay with the thread.
    /// </summary>
    readonly CultureInfo _culture = CultureInfo.CurrentCulture;
    readonly Player _player;
    Game _game = null!;

    public SupportTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = new(device);
        });
        _player.WaitUntil(() => _game.App.MainMenu.IsFilled || _game.Level.GameState.GameLoop is not null);
    }

    string Folder => Path.Combine(_player.Device.DataFolder, "letters");

    public void Dispose()
    {
        // Restored before anything that can fail, so that a failing test does not hand its commas
        // on to the next.
        CultureInfo.CurrentCulture = _culture;
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// The edges are tried from both sides: exactly 5 is still a Minnow, and one cent more makes a
    /// Dolphin.
    /// </summary>
    [Theory]
    [InlineData(0, "Freemium", "0")]
    [InlineData(5, "Minnow", "5")]
    [InlineData(5.01f, "Dolphin", "5.01")]
    [InlineData(50.01f, "Whale", "50.01")]
    public void A_ticket_has_51_fields_that_read_the_same_on_every_machine(float spent, string category, string number)
    {
        // The invariant culture cannot be changed, but its clone can. With a decimal comma and
        // dotted dates, a number or date written without a fixed culture would show, as 5,01
        // instead of 5.01.
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (culture.NumberFormat.NumberDecimalSeparator, culture.DateTimeFormat.ShortDatePattern) = (",", "dd.MM.yyyy");
        CultureInfo.CurrentCulture = culture;
        _game.App.TotalIAPRevenue.SetValue(spent);
        // A developer's build calls itself what it likes.
        _game.HelpShift.PreviousAppVersions.Change<PreviousAppVersionData>(versions => versions.Add("1.2-beta", default));
        var ticket = _game.HelpShift.GetTicketConfigs();
        var fields = (Dictionary<string, object>)ticket["cifs"];
        var more = (Dictionary<string, string>)ticket["customMetadata"];
        // The 51 fields are 8 and 43. Adding one to the ticket means changing the count here.
        Assert.Equal((8, 43), (fields.Count, more.Count));
        Assert.Equal((category, number), (more["player_spending_category"], more["player_iap_ltv"]));
        Assert.Equal(
            ("NA", "0", "None", "undefined"),
            (more["days_since_last_iap_bought"], more["pending_iap"], more["connected_platform"], more["last_displayed_ad_format"])
        );
        // A version that is not made of numbers is left out, without spoiling the others in the
        // list.
        Assert.DoesNotContain("beta", more["previous_app_versions"]);
        Assert.StartsWith("1.0.0, 06/15/2026", more["previous_app_versions"]);
    }

    [Fact]
    public void A_letter_is_kept_until_it_has_arrived()
    {
        _game.Remote.Outside.Settings.Failures.Support = Failure.Offline;
        Open();
        _player.Type("My chest \"stayed\" closed.");
        Press();
        // The view stays open because the letter did not get through.
        Assert.NotNull(_player.World.Root.Find<SupportLetterView>());
        _player.KillAndRestart();
        _player.Wait(1);
        Open();
        // Nothing is typed this time, so the text can only come from the kept draft. The failure
        // was set on the game that was killed, and the new one can send.
        Press();
        string letter = File.ReadAllText(Assert.Single(Directory.GetFiles(Folder)));
        Assert.Equal("My chest \"stayed\" closed.", ((Dictionary<string, object?>)Json.Read<object>(letter))["Text"]);
        // The draft is emptied only now that the letter has arrived. Otherwise he would find it
        // there again and send it twice.
        Assert.Equal("", _game.HelpShift.Draft.Value);
        Assert.NotNull(_player.World.Root.Find<SupportThanksView>());
        _game.Remote.Outside.Forget();
        Assert.Empty(Directory.GetFiles(Folder));
    }

    [Fact]
    public void Unread_answers_wait_at_the_settings_until_he_looks()
    {
        // A new player would be in a level, so the debugger's options take him to 25 and to the
        // menu.
        _game.App.DebuggerOptions.Set("Level", 25);
        _game.App.DebuggerOptions.Run("Main menu");
        _player.WaitForMenu(0);
        _game.Screens.UnreadMessages.SetValue(71);
        _player.Frame();
        // The menu can hold several alerts. The right one is active, unread and sits on the button
        // with the gear.
        var waiting = _player
            .Find<MainMenuView>()
            .FindAll<Alert>()
            .Single(static alert =>
                alert is { IsActive: true, IsUnread: true } && alert.FindAbove<RoundButton>()?.Icon is Art { Name: "gear" }
            );
        _game.Screens.OpenSupport!();
        _player.Frame();
        // The same alert is asked again after opening support, one frame later, without a restart
        // or an answer from outside.
        Assert.False(waiting.IsActive);
    }

    [Fact]
    public void Every_language_has_its_own_answers_to_the_same_questions()
    {
        var languages = _game.App.LocalizationSystem.LanguageList;
        var answers = languages.Select(language => _game.Remote.Outside.Support.GetAnswers(language.Language)).ToArray();
        Assert.All(answers, list => Assert.Equal(answers[0].Count, list.Count));
        // No answer may occur twice, not even across languages, so a text copied over untranslated
        // fails here.
        Assert.Distinct(answers.SelectMany(static list => list).Select(static entry => entry.Answer));
    }

    void Open()
    {
        _player.World.Root.Add(new SupportLetterView(_game.HelpShift));
        _player.Wait(0.5f);
    }

    void Press()
    {
        // Single throws if there is no such button or more than one, so the wrong one is never
        // pressed.
        _player.Tap(_player.Find<SupportLetterView>().FindAll<Button>().Single(static button => button.Text == "Done"));
        _player.Wait(0.5f);
    }
}
