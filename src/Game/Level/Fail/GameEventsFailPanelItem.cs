using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>An event in the panel of what is lost with a level, and how far the player has come in it.</summary>
sealed class GameEventsFailPanelItem : Column
{
    const float ICON_SCALE = 1.25f;
    const float IconSize = 150;
    const float TextSize = 40;

    public GameEventsFailPanelItem(Picture icon, string text, GameEventType? type, float scale)
    {
        Spacing = 8;
        Add(new Widget { Size = new(scale * IconSize), Picture = icon }).Scale = new(type == GameEventType.Archery ? ICON_SCALE : 1);
        if (type != GameEventType.TreasureQuest)
            Add(new Label { Text = text, Style = Palette.Current.Card.Text(TextSize * scale) });
        // On its way up the player has a step to lose only once he has left the ground.
        else if (!text.Contains('0'))
            Add(
                new Pill
                {
                    Size = new(150 * scale, 62 * scale),
                    Tone = Palette.Current.Dark,
                    Text = text,
                    TextSize = TextSize * scale,
                }
            );
    }
}
