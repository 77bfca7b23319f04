/*
 * Checks how a paged list turns its pages: by itself, by a sideways drag, by TurnTo, and when a
 * page is destroyed. ThreePages makes the list for each test, and the player on the stage supplies
 * finger and time. What counts is the page number together with the place of the page's widget,
 * whose middle must come to rest at 0.
 */
using System.Numerics;
using TessaSort.Engine.Interface;

namespace TessaSort.Engine.Tests.Interface;

public sealed class PagedListTests
{
    [Fact]
    public void Pages_turn_back_and_forth_by_themselves_until_the_player_turns_one()
    {
        var pages = ThreePages();
        pages.Rest = 4;
        using var player = Stage.Show(pages);
        var seen = new List<int>();
        for (int i = 0; i < 6; i++)
        {
            seen.Add(pages.Page);
            // The first wait is half a second longer, so the later looks, at 8.5 or 12.5 seconds,
            // come after a turn and not right on it.
            player.Wait(i == 0 ? 4.5f : 4);
        }
        Assert.Equal([0, 1, 2, 1, 0, 1], seen);

        int turned = -1;
        pages.Turned = page => turned = page;
        // After the sixth wait the pages have gone on to 2, so a drag to the right leads back to
        // 1.
        int before = pages.Page;
        player.Drag(new Vector2(-200, 0), new(200, 0), 0.2f);
        Assert.Equal((before - 1, before - 1), (pages.Page, turned));
        // Five rests pass without a turn, so the drag has ended the turning for good.
        player.Wait(20);
        Assert.Equal(before - 1, pages.Page);
    }

    [Fact]
    public void A_drag_up_is_for_the_list_around_them_and_the_page_after_one_that_leaves_is_seen()
    {
        var pages = ThreePages();
        var list = new ScrollList
        {
            Size = new(900, 400),
            Content = new Column { Children = [pages, new Widget { Size = new(800, 900) }] },
        };
        using var player = Stage.Show(list);
        player.Drag(new Vector2(0, -50), new(20, 100), 0.2f);
        Assert.True(list.Place > 50);
        Assert.Equal(0, pages.Page);

        pages.TurnTo(2);
        player.Wait(1);
        pages.Children[^1].Destroy();
        player.Wait(1);
        Assert.Equal((1, 2), (pages.Page, pages.Count));
        Assert.Equal(0, ((Widget)pages.Children[^1]).Middle.X, 0.5f);
    }

    [Fact]
    public void A_page_that_leaves_beside_the_one_that_is_seen_does_not_turn_it()
    {
        var pages = ThreePages();
        using var player = Stage.Show(pages);
        pages.TurnTo(1);
        player.Wait(1);
        // The children run one ahead of the pages here: Children[2] is page 1 and Children[1] is
        // page 0. With page 0 gone, the same widget stays in the middle and its number drops to 0.
        var seen = (Widget)pages.Children[2];
        pages.Children[1].Destroy();
        Assert.Equal(0, seen.Middle.X, 0.5f);
        player.Wait(1);
        Assert.Equal((0, 0f), (pages.Page, MathF.Round(seen.Middle.X)));
    }

    static PagedList ThreePages()
    {
        var pages = new PagedList();
        for (int i = 0; i < 3; i++)
            pages.Add(new Card { Size = new(800, 300) });
        return pages;
    }
}
