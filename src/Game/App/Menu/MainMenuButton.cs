using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.App;

/// <summary>The way into an event or an offer: a toy that looks out of its disc, and below it a few words, as a rule the time that is left.</summary>
public class MainMenuButton : Button
{
    readonly Widget _ground = new() { Size = new(150) };
    readonly Widget _toy = new() { Size = new(170), Offset = new(0, 14) };
    readonly Label _words = new()
    {
        Style = Palette.Current.Dark.Text(38),
        MostWidth = 206,
        Wraps = false,
    };
    readonly Card _bar = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Offset = new(0, -14),
        Rounding = 29,
        Lip = 6,
        Tone = Palette.Current.Dark,
        IsTouchable = false,
        Visible = false,
    };
    readonly Alert _news = new() { Offset = new(-18, -18) };

    public MainMenuButton()
    {
        Size = new(176, 184);
        Rounding = 92;
        Lip = 12;
        Tone = Palette.Current.Card;
        Add(_ground);
        Ground = Color.Rgb(0x7B8CF4);
        Add(_toy);
        _bar.Add(_words);
        Add(_bar);
        Add(_news);
    }

    /// <summary>The colour behind the toy.</summary>
    public Color Ground
    {
        set => _ground.Picture = new Groove(150, 75, value);
    }

    public Picture? Toy
    {
        get => _toy.Picture;
        set => _toy.Picture = value;
    }

    public string Words
    {
        get => _words.Text.Replace('\u00A0', ' ');
        set
        {
            // They stay on one line.
            _words.Text = value.Replace(' ', '\u00A0');
            _bar.Visible = value.Length > 0;
            // Some languages need more room for them.
            _bar.Size = new(MathF.Max(172, _words.ActualSize.X + 32), 58);
        }
    }

    /// <summary>How many things wait behind it.</summary>
    public int News
    {
        get => _news.Count;
        set => _news.Count = value;
    }

    /// <summary>The player reads another language from now on.</summary>
    protected virtual void LanguageChanged() { }

    protected override void Enabled()
    {
        base.Enabled();
        LocalizeString.LanguageUpdatedEvent.Handler += LanguageChanged;
    }

    protected override void Disabled()
    {
        base.Disabled();
        LocalizeString.LanguageUpdatedEvent.Handler -= LanguageChanged;
    }

    /// <summary>Somebody looks at it then.</summary>
    protected void HopToy() => _toy.JumpTo(_toy.Position, 26, 2, 0.46f);

    protected override void Broken() => Destroy();
}
