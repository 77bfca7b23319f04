using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>
/// A card in front of everything else, with its title on a ribbon over the upper edge. It is as high as what it holds. It arrives
/// when it is added and can be used at once; <see cref="Close"/> lets go of what lies below before it has left. Without <see cref="Content"/> there is no card,
/// and what is added fills the screen.
/// </summary>
public class Popup : Canvas, IText, IView
{
    // Whoever has not tapped for so long has looked.
    const float Moment = 0.9f;

    readonly Dimmer _dimmer = new();
    readonly Card _card = new()
    {
        Size = new(966, 0),
        Rounding = 92,
        Visible = false,
    };
    readonly Column _content = new() { Anchor = Anchor.FillMiddle, Spacing = 60 };
    readonly Banner _title = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, 68),
        Visible = false,
    };
    readonly RoundButton _close = new()
    {
        Icon = new Art("close"),
        Anchor = Anchor.TopRight,
        Pivot = new(0.5f),
        Offset = new(-8, 8),
        Visible = false,
    };

    readonly bool _closesOutside;
    double _opened;
    Activity? _looking;

    public Popup()
    {
        Order = 100;
        FillsWindow = true;
        Add(_dimmer);
        Add(_card);
        _card.Add(_content);
        _card.Add(Crown);
        _card.Add(_title);
        _card.Add(_close);
        LeaveRoom();
        _close.Clicked = Dismiss;
        BackPressed = () =>
        {
            if (_card.IsTouchable && (HasClose || _closesOutside))
                Dismiss();
        };
    }

    public string Title
    {
        get => _title.Text;
        set
        {
            _title.Text = value;
            _title.Visible = value.Length > 0;
            _card.Visible |= _title.Visible;
            LeaveRoom();
        }
    }

    bool IView.HidesAll => Darkness * _dimmer.Alpha * Alpha >= 1;

    string IText.Text
    {
        get => Title;
        set => Title = value;
    }

    public Tone TitleTone
    {
        get => _title.Tone;
        set => _title.Tone = value;
    }

    /// <summary>It brings good news.</summary>
    public bool HasRays
    {
        get => _dimmer.HasRays;
        set => _dimmer.HasRays = value;
    }

    /// <summary>How much light it takes from what lies below, from 0 to 1. What lies in the dark costs nothing.</summary>
    public float Darkness
    {
        get => _dimmer.Color.A;
        set => _dimmer.Color = _dimmer.Color with { A = value };
    }

    /// <summary>What looks over the title's ribbon, counted from its middle.</summary>
    public Widget Crown { get; } = new() { Anchor = Anchor.Top };

    /// <summary>How much lower the card lies than the middle of the screen, to leave room for its crown.</summary>
    public float Lowered
    {
        set => _card.Offset = new(0, -value);
    }

    /// <summary>What stands on the card, from top to bottom.</summary>
    public IReadOnlyList<Node> Content
    {
        get => _content.Children;
        init
        {
            foreach (var node in value)
                _content.Add(node);
            _card.Visible = true;
        }
    }

    /// <summary>The distance between the things on the card.</summary>
    public float Spacing
    {
        get => _content.Spacing;
        set => _content.Spacing = value;
    }

    /// <summary>It can be closed at its corner.</summary>
    public bool HasClose
    {
        get => _close.Visible;
        set
        {
            _close.Visible = value;
            _title.Margin = value ? 110 : 55;
        }
    }

    /// <summary>A tap beside its card closes it, too: it asks for no answer.</summary>
    public bool ClosesOutside
    {
        init
        {
            _closesOutside = value;
            if (value)
                _dimmer.Add(new Outside(TappedOutside, () => !HasClose));
        }
    }

    /// <summary>
    /// It opens by itself and takes something away. Whoever is just tapping does not mean it: its buttons come when he has stopped for a moment
    /// to look.
    /// </summary>
    public bool IsUnasked
    {
        get;
        init
        {
            field = value;
            if (value)
                _dimmer.Add(new Outside(Look, static () => false));
        }
    }

    /// <summary>How many seconds it takes to arrive. Until then, no tap counts as one beside it.</summary>
    protected float ArrivalTime { get; init; } = 0.4f;

    /// <summary>It is closed, and what lies below can be used. For a moment it can still be seen on its way out.</summary>
    public Action? Closed { get; set; }

    /// <summary>It is on its way out.</summary>
    public bool IsLeaving { get; private set; }

    public void Close()
    {
        if (!IsTouchable)
            return;
        IsTouchable = false;
        IsLeaving = true;
        _dimmer.StopAll();
        _card.StopAll();
        _card.ScaleTo(0, 0.2f).Eased(Ease.InBack);
        // Also when it is hidden on its way out: it must not come back with what it lies in.
        _dimmer.FadeTo(0, 0.2f).OnKill(Destroy);
        Leaving();
        Closed?.Invoke();
    }

    /// <summary>The player has what he is offered here, and cannot take it twice. Its corner still closes it.</summary>
    protected void StopOffering() => _content.IsTouchable = false;

    /// <summary>The player has tapped the corner: he does not want it.</summary>
    protected virtual void Dismiss() => Close();

    /// <summary>It has just been closed.</summary>
    protected virtual void Leaving() { }

    protected override void Enabled()
    {
        base.Enabled();
        _dimmer.Alpha = 0;
        _dimmer.FadeTo(1, 0.2f);
        _card.Scale = default;
        _card.ScaleTo(1, ArrivalTime).Eased(Ease.OutBack);
        _opened = World.Clock.Now;
        if (!IsUnasked)
            return;
        _card.IsTouchable = false;
        foreach (var button in Content.OfType<Button>())
            button.Scale = default;
        Look();
    }

    // Each tap before the buttons are there begins the moment anew.
    void Look()
    {
        if (_card.IsTouchable)
            return;
        _looking?.Stop();
        _looking = this.After(
            Moment,
            () =>
            {
                _card.IsTouchable = true;
                foreach (var button in Content.OfType<Button>())
                    button.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
            }
        );
    }

    // The second of two quick taps on a button is not meant for what the first one has opened.
    void TappedOutside()
    {
        if (World.Clock.Now - _opened >= ArrivalTime)
            Close();
    }

    void LeaveRoom() => _card.Padding = new(60, _title.Visible ? 190 : 80, 60, 60);

    // Not the dimmer itself, which leaves taps to popups that answer them everywhere.
    sealed class Outside : Widget, ITouchable
    {
        readonly Action _tapped;
        readonly Func<bool> _waitsForTap;

        public Outside(Action tapped, Func<bool> waitsForTap) => (_tapped, _waitsForTap, Anchor) = (tapped, waitsForTap, Anchor.Fill);

        bool ITouchable.WaitsForTap => _waitsForTap();

        void ITouchable.Tapped(Touch touch) => _tapped();
    }
}
