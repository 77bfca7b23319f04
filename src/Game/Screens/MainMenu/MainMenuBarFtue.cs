/*
 * Flies an enlarged copy of a tab's icon to that tab's item in the menu bar, then shows its name
 * and a hand that points at it. The constructor builds the parts, Started reads the item's
 * position and starts the flight, and Point runs once the icon has shrunk to its real size. A
 * button over the whole screen is there from the start, so a tap ends the show at any stage and
 * goes to the page.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>Leads the player to a page of the menu that has just opened for him. Wherever he taps, he gets there.</summary>
sealed class MainMenuBarFtue : UIView
{
    const float Duration = 0.5f;

    readonly MainMenuBarItem _item;
    readonly Widget _light;
    readonly Widget _hand = new()
    {
        Size = new(280),
        Picture = new Portrait(Tools.Hand(), Color.White, 66, 26),
        IsTouchable = false,
        Visible = false,
    };

    readonly Label _name = new() { Style = Palette.Current.Blue.Text(92), Alpha = 0 };

    public MainMenuBarFtue(MainMenuTab tab, MainMenuBarItem item, Action go)
    {
        _item = item;
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0.8f;
        _light = new()
        {
            Size = new(190),
            Children =
            [
                new Widget
                {
                    Size = new(520),
                    Picture = new Spot(0.2f),
                    Color = Color.White.Fade(0.5f),
                },
                new Widget { Anchor = Anchor.Fill, Picture = tab.Icon },
            ],
        };
        _name.KeyWord = tab.Name;
        Add(_light);
        Add(_name);
        Add(_hand);
        // Added last, so that it lies over the icon, the name and the hand.
        Add(
            new WholeScreen
            {
                Anchor = Anchor.Fill,
                Clicked = () =>
                {
                    // Closes first, because go leads to MainMenuBar.OnTabButtonPressed, which asks
                    // the queue whether a view can open and selects home if not.
                    Close();
                    go();
                },
            }
        );
    }

    protected override void Started()
    {
        var place = _item.Middle;
        // Above it, and never beside the window.
        float room = World.Screen.Canvas.X / 2 - _name.Size.X / 2 - 50;
        // On a canvas 1080 wide, a name 400 wide gets a room of 540 - 200 - 50 = 290, so its
        // middle stays between -290 and 290.
        _name.Offset = new(Math.Clamp(place.X, -room, room), place.Y + 340);
        _light.Scale = new(2.4f);
        _light.MoveTo(new(place, 0), Duration).Eased(Ease.OutCubic);
        _light.ScaleTo(1, Duration).Eased(Ease.OutCubic).OnComplete(Point);
    }

    protected override void Leaving()
    {
        base.Leaving();
        _light.Visible = _hand.Visible = _name.Visible = false;
    }

    void Point()
    {
        _name.FadeTo(1, 0.2f);
        // From above, and from the side where there is room.
        float side = _item.Middle.X > 0 ? -1 : 1;
        // For an item at X = 300 the side is -1: the hand stands 170 to the left and 130 above,
        // turned by -135 degrees.
        _hand.Offset = _light.Offset + new Vector2(170 * side, 130);
        _hand.Angles = new(0, 0, 135 * side);
        _hand.Visible = true;
        _hand.Breathe(() => _hand.PunchPosition(new(-40 * side, -40, 0), 0.5f, vibrato: 1));
    }

    sealed class WholeScreen : Button
    {
        /// <summary>
        /// Without a shape the button draws nothing, and what lies under it stays visible.
        /// </summary>
        protected override Picture? Shape(Surface surface) => null;
    }
}
