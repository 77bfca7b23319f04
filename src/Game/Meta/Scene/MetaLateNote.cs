using TessaSort.Engine.Interface;

namespace TessaSort.Meta;

/// <summary>Says over a stand-in which island the player waits for, and why it does not come. A tap asks for it again.</summary>
sealed class MetaLateNote : Canvas
{
    // What comes at once needs no words.
    const float Delay = 1.5f;

    readonly Button _note = new()
    {
        Offset = new(0, -290),
        Size = new(700, 150),
        Rounding = 75,
        Lip = 12,
        Tone = Palette.Current.Card,
        AnswersEnter = false,
        Alpha = 0,
    };
    readonly Label _reason = new()
    {
        Offset = new(0, -28),
        Style = Palette.Current.Card.Text(44),
        MostWidth = 620,
        Wraps = false,
        KeyWord = LocalizationKeywords.MetaWorldComingSoon,
    };

    public MetaLateNote(string world)
    {
        _note.Add(
            new Label
            {
                Offset = new(0, 28),
                Text = world,
                Style = Palette.Current.Blue.Text(52),
                MostWidth = 620,
                Wraps = false,
            }
        );
        _note.Add(_reason);
        _note.Clicked = () => HasWish = true;
        Add(_note);
    }

    /// <summary>The player wants it now.</summary>
    public bool HasWish { get; private set; }

    /// <summary>He hears in full what is wrong then.</summary>
    public bool TakeWish()
    {
        bool had = HasWish;
        HasWish = false;
        return had;
    }

    public void Show(LastAddressanleMetaDownloadType failure) => _reason.KeyWord = MetaWorldDownloadHistoryView.TextOf(failure);

    protected override void Started() => _note.FadeTo(1, 0.3f).Delayed(Delay);
}
