/*
 * Draws a button with a picture, a line of text and a pill for the reward; what a press does is
 * set by its maker, GameLogin.MakeBanner.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The way from the daily rewards to one more: for signing in.</summary>
public sealed class ConnectionsBanner : Button
{
    public ConnectionsBanner(IAPReward reward)
    {
        Tone = Palette.Current.Blue;
        Size = new(846, 176);
        Rounding = 64;
        Add(
            new Widget
            {
                Anchor = Anchor.Left,
                Offset = new(20, 10),
                Size = new(170),
                Picture = new Portrait(PromptToys.GladCloud, Color.White, 66),
            }
        );
        // The picture ends at 20 + 170 = 190 and the pill begins at 846 - 30 - 244 = 572, so text
        // from 206 with a width of 350 ends at 556 and leaves 16 on either side.
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(206, 0),
                KeyWord = ConnectionsBannerDescText,
                Style = Tone.Text(46) with { Align = Align.Left },
                MostWidth = 350,
                MostHeight = 130,
            }
        );
        // Takes no touches, so that a press on it is left to the banner.
        Add(
            new Pill
            {
                Anchor = Anchor.Right,
                Offset = new(-30, 0),
                Size = new(244, 104),
                Lip = 8,
                Tone = Palette.Current.Card,
                Icon = reward.RewardType.Icon,
                IconSize = 80,
                TextSize = 50,
                Text = $"x{reward.Amount}",
                IsTouchable = false,
            }
        );
    }
}
