using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>The player has again what he once bought for good.</summary>
public sealed class RestorePurchaseSuccessView : UIView
{
    readonly Widget _gift = new()
    {
        Size = new(400),
        Offset = new(0, -22),
        Picture = RewardTypes.RemoveAds.Icon,
    };

    public RestorePurchaseSuccessView()
    {
        this.KeyWord = RestorePurchaseSuccessTitle;
        TitleTone = Palette.Current.Blue;
        HasClose = ClosesOutside = true;
        HasRays = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Night(500), 360) { Children = [_gift] },
            new Label { KeyWord = RestorePurchaseSuccessDescription, Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }

    public static RestorePurchaseSuccessView? Create() => Open(() => new RestorePurchaseSuccessView());

    protected override void Started() => _gift.Breathe(0.06f);
}
