/*
 * Checks which language is chosen and how keywords turn into texts on buttons, popups and labels.
 * Controls are never handed the LocalizationSystem: they take the current language from shared
 * static state, which Dispose clears after each test. The later tests look up names by ID and see
 * what comes back when there is none.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Tests.App;

public sealed class LanguageTests : IDisposable
{
    /// <summary>
    /// An index outside the list, such as -1 or 99, counts as no choice and leaves it to the
    /// system. Of "de-AT" the language part is enough, while an unsupported or empty system
    /// language gives English.
    /// </summary>
    [Theory]
    [InlineData(-1, "de-AT", "German")]
    [InlineData(-1, "ru", "Russian")]
    [InlineData(-1, "zh-TW", "English")]
    [InlineData(-1, "", "English")]
    [InlineData(3, "de", "Russian")]
    [InlineData(99, "de", "German")]
    public void The_game_speaks_what_the_player_chose_or_else_his_system(int selected, string system, string language) =>
        Assert.Equal(language, new LocalizationSystem(new Int(selected), system).CurrentLanguage.Language);

    [Fact]
    public void Another_language_changes_all_texts_that_can_be_seen_and_the_others_once_they_are_shown()
    {
        var languages = new LocalizationSystem(new Int(), "");
        var button = new Button { KeyWord = GenericPlay };
        var popup = new Popup { KeyWord = GenericLevelNo.With(12), Content = [button] };
        // Hidden from the start, so it shows that a text is brought up to date when its control
        // becomes visible.
        var hidden = new Label { KeyWord = GenericReward, Visible = false };
        using var player = new Player(device =>
        {
            languages.Init();
            device.World.Root.Add(popup);
            device.World.Root.Add(new Canvas { Children = [hidden] });
            return null;
        });
        player.Wait(1);
        Assert.Equal(("Play", "Level 12"), (button.Text, popup.Title));

        languages.SetCurrentLanguage(languages.LanguageList[3]);
        // The argument 12 is kept with the keyword, so the popup's text can be put together again
        // in another language.
        Assert.Equal(("Играть", "Уровень 12"), (button.Text, popup.Title));
        // An argument may be a keyword itself and is translated too: the hammer appears under its
        // Russian name.
        button.KeyWord = OutOfSyncDescription.With(HammerBossterName, 3);
        Assert.Equal("Рады вас видеть, Молоток! Вы снова на уровне 3.", button.Text);
        hidden.Visible = true;
        Assert.Equal("Награда", hidden.Text);
    }

    [Fact]
    public void A_text_set_by_hand_stays_until_there_is_another_keyword()
    {
        var languages = new LocalizationSystem(new Int(), "");
        var label = new Label { KeyWord = GenericPlay };
        using var player = new Player(device =>
        {
            device.World.Root.Add(new Canvas { Children = [label] });
            return null;
        });
        label.Text = "3:59";
        // Showing a label again and changing the language both refresh texts, and neither may
        // overwrite one that was set by hand, such as a countdown.
        label.Visible = false;
        label.Visible = true;
        languages.SetCurrentLanguage(languages.LanguageList[1]);
        Assert.Equal("3:59", label.Text);
        label.KeyWord = GenericReward;
        Assert.Equal("Belohnung", label.Text);
    }

    [Fact]
    public void Things_known_by_an_id_have_a_name_and_others_keep_their_id()
    {
        Assert.Equal(("Swap", "Moves a stack, or swaps two."), (Boosters.GetNameText("Replace"), Boosters.GetUnlockText("Replace")));
        // No text is found here, so the ID itself comes back. MultiGoalLocalisation below returns
        // the default it is given instead.
        Assert.Equal("replace", Boosters.GetTutorialText("replace"));
        Assert.Equal("Golden League", new LeagueNamesLocalisation().GetLeagueNamesId(2));
        Assert.Equal("Easter piñata", new PinataEventNamesLocalisation().GetNameText("Easter"));
        Assert.Equal("as before", new MultiGoalLocalisation().GetDescText("Unknown", "as before"));
    }

    [Fact]
    public void All_that_is_sold_has_a_name_in_the_players_language()
    {
        var names = new ShopCardLocalisation();
        Assert.All(IAPItems.All, item => Assert.NotEqual("", names.GetDynamicShopText(item.Title)));
        // The check above is not enough, because a title without a keyword comes back unchanged
        // and is not empty either, as "Moon" and "500" show.
        Assert.All(IAPItems.All, item => Assert.NotNull(names.KeywordOf(item.Title)));
        Assert.Equal("Lucky wheel", names.GetDynamicShopText("Spin Wheel"));
        Assert.Equal(("Moon", "500"), (names.GetDynamicShopText("Moon"), names.GetDynamicShopText("500")));
    }

    static BoosterLocalisationData Boosters => new();

    public void Dispose() => Statics.Forget();
}
