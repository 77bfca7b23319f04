/*
 * Lays out one page from a set of users: three large pictures in a row, and below them a column
 * with one card for each user. The constructor does all the work, building the column first and
 * then placing it under the row. Pictures and flags come from the social content handed in.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Social;

namespace TessaSort.Shots;

/// <summary>The player and others on cards of every size, each with his name and his flag.</summary>
sealed class PlayersPage : Node
{
    /// <summary>
    /// At least two others are needed, since the first two are read by index for the large
    /// pictures. A shorter array throws.
    /// </summary>
    public PlayersPage(SocialContent social, UserInfo[] others)
    {
        var avatars = social.UserProfileAvatars;
        Add(new Ground());
        var list = new Column
        {
            Anchor = Anchor.FillMiddle,
            Insets = new(60, 0, 60, 0),
            Spacing = 16,
        };
        // The index picks the flag, so it follows the place in the list and not anything the user
        // says of himself. Names are set as literal text and held to a width of 720, so that
        // neither markup nor length in a name can upset the card.
        foreach (var (i, player) in others.Index())
            list.Add(
                new Card
                {
                    Size = new(1100, 132),
                    Rounding = 50,
                    Lip = 12,
                    Children =
                    [
                        new AvatarCard(avatars)
                        {
                            Anchor = Anchor.Left,
                            Offset = new(40, 0),
                            Size = new(100),
                        }.Init(player),
                        new Widget
                        {
                            Anchor = Anchor.Left,
                            Offset = new(200, 0),
                            Size = new(66, 46),
                            Picture = social.CountryFlags.GetFlagSpriteForIndex(i),
                        },
                        new Label
                        {
                            Anchor = Anchor.Left,
                            Offset = new(300, 0),
                            Text = player.Name,
                            IsLiteral = true,
                            Style = Palette.Current.Card.Text(48),
                            MostWidth = 720,
                        },
                    ],
                }
            );
        Add(
            new Canvas
            {
                Children =
                [
                    new Column
                    {
                        Spacing = 60,
                        Children =
                        [
                            new Row
                            {
                                // The middle picture is made by Init without a user, while its
                                // neighbours show the first two others, who appear again in the
                                // list.
                                Spacing = 110,
                                Children =
                                [
                                    new AvatarCard(avatars) { Size = new(240) }.Init(others[0]),
                                    new AvatarCard(avatars) { Size = new(420) }.Init(),
                                    new AvatarCard(avatars) { Size = new(160) }.Init(others[1]),
                                ],
                            },
                            list,
                        ],
                    },
                ],
            }
        );
    }
}
