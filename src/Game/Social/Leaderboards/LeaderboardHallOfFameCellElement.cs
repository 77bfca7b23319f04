/*
 * Builds one winner's step with his name and score on it and his face above, all in the
 * constructor. The place picks the colour, the height and the size of the face, and a tap opens
 * his card.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>One of the best players of a past season, on his step. A tap shows more of him.</summary>
sealed class LeaderboardHallOfFameCellElement : Button
{
    const float Width = 330;

    /// <summary>
    /// Indexed by place, as Heights is, so a place must be 0, 1 or 2; the cell that makes these
    /// stops at three rows.
    /// </summary>
    static readonly Tone[] Steps = [Tone.Of(Color.Rgb(0xFFB92E)), Tone.Of(Color.Rgb(0x8E9FD6)), Tone.Of(Color.Rgb(0xE88B5A))];

    static readonly float[] Heights = [222, 190, 170];

    /// <param name="place">0 for the first.</param>
    public LeaderboardHallOfFameCellElement(SocialContent social, LeaderboardRow row, int place, bool isUser)
    {
        float face = place == 0 ? 176 : 146;
        Anchor = Anchor.Bottom;
        // Only nine tenths of the face are added, so it dips into the step by the rest: the first
        // is 222 + 158.4 = 380.4 high, the second 190 + 131.4 = 321.4.
        Size = new(Width, Heights[place] + 0.9f * face);
        Lip = 0;
        IsTouchable = social.UserStatsViewEnabled;
        Clicked = () => social.OpenCard(isUser ? null : row);
        var tone = Steps[place];
        var avatar = new AvatarCard(social.UserProfileAvatars) { Anchor = Anchor.Top, Size = new(face) };
        Add(
            new Card
            {
                Anchor = Anchor.FillBottom,
                Size = new(0, Heights[place]),
                Rounding = 40,
                Shadow = 0.2f,
                Tone = tone,
                IsTouchable = false,
                Children =
                [
                    new Column
                    {
                        Anchor = Anchor.Bottom,
                        Offset = new(0, 16),
                        Spacing = 0,
                        Children =
                        [
                            new Label
                            {
                                IsLiteral = true,
                                Text = row.UserInfo.Name,
                                Style = tone.Text(46),
                                MostWidth = Width - 40,
                            },
                            new Caption
                            {
                                Icon = Stars.Plain,
                                IconSize = 50,
                                Spacing = 8,
                                Text = Amounts.Text(row.Score),
                                Style = tone.Text(46),
                            },
                        ],
                    },
                ],
            }
        );
        // The player's own face is set up without the row, whereas the name and score on the step
        // come from the row for everybody.
        Add(isUser ? avatar.Init() : avatar.Init(row.UserInfo));
    }

    /// <summary>
    /// No body of its own: what is seen is the step and the face.
    /// </summary>
    protected override Picture? Shape(Surface surface) => null;
}
