using TessaSort.Engine.Interface;

namespace TessaSort.App;

/// <summary>Something did not work, and the player is somewhere else than he wanted to be.</summary>
sealed class SorryView : Canvas
{
    // Over the loading screen, behind which it happened.
    const int Highest = 2000;

    public SorryView()
    {
        Order = Highest;
        IsTouchable = false;
        Add(new Toast { KeyWord = LocalizationKeywords.AccountDeleteFailTxt, Seconds = 4 });
    }
}
