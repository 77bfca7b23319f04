/*
 * Builds a stack of tiles from a string with one digit per tile, lets them drop in, and runs a
 * somersault on a tap. _isBusy guards both: it is set from the start and cleared when the last
 * tile has landed, and taps in between do nothing.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>A stack that drops in, and whose tiles somersault one after the other when it is tapped.</summary>
sealed class ToyStack : Node, ITouchable
{
    const float Fall = 9;

    readonly Model[] _tiles;
    readonly float _delay;
    bool _isBusy = true;

    public ToyStack(string colors, float delay)
    {
        _delay = delay;
        Add(new Shadow());
        _tiles = new Model[colors.Length];
        for (int i = 0; i < colors.Length; i++)
            _tiles[i] = Add(Pieces.TileAt(i, colors[i] - '0'));
    }

    protected override void Started()
    {
        Tween? last = null;
        for (int i = 0; i < _tiles.Length; i++)
        {
            var place = _tiles[i].Position;
            _tiles[i].Position = new(0, Fall, 0);
            // All falls take equally long, so the tile with the longest delay lands last. Four
            // tiles without a starting delay are done after 0.18 + 0.45 = 0.63 seconds.
            last = _tiles[i].MoveTo(place, 0.45f).Eased(Ease.OutBounce).Delayed(_delay + 0.06f * i);
        }
        last?.OnComplete(() => _isBusy = false);
    }

    public void Tapped(Touch touch)
    {
        if (!_isBusy)
            this.Run(Somersault());
    }

    IEnumerator<Wait> Somersault()
    {
        _isBusy = true;
        Tween? last = null;
        for (int i = _tiles.Length - 1; i >= 0; i--)
        {
            Feedbacks.Instance.DestroyCard.Play();
            _tiles[i].RotateBy(new(360, 0, 0), 0.5f).Eased(Ease.InOutSine);
            last = _tiles[i].JumpTo(_tiles[i].Position, 1.6f, 1, 0.5f);
            yield return Wait.Seconds(0.07f);
        }
        // The tile started last also ends last. It is never null, because a stack without tiles
        // stays busy and never gets here.
        yield return Wait.For(last!);
        Feedbacks.Instance.DropTessagon.Play();
        _isBusy = false;
    }
}
