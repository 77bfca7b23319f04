/*
 * A button that previews up to four of the hidden features as small toys and carries an alert. It
 * keeps no link to the buttons it is given: Show copies their pictures and counts once, so it has
 * to be called again when the list or their state changes.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>The last place of a full side. It shows what lies in the drawer behind it, and counts what can be taken there.</summary>
sealed class MoreButton : Button
{
    static readonly Palette Colors = Palette.Current;

    readonly Widget _inside = new() { Size = new(160), Picture = new Groove(160, 48, Color.Rgb(0x7B8CF4)) };
    readonly Alert _news = new() { Offset = new(-12, -12) };

    public MoreButton()
    {
        Size = new(188, 198);
        Rounding = 62;
        Lip = 12;
        Tone = Colors.Card;
        Add(_inside);
        Add(
            new Pill
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, -14),
                Size = new(176, 64),
                Rounding = 32,
                Lip = 7,
                Tone = Colors.Blue,
                KeyWord = MainMenuMore,
                TextSize = 40,
                IsTouchable = false,
            }
        );
        Add(_news);
    }

    public void Show(IReadOnlyList<MainMenuButton> buttons)
    {
        foreach (var toy in _inside.Children.ToArray())
            toy.Destroy();
        // Two by two, from the top left: 0 and 1 lie at height 40, 2 and 3 at -24, with even ones
        // on the left.
        for (int i = 0; i < Math.Min(4, buttons.Count); i++)
            _inside.Add(
                new Widget
                {
                    Size = new(70),
                    Offset = new(i % 2 == 0 ? -36 : 36, i < 2 ? 40 : -24),
                    Picture = buttons[i].Toy,
                }
            );
        // Each button counts once, however much news it has.
        _news.Count = buttons.Count(static button => button.IsOwing || button.News > 0);
        _news.IsUnread = buttons.Any(static button => button.IsUnread || button.State == MainMenuButtonState.New);
    }
}
