using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// The look of a special thing: a toy whose feet stand on its cell. Its rules tell it what to show; it decides nothing. By itself it stays
/// upright however the board is turned, shows now and then that it lives, and looks at a stack that is held beside it.
/// </summary>
public abstract class MechanicHex : Node
{
    const float Curiosity = 1.1f;
    const float Lean = 8;

    readonly Node _stance = new();
    Tween? _growing;
    Tween? _leaning;

    protected MechanicHex(float shadow = 1.9f)
    {
        Position = new(0, Block.YDelta, 0);
        _stance.Add(Body);
        if (shadow > 0)
            _stance.Add(new Shadow(shadow) { Ground = Block.YDelta });
        Add(_stance);
    }

    /// <summary>Everything that it consists of hangs here, so that it moves as one.</summary>
    protected Node Body { get; } = new();

    /// <summary>What is a part of its cell, and so turns with the board although the toy on it does not. It lies wherever the toy puts it.</summary>
    protected Node Footing { get; } = new();

    /// <summary>False for what belongs to the sides of its cell, and so turns with the board.</summary>
    protected virtual bool IsUpright => true;

    /// <summary>It is saying goodbye, and goes by itself, whatever its cell has become.</summary>
    public bool IsLeaving { get; protected set; }

    public virtual void StayUpright()
    {
        if (!IsUpright)
            return;
        WorldRotation = Quaternion.Identity;
        Footing.Rotation = Parent?.WorldRotation ?? Quaternion.Identity;
    }

    /// <summary>A stack is held beside it, in this direction as it stands itself, or no longer.</summary>
    public virtual void Notice(Vector3? way)
    {
        Stretch(way is null ? 1 : Curiosity, 0.2f);
        _leaning?.Stop();
        _leaning = _stance.RotateTo(new(Lean * (way?.Z ?? 0), 0, -Lean * (way?.X ?? 0)), 0.2f).Eased(Ease.OutBack);
    }

    /// <summary>Shrinks away with a last jump.</summary>
    public Tween Leave()
    {
        IsLeaving = true;
        _growing?.Stop();
        return _stance.ScaleTo(0, 0.35f).Eased(Ease.InBack).OnKill(Destroy);
    }

    /// <summary>Once in a few seconds, together with all others; it is over within half a second.</summary>
    protected virtual void Breathe() => Body.PunchScale(new(0.03f, -0.05f, 0.03f), 0.5f, vibrato: 4);

    /// <summary>Squashed below 1 and stretched above, it keeps its volume.</summary>
    protected Tween Stretch(float height, float time)
    {
        _growing?.Stop();
        float width = 1 / MathF.Sqrt(height);
        return _growing = _stance.ScaleTo(new Vector3(width, height, width), time).Eased(Ease.OutBack);
    }

    /// <summary>The great moment: it crouches, springs up, gives what it has to give, and settles.</summary>
    protected IEnumerator<Wait> Give(Action give)
    {
        yield return Wait.For(Stretch(0.8f, 0.16f).Eased(Ease.OutQuad));
        Stretch(1.25f, 0.12f);
        give();
        yield return Wait.Seconds(0.12f);
        yield return Wait.For(Stretch(1, 0.3f));
    }

    protected override void Enabled()
    {
        StayUpright();
        this.Breathe(Breathe);
    }
}
