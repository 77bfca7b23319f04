using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>A row of a league's table: place, face, name and the levels won. The first three have a medal and a chest.</summary>
sealed class LeagueRankCell : Card
{
    static readonly Palette Colors = Palette.Current;

    readonly Widget _medal;
    readonly Label _rank;
    readonly Caption _score;
    Toy? _chest;

    /// <param name="chestTapped">Tells what the chest of a place holds.</param>
    public LeagueRankCell(UserProfileAvatars avatars, LeagueRankInfo info, Action<LeagueRankCell>? chestTapped = null)
    {
        Info = info;
        bool isOwn = info.IsUser;
        Size = isOwn ? new(1170, 156) : new(1110, 132);
        Rounding = isOwn ? 60 : 50;
        Lip = isOwn ? 16 : 12;
        Shadow = isOwn ? 0.4f : 0.22f;
        Tone = isOwn ? Colors.Blue : Colors.Card;
        // Its things stand in one line with those of the others.
        float edge = isOwn ? 30 : 0;
        _medal = Add(
            new Widget
            {
                Anchor = Anchor.Left,
                Pivot = new(0.5f),
                Offset = new(68 + edge, -2),
                Size = new(96),
            }
        );
        _rank = Add(
            new Label
            {
                Anchor = Anchor.Left,
                Pivot = new(0.5f),
                Offset = new(68 + edge, 0),
                MostWidth = 100,
            }
        );
        var face = Add(
            new AvatarCard(avatars)
            {
                Anchor = Anchor.Left,
                Pivot = new(0.5f),
                Offset = new(186 + edge, 2),
                Size = new(isOwn ? 122 : 102),
            }
        );
        if (isOwn)
            face.Init();
        else
            face.Init(info.User);
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(272 + edge, 0),
                Text = info.Name,
                IsLiteral = true,
                MostWidth = 480,
                Style = Text(48, Colors.Card.Ink) with { Align = Align.Left },
            }
        );
        _score = Add(
            new Caption
            {
                Anchor = Anchor.Right,
                Offset = new(-158 - edge, 0),
                Spacing = 10,
                Icon = Stars.Plain,
                IconSize = 56,
                Style = Text(50, Colors.Heading),
            }
        );
        Chest = Add(
            new Tappable(() => chestTapped?.Invoke(this))
            {
                Anchor = Anchor.Right,
                Offset = new(-24 - edge, 2),
                Size = new(125),
            }
        );
        Rank = info.Rank;
        Score = info.Score;
    }

    public LeagueRankInfo Info { get; }

    /// <summary>Where its chest stands, if it has one.</summary>
    public Widget Chest { get; }

    /// <summary>The place that it shows now.</summary>
    public int Rank
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            bool isOnPodium = value <= LeaguesSystem.TOP_POS_COUNT;
            _medal.Picture = isOnPodium ? LeagueMedals.Of(value) : null;
            _rank.Text = $"{value}";
            _rank.Style = isOnPodium ? LeagueMedals.StyleOf(value, 50) : Text(54, Colors.Heading);
            _chest?.Destroy();
            _chest = isOnPodium ? Chest.Add(new Toy(LeagueMedals.ChestOf(value), Info.IsUser ? 116 : 104)) : null;
            Chest.IsTouchable = isOnPodium;
        }
    }

    /// <summary>The levels won that it shows now.</summary>
    public int Score
    {
        get;
        set
        {
            field = Math.Max(0, value);
            _score.Text = $"{field}";
        }
    }

    /// <summary>One more.</summary>
    public void UpdateScoreCounter()
    {
        Score++;
        _score.PunchScale(new(0.35f), 0.5f, 4);
    }

    TextStyle Text(float size, Color ink) => Info.IsUser ? Tone.Text(size) : new(size, ink);
}
