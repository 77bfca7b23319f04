using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Offers;

/// <summary>An offer's page as the player sees it. It closes when the game says so.</summary>
abstract class OfferPageView : Popup
{
    // Shorter words stay on one line.
    const int LongLine = 45;

    protected OfferPageView(OfferPageData page)
    {
        Say(this, page.Title);
        TitleTone = OfferPageData.ToneOf(page.Tone);
        Accent = OfferPageData.ToneOf(page.Accent);
        HasClose = true;
        HasRays = true;
        Darkness = 1;
        Spacing = 40;
        Toys = this.Crowned((OfferToys.Find(page.Picture), 540));
        Words = new()
        {
            Style = Palette.Current.Card.Text(50),
            MostWidth = OfferPart.WidthOf(1),
            Visible = page.Text.Length > 0,
        };
        Say(Words, page.Text);
        Words.Wraps = Words.Text.Length > LongLine;
    }

    /// <summary>Tells the game what the player has pressed.</summary>
    public required Action<string> Post { get; init; }

    protected Tone Accent { get; }

    protected Row Toys { get; }

    protected Label Words { get; }

    /// <summary>The offer stands differently now.</summary>
    public virtual void Show(IAPOfferPayload offer) { }

    /// <summary>What nobody here knows is left out.</summary>
    protected static IReadOnlyList<IAPReward> RewardsOf(IAPOfferItemPayload item) =>
        [
            .. item
                .Rewards.Select(reward => RewardTypes.Find(reward.Type) is { } type ? new IAPReward(reward.Amount, type) : null)
                .OfType<IAPReward>(),
        ];

    protected override void Dismiss() => Post(OfferPage.Close);

    static void Say<T>(T widget, string text)
        where T : Node, IText
    {
        if (LocalizeString.Find(text) is { } key)
            widget.KeyWord = key;
        else
            widget.Text = text;
    }
}
