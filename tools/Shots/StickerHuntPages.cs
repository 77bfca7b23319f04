/*
 * Registers pages that show a sticker hunt at a chosen point, from the invitation to the finished
 * book. Play builds the hunt, lets the event run today and turns real cards until stage, cards and
 * flips are as asked. OpenStickers does the same and then opens the view. Find and Ask act as the
 * player on that view, so it has to be open before either begins. Next tells Play and Find where a
 * sticker still lies.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>A weekend of the sticker hunt.</summary>
static class StickerHuntPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["stickers-all"] = device => device.World.Root.Add(Catalogue(areMissing: false));
        pages["stickers-missing"] = device => device.World.Root.Add(Catalogue(areMissing: true));
        pages["stickers"] = device => OpenStickers(device, stage: 3, turned: 11, flips: 14);
        pages["stickers-first"] = device => OpenStickers(device, stage: 0, turned: 0, flips: 6, isNew: true);
        pages["stickers-last"] = device => OpenStickers(device, stage: 4, turned: 14, flips: 3);
        pages["stickers-rich"] = device => OpenStickers(device, stage: 3, turned: 0, flips: 100);
        pages["stickers-full"] = device => OpenStickers(device, stage: 5, turned: 0, flips: 0);
        // Each second the player turns a card, and finds all.
        pages["stickers-found"] = device =>
        {
            // Starts with nothing turned, so Find has every sticker of the first stage before it.
            var hunt = OpenStickers(device, stage: 0, turned: 0, flips: 30);
            device.World.Root.Run(Find(device, hunt));
        };
        // He turns the last cards of all.
        pages["stickers-closes"] = device => device.World.Root.Run(Find(device, OpenStickers(device, stage: 4, turned: 32, flips: 30)));
        // He has no flips and taps a card all the same, for the first time or not.
        pages["stickers-free"] = device => Ask(device, OpenStickers(device, stage: 2, turned: 6, flips: 0), isNew: true);
        pages["stickers-films"] = device => Ask(device, OpenStickers(device, stage: 2, turned: 6, flips: 0), isNew: false);
        pages["stickers-none"] = device =>
        {
            var hunt = OpenStickers(device, stage: 2, turned: 6, flips: 0);
            UIView.Open(() => hunt.MakeMissingView());
        };
        // The player leafs back after a second, and then finds a sticker.
        pages["stickers-leaf"] = device =>
        {
            var hunt = OpenStickers(device, stage: 1, turned: 0, flips: 30);
            var book = device.World.Root.Find<StickerHuntBook>()!;
            // The first arrow that can be seen has to be the one that leads back. Stage 1 has a
            // finished stage before it, so there is a page to go back to.
            device.World.Root.After(1, () => book.FindAll<RoundButton>().First(static arrow => arrow.Visible).Clicked!());
            // Find starts a second after the click, when the book has had time to leaf.
            device.World.Root.After(2, () => device.World.Root.Run(Find(device, hunt)));
        };
        pages["stickers-hint"] = device =>
        {
            var hunt = OpenStickers(device, stage: 2, turned: 5, flips: 30);
            device.World.Root.After(1, () => device.World.Root.Find<StickerHuntView>()!.ShowHint(3));
        };
        pages["stickers-invite"] = device => UIView.Open(() => new GameEventInviteView(Play(device, Menu(device), 0, 0, 6)));
        pages["stickers-over"] = device => UIView.Open(() => new GameEventEndView(Play(device, Menu(device), 3, 4, 6)));
        pages["stickers-button"] = device =>
        {
            var economy = Menu(device);
            var hunt = Play(device, economy, stage: 1, turned: 5, flips: 8);
            // The button is added as a function that makes it, so the menu must be refilled
            // afterwards for it to appear.
            economy.App.MainMenu.Add(MainMenuSide.Left, () => hunt.MakeButton(isLocked: false));
            economy.App.MainMenu.Refill();
        };
        // On the third page the player asks what the fourth wins.
        pages["stickers-info"] = device =>
        {
            var hunt = Play(device, Menu(device), stage: 2, turned: 5, flips: 8);
            UIView.Open(() => new StickerHuntInfoView(hunt));
            // ElementAt counts from zero, so 3 is the fourth chest.
            device.World.Root.After(1, () => device.World.Root.FindAll<StickerHuntViewChest>().ElementAt(3).Clicked!());
        };
    }

    /// <param name="stage">How many stages are finished.</param>
    /// <param name="turned">Cards that are turned in the next one.</param>
    /// <param name="flips">What the player has left then.</param>
    static StickerHuntSystem Play(Device device, EconomyContent economy, int stage, int turned, int flips)
    {
        // StickersPage.Play goes through the same steps, so a change here is probably wanted there
        // as well.
        var level = new LevelContent(device, new(device, economy.App), economy, new());
        var hunt = new StickerHuntSystem(new(level, new()), level);
        // The replacements work on the exact text, spaces included. With the days set from 0 to 6
        // the event is open on whichever day the page is made.
        string rules = Document("StickerHuntRemoteConfig");
        // It comes today, and to this player.
        hunt.RemoteConfig.RemoteJsonVariable.SetValue(
            rules.Replace("\"StartDay\": 4", "\"StartDay\": 0").Replace("\"EndDay\": 0", "\"EndDay\": 6").Replace("60,", "1,")
        );
        // The hunt is joined the way a player joins it, which opens the invitation and then the
        // hunt's own view. Both are removed, so that a page starts with only the view it opens
        // itself.
        hunt.MainMenuIconPressed();
        hunt.InviteAccepted();
        device.World.Root.Find<GameEventInviteView>()!.Destroy();
        device.World.Root.Find<StickerHuntView>()!.Destroy();
        // A large stock, so that the reveals below do not run out of flips; what is left is
        // corrected at the end.
        hunt.GiveCardFlips(1000);
        // Turns only cells that hold a sticker, until enough stages are finished. The cell's index
        // becomes column and row: index 9 in a grid 4 wide is column 1, row 2. The grid is read
        // anew for each card, because a finished stage brings another one.
        while (hunt.UserData.StageIndex < stage)
            hunt.TryPieceReveal(Next(hunt) % hunt.UserData.LevelGrid.Width, Next(hunt) / hunt.UserData.LevelGrid.Width);
        // Taken only after the loop above, so that it is the grid of the stage now open.
        var grid = hunt.UserData.LevelGrid;
        // Steps of 7 scatter the turned cards instead of filling row after row: with 20 cells they
        // are 0, 7, 14, 1, 8. No cell comes twice before all have had their turn, as long as the
        // number of cells is not a multiple of 7.
        for (int i = 0; i < turned; i++)
            hunt.TryPieceReveal(i * 7 % grid.Grid.Count % grid.Width, i * 7 % grid.Grid.Count / grid.Width);
        // The difference may be negative and then takes flips away: with 950 left and 14 wanted it
        // is -936.
        hunt.GiveCardFlips(flips - hunt.UserData.CardsCount);
        _ = hunt.TakeStages(default);
        return hunt;
    }

    /// <summary>The player turns a card each second, and always knows which.</summary>
    static IEnumerator<Wait> Find(Device device, StickerHuntSystem hunt)
    {
        // An iterator runs only when it is first advanced, so the view is looked up then and not
        // when Find is called.
        var view = device.World.Root.Find<StickerHuntView>()!;
        while (view.IsThere())
        {
            // This wait sets the pace. The loop goes on after the last sticker too and ends only
            // when the view is gone.
            yield return Wait.Seconds(0.6f);
            (device.World.Root.Find<RewardStage>() as ITouchable)?.Pressed(null!);
            // Listed anew in each round, as the cards change with the stage. The index from Next
            // is used on this list, so the cards must come in the order of the grid.
            var cards = view.FindAll<StickerHuntViewPiece>().ToList();
            // Next gives -1 when no sticker is left. That, an index beyond the cards and a running
            // stage animation all let the round pass without a click.
            int next = Next(hunt);
            if (next >= 0 && next < cards.Count && !view.IsStageCompletionAnimating)
                cards[next].Clicked!();
        }
    }

    /// <summary>The player wants to turn a card, and has no flips. After three seconds he takes what he is offered.</summary>
    static void Ask(Device device, StickerHuntSystem hunt, bool isNew)
    {
        // Marks the offer as shown before, which makes the difference between the two pages that
        // call this.
        if (!isNew)
            hunt.CardFlipsRvShown();
        // Takes away whatever is left, so the tap below always meets an empty stock.
        hunt.GiveCardFlips(-hunt.UserData.CardsCount);
        var view = device.World.Root.Find<StickerHuntView>()!;
        device.World.Root.After(0.5f, () => view.FindAll<StickerHuntViewPiece>().First(static card => card.Visible).Clicked!());
        device.World.Root.After(
            3,
            () => view.Find<StickerHuntCardFlipsRvBooster>()!.FindAll<Button>().First(static button => button.Visible).Clicked?.Invoke()
        );
    }

    /// <summary>
    /// The index of the first cell above zero, or -1. The loops in Play and Find move on because a
    /// turned cell no longer counts as above zero.
    /// </summary>
    static int Next(StickerHuntSystem hunt) => hunt.UserData.LevelGrid.Grid.FindIndex(static type => type > 0);

    static StickerHuntSystem OpenStickers(Device device, int stage, int turned, int flips, bool isNew = false)
    {
        var hunt = Play(device, Menu(device), stage, turned, flips);
        // The tutorial is marked before the view is made, so that it does not stand in the way on
        // pages for a player who knows the hunt.
        if (!isNew)
            hunt.TutorialShown();
        UIView.Open(() => new StickerHuntView(hunt));
        return hunt;
    }

    // The catalogue, each in the room of its cells.
    static Canvas Catalogue(bool areMissing)
    {
        // Builds the same canvas as StickerCataloguePage.All, so the two should change together.
        var grid = new Grid { Columns = 7, Spacing = 14 };
        foreach (var sticker in StickerHuntSpritesCollection.Stickers)
        {
            var cell = grid.Add(new Widget { Size = new(158, 236) });
            cell.Add(new Widget { Size = 0.45f * sticker.Size, Picture = areMissing ? sticker.Silhouette : sticker.StickerSprite });
            cell.Add(
                new Label
                {
                    Text = $"{sticker.Type}",
                    Anchor = Anchor.Bottom,
                    Style = new(26, Color.Rgb(0x8A5A2E)),
                }
            );
        }
        return new()
        {
            Children =
            [
                new Widget
                {
                    Anchor = Anchor.Fill,
                    Picture = Plain.White,
                    Color = Color.Rgb(0xFFE9C2),
                },
                grid,
            ],
        };
    }
}
