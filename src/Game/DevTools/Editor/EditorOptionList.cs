/*
 * Opens a searchable list for a drop-down and hands the option that is taken to a callback. The
 * constructor builds the card, places it at the button and fills rows from the options that fit;
 * Search narrows these while the designer types. A click on a row, or Enter for the first one,
 * closes the list and reports the choice, while a tap beside the card or going back closes it
 * without one.
 */
using System.Numerics;
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>The open list of a drop-down, over everything else: a field to search in, and the options that fit. A tap beside it closes it.</summary>
sealed class EditorOptionList : Canvas
{
    const int Highest = 200;
    const float Width = 720;
    const float MostHeight = 1000;
    const float SearchHeight = 110;
    const float Margin = 30;

    readonly IReadOnlyList<string> _options;
    readonly Func<string, string, bool> _fits;
    readonly LongColumn<EditorDropDownItem> _rows;
    readonly ScrollList _list;
    readonly TextField _search;
    /// <summary>
    /// What fits now, in the order of _options. Rows read it by index, so Search replaces it before
    /// it sets their count.
    /// </summary>
    List<string> _shown;

    /// <param name="button">What it belongs to; the list hangs below it, or above it where there is more room.</param>
    /// <param name="fits">Whether an option is meant by what the designer has written.</param>
    public EditorOptionList(
        Widget button,
        IReadOnlyList<string> options,
        Func<string, string, bool> fits,
        Func<string, string>? describe,
        Action<string> chosen
    )
    {
        (_options, _fits, _shown) = (options, fits, [.. options]);
        (Order, FillsWindow, BackPressed) = (Highest, true, Destroy);
        Add(new Tappable(Destroy) { Anchor = Anchor.Fill });
        // Counted from all options, so the card keeps its height while a search shortens the list.
        // Past 1000 the rows scroll.
        float height = MathF.Min(MostHeight, SearchHeight + 3 * Margin + options.Count * EditorDropDownItem.Height);
        var card = Add(new Card { Size = new(Width, height), Rounding = 48 });
        Place(card, button);
        _search = card.Add(
            new TextField
            {
                Anchor = Anchor.FillTop,
                Size = new(0, SearchHeight),
                Offset = new(0, -Margin),
                Insets = new(Margin, 0, Margin, 0),
                TextSize = 46,
                Changed = Search,
                Entered = () =>
                {
                    // With nothing that fits, Enter does nothing and the list stays open.
                    if (_shown.Count > 0)
                        Choose(_shown[0]);
                },
            }
        );
        _search.Hint.Text = "Search";
        _rows = new(
            () => new EditorDropDownItem { Sky = this, Size = new(Width - 2 * Margin, EditorDropDownItem.Height) },
            (row, index) =>
            {
                // Kept for the click, which so chooses what the row showed when it was filled, not
                // what stands at that index later.
                string option = _shown[index];
                row.Text = option;
                row.SetDescription(describe?.Invoke(option) ?? "");
                row.Clicked = () => Choose(option);
            }
        )
        {
            RowHeight = EditorDropDownItem.Height,
            Count = _shown.Count,
            Anchor = Anchor.FillTop,
        };
        _list = card.Add(
            new ScrollList
            {
                Anchor = Anchor.Fill,
                Insets = new(Margin, SearchHeight + 2 * Margin, Margin, Margin),
                Content = _rows,
                Backdrop = Palette.Current.Card.Bottom,
            }
        );

        void Choose(string option)
        {
            // The list goes first, so that whatever the callback opens or changes does not find it
            // still in the way.
            Destroy();
            chosen(option);
        }
    }

    public void Search(string text)
    {
        // Filters all options, not those shown last, so that deleting letters brings options back.
        _shown = [.. _options.Where(option => _fits(option, text))];
        _rows.Count = _shown.Count;
        _list.Place = 0;
    }

    /// <summary>Brings an option into sight, with the one before it.</summary>
    public void ScrollTo(int index) => _list.Place = Math.Clamp(_rows.PlaceOf(index - 1), 0, _list.End);

    protected override void Started() => _search.Focus();

    static void Place(Card card, Widget button)
    {
        // Halved, because places are measured from the middle of the window, with y growing
        // upwards.
        var window = button.World.Screen.Window / 2;
        var half = card.Size / 2;
        var middle = button.Middle;
        float reach = button.ActualSize.Y / 2 + 12 + half.Y;
        // Below, if the card's lower edge stays inside the window, otherwise above. With a window
        // 2000 high, a button 100 high at y = 0 and a card 1000 high, reach is 50 + 12 + 500 =
        // 562; the lower edge would be at -1062, beyond -1000, so the card goes up to 562.
        float y = middle.Y - reach - half.Y > -window.Y ? middle.Y - reach : middle.Y + reach;
        // Pulls the card wholly into the window, even over the button: the 562 from above becomes
        // 500.
        card.Offset = Vector2.Clamp(new(middle.X, y), half - window, window - half);
    }
}
