using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>
/// A player in a table, be it of a league, an event or the whole world: his place, his face, his name, and what he has won. The same row may
/// show one player after the other.
/// </summary>
public class LeaderboardElement : Button
{
    public const float Width = 1110;
    public const float Height = 132;

    // The player finds himself at once.
    const float OwnWidth = 1170;

    const float FaceSize = 100;
    const float NameStart = 258;
    const float ScoreEnd = 40;

    static readonly Palette Colors = Palette.Current;

    // Gold, silver, copper.
    static readonly Color[] Medals = [Color.Rgb(0xFFB92E), Color.Rgb(0xA9B6E0), Color.Rgb(0xEE9560)];

    readonly SocialContent _social;
    readonly Widget _medal = new()
    {
        Anchor = Anchor.Left,
        Pivot = new(0.5f),
        Offset = new(64, -2),
        Size = new(92),
        Visible = false,
    };
    readonly Label _position = new()
    {
        Anchor = Anchor.Left,
        Pivot = new(0.5f),
        Offset = new(64, 0),
        MostWidth = 112,
        Wraps = false,
    };
    readonly AvatarCard _avatarCard;
    readonly Label _name = new() { IsLiteral = true };
    readonly Widget _flag = new();
    readonly Widget _badge = new() { Size = new(64) };
    readonly Caption _score = new()
    {
        Anchor = Anchor.Right,
        Spacing = 10,
        IconSize = 56,
    };
    readonly Widget _bar = new()
    {
        Anchor = Anchor.Left,
        Offset = new(NameStart, 0),
        Size = new(300, 40),
        Picture = new Groove(40, 20, Color.Rgb(0xD9DFF8)),
        Visible = false,
    };
    readonly Row _about;
    readonly Widget _columns = new() { Anchor = Anchor.Fill };

    public LeaderboardElement(SocialContent social)
    {
        _social = social;
        Size = new(Width, Height);
        Rounding = 50;
        Lip = 12;
        Shadow = 0.22f;
        _avatarCard = new(social.UserProfileAvatars)
        {
            Anchor = Anchor.Left,
            Pivot = new(0.5f),
            Offset = new(180, 0),
            Size = new(FaceSize),
        };
        _about = new()
        {
            Anchor = Anchor.Left,
            Offset = new(NameStart, 0),
            Spacing = 18,
            Children = [_name, _flag, _badge],
        };
        _score.Icon = Stars.Plain;
        foreach (var widget in new Widget[] { _medal, _position, _avatarCard, _about, _score, _bar })
            _columns.Add(widget);
        Add(_columns);
    }

    /// <summary>Where the player's face is, for what belongs to it.</summary>
    public Widget Portrait => _avatarCard;

    /// <summary>What he is ranked by.</summary>
    public Picture ScoreIcon
    {
        set => _score.Icon = value;
    }

    /// <summary>What his place brings. It stands at the row's end, and may be another one for the next player.</summary>
    public Widget? Prize
    {
        get;
        set
        {
            if (field == value)
                return;
            field?.Destroy();
            field = value;
            if (value is null)
                return;
            (value.Anchor, value.Offset) = (Anchor.Right, new(-ScoreEnd, 2));
            _columns.Add(value);
        }
    }

    /// <summary>What is to be said of him, in a line below his name.</summary>
    public Widget Note
    {
        set
        {
            (value.Anchor, value.Offset) = (Anchor.Left, new(NameStart, -34));
            _about.Offset = new(NameStart, value.Visible ? 26 : 0);
            _columns.Add(value);
        }
    }

    /// <param name="position">1 for the first.</param>
    /// <param name="isUser">It is the one who looks at it.</param>
    public void Init(UserInfo player, int position, int score, bool isUser)
    {
        if (isUser)
            player = _social.UserProfile.UserInfo;
        Dress(isUser);
        Show(isReadable: true);
        var ink = isUser ? Colors.Blue.Text(0) : new TextStyle(0, Colors.Heading);
        bool hasMedal = position <= Medals.Length;
        _medal.Visible = hasMedal;
        if (hasMedal)
            _medal.Picture = new Hexagon(Medals[position - 1]);
        _position.Style = hasMedal ? new(54, Color.White) { Outline = Medals[position - 1].Shaded() } : ink with { Size = 54 };
        _position.Text = position <= LeaderboardSystem.LastPlace ? Amounts.Text(position) : $"{LeaderboardSystem.LastPlace}+";
        if (isUser)
            _avatarCard.Init();
        else
            _avatarCard.Init(player);
        _score.Style = ink with { Size = 50 };
        _score.Text = Amounts.Text(score);
        _score.Offset = new(-ScoreEnd - (Prize is { } prize ? prize.Size.X + 24 : 0), 0);
        var flag = _social.CountryFlags.GetFlag(player.CountryCode);
        (_flag.Picture, _flag.Visible) = (flag, flag is not null);
        _flag.Size = flag is null ? default : flag.Size * (44 / flag.Size.Y);
        var badge = _social.UserProfileAvatars.GetBadgeInfo(player.CurrentBadgeId, player.UnlockedBadges);
        (_badge.Picture, _badge.Visible) = (badge?.ImageSprite, badge is not null);
        _name.MostWidth =
            Width
            - NameStart
            + _score.Offset.X
            - _score.Size.X
            - 40
            - (flag is null ? 0 : _flag.Size.X + 18)
            - (badge is null ? 0 : _badge.Size.X + 18);
        _name.Style = isUser ? Colors.Blue.Text(48) : new(48, Colors.Card.Ink);
        _name.Text = player.Name;
    }

    /// <summary>Somebody flies past whom nobody could read.</summary>
    public void Skim(bool isUser)
    {
        Dress(isUser);
        Show(isReadable: false);
    }

    void Dress(bool isUser)
    {
        Tone = isUser ? Colors.Blue : Colors.Card;
        Size = new(isUser ? OwnWidth : Width, Height);
        // Its columns stay in line with those of all others.
        _columns.Insets = new((Size.X - Width) / 2, 0, (Size.X - Width) / 2, 0);
    }

    void Show(bool isReadable)
    {
        _position.Visible = _about.Visible = _score.Visible = isReadable;
        _bar.Visible = !isReadable;
        _medal.Visible &= isReadable;
        Prize?.Visible = isReadable;
    }
}
