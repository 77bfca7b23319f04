/*
 * Draws one driver's portrait with a rim in the color of his car, his score and a badge for his
 * place. The constructor lays it all out from one row of the rankings, larger for the player than
 * for his rivals. Later changes come only through Show and SetupRankBadge; the row is not read
 * again.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>Who drives a car, how far he is, and his place if he has one of the first three.</summary>
sealed class RaceEventProfile : Widget
{
    readonly int _totalLevels;
    readonly Pill _score;
    readonly Widget _rankBadge;

    /// <param name="color">That of his car.</param>
    public RaceEventProfile(RaceEventRankInfos row, int totalLevels, Color color, UserProfileAvatars avatars)
    {
        _totalLevels = totalLevels;
        // The other measures are parts of this one: the disc is 1.12 times as wide, so at 146 a
        // rim of nearly 9 shows on each side.
        float size = row.IsUser ? 146 : 116;
        Size = new(size);
        IsTouchable = false;
        Add(
            new Widget
            {
                Size = new(1.12f * size),
                Picture = new Disc(),
                Color = color,
            }
        );
        var card = Add(new AvatarCard(avatars) { Size = new(size) });
        if (row.IsUser)
            card.Init();
        else
            card.Init(new UserInfo { Name = row.Name, AvatarId = row.AvatarId });
        _score = Add(
            new Pill
            {
                Offset = new(0, -0.56f * size),
                Size = new(row.IsUser ? 124 : 108, 52),
                Rounding = 26,
                Lip = 6,
                Tone = row.IsUser ? Palette.Current.Blue : Palette.Current.Dark,
                TextSize = 36,
            }
        );
        // What others call themselves is shown letter by letter.
        Add(
            new Label
            {
                Anchor = Anchor.Top,
                Pivot = new(0.5f, 0),
                Offset = new(0, 2),
                Text = row.Name,
                IsLiteral = true,
                MostWidth = 176,
                Style = new(36, Color.White) { Outline = Palette.Current.Dark.Lip },
                Visible = !row.IsUser,
            }
        );
        _rankBadge = Add(new Widget { Offset = new(-0.56f * size, -0.3f * size) });
        // It begins with what the player last saw, not with row.Score, so the new score appears
        // only when Show is called.
        Show(row.LastShownScore);
    }

    public void Show(int score) => _score.Text = $"{score}/{_totalLevels}";

    /// <param name="place">From 1; beyond the third there is no badge.</param>
    public void SetupRankBadge(int place)
    {
        // Walks over a copy, since destroying a child may change the list. The old badge goes
        // first, so a driver who falls to fourth is left with none.
        foreach (var old in _rankBadge.Children.ToArray())
            old.Destroy();
        if (place <= RaceEventRecord.Places)
            _rankBadge.Add(RaceEventBadges.Make(place, 82));
    }
}
