using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>A title on a ribbon. Its ends hang out beyond its box at both sides.</summary>
public sealed class Banner : Card, IText
{
    readonly Label _title = new() { Wraps = false };
    float _margin = 55;

    public Banner()
    {
        Size = new(900, 200);
        Rounding = 46;
        Lip = 16;
        Tone = Palette.Current.Red;
        Add(_title);
    }

    public string Text
    {
        get => _title.Text;
        set => _title.Text = value;
    }

    /// <summary>The room at both sides of its title.</summary>
    public float Margin
    {
        get => _margin;
        set
        {
            _margin = value;
            Redraw();
        }
    }

    /// <summary>Steps aside for what needs its place, such as the player's counters, and comes back.</summary>
    public IEnumerator<Wait> GiveWay(Wait meanwhile)
    {
        this.ScaleTo(0, 0.25f).Eased(Ease.InBack);
        yield return meanwhile;
        this.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }

    protected override Picture Shape(Surface surface) => new Ribbon(surface);

    protected override void Redraw()
    {
        base.Redraw();
        _title.Style = Shown.Text(MathF.Min(84, 0.62f * Face.Height));
        _title.MostWidth = ActualSize.X - 2 * Margin;
    }
}
