/*
 * Lays out a stage with a picture, a text and one button in the constructor, after which a
 * subclass may still change Answer and Content, as NotSavedView does.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>Tells the player something of which he can only take note.</summary>
public abstract class NoticeView : UIView
{
    protected NoticeView(LocalizedText title, LocalizedText words, Showcase stage, Picture toy, float size = 560)
    {
        this.KeyWord = title;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 44;
        // The offset grows with the toy: -28 for a size of 560.
        Toy = stage.Add(
            new Widget
            {
                Size = new(size),
                Offset = new(0, -0.05f * size),
                Picture = toy,
            }
        );
        Content = [stage, new Label { KeyWord = words, Style = Palette.Current.Card.Text(50) }, Answer];
        // A subclass that only renames the button, as NotSavedView does, still closes the view
        // with it.
        Answer.Clicked = Close;
    }

    protected Button Answer { get; } = new() { KeyWord = GenericOkay };

    /// <summary>What it is about.</summary>
    protected Widget Toy { get; }
}
