/*
 * Shows one tab of the menu bar as an icon, with a card and a name that appear only while it is
 * selected. MainMenuBar sets Size and Below when it lays out its items, and IsSelected when the
 * page changes. Both setters move the same card, so each stops its running tweens first. ShowNews
 * asks the tab for its state and may hide the whole item, after which the bar must lay out the
 * rest again.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>A page of the menu. The one on which the player is stands out of the bar, and only it says its name.</summary>
sealed class MainMenuBarItem : Button
{
    const float SlideTime = 0.25f;
    const float ChosenSize = 190;
    /// <summary>
    /// The icon keeps its full size and is scaled instead: 136 / 190 is about 0.72 at rest, and 1
    /// when chosen.
    /// </summary>
    const float SmallIcon = 136 / ChosenSize;
    const float Above = 44;

    readonly Card _card = new()
    {
        Anchor = Anchor.Fill,
        Rounding = 56,
        Tone = Palette.Current.Blue,
        IsTouchable = false,
    };
    readonly Widget _icon;
    readonly Label _name;
    readonly MainMenuTab _tab;
    readonly Alert _news = new() { Anchor = Anchor.Center, Offset = new(66, 62) };

    public MainMenuBarItem(MainMenuTab tab)
    {
        _tab = tab;
        Anchor = Anchor.Bottom;
        _icon = new()
        {
            Size = new(ChosenSize),
            Scale = new(SmallIcon),
            Offset = new(0, 8),
            Picture = tab.Icon,
        };
        _name = new()
        {
            Anchor = Anchor.Bottom,
            Offset = new(0, 12),
            KeyWord = tab.Name,
            Style = Palette.Current.Blue.Text(50),
            Wraps = false,
            Visible = false,
        };
        Add(_card);
        Add(_icon);
        Add(_name);
        Add(_news);
        ShowNews();
    }

    public MainMenuTabType Type => _tab.Type;

    /// <summary>How far its card reaches below it.</summary>
    public float Below
    {
        get;
        // Size must be set before this, as the name's width and Away are worked out from it.
        // MainMenuBar assigns the two in that order.
        set
        {
            // Stored first, because Away reads it for the card's position below.
            field = value;
            _card.Insets = new(10, -Above, 10, -value);
            _name.MostWidth = Size.X - 44;
            _card.StopAll();
            // Set without a tween, so that a new layout shows at once. An item not yet chosen gets
            // its card out of sight only here, since IsSelected returns early while it stays
            // false.
            _card.Position = IsSelected ? default : Away;
        }
    }

    public bool IsSelected
    {
        get;
        set
        {
            // The bar sets this on all its items at each change. Those that stay as they are must
            // not start their tweens again.
            if (field == value)
                return;
            field = _name.Visible = value;
            _news.Offset = value ? new(84, 126) : new(66, 62);
            _card.StopAll();
            _icon.StopAll();
            // With a height of 200 and 130 below, Away lies 200 + 44 + 130 = 374 down, which is
            // the card's whole height.
            _card.MoveTo(value ? default : Away, SlideTime).Eased(Ease.OutCubic);
            _icon.MoveTo(new(0, value ? 62 : 8, 0), SlideTime).Eased(Ease.OutBack);
            _icon.ScaleTo(value ? 1 : SmallIcon, SlideTime).Eased(Ease.OutBack);
        }
    }

    // Below the lower edge of the window.
    Vector3 Away => new(0, -(Size.Y + Above + Below), 0);

    /// <summary>Something may have happened there, or it has opened.</summary>
    public void ShowNews()
    {
        _tab.News.Tell(news => _news.Count = news());
        _tab.IsUnread.Tell(isUnread => _news.IsUnread = isUnread());
        // MainMenuBar.ShowNews counts the visible items before and after this, and places them
        // anew if the number differs.
        _tab.IsLocked.Tell(isLocked => Visible = !isLocked());
    }

    public void UpdateColors(MainMenuBarColorInfo colors, float seconds)
    {
        _card.ColorTo(colors.CircleImage, seconds);
        _icon.ColorTo(colors.IconImage, seconds);
    }

    protected override Picture? Shape(Surface surface) => null;
}
