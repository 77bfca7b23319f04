using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>What the player does is not kept, and will be lost with the game.</summary>
public sealed class NotSavedView : NoticeView
{
    /// <param name="quit">He is about to leave, and can still do so.</param>
    public NotSavedView(Action? quit = null)
        : base(NotSavedTitle, NotSavedDescription, new(Niche.Evening(560), 560), new Portrait(PromptToys.BrokenPencil, Color.White, 66))
    {
        if (quit is null)
            return;
        Answer.KeyWord = GenericContinue;
        Content =
        [
            .. Content,
            new Button
            {
                KeyWord = QuitTxt,
                Tone = Palette.Current.Blue,
                Clicked = quit,
            },
        ];
    }
}
