using TessaSort.Engine.Interface;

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
    /// <param name="types">-1 leaves room for one that lies on the row.</param>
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
            var row = _rows.Add(new Row { Spacing = inRow > 4 ? 14 : 44 });
            foreach (int type in line)
            {
                var place = row.Add(new Widget { Size = new(ItemSize) });
                var item =
                    type == DonutCrazeSaveData.None
                        ? null
                        : place.Add(new DonutCrazeTrayItem(DonutColorConfig.GetColorFromType(type), ItemSize, listener));
                item?.AnimateIn(_places.Count);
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
    /// <returns>Where it lies from now on: on the first free place.</returns>
    public Widget PieceReturned(DonutCrazeTrayItem item)
    {
        int free = _items.IndexOf(null);
        _items[free] = item;
        return _places[free];
    }

    static float SizeFor(int total) => total > MostInRow ? 178 : MathF.Min(DonutCrazeBoard.SizeFor(total), 204);
}
