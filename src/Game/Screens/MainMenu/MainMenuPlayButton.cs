/*
 * Builds the play button for one level, wholly in the constructor: an ordinary level uses the
 * button's own text, a hard one gets two labels and a picture instead. It does not follow later
 * changes. MainMenuView compares Announced with the current level in each frame, and replaces the
 * button when they differ.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The way into the next level. A hard one says so, and somebody looks over it who means it.</summary>
sealed class MainMenuPlayButton : Button
{
    public MainMenuPlayButton(int level, bool isHardLevel)
    {
        Announced = (level, isHardLevel);
        Anchor = Anchor.Bottom;
        Offset = new(0, 310);
        Size = new(700, 212);
        Rounding = 106;
        Lip = 22;
        AnswersEnter = true;
        // Set before the labels are made, since they take their outline and text style from it.
        Tone = isHardLevel ? Palette.Current.Violet : Palette.Current.Green;
        if (!isHardLevel)
        {
            TextSize = 104;
            this.KeyWord = MainMenuLevelNo.With(level);
            return;
        }
        Add(
            new Label
            {
                KeyWord = GenericHardLevel,
                Offset = new(0, 54),
                Style = new(48, Color.Rgb(0xFFE27A)) { Outline = Tone.Outline },
            }
        );
        Add(
            new Label
            {
                KeyWord = MainMenuLevelNo.With(level),
                Offset = new(0, -24),
                Style = Tone.Text(104),
            }
        );
        Add(
            new Widget
            {
                Anchor = Anchor.TopRight,
                Offset = new(158, 104),
                Size = new(236),
                Angles = new(0, 0, -12),
                Picture = Stars.Grim,
            }
        );
    }

    /// <summary>
    /// A tuple, so that one comparison covers both the number and the difficulty.
    /// </summary>
    public (int Level, bool IsHard) Announced { get; }
}
