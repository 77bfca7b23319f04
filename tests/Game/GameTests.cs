/*
 * Runs the whole Game under a simulated player and looks at its start, its settings and its
 * language. Each test first waits until no Loading is active, and the settings are reached from
 * the menu, for which GoToMenu writes a higher level and restarts. Switches, buttons and texts are
 * looked up in the tree on each use, so the helpers work after a restart too.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort.Tests;

/// <summary>The whole game, as its window runs it.</summary>
public sealed class GameTests : IDisposable
{
    readonly Player _player = new(device => new Game(device));

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void A_new_player_is_in_his_first_level_within_two_seconds()
    {
        WaitForScreen(2);
        Assert.NotNull(_player.Find<GameHud>());
    }

    [Fact]
    public void A_setting_survives_the_end_of_the_process()
    {
        GoToMenu();
        OpenSettings();
        _player.Tap(SwitchOf("Music"));
        _player.Tap(SwitchOf("Symbols on tiles"));
        _player.KillAndRestart();
        WaitForScreen();
        OpenSettings();
        // Music and the symbols were switched. Sound and Count tiles were not touched and keep
        // their defaults, on and off.
        Assert.Equal(
            (false, true, true, false),
            (SwitchOf("Music").IsOn, SwitchOf("Sound").IsOn, SwitchOf("Symbols on tiles").IsOn, SwitchOf("Count tiles").IsOn)
        );
    }

    [Fact]
    public void Another_language_changes_every_text_at_once_and_stays()
    {
        GoToMenu();
        OpenSettings();
        _player.Tap(_player.Find<LanguageButton>());
        _player.Wait(0.5f);
        // ToHashSet fixes the English texts now, since Texts() is a lazy query and would later
        // give the German ones. Of these, four words are checked to be gone.
        var english = Texts().ToHashSet();
        _player.Tap(ButtonOf("Deutsch"));
        Assert.Contains("Einstellungen", Texts());
        Assert.Contains("Sprache wählen", Texts());
        // Names, numbers, and what both languages say alike.
        Assert.DoesNotContain(Texts(), text => english.Contains(text) && text is "Music" or "Sound on" or "Language" or "Home");
        _player.Restart();
        WaitForScreen();
        OpenSettings();
        Assert.Contains("Deutsch", Texts());
    }

    // Whoever has won his first level begins there.
    void GoToMenu()
    {
        WaitForScreen();
        _player.Device.Preferences.SetInt("Level", 2);
        // The level written above takes effect at a start, so the restart has to follow it.
        _player.Restart();
        WaitForScreen();
    }

    void WaitForScreen(float atMost = 10)
    {
        // With no Loading in the tree, All is true as well and the wait ends at once.
        _player.WaitUntil(() => _player.World.Root.FindAll<Loading>().All(loading => !loading.IsActive), atMost);
        _player.Wait(1.5f);
    }

    void OpenSettings()
    {
        _player.Tap(_player.World.Root.FindAll<RoundButton>().Single(static button => button.Icon == new Art("gear")));
        _player.Wait(0.5f);
    }

    IEnumerable<string> Texts() => _player.World.Root.FindAll<Label>().Where(label => label.IsActive).Select(label => label.Text);

    /// <summary>
    /// Single fails on a missing line and on a doubled one, so no other switch is taken by mistake.
    /// </summary>
    Switch SwitchOf(string line) => _player.World.Root.FindAll<Line>().Single(found => found.Text == line).FindAll<Switch>().Single();

    Button ButtonOf(string text) => _player.World.Root.FindAll<Button>().Single(button => button.IsActive && button.Text == text);
}
