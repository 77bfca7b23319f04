/*
 * Plays three groups of scenes in one world, one after the other: the menu with its islands, the
 * boards, and the lists. Measure takes each scene's action, which changes the scene a little
 * before every frame, and Play advances the world, asks the viewer for news and has the window
 * draw. The groups must keep their order: ReportMenu starts from the evening's menu and then
 * empties the root, into which the others put their own nodes. All share _step, from which most
 * movement is derived.
 */
using TessaSort.Desktop;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using TessaSort.Quests;
using TessaSort.Screens;
using Color = TessaSort.Engine.Pictures.Color;

namespace TessaSort.Bench;

/// <summary>How many pictures a second there are where most is going on, if each is drawn anew.</summary>
sealed class Frames : IDisposable
{
    const int FramesPerSecond = 60;
    const int Measured = 240;
    const double MostPercentOfLife = 10;

    readonly MeasuringWindow _window = new(Program.Width, Program.Height);
    readonly Evening _evening = new();
    readonly Viewer _viewer;
    /// <summary>
    /// Never set back, so movement goes on smoothly from the unmeasured round into the measured
    /// one.
    /// </summary>
    int _step;

    Frames()
    {
        _viewer = new(World);
        World.Screen.Resize(new(Program.Width, Program.Height));
    }

    World World => _evening.Player.World;

    Game Game => _evening.Game;

    public static void Report(string dataFolder)
    {
        using var frames = new Frames();
        frames.ReportMenu();
        frames.ReportBoards();
        frames.ReportLists();
    }

    public void Dispose()
    {
        _evening.Dispose();
        _window.Dispose();
    }

    void ReportMenu()
    {
        _evening.GoToMenu();
        Evening.JoinAll(Game);
        _evening.Player.Wait(5);
        // Joining may open views, which are closed here so that they do not cover the menu.
        _evening.GoToMenu();
        _evening.Player.Wait(5);
        MeasureLife();
        Measure("the busiest menu", static () => { });
        World.Root.Find<MainMenuView>()!.Visible = false;
        foreach (var child in World.Root.Children.ToArray())
            child.Destroy();
        foreach (string name in new[] { "harbour", "themepark", "hellas" })
        {
            var busy = World.Root.Add(new BusyIsland(name));
            // It never stands still while somebody builds.
            Measure($"the island \"{name}\", turning", () => busy.Island.Angles = new(0, 10 * Swing, 0));
            busy.Destroy();
        }
    }

    void ReportBoards()
    {
        var board = World.Root.Add(new FullBoard());
        var sparks = World.Root.Add(new Particles(new Spray()));
        Measure($"a board with {board.Tiles} tiles, merging", () => Merge(board, sparks));
        board.Destroy();
        sparks.Destroy();
        var special = World.Root.Add(new SpecialBoard(_evening.Player.Device));
        _evening.Player.Wait(5);
        Measure($"a board with {special.Count} kinds of cells, all hit each second", special.HitNowAndThen);
        special.Destroy();
    }

    void ReportLists()
    {
        SeasonRun.Play(Game.BattlePass, Game.Economy, wins: 130);
        var season = World.Root.Add(new BattlePassView(Game.BattlePass));
        var track = season.Find<ScrollList>()!;
        _evening.Player.Wait(3);
        Measure("the season's track, scrolled", () => track.Place = track.End * (0.5f + 0.5f * Swing));
        season.Destroy();
        var players = LongList.Of(Game.Social);
        World.Root.Add(new Canvas { Children = [players] });
        // As after a good push: names can still be read, and most are new.
        Measure("1,000 players, scrolled", () => players.Place += 60);
        Measure("1,000 players, flying", () => players.Place = players.End * (0.5f + 0.5f * Swing));
    }

    /// <summary>
    /// From 1 to -1 and back in about 314 steps, as 2π / 0.02; 0.5 + 0.5 * Swing thus runs over a
    /// whole list.
    /// </summary>
    float Swing => MathF.Cos(_step * 0.02f);

    // Stacks on the move, tiles turning over, sparks, and a counter that counts.
    void Merge(FullBoard board, Particles sparks)
    {
        foreach (var stack in board.Stacks)
        {
            stack.Position = stack.Position with { Y = 1 + MathF.Sin(_step * 0.1f) };
            // The last child is the topmost tile, since the shadow and the lower tiles were added
            // before it; at 9 degrees a step it turns round in 40.
            stack.Children[^1].Angles = new(_step * 9 % 360, 0, 0);
        }
        board.Counter.Text = $"{_step}";
        if (_step % 10 != 0)
            return;
        sparks.Burst(24, new(_step % 7 - 3, 2, _step % 5 - 2), Color.White);
        // Steps 10, 20 and 30 take stacks 1, 2 and 0, then it begins again.
        board.Stacks[_step / 10 % 3].ScaleTo(1, 0.15f);
    }

    // With a graphics card the island never rests. What the card draws is not our processor's work.
    void MeasureLife()
    {
        const int seconds = 20;
        World.Clock.IsTireless = true;
        _evening.Player.Wait(5);
        int pictures = 0;
        double before = Work.Now.Here;
        for (int i = 0; i < seconds * FramesPerSecond; i++)
        {
            _evening.Player.Frame();
            pictures += _viewer.SeesNews() ? 1 : 0;
        }
        // Milliseconds over 1000 * seconds, times 100: 2000 ms of work in 20 s give 2000 / 200 =
        // 10 %. The 1200 frames stand for 20 s of play, however fast they are computed.
        double percent = (Work.Now.Here - before) / (10 * seconds);
        World.Clock.IsTireless = false;
        Verdict.AtMost(MostPercentOfLife, percent, "% of a core", "the menu that lives all the time");
        Console.WriteLine($"    {pictures / seconds} pictures a second, without what the card does");
    }

    void Measure(string name, Action play)
    {
        // What is seen for the first time is made then.
        Play(Measured, play);
        // Taken after the first round; the difference includes the drawing on all threads, while
        // ours leaves it out.
        var before = Work.Now;
        double ours = Play(Measured, play);
        var work = Work.Now - before;
        // 240 frames that need 4000 ms give 1000 * 240 / 4000 = 60, just enough.
        Verdict.AtLeast(FramesPerSecond, 1000 * Measured / work.Time, "frames a second", name);
        Console.WriteLine(
            $"    {work.Whole / Measured:0.0} ms of work for each on all cores together, {ours / Measured:0.00} ms of it our own"
        );
    }

    double Play(int frames, Action play)
    {
        double ours = 0;
        for (int i = 0; i < frames; i++)
        {
            _step++;
            double before = Work.Now.Here;
            play();
            _evening.Player.Frame();
            _viewer.SeesNews();
            // Added before the window draws, so that only play, the world's frame and the viewer
            // count.
            ours += Work.Now.Here - before;
            _window.Draw(_viewer.Seen, World);
        }
        return ours;
    }
}
