/*
 * Plays the sticker event with its board, its album, and the flips and hints that films bring. The
 * constructor joins the event, clears the first stage through the system and opens the view on the
 * second, so each test begins on a board of 4 by 3 cards with one stage behind it. Card, Tap and
 * Turn reach cards by type, by position or without the view, while Places and IsInColour read the
 * album. Dispose fails the test if the player gathered errors.
 */
using System.Numerics;
using TessaSort.Ads;
using TessaSort.Analytics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Events;

namespace TessaSort.Tests.Events;

/// <summary>The album, and what films bring. The player is in the event since yesterday, and has finished its first stage.</summary>
public sealed class StickerHuntBookTests : IDisposable
{
    /// <summary>
    /// The first stage hides one sticker of two cells. The second also allows stickers of one cell,
    /// which the flight tests need, since a single card finds them. Both film limits are 2, and the
    /// free first gift counts towards them.
    /// </summary>
    const string Rules = """
        {
          "FeatureEnabled": true, "MinLevel": 5, "StartDay": 4, "EndDay": 0, "StartingTokensCount": 50, "Multipliers": [1, 2], "UsableStickersCount": 40,
          "IsRvMultiplierEnabled": true, "RvCardFlipsEnabled": true, "FlipRVCap": 2, "FlipTokenPerRV": 3,
          "RvHintEnabled": true, "DeadMovesToShowHint": 2, "HintPerRV": 1, "HintRVCap": 2, "ShowInterstitial": true,
          "StageRewards": [{"RewardsForStage": [{"Type": "Coin", "Amount": 20}]}],
          "StagesData": [
            {"Width": 3, "Height": 2, "AllowedStickers": [{"Size": 2, "MaxCountAllowed": 1}]},
            {"Width": 4, "Height": 3, "AllowedStickers": [{"Size": 1, "MaxCountAllowed": 2}, {"Size": 2, "MaxCountAllowed": 2}]}
          ]
        }
        """;

    readonly Player _player;
    Game _game = null!;

    public StickerHuntBookTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "StickerHunt");
            Documents.Give(device, "StickerHuntRemoteConfig", Rules);
            return _game = Menus.Start(device, 5);
        });
        _player.GoTo(new(2026, 12, 10, 10, 0, 0));
        Hunt.MainMenuIconPressed();
        Hunt.InviteAccepted();
        Hunt.TutorialShown();
        // Turns the first cell that still holds a sticker until the stage is done. This relies on
        // a turned cell no longer having a positive type, or the same one would be found again.
        while (Run.StageIndex == 0)
            Turn(Run.LevelGrid.Grid.FindIndex(static type => type > 0));
        _ = Hunt.TakeStages(default);
        _player.ReturnToMenu();
        Open();
    }

    StickerHuntSystem Hunt => _game.Events.StickerHunt;

    StickerHuntSaveData Run => Hunt.UserData;

    StickerHuntBook Book => _player.Find<StickerHuntBook>();

    List<StickerHuntBookSticker> Places => [.. Book.FindAll<StickerHuntBookSticker>()];

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// Lays out 1 to 29 random stickers, handed over from the largest area to the smallest, and
    /// checks the places by their upright bounding boxes.
    /// </summary>
    [Fact]
    public void Stickers_never_overlap_and_never_leave_their_page()
    {
        var room = new Vector2(474, 556);
        var chance = new Random(3);
        for (int count = 1; count < 30; count++)
        {
            Vector2[] sizes =
            [
                .. Enumerable
                    .Range(0, count)
                    .Select(_ => StickerHuntSpritesCollection.Stickers[chance.Next(40)].Size)
                    .OrderByDescending(static size => size.X * size.Y),
            ];
            var (scale, places) = StickerHuntBookStickersPlacement.RearrangeObjects(sizes, room);
            Box[] boxes =
            [
                .. sizes.Zip(
                    places,
                    (size, spot) =>
                    {
                        // The upright box of a leaning sticker: 100 by 50 at 30 degrees needs
                        // about 112 by 93. The lean is taken without its sign, because left and
                        // right need the same room and a negative sine would make the box too
                        // small.
                        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(MathF.Abs(spot.Lean)));
                        return Box.Around(spot.Place, scale * new Vector2(size.X * cos + size.Y * sin, size.Y * cos + size.X * sin));
                    }
                ),
            ];
            // The page is taken one unit larger, half a unit on each side, to leave room for
            // rounding. Two opposite corners are enough for an upright box.
            Assert.All(boxes, box => Assert.True(Box.Around(default, room + Vector2.One).Contains(new(box.Left, box.Bottom))));
            Assert.All(boxes, box => Assert.True(Box.Around(default, room + Vector2.One).Contains(new(box.Right, box.Top))));
            // Each pair is compared once. The comparisons are strict, so boxes that only touch do
            // not overlap.
            for (int i = 0; i < count; i++)
            for (int j = 0; j < i; j++)
                Assert.False(
                    boxes[i].Left < boxes[j].Right
                        && boxes[j].Left < boxes[i].Right
                        && boxes[i].Bottom < boxes[j].Top
                        && boxes[j].Bottom < boxes[i].Top
                );
        }
    }

    [Fact]
    public void A_sticker_flies_to_its_page_also_when_the_window_changes_and_nobody_leafs_meanwhile()
    {
        int type = Run.PieceDataList.Find(static piece => piece.Area() == 1)!.Type;
        // Leafs away first, so that the album has to turn back to the right page by itself when
        // the sticker is found.
        Leaf();
        _player.Wait(1);
        Assert.DoesNotContain(Places, place => place.Type == type);

        _player.Tap(Card(type));
        _player.WaitUntil(() => _player.World.Root.Find<StickerHuntAnimationPanelSticker>() is not null);
        var flying = _player.Find<StickerHuntAnimationPanelSticker>();
        var place = Places.Find(place => place.Type == type)!;
        Assert.False(IsInColour(place));
        // Must have no effect while the sticker flies. If the page did turn, the place would be
        // gone at the end.
        Leaf();
        _player.World.Screen.Resize(new(540, 1170));
        float distance = float.MaxValue;
        // The condition also measures, so the last distance before the sticker disappears is what
        // counts. It starts at the largest float, so a flight that was never measured fails.
        _player.WaitUntil(() =>
        {
            if (!flying.IsGone)
                distance = Vector2.Distance(flying.Middle, place.Middle);
            return flying.IsGone;
        });
        Assert.InRange(distance, 0, 20);
        Assert.True(place is { IsGone: false } && IsInColour(place));
    }

    [Fact]
    public void What_was_found_is_in_colour_after_a_kill_in_flight()
    {
        // A sticker of one cell is found by one card, so the save has it before its flight is
        // over.
        int type = Run.PieceDataList.Find(static piece => piece.Area() == 1)!.Type;
        _player.Tap(Card(type));
        _player.Wait(0.6f);
        _player.ReturnToMenu();
        Open();
        Assert.Equal([type], Places.Where(IsInColour).Select(static place => place.Type));
    }

    [Fact]
    public void The_first_flips_are_a_present_and_films_bring_more_until_their_day_is_over()
    {
        // Takes away the flips he has. Nothing is offered until he taps a card without one, and
        // that tap is no dead move.
        Hunt.GiveCardFlips(-Run.CardsCount);
        _player.Frame();
        Assert.Null(Offered());
        Tap();
        Assert.Equal(0, Run.DeadMovesCount);
        var free = Offered()!;
        Assert.IsNotType<RVButton>(free);
        _player.Wait(0.5f);
        // Three quick taps on the free gift bring 3 flips, not 9.
        _player.Tap(free);
        _player.Tap(free);
        _player.Tap(free);
        Assert.Equal(3, Run.CardsCount);

        _player.Wait(2);
        Assert.False(FullScreenAd.IsAnyShowing);
        _player.Tap(Assert.IsType<RVButton>(Offered()));
        _player.WaitUntil(() => Run.CardsCount == 6);
        _player.WaitUntil(() => !FullScreenAd.IsAnyShowing);
        _player.Wait(2);
        // The gift and one film have used up the limit of 2. A day later a film is offered again,
        // although he still has flips.
        Assert.Null(Offered());

        _player.Time.Advance(TimeSpan.FromDays(1));
        _player.Wait(2);
        Assert.IsType<RVButton>(Offered());
    }

    [Fact]
    public void Who_turns_cards_in_vain_sees_where_something_is_the_second_time_for_an_advertisement()
    {
        // The hint must stay hidden until the second dead move. Card(0) finds a cell without a
        // sticker, and each turn must change that cell so that the next search finds another.
        while (Run.DeadMovesCount < 2)
        {
            Assert.False(_player.World.Root.Find<StickerHuntHintRvBooster>()!.IsActive);
            _player.Tap(Card(0));
        }
        string heard = "";
        AnalyticsEvents.LogItemCollected += (placement, name, amount) => heard += $"{placement}: {amount} {name}";
        _player.Wait(1);
        _player.Tap(_player.Find<StickerHuntHintRvBooster>());
        _player.Tap(_player.Find<StickerHuntHintRvBooster>());
        _player.WaitUntil(() => Run.PieceDataList.Exists(static piece => piece.IsRevealed));
        _player.Wait(5);
        // The second quick tap brought no second hint, and the free one is not logged. After it a
        // single further dead move is enough to bring the button back.
        Assert.Equal((1, ""), (Run.HintRVCount, heard));
        _player.Tap(Card(0));
        _player.Wait(1);
        _player.Tap(_player.Find<StickerHuntHintRvBooster>());
        _player.WaitUntil(() => Run.HintRVCount == 2);
        _player.Wait(5);
        // Two hints are the limit, so the button is gone.
        Assert.False(_player.World.Root.Find<StickerHuntHintRvBooster>()!.IsActive);
        Assert.Equal("sticker_hunt_rv_inter: 1 sticker_hunt_hint", heard);
    }

    /// <summary>
    /// A sticker not yet found is drawn with a fill over its shape, a found one without.
    /// </summary>
    static bool IsInColour(StickerHuntBookSticker place) => place.Picture is Cutout { Fill: null };

    Button? Offered() =>
        _player.World.Root.Find<StickerHuntCardFlipsRvBooster>()!.FindAll<Button>().FirstOrDefault(static button => button.IsActive);

    /// <summary>
    /// Relies on the cards being in the view in the order of the grid, row by row. For a type that
    /// is not on the board IndexOf gives -1 and ElementAt throws.
    /// </summary>
    StickerHuntViewPiece Card(int type)
    {
        int cell = Run.LevelGrid.Grid.IndexOf(type);
        return _player.World.Root.FindAll<StickerHuntViewPiece>().ElementAt(cell);
    }

    void Tap() => _player.Tap(_player.World.Root.FindAll<StickerHuntViewPiece>().First(static card => card.IsActive));

    /// <summary>
    /// Cells are counted row by row: with a width of 3, cell 4 is column 1 of row 1.
    /// </summary>
    void Turn(int cell) => Hunt.TryPieceReveal(cell % Run.LevelGrid.Width, cell / Run.LevelGrid.Width);

    /// <summary>
    /// Calls the first active arrow directly instead of tapping it, and does nothing when no arrow
    /// is active.
    /// </summary>
    void Leaf() => Book.FindAll<RoundButton>().FirstOrDefault(static arrow => arrow.IsActive)?.Clicked!();

    void Open()
    {
        if (_player.World.Root.Find<StickerHuntView>() is null)
            Hunt.MainMenuIconPressed();
        _player.Wait(0.5f);
    }
}
