/*
 * Offers arrows, a page field and a refresh button, and reports clicks through the two callbacks
 * given to the constructor. A click does not move the page here: the numbers change when
 * SetupPagination is called with the new state. The arrows and the field work from the page and
 * total stored by that call.
 */
using System.Globalization;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>Leads from page to page of a long list, and fetches one anew.</summary>
sealed class EditorAILevelSelectionPagination : Row
{
    readonly Button _previous;
    readonly Button _next;
    readonly Label _pages = Text();
    readonly Label _count = Text();
    readonly TextField _page;
    int _currentPage = 1;
    int _totalPages = 1;

    /// <param name="go">To a page, counted from 1.</param>
    public EditorAILevelSelectionPagination(Action<int> go, Action refresh)
    {
        Spacing = 26;
        // Computed at the click from the latest page. Nothing checks the range here;
        // SetupPagination keeps the arrow disabled on the first page.
        _previous = Arrow(0, () => go(_currentPage - 1));
        _next = Arrow(180, () => go(_currentPage + 1));
        _page = new()
        {
            Size = new(170, 108),
            TextSize = 46,
            MostLength = 5,
            SelectsAll = true,
            Accepts = text => text.All(char.IsAsciiDigit),
            Entered = () =>
            {
                // Anything but another existing page is ignored: on page 3 of 12, the entries 0,
                // 3, 13 and an empty field do nothing, and 7 goes there.
                if (
                    int.TryParse(_page!.Text, CultureInfo.InvariantCulture, out int page)
                    && page >= 1
                    && page <= _totalPages
                    && page != _currentPage
                )
                    go(page);
            },
        };
        _page.Hint.Text = "Page";
        var again = new RoundButton
        {
            Size = new(116, 124),
            Icon = new Art("restart"),
            IconSize = 66,
            Clicked = refresh,
        };
        foreach (var part in new Widget[] { _count, _previous, _pages, _next, _page, again })
            Add(part);
    }

    /// <summary>
    /// An empty list with 0 pages counts as one page, so it reads 1/1 and the next arrow is
    /// disabled.
    /// </summary>
    public void SetupPagination(int currentPage, int totalPages, int totalLevels)
    {
        (_currentPage, _totalPages) = (currentPage, Math.Max(1, totalPages));
        _pages.Text = $"{_currentPage}/{_totalPages}";
        _count.Text = $"T.Levels: {totalLevels}";
        _previous.IsEnabled = currentPage > 1;
        _next.IsEnabled = currentPage < _totalPages;
        _page.Visible = _totalPages > 1;
        // Clears what was typed, so the field shows its hint again after each setup.
        _page.Text = "";
    }

    static Label Text() => new() { Style = new(48, Palette.Current.Heading) };

    static RoundButton Arrow(float angle, Action clicked) =>
        new()
        {
            Size = new(116, 124),
            Children =
            [
                new Widget
                {
                    Size = new(60),
                    Picture = new Art("back"),
                    Color = Palette.Current.Symbol,
                    Angles = new(0, 0, angle),
                },
            ],
            Clicked = clicked,
        };
}
