using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>Tells more of the thing that the player has tapped. It goes with his next touch, whatever that is for.</summary>
sealed class TapBubble : Card, IFrame
{
    // It points at what it belongs to.
    readonly Widget _tip = new()
    {
        Anchor = Anchor.Top,
        Pivot = new(0.5f),
        Size = new(50),
        Angles = new(0, 0, 45),
        Picture = Plain.White,
    };
    bool _wasLetGo;

    /// <param name="owner">What it belongs to.</param>
    public TapBubble(Widget owner, Widget content)
    {
        Owner = owner;
        IsTouchable = false;
        Pivot = new(0.5f, 1);
        Rounding = 56;
        Lip = 12;
        Padding = new(44, 30, 44, 30);
        Add(content);
        Add(_tip);
    }

    public Widget Owner { get; }

    /// <summary>Tells more of a thing, or no longer when the player taps that again.</summary>
    /// <param name="last">What was told last in this place.</param>
    public static void Toggle(ref TapBubble? last, Widget place, Widget owner, Widget content)
    {
        bool wasAbout = last.IsThere() && last.Owner == owner;
        last?.Leave();
        // The tap that has closed it is not meant to open it again.
        last = wasAbout ? null : place.Add(new TapBubble(owner, content));
    }

    public static Row Of(IEnumerable<IAPReward> rewards) =>
        new()
        {
            Spacing = 34,
            Children =
            [
                // Its amount hangs below it.
                .. rewards.Select(static reward => new Widget
                {
                    Size = new(160, 204),
                    Children = [new RewardItem(reward, 160) { Anchor = Anchor.Top }],
                }),
            ],
        };

    protected override void Started()
    {
        Scale = default;
        this.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
        // Below what it belongs to, or above where there is no room, and within the screen.
        var canvas = World.Screen.Canvas;
        float room = (canvas.X - Size.X) / 2 - 20;
        var (middle, way) = (Owner.Middle, Owner.ActualSize.Y / 2 + 26);
        bool isAbove = middle.Y - way - Size.Y < -canvas.Y / 2;
        Pivot = new(0.5f, isAbove ? 0 : 1);
        Offset = new(Math.Clamp(middle.X, -room, room), middle.Y + (isAbove ? way : -way));
        _tip.Anchor = isAbove ? Anchor.Bottom : Anchor.Top;
        _tip.Offset = new(middle.X - Offset.X, isAbove ? 4 : -4);
    }

    void IFrame.Frame()
    {
        bool isDown = World.Of<Pointer>().IsDown;
        if (isDown && _wasLetGo)
            Leave();
        _wasLetGo |= !isDown;
    }

    /// <summary>It is on its way out.</summary>
    public bool IsLeaving { get; private set; }

    public void Leave()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        this.ScaleTo(0, 0.3f).Eased(Ease.InBack).OnKill(Destroy);
    }
}
