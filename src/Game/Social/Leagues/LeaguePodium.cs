/*
 * Shows the podium as one tilted portrait of a model and lays flat widgets over it: faces, medals,
 * chests, names and scores. They fit together because both sides use the same Steps, Zoom and
 * Tilt, from which AddPlayer works out where the edges of the model appear on the canvas. The
 * constructor adds the podium and then the players from the last to the first, and Started lets
 * the faces pop up in that order. Ranks must be 1 to 3, since they index Steps.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Economy.Paints;

namespace TessaSort.Social;

/// <summary>The first three of a league on their steps, each beside the chest that he would win. It stands on its offset.</summary>
sealed class LeaguePodium : Widget
{
    const float Tilt = 24;
    const float Depth = 1.5f;
    /// <summary>
    /// The distance between the middles of two steps, and nearly the width of one: Build takes off
    /// 0.04, which leaves a gap between them.
    /// </summary>
    const float Step = 3.36f;

    // Canvas units in a unit of the model.
    const float Zoom = 106;

    /// <summary>
    /// In order of rank: the first in the middle, the second on the left, the third on the right.
    /// </summary>
    static readonly (float X, float Height)[] Steps = [(0, 2.55f), (-Step, 2.1f), (Step, 1.85f)];

    /// <summary>
    /// Seen at this tilt, a height shrinks to about 0.91 of itself and a depth to 0.41.
    /// </summary>
    static readonly (float Sin, float Cos) Lean = MathF.SinCos(Tilt * MathF.PI / 180);

    readonly List<Widget> _players = [];

    /// <param name="first">As many of the first three as there are.</param>
    /// <param name="chestTapped">Hears of which place, and where the chest stands.</param>
    public LeaguePodium(UserProfileAvatars avatars, IEnumerable<LeagueRankInfo> first, Tone tone, Action<int, Widget> chestTapped)
    {
        // Three steps are 3 * 3.36 * 106, about 1068, wide, and the widget is a little wider. It
        // is raised by half of the visible height, front and upper face together, about 156, so
        // that the foot of the podium rests on the offset.
        Add(
            new Widget
            {
                Size = new(3 * Step * Zoom / 0.97f),
                Offset = new(0, (Steps[0].Height * Lean.Cos / 2 + Depth / 2 * Lean.Sin) * Zoom),
                Picture = new Portrait(Build(tone), Color.White, Tilt),
            }
        );
        // The first one stands in front.
        foreach (var player in first.Reverse())
            AddPlayer(avatars, player, tone, chestTapped);
    }

    protected override void Started()
    {
        foreach (var player in _players)
        {
            // The list begins with the last place, so of three players the third appears at once,
            // the second after 0.1 s and the first after 0.2 s.
            player.Scale = default;
            player.ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(0.1f * _players.IndexOf(player));
        }
    }

    void AddPlayer(UserProfileAvatars avatars, LeagueRankInfo player, Tone tone, Action<int, Widget> chestTapped)
    {
        int rank = player.Rank;
        float x = Steps[rank - 1].X * Zoom;
        // The middle of the step's upper face on the canvas: the visible front plus half of the
        // visible depth. For the first place it is (2.55 * 0.91 + 0.75 * 0.41) * 106, about 279.
        float top = (Steps[rank - 1].Height * Lean.Cos + Depth / 2 * Lean.Sin) * Zoom;
        float size = rank == 1 ? 226 : 186;
        var card = new AvatarCard(avatars) { Size = new(size) };
        var place = Add(
            new Widget
            {
                Pivot = new(0.5f, 0),
                Offset = new(x, top - 0.04f * size),
                Size = new(size, 1.2f * size),
                Children =
                [
                    new Widget
                    {
                        Anchor = Anchor.Bottom,
                        Pivot = new(0.5f),
                        Offset = new(6, 4),
                        Size = new(1.2f * size, 0.3f * size),
                        Picture = new Spot(0.1f),
                        Color = Color.Rgb(0x5A3A2C, 0.4f),
                    },
                    new Widget
                    {
                        Anchor = Anchor.Top,
                        Pivot = new(0.5f),
                        Offset = new(0, -0.5f * size),
                        Size = new(Frames.Reach / 1.24f * size),
                        Picture = LeagueMedals.LaurelOf(rank),
                    },
                    card,
                    new Widget
                    {
                        Anchor = Anchor.Bottom,
                        Offset = new(0, -0.02f * size),
                        Size = new(0.42f * size),
                        Picture = LeagueMedals.Of(rank),
                        Children = [new Label { Text = $"{rank}", Style = LeagueMedals.StyleOf(rank, 0.26f * size) }],
                    },
                ],
            }
        );
        card.Anchor = Anchor.Top;
        if (player.IsUser)
            card.Init();
        else
            card.Init(player.User);
        _players.Add(place);
        var chest = new Toy(LeagueMedals.ChestOf(rank), 0.5f * size);
        // The lower bound leaves enough to tap on: 0.6 * 186 is only 112 and becomes 125, while
        // the first place has 0.6 * 226, about 136.
        Add(
            new Tappable(() => chestTapped(rank, chest))
            {
                Size = new(MathF.Max(125, 0.6f * size)),
                Offset = new(x + 0.66f * size, top + 0.08f * size),
                Children = [chest],
            }
        );
        // The text lies on the front of the step, so it is measured down from the front edge,
        // without the share of the depth that is in top.
        Add(
            new Column
            {
                Offset = new(x, Steps[rank - 1].Height * Lean.Cos * Zoom - 94),
                Spacing = -4,
                Children =
                [
                    new Label
                    {
                        Text = player.Name,
                        IsLiteral = true,
                        MostWidth = 300,
                        Style = new(50, player.IsUser ? LightGold : Color.White) { Outline = tone.Lip },
                    },
                    new Caption
                    {
                        Spacing = 8,
                        Icon = Stars.Plain,
                        IconSize = 52,
                        Text = Amounts.Text(player.Score),
                        Style = tone.Text(46) with { Outline = tone.Lip },
                    },
                ],
            }
        );
    }

    static Mesh Build(Tone tone)
    {
        var podium = new MeshBuilder();
        for (int i = 0; i < Steps.Length; i++)
        {
            // Three boxes for each step: the body, a lighter panel on its front, which is at
            // negative z, and a slab in the medal's light colour, 0.1 deeper than the body so that
            // it juts out.
            var (x, height) = Steps[i];
            podium
                .Add(Shape.Box(Step - 0.04f, height, Depth, 0.12f), Color.Mix(tone.Top, Color.White, 0.12f), at: new(x, 0, 0))
                .Add(
                    Shape.Box(Step - 0.4f, 1.34f, 0.2f, 0.1f),
                    Color.Mix(tone.Top, Color.White, 0.3f),
                    at: new(x, height - 1.62f, -Depth / 2)
                )
                .Add(Shape.Box(Step - 0.04f, 0.2f, Depth + 0.1f, 0.1f), LeagueMedals.LightOf(i + 1), at: new(x, height - 0.18f, 0));
        }
        return podium.Build();
    }
}
