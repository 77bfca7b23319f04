using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>All that has found no place at the sides of the menu, on cards. It slides up over the menu, and a tap beside it closes it.</summary>
sealed class MainMenuDrawer : UIView
{
    const float Width = 1126;
    const float Top = 250;
    const float OpenTime = 0.3f;
    const float CloseTime = 0.2f;
    const float CardDelay = 0.03f;

    readonly Action<MainMenuButton> _giveBack;
    readonly Widget _panel = new() { Anchor = Anchor.Fill };
    readonly TabBar _tabs = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -84),
        Size = new(880, 132),
    };
    readonly ScrollList _list = new() { Anchor = Anchor.Fill, Margin = 30 };
    IReadOnlyList<MainMenuButton> _buttons = [];

    /// <param name="giveBack">Hears of each button that lies on no card any more.</param>
    public MainMenuDrawer(Action<MainMenuButton> giveBack)
    {
        _giveBack = giveBack;
        ShowActionType = GlobalViewActionType.None;
        BackPressed = Close;
        Add(new Beside { Anchor = Anchor.Fill, Tapped = BesideTapped });
        Add(_panel);
        var card = _panel.Add(
            new Card
            {
                Anchor = Anchor.FillMiddle with { Min = new(0.5f, 0), Max = new(0.5f, 1) },
                Size = new(1242, 0),
                Insets = new(0, Top, 0, -120),
                Rounding = 92,
                Tone = new(Color.Rgb(0x8E9DFA), Color.Rgb(0xB39BFA), Color.Rgb(0x5F55C4), Color.White),
            }
        );
        card.Add(_list);
        card.Add(_tabs);
        card.Add(
            new RoundButton
            {
                Icon = new Art("close"),
                Anchor = Anchor.TopRight,
                Pivot = new(0.5f),
                Offset = new(-92, -4),
                Clicked = Close,
            }
        );
        _tabs.Changed = _ => ShowCards();
    }

    public void Show(IReadOnlyList<MainMenuButton> buttons)
    {
        _buttons = buttons;
        if (buttons.Count == 0)
        {
            Close();
            return;
        }
        _tabs.Visible = buttons.Any(IsOfEvents) && !buttons.All(IsOfEvents);
        _tabs.Names = [LocalizeString.Get(MainMenuTabEvents), LocalizeString.Get(MainMenuOffers)];
        _list.Insets = new(0, _tabs.Visible ? 230 : 90, 0, 90);
        ShowCards();
    }

    protected override void Enabled()
    {
        base.Enabled();
        _panel.Position = new(0, -World.Screen.Window.Y, 0);
        // A second tap on the button that has opened it is meant neither for the card that comes under the finger, nor for what lies beside.
        _panel.IsTouchable = false;
        _panel.MoveTo(default, OpenTime).Eased(Ease.OutCubic).OnComplete(() => _panel.IsTouchable = true);
        // It comes back after something that it has opened.
        if (_buttons.Count > 0)
            ShowCards();
    }

    protected override void Leaving()
    {
        base.Leaving();
        _panel.StopAll();
        _panel.MoveTo(new(0, -World.Screen.Window.Y, 0), CloseTime).Eased(Ease.InCubic);
    }

    // However it ends, they go on.
    protected override void Disabled()
    {
        base.Disabled();
        GiveBack();
    }

    static bool IsOfEvents(MainMenuButton button) => button.Kind == MainMenuButtonKind.Event;

    void BesideTapped()
    {
        if (_panel.IsTouchable)
            Close();
    }

    void GiveBack()
    {
        foreach (var button in _buttons.Where(static button => button is { IsGone: false, IsOnCard: true }))
            _giveBack(button);
    }

    void ShowCards()
    {
        GiveBack();
        var cards = new Column { Spacing = 24 };
        var shown = _tabs.Visible ? _buttons.Where(button => IsOfEvents(button) == (_tabs.Chosen == 0)) : _buttons;
        foreach (var (i, button) in shown.Index())
        {
            var card = cards.Add(new MainMenuCard(button, Width));
            card.Alpha = 0;
            card.FadeTo(1, OpenTime).Delayed(CardDelay * i);
        }
        _list.Content = cards;
        _list.Place = 0;
    }

    sealed class Beside : Widget, Engine.Drawing.ITouchable
    {
        public required Action Tapped { get; init; }

        void Engine.Drawing.ITouchable.Tapped(Engine.Drawing.Touch touch) => Tapped();
    }
}
