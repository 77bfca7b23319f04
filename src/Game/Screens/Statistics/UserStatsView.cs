/*
 * Shows a head with face, name, country and starting month above a scrolling grid of figures. A
 * null player means the one who looks at it; this decides where the values come from and whether
 * there is a pencil or an achievements button. The constructor fills the grid, builds the head and
 * then has UpdateUserProfile set name and face. Afterwards Frame watches the saved profile and the
 * unclaimed avatars, so a change made in the editor shows here without a call back. Resized fits
 * the grid between the fixed parts.
 */
using System.Globalization;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Who a player is and what he has done so far, be it the one who looks at it or another.</summary>
public sealed class UserStatsView : UIView, IFrame
{
    const float Width = 846;
    const float Gap = 24;

    // The room that shadows need beside the figures.
    const float Rim = 16;

    // What the title, the player and the sky above and below need, and a button below the figures.
    const float Around = 800;
    const float ButtonHeight = 180;

    readonly SocialContent _social;
    /// <summary>
    /// Null is the player himself. Name, country, date and figures then come from his own profile
    /// and state instead of a row of the leaderboard.
    /// </summary>
    readonly LeaderboardRow? _player;
    readonly AvatarCard _avatarCard;
    readonly Label _usernameText = new() { IsLiteral = true, Style = Palette.Current.Card.Text(68) with { Align = Align.Left } };
    readonly Grid _figures = new() { Columns = 2, Spacing = Gap };
    readonly ScrollList _list = new() { Margin = Rim, Backdrop = Color.Mix(Palette.Current.Card.Top, Palette.Current.Card.Bottom, 0.7f) };
    /// <summary>
    /// Null for another player, and where achievements are not enabled. Resized keeps room for it
    /// just when it is there.
    /// </summary>
    readonly AchievementPanelOpenButton? _achievements;
    readonly RoundButton _pencil = new()
    {
        Anchor = Anchor.Right,
        Offset = new(-24, 0),
        Icon = new Art("pencil"),
        Size = new(120, 132),
        IconSize = 60,
    };
    readonly Alert _news = new() { Offset = new(-14, -14) };
    /// <summary>
    /// The saved profile that name and face were last drawn from. Frame compares it with the
    /// present one to see whether they are out of date.
    /// </summary>
    string _shown = "";

    /// <param name="player">Nobody for the player himself, who can also change how others see him.</param>
    public UserStatsView(ScreensContent screens, LeaderboardRow? player = null)
    {
        (_social, _player) = (screens.Social, player);
        // NameWidth asks whether _player is null, so _player has to be set before this.
        _usernameText.MostWidth = NameWidth;
        _avatarCard = new(_social.UserProfileAvatars)
        {
            Anchor = Anchor.Left,
            Offset = new(36, 0),
            Size = new(190),
        };
        this.KeyWord = StatsViewLevelStatsTxt;
        TitleTone = Palette.Current.Violet;
        HasClose = ClosesOutside = true;
        Spacing = 36;
        _pencil.Clicked = OnProfileEditButtonPressed;
        _pencil.Add(_news);
        _list.Content = _figures;
        Show(new Art("play"), StatsViewCurrentLevelTxt, player?.Level ?? screens.Level.App.Level);
        // Without a way to draw leagues the card is left out, for another player too.
        if (_social.LeagueIcon is { } icon)
            ShowLeague(icon, player?.CurrentLeagueIndex ?? _social.CurrentLeague);
        // Own values come from calling own, those of another player from his row. The flag decides
        // between a percentage and a shortened score.
        foreach (var figure in screens.Level.UserStats.Figures)
            figure.Own.Tell(own => Show(figure.Icon, figure.Text, player is null ? own() : figure.Of(player), figure.IsPercent));
        // Another player's achievements are one more figure, a plain count. The player himself
        // gets a button below the list instead, or nothing if they are not enabled. This has to be
        // settled before Content is put together.
        if (player is not null)
            Show(AchievementFamily.Of(AchievementKey.ShineBright).GetBadge(1), AchievementsBtn, player.AchievementsCompletedCount);
        else if (screens.Achievements.IsEnabled)
            _achievements = new(screens.Achievements, "user_stats") { Size = new(Width, ButtonHeight) };
        Content = [Head(screens), _list, .. _achievements is { } button ? [button] : Array.Empty<Node>()];
        // The name label is in the head by now but still has no text. This also sets _shown, so
        // the next frame draws again just if the profile has changed since.
        UpdateUserProfile();
    }

    // Only the player himself has a pencil there.
    float NameWidth => _player is null ? 420 : 560;

    void IFrame.Frame()
    {
        bool isUnread = _social.UserProfileAvatars.UnClaimedAvatars > 0;
        // Written when it differs, not on every frame.
        if (_news.IsUnread != isUnread)
            _news.IsUnread = isUnread;
        if (_shown != _social.UserProfile.ProfileSaveString.Value)
            UpdateUserProfile();
    }

    protected override void Resized()
    {
        base.Resized();
        // On a height of 1920 with the button, 1920 - 800 - 180 = 940 is left. Lower figures get a
        // list of their own height plus 32 for the rim; higher ones are cut to 940 and scroll.
        float room = ActualSize.Y - Around - (_achievements is null ? 0 : ButtonHeight);
        _list.Size = new(Width + 2 * Rim, MathF.Min(_figures.ActualSize.Y + 2 * Rim, room));
    }

    void Show(Picture icon, LocalizationKeywords text, int value, bool isPercent = false) =>
        _figures.Add(Figure(icon, text, isPercent ? $"{GenericPercent.With(value)}" : CustomUtilities.ShortScore(value)));

    // Without the word that all of them have. It stands last in some languages, first in others.
    void ShowLeague(Func<int, Picture> icon, int league)
    {
        // If the common word is "League", "Gold League" gives "Gold", its first word. If it is
        // "Liga", "Liga Oro" begins with it, so the last word "Oro" is taken. A name without a
        // space or hyphen stays whole, and the Replace below cuts the common word out of it.
        string[] words = new LeagueNamesLocalisation().GetLeagueNamesId(league).Split(' ', '-');
        string below = LocalizeString.Get(StatsViewCurrentLeagueTxt);
        string name = words[0] == below ? words[^1] : words[0];
        // Not all languages write words apart.
        _figures.Add(Figure(icon(league), StatsViewCurrentLeagueTxt, name.Replace(below, "")));
    }

    void UpdateUserProfile()
    {
        // Noted along with the drawing, or Frame would come here again on every frame.
        _shown = _social.UserProfile.ProfileSaveString;
        _usernameText.Text = (_player?.UserInfo ?? _social.UserProfile.UserInfo).Name;
        if (_player is null)
            _avatarCard.Init();
        else
            _avatarCard.Init(_player.UserInfo);
    }

    Card Head(ScreensContent screens)
    {
        string country = CustomUtilities.GetFullCountryNameFromCode(_player?.CountryCode ?? _social.UserProfile.CountryCode);
        // The language gives the pattern. Names of months, if the pattern asks for them, are those
        // of the invariant culture.
        string joined = Joined(screens).ToString(LocalizeString.Get(TimeMonthOfYear), CultureInfo.InvariantCulture);
        var head = new Card
        {
            Size = new(Width, 250),
            Rounding = 64,
            Lip = 14,
            Shadow = 0,
            Tone = Palette.Current.Inlay,
            Children =
            [
                _avatarCard,
                new Column
                {
                    Anchor = Anchor.Left,
                    Offset = new(256, 0),
                    Align = new(0, 0.5f),
                    Children = [_usernameText, Fact(country), Fact(joined)],
                },
            ],
        };
        // The sign for news is a child of the pencil, so it too is missing for another player.
        if (_player is null)
            head.Add(_pencil);
        return head;

        // An empty text, such as a country without a name, makes a label that is not visible.
        Label Fact(string text) =>
            new()
            {
                Text = text,
                IsLiteral = true,
                Style = new(42, Palette.Current.Heading),
                MostWidth = NameWidth,
                Visible = text.Length > 0,
            };
    }

    // Who has begun when nobody wrote it down has begun now.
    DateTime Joined(ScreensContent screens)
    {
        // An install time of zero or less counts as not written down.
        if (_player is null)
            return screens.Level.App.ApplicationUserState.GetUserData().InstallTime is var time and > 0
                ? DateTimeUtils.ToDateTime(time)
                : ServerTime.Now;
        // A missing or unreadable date fails to parse, and one in year 1 is what an unset DateTime
        // holds, so both count as unknown. A date with an offset is turned into UTC.
        return
            DateTime.TryParse(_player.InstallDate, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var joined)
            && joined.Year > 1
            ? joined
            : ServerTime.Now;
    }

    void OnProfileEditButtonPressed() => Open(() => new UserProfileView(_social));

    /// <summary>
    /// Half of the width without the gap: (846 - 24) / 2 = 411, so two cards and the gap fill 846
    /// exactly. The value and its icon get 411 - 50 = 361 of that.
    /// </summary>
    static Card Figure(Picture icon, LocalizationKeywords text, string value) =>
        new()
        {
            Size = new((Width - Gap) / 2, 236),
            Rounding = 56,
            Lip = 12,
            Shadow = 0.2f,
            Children =
            [
                new Column
                {
                    Children =
                    [
                        new Caption
                        {
                            Icon = icon,
                            // What is solid has colours of its own.
                            IconColor = icon is Art ? Palette.Current.Symbol : Color.White,
                            IconSize = icon is Art ? 62 : 96,
                            Text = value,
                            Style = Palette.Current.Card.Text(80),
                            Room = new((Width - Gap) / 2 - 50, 120),
                        },
                        new Label
                        {
                            KeyWord = text,
                            Style = new(40, Palette.Current.Heading),
                            MostWidth = 360,
                            MostHeight = 96,
                        },
                    ],
                },
            ],
        };
}
