using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Toys;

namespace TessaSort.Screens;

/// <summary>The pages of the menu along its lower edge. An open page lies below it, so that the way to every other one stays.</summary>
sealed class MainMenuBar : Canvas
{
    /// <summary>Above the pages, and below whatever else opens.</summary>
    public const int SortingOrder = 70;

    const int PageOrder = SortingOrder - 10;
    const float Height = 200;

    // It swings above its place when it comes in.
    const float Swing = 130;
    const float ColorTime = 0.2f;

    // From the left: home is in the middle when all are there.
    static readonly MainMenuTabType[] Places =
    [
        MainMenuTabType.Shop,
        MainMenuTabType.Collections,
        MainMenuTabType.Home,
        MainMenuTabType.Events,
        MainMenuTabType.Social,
    ];

    // With two pages their places are not yet as wide as half the bar.
    const float WidestItem = 330;

    readonly MainMenuFeatures _menu;
    readonly Card _background = new()
    {
        Anchor = Anchor.FillBottom,
        Insets = new(-30, 0, -30, 0),
        Rounding = 40,
        Tone = Palette.Current.Dark,
    };
    readonly List<MainMenuBarItem> _items = [];
    MainMenuTabType _selectedTabType = MainMenuTabType.Home;
    UIView? _currentOpenedView;

    public MainMenuBar(MainMenuFeatures menu)
    {
        _menu = menu;
        Order = SortingOrder;
        Add(Items);
        Items.Add(_background);
    }

    /// <summary>All of it that slides.</summary>
    public Widget Items { get; } = new() { Anchor = Anchor.Fill };

    /// <summary>The colours of the world behind the menu.</summary>
    public void UpdateMainMenuBarColors(MainMenuBarColorInfo colors)
    {
        _background.ColorTo(colors.BackgroundColor, ColorTime);
        foreach (var item in _items)
            item.UpdateColors(colors, ColorTime);
    }

    /// <summary>Leads the player to a page that has just opened for him.</summary>
    public UIView? LeadTo(MainMenuTab tab) =>
        _items.Find(item => item.Type == tab.Type) is { } item
            ? UIView.Open(() => new MainMenuBarFtue(tab, item, () => OnTabButtonPressed(tab.Type)))
            : null;

    public void ShowNews()
    {
        int open = _items.Count(static item => item.Visible);
        _items.ForEach(static item => item.ShowNews());
        if (_items.Count(static item => item.Visible) != open)
            Place();
    }

    /// <summary>Leaves the page that is open for another one. One that cannot be opened now leads home.</summary>
    public void OnTabButtonPressed(MainMenuTabType type)
    {
        if (type == _selectedTabType)
            return;
        var left = _currentOpenedView;
        _currentOpenedView = null;
        left?.Close();
        var tab = _menu.Tabs.FirstOrDefault(tab => tab.Type == type);
        if (tab is not null && _menu.Queue.CanOpenView)
            _currentOpenedView = UIView.Open(tab.Open);
        _currentOpenedView?.Order = PageOrder;
        Select(_currentOpenedView is null ? MainMenuTabType.Home : type);
    }

    protected override void Created()
    {
        var home = new MainMenuTab(MainMenuTabType.Home, Sights.HouseIcon, LocalizationKeywords.MainMenuTabHome, () => null);
        foreach (var tab in _menu.Tabs.Append(home).OrderBy(tab => Array.IndexOf(Places, tab.Type)))
            _items.Add(Items.Add(new MainMenuBarItem(tab) { Clicked = () => OnTabButtonPressed(tab.Type) }));
        Select(MainMenuTabType.Home);
    }

    protected override void Enabled()
    {
        base.Enabled();
        World.Screen.Resized += Place;
        Place();
        UIView.OnViewStateUpdated += ViewStateUpdated;
    }

    protected override void Disabled()
    {
        base.Disabled();
        World.Screen.Resized -= Place;
        UIView.OnViewStateUpdated -= ViewStateUpdated;
    }

    void Place()
    {
        // It stands on the window's edge, also where that lies below the canvas.
        float beyond = World.Screen.Margin.Y;
        (_background.Size, _background.Offset) = (new(0, Height + Swing), new(0, -Swing - beyond));
        var open = _items.FindAll(static item => item.Visible);
        float width = MathF.Min(WidestItem, ActualSize.X / Math.Max(1, open.Count));
        for (int i = 0; i < open.Count; i++)
        {
            (open[i].Size, open[i].Below) = (new(width, Height), Swing);
            open[i].Offset = new(width * (i - (open.Count - 1) / 2f), -beyond);
        }
    }

    void ViewStateUpdated(UIView view, bool shown)
    {
        ShowNews();
        if (shown || view != _currentOpenedView)
            return;
        _currentOpenedView = null;
        Select(MainMenuTabType.Home);
    }

    void Select(MainMenuTabType type)
    {
        _selectedTabType = type;
        foreach (var item in _items)
            item.IsSelected = item.Type == type;
    }
}
