using System.Numerics;
using TessaSort.App;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>Boosters in a level and in the menu, and the box that brings one.</summary>
static class BoosterPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // The player has some of it, and uses it on the cell in the middle.
        pages["booster-hammer"] = device =>
        {
            var page = Use(device, 0);
            page.After(2, () => page.Loop.CellTapped(page.Level.Board.GridSystem.Cells.Values.First(cell => cell.Blocks.Count == 4)));
        };
        // A stack is carried to another from second 2 to 3.
        pages["booster-swap"] = device =>
        {
            var page = Use(device, 1);
            page.After(2, () => page.Run(Carry(device, page)));
        };
        pages["booster-shuffle"] = device => Use(device, 2);
        pages["booster-vacuum"] = device =>
        {
            var page = Use(device, 3);
            page.After(2, () => page.Loop.CellTapped(page.Level.Board.GridSystem.Cells.Values.First(cell => cell.Blocks.Count == 4)));
        };
        pages["booster-refill"] = device =>
            Over(device, level => new BoosterRefillView(level, level.BoosterSystem.HammerBooster, () => { }));
        // It comes after a second, and opens when somebody taps it.
        pages["gift-box"] = device =>
        {
            device.Preferences.SetInt("Level", 42);
            var page = Draw(device, "433 1133 5533", "633 0333 0133 44", "- 2333 -");
            page.After(1, () => Bring(page));
        };
        pages["gift-box-open"] = device =>
            Over(
                device,
                level => new DynamicRvView(level.DynamicRVSystem, device.World.Root.Find<GameLoop>()!, new(1, RewardTypes.Hammer))
            );
        // Three boosters are free for a time, in a level and in the menu.
        pages["booster-free"] = device =>
        {
            AllowFreeBoosters(device);
            MakeFree(Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -").Level.Economy);
        };
        pages["booster-new"] = device =>
        {
            device.Preferences.SetInt("Level", 10);
            Configure(device, "BoosterButtonRemoteConfig");
            Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -")
                .Level.Economy.RewardHandler.GiveRewards([new(3, RewardTypes.Replace)]);
        };
        pages["menu-boosters"] = device => FreeBoosters(device);
        pages["menu-boosters-hard"] = device => FreeBoosters(device, isHard: true);
        pages["menu-boosters-info"] = device =>
        {
            var level = FreeBoosters(device);
            UIView.Open(() => new TimedBoosterInfoView(level.TimedBoosters, autoClose: false));
        };
        pages["unlock-hammer"] = device => Unlock(device, level => level.HammerBooster);
        pages["unlock-swap"] = device => Unlock(device, level => level.ReplaceBooster);
        pages["unlock-shuffle"] = device => Unlock(device, level => level.RefreshBooster);
        pages["unlock-vacuum"] = device => Unlock(device, level => level.VacuumBooster);
    }

    static IEnumerator<Wait> Carry(Device device, SoloLevel page)
    {
        var cells = page.Level.Board.GridSystem.Cells.Values.Where(page.Loop.Boosters.Active!.CanExecute).ToArray();
        var camera = page.Find<Camera>()!;
        var (from, to) = (camera.ToCanvas(cells[1].WorldPosition), camera.ToCanvas(cells[^1].WorldPosition));
        device.Pointer.Press(from);
        for (float share = 0; share < 1; share += 0.04f)
        {
            yield return Wait.Frame;
            device.Pointer.Move(Vector2.Lerp(from, to, share));
        }
        yield return Wait.Seconds(0.6f);
        device.Pointer.Release(to);
    }

    static SoloLevel Use(Device device, int action)
    {
        device.Preferences.SetInt("Level", 42);
        string[] rows = ["433 . 5533 Curtain30#2", "633 0333 Wood2 . LockHighRise40:11", ". Pearl/2 0133 44 .", "- 2333 Ice2:01 1135"];
        var page = Play(device, DrawnLevel.Of(rows, ["033", "13", "2"]));
        page.Level.Economy.RewardHandler.GiveRewards([
            new(3, RewardTypes.Hammer),
            new(2, RewardTypes.Replace),
            new(5, RewardTypes.Shuffle),
            new(1, RewardTypes.Vacuum),
        ]);
        page.After(1, () => page.Loop.Boosters.Press(page.Loop.Boosters.Actions[action]));
        return page;
    }

    static void Bring(SoloLevel page)
    {
        var slot = page.Loop.Tray.TrayItems[0];
        slot.DestroyPieces();
        slot.Add(new GiftBox(page.Level.DynamicRVSystem, page.Loop, slot, new(1, RewardTypes.Hammer)));
    }

    static LevelContent FreeBoosters(Device device, bool isHard = false)
    {
        AllowFreeBoosters(device);
        LevelContent level = null!;
        Menu(device, isHard: isHard, fill: economy => level = new(device, new(device, economy.App), economy, new()));
        MakeFree(level.Economy);
        return level;
    }

    static void AllowFreeBoosters(Device device)
    {
        Configure(device, "TimedBoosterConfig");
        device.Preferences.SetInt("TimedBoosterFtueSeen", 1);
        device.Preferences.SetInt("Level", 42);
    }

    static void MakeFree(EconomyContent economy) =>
        economy.RewardHandler.GiveRewards([
            new(754, RewardTypes.TimedHammer),
            new(3599, RewardTypes.TimedReplace),
            new(90000, RewardTypes.TimedShuffle),
        ]);

    static void Unlock(Device device, Func<BoosterSystem, Booster> booster)
    {
        var level = FreeBoosters(device);
        var owned = booster(level.BoosterSystem);
        level.Economy.RewardHandler.GiveRewards([new(3, owned.Reward)]);
        UIView.Open(() => new BoosterUnlockView(owned));
    }
}
