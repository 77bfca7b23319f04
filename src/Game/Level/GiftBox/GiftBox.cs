using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>
/// A box with a bow in a slot of the tray. A tap opens it. Who has put down the other stacks without a look at it does not want it: it makes
/// room for the next ones.
/// </summary>
sealed class GiftBox : Node, ITouchable, IFrame
{
    const float FlightTime = 0.8f;
    const float FullSize = 1.7f;

    // Above the upper edge of the screen, as seen from the tray.
    const float Far = 17;
    const float High = 5;

    static readonly Mesh Reach = Shape.Cylinder(1.5f, 0.3f, 0);
    static readonly FeedbackPlayer Landing = new(() => Effects.Land("E4")) { Haptic = HapticsSystem.PlayLightHaptic };

    readonly DynamicRVSystem _system;
    readonly GameLoop _loop;
    readonly TrayItem _slot;
    readonly IAPReward _gift;
    readonly Model _box = new() { Mesh = Gift.Box, Angles = new(0, 28, 0) };
    UIView? _view;
    bool _isLeaving;

    public GiftBox(DynamicRVSystem system, GameLoop loop, TrayItem slot, IAPReward gift)
    {
        (_system, _loop, _slot, _gift) = (system, loop, slot, gift);
        Add(new Shadow(1.8f));
        Add(_box);
        Add(new Model { Mesh = Reach, Color = Color.Clear });
        slot.AddGiftBox();
    }

    protected override void Started()
    {
        Position = new(-_slot.Position.X, High, Far);
        Scale = new(0.3f * FullSize);
        this.ScaleTo(FullSize, FlightTime).Eased(Ease.OutQuad);
        this.MoveAlong([default, new(-_slot.Position.X, High, Far / 2), new(0, High, 0)], FlightTime).Eased(Ease.OutQuad).OnComplete(Land);
    }

    void ITouchable.Tapped(Touch touch)
    {
        if (_isLeaving || _view.IsThere() || _loop.Boosters.Active is not null)
            return;
        Feedbacks.Instance.ButtonClick.Play();
        _view = UIView.Open(() => new DynamicRvView(_system, _loop, _gift) { Closed = Leave });
    }

    void IFrame.Frame()
    {
        if (_isLeaving || _view.IsThere())
            return;
        bool isTaken = _slot.State != TrayItemState.GiftBox;
        if (!isTaken && !_loop.Tray.TrayItems.TrueForAll(item => item == _slot || item.State == TrayItemState.Empty))
            return;
        // Who needed new stacks has said nothing about it, and gets it in another level.
        if (!isTaken && _loop.Boosters.Active is null)
            _system.Forget();
        Leave();
    }

    void Land()
    {
        Landing.Play();
        _box.PunchScale(new(0.2f, -0.25f, 0.2f), 0.4f, vibrato: 3);
        _box.Breathe(() => _box.PunchAngles(new(0, 0, 9), 0.5f));
    }

    void Leave()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        if (_slot.State == TrayItemState.GiftBox)
            _slot.RemoveGiftBox();
        StopAll();
        this.ScaleTo(0, 0.2f).Eased(Ease.InBack).OnComplete(Destroy);
    }
}
