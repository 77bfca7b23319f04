using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>
/// A medal that turns about its upright axis. It floats and sways for a while, and again whenever it was flicked; then it rests, with its face to
/// the player.
/// </summary>
sealed class CollectionBadgeAnimator : Node, IFrame
{
    // Where its middle is above its foot.
    const float Middle = 1.1f;

    readonly CollectionBadgeAnimationConfig _config;
    Tween? _floating;
    Tween? _swaying;
    float _swipeDrag;
    float _turn;
    float _speed;
    bool _isSpinning;
    bool _isDragged;

    public CollectionBadgeAnimator(Mesh medal, CollectionBadgeAnimationConfig config)
    {
        (_config, _swipeDrag) = (config, config.SwipeDrag);
        Add(
            new Model
            {
                Mesh = medal,
                Glow = 0.1f,
                Position = new(0, -Middle, 0),
            }
        );
    }

    /// <summary>How far it has floated from its place, in canvas units.</summary>
    public float Height { get; private set; }

    /// <summary>It spins, or comes back from it.</summary>
    public bool IsSpinning => _isSpinning;

    public void OnSwipeStart()
    {
        _swaying?.Stop();
        (_isSpinning, _isDragged) = (true, true);
        _swipeDrag = MathF.Max(_config.MinimumDrag, _swipeDrag - _config.DragDelta);
    }

    /// <param name="way">How far the finger went to the right.</param>
    public void AddTorque(float way)
    {
        if (MathF.Abs(way) > _config.DragThreshold)
            Spin(_speed - _config.BadgeTorque * way);
    }

    public void OnSwipeEnd() => _isDragged = false;

    /// <summary>Gives it a speed at once.</summary>
    public void Spin(float speed)
    {
        _swaying?.Stop();
        _isSpinning = true;
        _speed = Math.Clamp(speed, -_config.BadgeMaxRotationVelocity, _config.BadgeMaxRotationVelocity);
    }

    void IFrame.Frame()
    {
        if (!_isSpinning)
            return;
        _speed *= MathF.Exp(-(_isDragged ? _swipeDrag : _config.AngularDragFactor) * World.Clock.Delta);
        Turn(_turn + float.RadiansToDegrees(_speed) * World.Clock.Delta);
        if (_isDragged || MathF.Abs(_speed) >= _config.StopThreshold)
            return;
        (_isSpinning, _speed) = (false, 0);
        // By the shortest way.
        _turn = MathF.IEEERemainder(_turn, 360);
        _swaying = this.Count(_turn, 0, _config.ResetRotationDuration, Turn).Eased(Ease.InOutSine).OnComplete(Idle);
    }

    protected override void Started()
    {
        if (!_isSpinning)
            Idle();
    }

    // One round: what moved for ever would keep the machine busy for as long as somebody looks at it.
    void Idle()
    {
        float high = _config.FloatAmplitude;
        float wide = _config.RotationAngle;
        if (_floating is not { IsOver: false })
            _floating = Legs(_config.FloatDuration, height => Height = height, 0, high, -high, 0);
        _swaying = Legs(_config.RotationDuration, Turn, 0, wide, -wide, 0);
    }

    Sequence Legs(float seconds, Action<float> set, params ReadOnlySpan<float> stops)
    {
        var legs = this.Sequence();
        for (int i = 1; i < stops.Length; i++)
            legs.Append(this.Count(stops[i - 1], stops[i], seconds, set).Eased(Ease.InOutSine));
        return legs;
    }

    void Turn(float angle)
    {
        _turn = angle;
        Angles = new(0, angle, 0);
    }
}
