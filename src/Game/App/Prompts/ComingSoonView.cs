using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>Stands where there is nothing to see yet.</summary>
public sealed class ComingSoonView : UIView
{
    readonly Widget _egg = new()
    {
        Size = new(540),
        Offset = new(0, -24),
        Picture = new Portrait(PromptToys.Egg, Color.White, 14),
    };

    public ComingSoonView(LocalizedText headerName)
    {
        this.KeyWord = headerName;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Morning(560), 420) { Children = [_egg] },
            new Label { KeyWord = TessaClubComingSoonTxt, Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }

    public static ComingSoonView? Create(LocalizedText headerName) => Open(() => new ComingSoonView(headerName));

    // Something stirs in it.
    protected override void Started() => _egg.Breathe(() => _egg.PunchAngles(new(0, 0, 9), 0.5f));
}
