/*
 * Shows what a good code brings and hands it over when the view closes. The constructor lays out
 * the gifts, as rows or as a chest, and ties both the button and the back key to Close. Closed
 * then calls Claimed, where PromoCodeSystem marks the code as used and gives the rewards, so
 * leaving with the back key claims them as well.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The code was good, and this is what it brings.</summary>
public sealed class PromoCodeRewardView : UIView
{
    /// <summary>More than these come in a chest.</summary>
    public const int MAX_REWARD_COUNT = 5;

    readonly string _promoCode;
    readonly Widget _gifts;

    public PromoCodeRewardView(string promoCode, PromoCodeOpenedView openedView, IReadOnlyList<IAPReward> rewards)
    {
        _promoCode = promoCode;
        // It reports its opening and its end itself, with the code.
        CanOverrideAnalytics = true;
        this.KeyWord = PromoCodeRewardViewTxt1;
        TitleTone = Palette.Current.Yellow;
        HasRays = true;
        Spacing = 44;
        // Five rewards still stand in rows, six go into the chest. PromoCodeSystem.Claim compares
        // with the same constant, so the animation that follows matches what was shown here.
        _gifts = rewards.Count > MAX_REWARD_COUNT ? InChest() : Rows(rewards);
        Content =
        [
            new Showcase(Niche.Day(600), 520) { Children = [_gifts] },
            new Label
            {
                KeyWord = PromoCodeRewardViewTxt2.With(openedView == PromoCodeOpenedView.PromoOffer ? PromoCodeTxt : ContentCreatorTxt),
                Style = Palette.Current.Card.Text(50),
            },
            new Button { KeyWord = GenericClaim, Clicked = Close },
        ];
        BackPressed = Close;
        // Claimed is looked up at closing, since its init value is set after this constructor has
        // run.
        Closed = () => Claimed?.Invoke();
    }

    public Action? Claimed { get; init; }

    protected override void Started() => _gifts.Breathe(0.04f);

    /// <summary>
    /// What the caller hands in is dropped in favour of Data.
    /// </summary>
    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) => base.LogOpenAnalytics(Data);

    protected override void Leaving()
    {
        LogUIInteraction(GetUIName(), UIViewAction.button_press_close, GetUIName(), "popup", Data);
        base.Leaving();
    }

    Dictionary<string, object?> Data => new() { ["promo_code"] = _promoCode };

    static Grid Rows(IReadOnlyList<IAPReward> rewards)
    {
        // Three to five gifts are of size 190 with gaps of 57, so a full row takes 3 * 190 + 2 *
        // 57 = 684, and a fourth gift begins a second row.
        float size = rewards.Count switch
        {
            1 => 380,
            2 => 300,
            _ => 190,
        };
        var rows = new Grid { Columns = 3, Spacing = 0.3f * size };
        foreach (var reward in rewards)
            rows.Add(new RewardItem(reward, size));
        return rows;
    }

    static Widget InChest() =>
        new()
        {
            Size = new(500),
            Offset = new(0, -50),
            Picture = new Portrait(new Chest(ChestType.Gold), 24),
        };
}
