/*
 * Checks the rules behind a profile without going through the menus: which names are accepted,
 * what survives a restart or damaged data, how two devices are merged, whom remote frames reach
 * and what a card draws. Tests call Social and Profile, which read through _game, and look at
 * values; only the card test puts a widget into the world. Dispose compares the number of recorded
 * errors with _expectedErrors, so a test that provokes errors has to set that field before it
 * ends.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Social;

namespace TessaSort.Tests.Social;

public sealed class ProfileTests : IDisposable
{
    const string Stored = """{"Name":"Robin","AvatarId":7,"FrameId":3,"CountryCode":"TR","UnlockedFrames":[3]}""";

    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Stays 0 unless a test provokes errors on purpose.
    /// </summary>
    int _expectedErrors;

    public ProfileTests() =>
        _player = new(device =>
        {
            _game = new(device);
            return _game;
        });

    SocialContent Social => _game.Social;

    UserProfile Profile => Social.UserProfile;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Equal(_expectedErrors, _player.Errors.Count);
    }

    [Fact]
    public void Whoever_is_new_is_somebody_and_stays_whom_he_makes_of_himself()
    {
        // A newcomer gets one of the first four avatars, so only the range is checked, while the
        // other values are exact.
        Assert.Equal(
            (true, UserInfo.DefaultUserName, 0, -1),
            (Profile.AvatarId is >= 0 and < 4, Profile.Name, Profile.FrameId, Profile.BadgeId)
        );
        Assert.True(Profile.SetUserName("İncıŞağ7"));
        Profile.SetAvatarId(9);
        // Refused are empty and blank names, a single letter, spaces, markup, punctuation, and
        // rude words also in mixed case, with digits added or put for letters, and in other
        // languages. The name is passed as the message, so a failure tells which one got through.
        foreach (
            string name in new[]
            {
                "",
                "   ",
                "R",
                "Ro bin",
                "<b>Ro",
                "Robin!",
                "FuCk7",
                "SİKTİR",
                "씨발이",
                "Shit",
                "nazi88",
                "N4zi",
                "Göt",
            }
        )
            Assert.False(Profile.SetUserName(name), name);
        // A frame passes before the kill. What is read afterwards comes from storage, and it also
        // shows that none of the refused names replaced the good one.
        _player.Frame();
        _player.KillAndRestart();
        Assert.Equal(("İncıŞağ7", 9), (Profile.Name, Profile.AvatarId));
    }

    [Fact]
    public void No_harmless_name_is_refused()
    {
        var names = Json.Read<Dictionary<string, string[]>>(File.ReadAllText(Assets.PathOf("names.json"))).Values.SelectMany(list => list);
        // Several of these contain a refused word: "Morishita" has the letters of "Shit" in it. A
        // plain search for substrings would therefore fail here.
        string[] others =
        [
            "Morishita",
            "Akshita",
            "Caputo",
            "Vergara",
            "Siriporn",
            "Milford",
            "Atwater",
            "Slutsky",
            "Jo",
            UserInfo.DefaultUserName,
        ];
        Assert.DoesNotContain(names.Concat(others), name => !ProfanityCheck.IsValid(name));
        // Other letters do not make a word harmless.
        Assert.False(ProfanityCheck.IsValid("ｆｕＣＫ"));
    }

    [Theory]
    [InlineData("AT")]
    [InlineData("CH")]
    [InlineData("MX")]
    [InlineData("PT")]
    public void Who_reads_one_of_our_languages_has_a_flag_and_meets_his_own_people(string country)
    {
        // Has to come first, because GetUserCountryIndex takes no country and depends on the one
        // that was set.
        Profile.SetCountry(country);
        Assert.NotNull(Social.CountryFlags.GetFlag(country));
        int index = Social.CountryFlags.GetUserCountryIndex();
        var names = new BotNames(new(1));
        // One of nine people met is enough; the others may come from anywhere.
        Assert.Contains(Enumerable.Range(0, 9).Select(_ => names.Meet(index, 1).Country), other => other == country);
    }

    /// <summary>
    /// Signs are taken out and the rest is kept if it can stand: "&lt;size=90&gt;Bob" becomes
    /// "size90Bob". "B!" leaves one letter, which is too short, so the default name comes in and
    /// the reset is flagged. A rude word also gives the default name, but without the flag.
    /// </summary>
    [Theory]
    [InlineData("Bob!", "Bob", false)]
    [InlineData("<size=90>Bob", "size90Bob", false)]
    [InlineData("B!", UserInfo.DefaultUserName, true)]
    [InlineData("asshole", UserInfo.DefaultUserName, false)]
    public void A_stored_name_that_others_must_not_see_is_mended_once(string stored, string mended, bool isReset)
    {
        // Written past SetUserName, which refuses names such as "Bob!" and would never let them be
        // stored.
        Profile.UserInfo.Name = stored;
        Profile.Save();
        // Set beforehand, so that the last check can see whether Validate takes it back.
        Profile.FtueShown();
        Social.UserNameValidation.Validate();
        Assert.Equal((mended, isReset), (Profile.Name, Social.UserNameValidation.UserProfileNameReset));
        // Who has lost his name is asked for another.
        Assert.Equal(mended != UserInfo.DefaultUserName, Profile.UserProfileFtueShown);
    }

    [Fact]
    public void A_damaged_profile_is_kept_aside_and_the_game_goes_on()
    {
        // Breaks off inside the list, so it cannot be read as JSON.
        const string damaged = """{"Name":"Robin","UnlockedFrames":[3""";
        Profile.ProfileSaveString.SetValue(damaged);
        Assert.Equal(UserInfo.DefaultUserName, Profile.Name);
        Assert.Equal(damaged, _player.Device.Preferences.GetText("ProfileSave.unreadable"));
        // What the cloud brings counts at once.
        Profile.ProfileSaveString.SetValue(Stored);
        Assert.Equal(("Robin", true), (Profile.Name, Profile.HasFrame(3)));
        // How many errors the damage causes is left open. The count is taken over for Dispose, and
        // the next line makes sure that there was at least one.
        _expectedErrors = _player.Errors.Count;
        Assert.NotEqual(0, _expectedErrors);
    }

    [Fact]
    public void Of_two_devices_each_adds_what_it_was_given_and_chose()
    {
        List<UserBadgeInfo> badges = [new() { CollectionType = CollectionType.Frosty }, new() { CollectionType = CollectionType.Spring }];
        // The state both devices last had in common. Join can tell what each side added, removed
        // or changed only by comparing with it.
        var before = new UserInfo { Name = "Robin", UnlockedFrames = [3, 5] };
        var here = new UserInfo
        {
            Name = "Robin",
            AvatarId = 8,
            UnlockedFrames = [5, 6],
            UnlockedBadges = [badges[1]],
            CurrentBadgeId = 0,
        };
        var there = new UserInfo
        {
            Name = "Rob",
            FrameId = 4,
            UnlockedFrames = [3, 5, 4],
            UnlockedBadges = [badges[0]],
        };

        var merged = Merge(Json.Write(before), here, there);
        // Here only the avatar was changed and a badge chosen, there the name and the frame, and
        // each change survives. The badge index moves from 0 to 1, because in the merged list
        // Frosty stands before Spring.
        Assert.Equal(("Rob", 8, 4, 1), (merged.Name, merged.AvatarId, merged.FrameId, merged.CurrentBadgeId));
        // Frame 3 was removed here and so leaves [3, 5, 4]; frame 6 was added here and goes to the
        // end.
        Assert.Equal([5, 4, 6], merged.UnlockedFrames);
        Assert.Equal(badges, merged.UnlockedBadges);

        // On a new device he has chosen what he had never chosen before.
        merged = Merge("", here, there);
        Assert.Equal(("Rob", 8, 4, 1), (merged.Name, merged.AvatarId, merged.FrameId, merged.CurrentBadgeId));
        // Without a common state nothing shows that frame 3 was ever taken away, so it stays.
        Assert.Equal([3, 5, 4, 6], merged.UnlockedFrames);

        // An empty text cannot be read and gives a new UserInfo as the common state. The other
        // side goes through JSON, as if it came from another device, and so shares no objects with
        // this one.
        static UserInfo Merge(string before, UserInfo here, UserInfo there) =>
            UserInfo.Join(Json.TryRead<UserInfo>(before, out var known) ? known : new(), here, Json.Read<UserInfo>(Json.Write(there)));
    }

    /// <summary>
    /// Ids are compared exactly, so "Me" does not reach "me", and a config that is not enabled
    /// gives nothing even when it is meant for all.
    /// </summary>
    [Theory]
    [InlineData(true, "\"UserIds\":[\"me\"]", true)]
    [InlineData(true, "\"UnlockForAllUsers\":true", true)]
    [InlineData(true, "\"UserIds\":[\"Me\",\"you\"]", false)]
    [InlineData(false, "\"UnlockForAllUsers\":true", false)]
    public void A_frame_from_afar_reaches_whom_it_is_meant_for_once(bool isEnabled, string whom, bool isMine)
    {
        int frame = Social.UserProfileAvatars.GetFrameIndex(FrameType.Vacuum);
        var config = Social.ProfileAddonConfig;
        _game.App.UserId.SetValue("me");
        // The flag is spelled out by hand because C# would write "True", which is not JSON. The
        // second entry, type 9, must add nothing to the expected list.
        config.RemoteJsonVariable.SetValue(
            $$"""{"IsEnabled":{{(isEnabled ? "true" : "false")}},"FrameAddonData":[{"FrameType":2,{{whom}}},{"FrameType":9,{{whom}}}]}"""
        );
        config.FetchComplete();
        // The same config arrives again and must not unlock the frame twice.
        config.FetchComplete();
        Assert.Equal(isMine ? [frame] : [], Profile.UnlockedFramesId);
    }

    [Fact]
    public void A_card_shows_what_its_player_has_and_nothing_that_he_has_not()
    {
        var avatars = Social.UserProfileAvatars;
        var card = new AvatarCard(avatars);
        _player.World.Root.Add(new Canvas { Children = [card] });
        int season = avatars.GetFrameIndex(FrameType.BattlePass);
        var plain = Shown(new() { FrameId = season });
        Assert.Contains(avatars.GetFrameSprite(season), plain);

        // Only what somebody was given moves, and an event lends it another look.
        Assert.DoesNotContain(avatars.GetFrameSprite(season), Shown(new() { FrameId = season, UnlockedFrames = [season] }));
        // Puts the still picture back in place of the moving frame.
        card.ChangeToFrameImage();
        Assert.Contains(avatars.GetFrameSprite(season), Pictures());
        var source = new Season();
        avatars.AddFrameSourceListener(source);
        Assert.Contains(source.Frame.ImageSprite, Shown(new() { FrameId = season }));
        // The lent look has to go as soon as the event is over, though the source is still
        // registered.
        source.IsEventActive = false;
        Assert.DoesNotContain(source.Frame.ImageSprite, Shown(new() { FrameId = season }));

        var badge = new BadgeInfo { ImageSprite = new Disc(0.5f) };
        avatars.BadgesHolder.Add(CollectionType.Maple, badge);
        List<UserBadgeInfo> owned = [new() { CollectionType = CollectionType.Maple }];
        Assert.Contains(badge.ImageSprite, Shown(new() { UnlockedBadges = owned, CurrentBadgeId = 0 }));
        // Owning a badge is not enough: without a CurrentBadgeId none is shown, not even the
        // first.
        Assert.DoesNotContain(badge.ImageSprite, Shown(new() { UnlockedBadges = owned }));

        // Others may have a newer game, and the player may have signed out.
        Assert.Contains(avatars.AvatarInfo[3].ImageSprite, Shown(new() { AvatarId = avatars.AvatarInfo.Count + 3, FrameId = 5000 }));
        Profile.SetAvatarId(UserProfileAvatars.SPEACIAL_AVATAR_ID);
        // Without an argument the card shows the player's own profile. The special avatar falls
        // back to number 0, and that is also written to the profile.
        card.Init();
        Assert.Contains(avatars.AvatarInfo[0].ImageSprite, Pictures());
        Assert.Equal(0, Profile.AvatarId);

        Picture?[] Shown(UserInfo player)
        {
            card.Init(player);
            return Pictures();
        }

        // Hidden widgets are left out, since the card may keep a picture on a widget that it does
        // not show.
        Picture?[] Pictures() => [.. card.FindAll<Widget>().Where(widget => widget.Visible).Select(widget => widget.Picture)];
    }

    /// <summary>
    /// A source for the BattlePass frame that the test can switch off through IsEventActive.
    /// </summary>
    sealed class Season : IFrameSource
    {
        public FrameInfo Frame { get; } = new() { ImageSprite = new Disc(0.8f) };

        public bool IsEventActive { get; set; } = true;

        public FrameType FrameType => FrameType.BattlePass;

        public FrameInfo GetFrame() => Frame;
    }
}
