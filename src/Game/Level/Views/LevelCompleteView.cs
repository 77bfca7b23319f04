/*
 * Builds the window for a won level, with a stack of tiles, the score and a button to go on, and
 * plays its feedback once started. Closing it hands the score to the listener.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Won.</summary>
sealed class LevelCompleteView : UIView
{
    public LevelCompleteView(IGameStateView listener, int score)
    {
        this.KeyWord = LevelCompleteAffirmation;
        ShowActionType = GlobalViewActionType.Complete;
        HasRays = true;
        // A tilt of 0 makes FallingTiles skip the rotation, so this stack stays straight.
        Content =
        [
            new FallingTiles(0, HexType.Aqua, HexType.Yellow, HexType.Red),
            new Pill
            {
                Text = $"+{score}",
                Icon = new Art("star"),
                IconColor = Color.Rgb(0xFFB92E),
            },
            new Button { KeyWord = GenericContinue, Clicked = Close },
        ];
        Add(new Confetti());
        Closed = () => listener.LevelCompleteViewClose(score);
    }

    protected override void Started() => Feedbacks.Instance.LevelComplete.Play();
}
