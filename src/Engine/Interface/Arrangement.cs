using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>
/// Places its children itself, and again whenever one comes, leaves, is hidden or changes its size. It is as large as they need,
/// except along the axes on which it is stretched.
/// </summary>
public abstract class Arrangement : Widget
{
    // Texts in arrangements that depend on each other have found their lines before this.
    const int MostRounds = 10;

    float _spacing;
    Vector2 _align = new(0.5f);
    bool _isArranging;
    bool _isStale;

    /// <summary>The distance between two children.</summary>
    public float Spacing
    {
        get => _spacing;
        set
        {
            _spacing = value;
            Arrange();
        }
    }

    /// <summary>Where the children rest in what is larger than they are: from 0, left or at the bottom, to 1.</summary>
    public Vector2 Align
    {
        get => _align;
        set
        {
            _align = value;
            Arrange();
        }
    }

    protected override void Resized() => Arrange();

    protected override void ChildrenChanged() => Arrange();

    /// <summary>The size its children need.</summary>
    protected abstract Vector2 Measure();

    /// <summary>Puts each child at its place, counted from the upper left corner of what they need, y up.</summary>
    protected abstract void Place(Vector2 corner);

    protected void Arrange()
    {
        // While it is being filled nobody needs its order; it arranges all at once when it is added somewhere.
        if (Parent is null)
            return;
        _isStale = true;
        if (_isArranging)
            return;
        _isArranging = true;
        // Children may change because of the place that they are given, as a text that wraps, and then they need another one.
        for (int round = 0; _isStale && round < MostRounds; round++)
        {
            _isStale = false;
            var need = Measure();
            Size = need;
            var box = Box;
            var rest = box.Size - need;
            Place(new(box.Left + rest.X * Align.X, box.Top - rest.Y * (1 - Align.Y)));
        }
        _isArranging = false;
    }

    protected int CountShown()
    {
        int count = 0;
        for (int i = 0; i < Children.Count; i++)
            if (IsShown(i, out _))
                count++;
        return count;
    }

    protected bool IsShown(int index, out Widget child)
    {
        child = (Children[index] as Widget)!;
        return child is { Visible: true };
    }
}
