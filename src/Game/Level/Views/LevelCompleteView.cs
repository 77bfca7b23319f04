using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Won.</summary>
sealed class LevelCompleteView : Popup
{
    public LevelCompleteView(IGameStateView listener, int score)
    {
        this.KeyWord = LevelCompleteAffirmation;
        HasRays = true;
        Content =
        [
            new Widget { Picture = new Art("stack"), Size = new(320, 320) },
            new Pill
            {
                Text = $"+{score}",
                Icon = new Art("star"),
                IconColor = Color.Rgb(0xFFB92E),
            },
            new Button { KeyWord = GenericContinue, Clicked = Close },
        ];
        Closed = () => listener.LevelCompleteViewClose(score);
    }
}
