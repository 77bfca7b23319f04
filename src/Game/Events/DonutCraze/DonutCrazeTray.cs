using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>The donuts from which the player chooses.</summary>
public sealed class DonutCrazeTray : Card
{
    const int MostInRow = 5;

    readonly Column _rows = new() { Spacing = 8, Offset = new(0, -18) };
    readonly List<Widget> _places = [];
    readonly List<DonutCrazeTrayItem?> _items = [];

    public DonutCrazeTray()
    {
        Anchor = Anchor.Bottom;
        Offset = new(0, 46);
        Rounding = 80;
        Add(_rows);
    }

    /// <summary>How large a donut is here.</summary>
    public float ItemSize { get; private set; }

    /// <summary>How high the tray of a stage is.</summary>
    public static float HeightFor(int total) => total > MostInRow ? 462 : SizeFor(total) + 120;

    /// <summary>Lays out the donuts for another row, and lets them slide in.</summary>
    /// <param name="total">Places in the row of this stage.</param>
    public void SpawnTrayItems(IReadOnlyList<int> types, int total, IDonutCrazeView listener)
    {
        Size = new(DonutCrazeBoard.Width, HeightFor(total));
        ItemSize = SizeFor(total);
        foreach (var row in _rows.Children.ToArray())
            row.Destroy();
        _places.Clear();
        _items.Clear();
        DonutCrazeSounds.DonutSlideSound.Play();
        int inRow = types.Count > MostInRow ? (types.Count + 1) / 2 : types.Count;
        foreach (var line in types.Chunk(Math.Max(1, inRow)))
        {
            var row = AddRow();
            foreach (int type in line)
            {
                var place = row.Add(new Widget { Size = new(ItemSize) });
                var item = place.Add(new DonutCrazeTrayItem(DonutColorConfig.GetColorFromType(type), ItemSize, listener));
                item.AnimateIn(_places.Count);
                _places.Add(place);
                _items.Add(item);
            }
        }
    }

    /// <summary>The donuts that lie here, or nothing where one has left.</summary>
    public IReadOnlyList<DonutCrazeTrayItem?> Items => _items;

    /// <summary>A donut leaves.</summary>
    public void PiecePlaced(DonutCrazeTrayItem item) => _items[_items.IndexOf(item)] = null;

    /// <summary>One comes back.</summary>
    /// <returns>Where it lies from now on: on the first free place. One that lay on the row when the player came makes room for itself.</returns>
    public Widget PieceReturned(DonutCrazeTrayItem item)
    {
        int free = _items.IndexOf(null);
        if (free < 0)
        {
            free = _items.Count;
            _items.Add(null);
            _places.Add(AddPlace());
        }
        _items[free] = item;
        return _places[free];
    }

    Widget AddPlace()
    {
        var row = _rows.Children.OfType<Row>().FirstOrDefault(static row => row.Children.Count < MostInRow) ?? AddRow();
        var place = row.Add(new Widget());
        place.Count(0, ItemSize, 0.2f, size => place.Size = new(size)).OnKill(() => place.Size = new(ItemSize));
        return place;
    }

    // Five large ones lie close together.
    Row AddRow() => _rows.Add(new Row { Spacing = MostInRow * (ItemSize + 44) > DonutCrazeBoard.Width ? 14 : 44 });

    static float SizeFor(int total) => total > MostInRow ? 178 : MathF.Min(DonutCrazeBoard.SizeFor(total), 204);
}
