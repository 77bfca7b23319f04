/*
 * Puts an existing MainMenuButton on a wide card, with title and sentence beside it and a prize or
 * a pill at the right end. The button is borrowed, not made here: it lies in a Holder, and whoever
 * destroys the card has to take it out first if it is to live on. Show builds everything but the
 * button anew, first from the constructor and then from Frame whenever the state or progress of
 * the button has changed. If the button leaves the Holder because it is gone, the card has its
 * Column collapse it.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>A feature's button with its name, what it is about, and what comes next. A tap anywhere on it is one on the button.</summary>
sealed class MainMenuCard : Button, IFrame
{
    /// <summary>
    /// Room kept free on the left for the button and on the right for the prize or pill. With the
    /// 54 taken off in AddTexts, a card 930 wide leaves 930 - 252 - 244 - 54 = 380 for the texts,
    /// and one of 1126 leaves 576.
    /// </summary>
    const float Start = 252;
    const float End = 244;

    static readonly Palette Colors = Palette.Current;
    static readonly Tone Gold = new(Color.Rgb(0xFFF6D6), Color.Rgb(0xFFE08A), Color.Rgb(0xE0A32E), Color.Rgb(0x6B4300));

    readonly MainMenuButton _button;
    readonly float _width;
    readonly Holder _holder = new() { Anchor = Anchor.Left, Offset = new(42, 0) };
    /// <summary>
    /// Holds texts, prize and pill, and is replaced as a whole by Show. The empty one made here
    /// gives the first Show something to destroy.
    /// </summary>
    Widget _content = new();
    (MainMenuButtonState, int, int)? _shown;

    public MainMenuCard(MainMenuButton button, float width)
    {
        (_button, _width) = (button, width);
        Size = new(width, 250);
        Rounding = 64;
        Lip = 16;
        // The card and the button on it share one action, so it makes no difference which of them
        // is tapped.
        Clicked = button.Press;
        Add(_content);
        Add(_holder);
        button.IsOnCard = true;
        button.Scale = new(0.9f);
        (button.Anchor, button.Offset) = (Anchor.Center, new(0, button.HasBar ? 18 : 0));
        // The button is drawn at 0.9 of its size, and the holder takes up just as much.
        _holder.Size = 0.9f * button.Size;
        _holder.Add(button);
        // The holder also runs empty when the button is merely moved elsewhere. IsGone is false
        // then, and the card stays until its owner removes it.
        _holder.Emptied = () =>
        {
            // Its offer is over.
            if (button.IsGone)
                (Parent as Column)?.Collapse(this);
        };
        Show();
    }

    bool IsOwing => _button.State is MainMenuButtonState.Over or MainMenuButtonState.Reward;

    bool IsLocked => _button.State == MainMenuButtonState.Locked;

    // The player comes back from there, and has taken what was his.
    void IFrame.Frame()
    {
        // Compares three values and rebuilds only if one differs. A change of title, sentence or
        // prize alone is not noticed here.
        if (_shown != (_button.State, _button.Value, _button.Most))
            Show();
    }

    void Show()
    {
        // Noted before building, so that the next frame finds nothing new and does not build
        // again.
        _shown = (_button.State, _button.Value, _button.Most);
        Tone =
            IsOwing ? Gold
            : IsLocked ? Colors.Inlay
            : Colors.Card;
        _content.Destroy();
        _content = Add(new Widget { Anchor = Anchor.Fill });
        AddTexts();
        // Who has not set out yet is on no way to a prize.
        if (!IsOwing && _button.Prize is { } prize && (IsLocked || _button.Most > 0))
            AddPrize(prize);
        else
            AddTake();
    }

    void AddTexts()
    {
        // They keep away from the button beside them.
        float width = _width - Start - End - 54;
        // Centred upright around its offset, so a title without a sentence still stands in the
        // middle.
        var texts = _content.Add(
            new Column
            {
                Anchor = Anchor.Left,
                Offset = new(Start, 4),
                Align = new(0, 0.5f),
            }
        );
        if (_button.Title is { } title)
            texts.Add(
                new Label
                {
                    KeyWord = title,
                    Style = new(60, IsOwing ? Tone.Ink : Colors.Heading) { Align = Align.Left },
                    MostWidth = width,
                    Wraps = false,
                }
            );
        if (_button.Sentence is not { } sentence)
            return;
        // Made before it is known whether it will be used, because only its finished picture tells
        // if the text fits into the width and the height of 120.
        var label = new Label
        {
            KeyWord = sentence,
            Style = new(42, Tone.Ink)
            {
                Align = Align.Left,
                IsHeavy = false,
                LineHeight = 1.1f,
            },
            MostWidth = width,
            MostHeight = 120,
        };
        // In some languages it is too long for a small card, and the name says enough.
        if (label.Picture is Lettering { Fits: true })
            texts.Add(label);
    }

    void AddTake()
    {
        // A locked card gets here only without a prize, and then its right end stays empty, as
        // there is nothing to open yet.
        if (IsLocked)
            return;
        _content.Add(
            new Pill
            {
                Anchor = Anchor.Right,
                Offset = new(-24, 0),
                Size = new(250, 136),
                Rounding = 56,
                Lip = 14,
                Tone = IsOwing ? Colors.Green : Colors.Blue,
                KeyWord = IsOwing ? GenericClaim : MainMenuOpen,
                TextSize = 54,
                IsTouchable = false,
            }
        );
    }

    void AddPrize((Picture Toy, string Amount) prize)
    {
        var field = _content.Add(
            new Widget
            {
                Anchor = Anchor.Right,
                Offset = new(-32, 0),
                Size = new(190, 178),
                Picture = new Groove(178, 48, Color.Rgb(IsLocked ? 0xCFD6F6u : 0xDDE4FF)),
            }
        );
        // A locked prize is shown at half strength, and the return below leaves out its amount and
        // the progress.
        field.Add(new Toy(prize.Toy, 118) { Offset = new(0, 18), Alpha = IsLocked ? 0.5f : 1 });
        if (IsLocked)
            return;
        field.Add(
            new Label
            {
                Anchor = Anchor.TopRight,
                Pivot = new(0.5f),
                Offset = new(-34, -22),
                Text = prize.Amount,
                Style = Colors.Dark.Text(44) with { Outline = Color.Rgb(0x4D3F9E) },
            }
        );
        // Reached only when unlocked, and then the caller has made sure that Most is above zero,
        // so the text never reads as something out of nothing.
        field.Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 6),
                Text = $"{Amounts.Text(_button.Value)}/{Amounts.Text(_button.Most)}",
                Style = new(40, Colors.Heading),
            }
        );
    }

    /// <summary>Where the button lies as long as the card has it.</summary>
    sealed class Holder : Widget
    {
        public Holder() => IsTouchable = false;

        public Action? Emptied { get; set; }

        protected override void ChildrenChanged()
        {
            if (Children.Count == 0)
                Emptied?.Invoke();
        }
    }
}
