using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>
/// The way into an event, a gift or an offer. A toy looks out of its disc, the ring round it fills towards the next reward, and the bar below
/// says how long there is, or what to do now. It also says what it is, since those that find no place at the sides of the menu lie on cards.
/// </summary>
public class MainMenuButton : Button
{
    // A ring of its own picture for each step is enough.
    const int RingSteps = 40;
    const float WordSize = 40;
    const float Outside = 300;

    // From the middle of a button to the edge of the window.
    const float Reach = 124;

    static readonly Palette Colors = Palette.Current;
    static readonly Color RingLight = Color.Rgb(0xFFC62E);
    static readonly Color RingDeep = Color.Rgb(0xE08A00);
    static readonly Color NightGround = Color.Rgb(0x4A3D96);
    static readonly Color PaleGround = Color.Rgb(0xC9CDEE);
    static readonly Color GoldGround = Color.Rgb(0xFFD968);

    static readonly (float X, float Y, float Size)[] Twinkles = [(-86, 66, 74), (96, 16, 50), (-98, -20, 40)];

    readonly Widget _ring = new() { Size = new(176) };
    readonly Widget _disc = new();
    readonly Widget _toy = new();
    readonly Widget _gift = new() { Size = new(130), Offset = new(30, -6) };
    readonly Widget _symbol = new() { Size = new(38) };
    readonly Label _words = new() { MostWidth = 270, Wraps = false };
    readonly Card _bar = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Offset = new(0, -14),
        Rounding = 32,
        Lip = 7,
        IsTouchable = false,
    };
    readonly Label _newWord = new() { Style = Colors.Red.Text(WordSize) };
    readonly Card _new = new()
    {
        Pivot = new(0.5f),
        Rounding = 30,
        Lip = 6,
        Tone = Colors.Red,
        IsTouchable = false,
    };
    readonly Alert _news = new() { Offset = new(-18, -18) };
    bool _isShown;
    int _fresh;

    public MainMenuButton()
    {
        Size = new(188, 198);
        Rounding = 94;
        Lip = 12;
        Tone = Colors.Card;
        Add(_ring);
        Add(_disc);
        Add(_toy);
        Add(_gift);
        _bar.Add(new Row { Spacing = 7, Children = [_symbol, _words] });
        Add(_bar);
        _new.Add(_newWord);
        Add(_new);
        Add(_news);
    }

    /// <summary>What it is called.</summary>
    public LocalizedText? Title { get; set; }

    /// <summary>What the player does there, or has of it, in one sentence.</summary>
    public LocalizedText? Sentence { get; set; }

    public Picture? Toy
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>How large the toy is beside others: what is round fills its picture more than what is slender.</summary>
    public float ToySize
    {
        get;
        set => Set(ref field, value);
    } = 1;

    /// <summary>The colour behind the toy.</summary>
    public Color Ground
    {
        get;
        set => Set(ref field, value);
    } = Color.Rgb(0x7B8CF4);

    public MainMenuButtonState State
    {
        get;
        set => Set(ref field, value);
    } = MainMenuButtonState.Running;

    /// <summary>The time that is left, or whatever else is to be said in a word or two.</summary>
    public string Words
    {
        get;
        set
        {
            field = value;
            if (_isShown)
                ShowBar();
        }
    } = "";

    /// <summary>How far the player is on his way to the next reward.</summary>
    public int Value
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>How far he has to go; 0 where there is no way, and no ring.</summary>
    public int Most
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>What he gets then, and how much of it.</summary>
    public (Picture Toy, string Amount)? Prize
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>How much the last level has brought. It is not in the ring before it has arrived.</summary>
    public int Gained { get; set; }

    /// <summary>What flies into it then.</summary>
    public Picture? Piece { get; set; }

    /// <summary>Where the player sees it: itself, or the drawer in which it lies.</summary>
    public Widget Place
    {
        get => field ?? this;
        set;
    }

    /// <summary>How many things he can take there for nothing.</summary>
    public int News
    {
        get => _news.Count;
        set
        {
            if (News == value)
                return;
            _news.Count = value;
            Show();
        }
    }

    /// <summary>He has not looked at it yet.</summary>
    public bool IsUnread
    {
        get => _news.IsUnread;
        set => _news.IsUnread = value;
    }

    /// <summary>By the game's clock; 0 for what has no end.</summary>
    public int ExpiryTime { get; set; }

    /// <summary>The player has something there that he has only to take. Then it always has its place.</summary>
    public bool IsOwing
    {
        get => field || State is MainMenuButtonState.Over or MainMenuButtonState.Reward;
        set;
    }

    /// <summary>He has something there that he can use now.</summary>
    public bool IsReady { get; set; }

    public MainMenuButtonKind Kind { get; init; }

    /// <summary>It leaves its place to others as long as it owes nothing.</summary>
    public bool IsModest { get; init; }

    /// <summary>Where a longer bar finds room: 1 to the right, -1 to the left.</summary>
    public int Inward
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The card on which it lies has a button for what is earned.</summary>
    public bool IsOnCard
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>A card says what is free on a button of its own.</summary>
    public bool HasBar => Words.Length > 0 && (!IsOnCard || Most > 0 || State == MainMenuButtonState.Locked || ExpiryTime > 0) || IsLit;

    bool IsLit => !IsOnCard && State is MainMenuButtonState.Over or MainMenuButtonState.Reward;

    bool HasRing => Most > 0 && State is not (MainMenuButtonState.Over or MainMenuButtonState.Locked);

    /// <summary>The player taps the card on which it lies.</summary>
    public void Press()
    {
        Click();
        Clicked?.Invoke();
    }

    /// <summary>Something that the last level has brought arrives.</summary>
    public virtual void Receive(int amount)
    {
        Gained -= amount;
        _fresh += amount;
        Show();
        this.After(
            0.4f,
            () =>
            {
                _fresh -= amount;
                Show();
            }
        );
        this.PunchScale(new(0.12f), 0.3f, vibrato: 2);
    }

    /// <summary>Says how much it was.</summary>
    public void ShowGain(int amount)
    {
        // Beside it where there is room. Others, or the words of a card, stand beside it in a wide window.
        var floater = Add(
            new Label
            {
                Anchor =
                    Inward > 0 ? Anchor.TopRight
                    : Inward < 0 ? Anchor.TopLeft
                    : Anchor.Top,
                Pivot = new(0.5f),
                Offset = new(90 * Inward, -120),
                Text = $"+{amount}",
                Style = Colors.Yellow.Text(80),
                Scale = default,
            }
        );
        foreach (var (x, y, size) in Twinkles)
        {
            var twinkle = Add(
                new Widget
                {
                    Offset = new(x, y),
                    Size = new(size),
                    Picture = new Twinkle(),
                    Scale = default,
                }
            );
            twinkle.Sequence().Append(twinkle.ScaleTo(1, 0.2f)).Wait(0.3f).Append(twinkle.ScaleTo(0, 0.3f)).OnKill(twinkle.Destroy);
        }
        floater.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
        floater.MoveTo(floater.Position + new Vector3(0, 60, 0), 1).Eased(Ease.OutSine);
        floater.FadeTo(0, 0.3f).Delayed(0.9f).OnKill(floater.Destroy);
    }

    /// <summary>The player reads another language from now on.</summary>
    protected virtual void LanguageChanged() => Show();

    protected override void Created()
    {
        _isShown = true;
        Show();
    }

    protected override void Enabled()
    {
        base.Enabled();
        LocalizeString.LanguageUpdatedEvent.Handler += LanguageChanged;
        this.Breathe(() =>
        {
            if (IsCalling)
                HopToy();
        });
    }

    protected override void Disabled()
    {
        base.Disabled();
        LocalizeString.LanguageUpdatedEvent.Handler -= LanguageChanged;
    }

    protected override Picture? Shape(Surface surface) => IsLit || _fresh > 0 ? new Lit(surface, Color.Rgb(0xFFCF3F), 60) : surface;

    protected override void Broken() => Destroy();

    /// <summary>It has nothing more for the player.</summary>
    protected void Leave()
    {
        IsTouchable = false;
        if (IsOnCard)
            Destroy();
        else
            this.MoveTo(Position + new Vector3(Middle.X < 0 ? -Outside : Outside, 0, 0), 0.3f).Eased(Ease.InBack).OnKill(CloseUp);
    }

    /// <summary>Its toy hops now and then, so that somebody looks at it.</summary>
    protected virtual bool IsCalling => IsLit;

    void HopToy() => _toy.JumpTo(_toy.Position, 26, 2, 0.46f);

    /// <summary>The padlock on its bar.</summary>
    protected Widget Symbol => _symbol;

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Show();
    }

    void Show()
    {
        // Before it has started, each value that is set would draw all of it again.
        if (!_isShown)
            return;
        Redraw();
        ShowToy();
        ShowBar();
        // Their number stands in the same corner, and says more.
        _new.Visible = State == MainMenuButtonState.New && News == 0;
        if (!_new.Visible)
            return;
        int side = IsOnCard ? 1 : -1;
        _newWord.Text = LocalizeString.Get(MainMenuNew);
        _new.Size = new(_newWord.Size.X + 36, 60);
        (_new.Anchor, _new.Offset, _new.Angles) = (IsOnCard ? Anchor.TopLeft : Anchor.TopRight, new(16 * side, -14), new(0, 0, 8 * side));
    }

    // Those below it take its place.
    void CloseUp()
    {
        if (Parent is Column column)
            column.Collapse(this);
        else
            Destroy();
    }

    void ShowToy()
    {
        _ring.Visible = HasRing;
        if (HasRing)
            _ring.Picture = new Dial(Step(Value - Gained), 0.17f, Colors.Groove, RingLight, RingDeep) { Fresh = Step(_fresh) };
        float disc = HasRing ? 138 : 160;
        _disc.Size = new(disc);
        _disc.Picture = new Groove(
            disc,
            disc / 2,
            State switch
            {
                MainMenuButtonState.Over => NightGround,
                MainMenuButtonState.Reward => GoldGround,
                MainMenuButtonState.Locked => PaleGround,
                _ => Ground,
            }
        );
        bool isOver = State == MainMenuButtonState.Over;
        bool isPale = isOver || State == MainMenuButtonState.Locked;
        _toy.Picture = isPale && Toy is Portrait portrait ? portrait.Pale : Toy;
        _toy.Alpha = isOver || isPale && Toy is not Portrait ? 0.6f : 1;
        _toy.Size = new(isOver ? 130 : (HasRing ? 136 : 152) * ToySize);
        _toy.Offset = isOver ? new(-28, 26) : new Vector2(0, HasRing ? 12 : 14);
        _gift.Visible = isOver;
        _gift.Picture = Prize?.Toy;
    }

    void ShowBar()
    {
        var tone = State switch
        {
            _ when IsLit => Colors.Green,
            MainMenuButtonState.EndingSoon => Colors.Red,
            MainMenuButtonState.Locked => Colors.Inlay,
            _ => Colors.Dark,
        };
        _symbol.Picture = State switch
        {
            MainMenuButtonState.EndingSoon => new Art("clock"),
            MainMenuButtonState.Locked => new Art("lock"),
            _ => null,
        };
        _symbol.Visible = _symbol.Picture is not null;
        _symbol.Color = tone.Ink;
        _words.Style = tone.Text(WordSize);
        // They stay on one line.
        _words.Text = (IsLit ? LocalizeString.Get(GenericClaim) : Words).Replace(' ', '\u00A0');
        _bar.Visible = HasBar;
        _bar.Tone = tone;
        // Some languages need more room for them.
        _bar.Size = new(MathF.Max(176, _words.Size.X + (_symbol.Visible ? 84 : 44)), 64);
        _bar.Offset = new(Inward * MathF.Max(0, _bar.Size.X / 2 - Reach), -14);
    }

    float Step(int value) => MathF.Round(RingSteps * Math.Clamp((float)value / Most, 0, 1)) / RingSteps;
}
