/*
 * Runs the screen on which stages are played, showing the run that DonutCrazeSystem keeps. Started
 * builds the stage through ShowStage. Touches on donuts arrive at PlacePiece and ReturnPiece,
 * which ask the system first and move the donut only if it agrees. A verdict other than Open
 * starts Judge, which goes on to another shelf, or through FillBox and GiveRewards to the next
 * stage. Once a row is solved the saved run is already a stage ahead, while _count, _box and the
 * shelves stay with the old stage until ShowStage runs again.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using TessaSort.Store;
using static TessaSort.Events.DonutCrazeAnimationConfig;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// The bakery: a box that waits for a row of donuts, shelves with all that the player has tried, and the tray from which he chooses. The event
/// has kept what he does before it is seen here, and so the screen can be left at any moment.
/// </summary>
public sealed class DonutCrazeView : UIView, IDonutCrazeView
{
    const float WallTop = 726;

    static readonly Spray Sparks = new()
    {
        Life = (0.35f, 0.7f),
        Spread = 180,
        Speed = (160, 620),
        Gravity = new(0, -900, 0),
        Size = (18, 42),
    };

    readonly DonutCrazeSystem _system;
    readonly Widget _awning = new() { Anchor = Anchor.Top };
    readonly Canvas _front = new() { Order = 100 };
    readonly GameEventHead _head;
    readonly DonutCrazeRewardsBar _bar;
    readonly DonutCrazeShelves _shelves = new() { Offset = new(0, -WallTop) };
    readonly DonutCrazeTray _tray = new();
    readonly DonutCrazeViewCounter _counter;
    readonly Widget _boxPlace = new() { Anchor = Anchor.Top, Offset = new(0, -WallTop) };
    readonly Widget _air = new() { Anchor = Anchor.Fill };
    readonly Particles _sparks = new(Sparks);

    // For developers.
    readonly Row _solution = new() { Anchor = Anchor.Bottom, Offset = new(0, 6) };
    readonly DonutCrazeViewTutorial _tutorial = new();
    /// <summary>
    /// Null before a stage is shown and after FillBox has sent the box away. GiveRewards takes null
    /// together with a _count above 0 to mean that a box has just been filled.
    /// </summary>
    DonutCrazeViewContainerBox? _box;
    /// <summary>
    /// Places in the row on show, set by ShowStage. It stays 0 when the screen opens on a finished
    /// run. BoardsData cannot stand in for it, since that is dealt anew as soon as a row is solved.
    /// </summary>
    int _count;

    public DonutCrazeView(DonutCrazeSystem system)
    {
        _system = system;
        UIName = "donut_craze_view";
        (Darkness, IsFullScreenView, ShowActionType) = (1, true, GlobalViewActionType.None);
        BackPressed = Close;
        _bar = new(system) { Anchor = Anchor.Top, Offset = new(0, -262) };
        _counter = new(system) { Clicked = () => GenericFloaterView.Create(DonutCrazeViewTutorialStep4Text) };
        _shelves.Add(_solution);
        _tray.Add(_counter);
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = new Gradient(Color.Rgb(0xFFC9D6), Color.Rgb(0xF9BEE0), Color.Rgb(0xD3B4FF)),
                Children =
                [
                    new FaintHexagons(),
                    new Widget
                    {
                        Offset = new(0, 560),
                        Size = new(1700, 1100),
                        Picture = new Spot(0),
                        Color = Color.White.Fade(0.55f),
                    },
                ],
            }
        );
        Add(_awning);
        Add(_front);
        foreach (var part in new Widget[] { _boxPlace, _shelves, _tray, _bar })
            _front.Add(part);
        _head = _front.Add(
            new GameEventHead(
                donutcraze,
                system.UserData.ExpirationTime,
                Close,
                () => Open(() => new DonutCrazeInfoView(system.UserData.Rules))
            )
            {
                Title = { Size = new(640, 142) },
            }
        );
        _front.Add(
            new RoundButton
            {
                Anchor = Anchor.Top,
                Offset = new(218, -174),
                Size = new(96, 104),
                IconSize = 56,
                Icon = new Art("list"),
                Clicked = () => Open(() => new DonutCrazeRewardsView(system)),
            }
        );
        // Added after the shelves, the tray and the head, so that donuts in flight pass over them.
        _front.Add(_air);
        _front.Add(_tutorial);
        _air.Add(_sparks);
    }

    protected override void Started()
    {
        var run = _system.UserData;
        // Who comes back in the middle of it knows how it goes.
        if (run.CurrentLevel > 1 || run.CurrentDonutsUsed > 0)
            _system.DonutCrazeTutorialSeen.SetValue(true);
        ShowStage();
        // ShowStage has just set _box, or left _count at 0 in a finished run. GiveRewards
        // therefore hands out what is owed without building the stage a second time.
        if (_system.OwedStages.Count > 0 || run.HasCompletedAllStages)
            this.Run(GiveRewards());
        else if (!_system.DonutCrazeTutorialSeen)
            _tutorial.StartTutorial(_tray);
    }

    protected override void Resized()
    {
        base.Resized();
        // The awning is made for one width, so a resize needs a new one, and the widget takes its
        // size from it.
        var awning = Awning.Over(ActualSize.X, Color.Rgb(0xFF7FA8), 200 + (IsActive ? World.Screen.Margin.Y : 0));
        (_awning.Size, _awning.Picture) = (awning.Size, awning);
        FitWall();
    }

    void IDonutCrazeView.PlacePiece(DonutCrazeTrayItem item)
    {
        // The donut is laid and judged in the saved run here, before anything moves. If that
        // solves the row, UserData describes the next stage from now on, but the place still
        // belongs to the shelf on show.
        var (place, verdict) = _system.PiecePlaced(item.Color.Type);
        if (place < 0)
        {
            // The donut may also be refused while some are left, for example when the row is full.
            // Only a player without donuts, in an event that still runs, gets the other view.
            item.Refuse();
            if (_system.UserData.DonutsCount < 1 && !_system.HasStateTimeExpired)
                Open(_system.MakeMissingView);
            return;
        }
        var slot = _shelves.Current.BoardItemsList[place];
        slot.PlacePiece(item);
        _tray.PiecePlaced(item);
        _tutorial.PiecePlaced(item);
        // The donut keeps its tray size and is only scaled. Up to five places the tray uses the
        // shelf's size, capped at 204, so the scale is 1 unless shelf donuts are larger; beyond
        // five it is the shelf's size divided by 178.
        item.JumpTo(
            _air,
            slot.Container,
            DonutCrazeBoard.SizeFor(_count) / _tray.ItemSize,
            DonutSortTrayItemState.Placed,
            TrayItemJumpPower
        );
        UpdateUI();
        _bar.GoToCurrentPage();
        // The shelf comes into sight while the donut is on its way.
        _shelves.ScrollToCurrent(0.2f);
        if (verdict != DonutCrazeVerdict.Open)
            this.Run(Judge(verdict));
    }

    void IDonutCrazeView.ReturnPiece(DonutCrazeTrayItem item)
    {
        // The system refuses until the tutorial has been seen, and for a donut already found
        // right; it then stays on the shelf.
        if (!_system.PieceReturned(item.Color.Type))
            return;
        Return(item);
        _counter.Show();
    }

    void UpdateUI()
    {
        _counter.Show();
        foreach (var one in _solution.Children.ToArray())
            one.Destroy();
        // Places without a CorrectPiece get a plain disc, because some are decided only when a
        // donut is laid there.
        if (_system.ShowSolution)
            foreach (var place in _system.UserData.BoardsData)
                _solution.Add(
                    new Widget
                    {
                        Size = new(70),
                        Picture = place.CorrectPiece > 0 ? DonutColorConfig.GetColorFromType(place.CorrectPiece).Sprite : new Disc(),
                    }
                );
    }

    /// <summary>
    /// Moves only what is seen; the saved run must have taken the donut back before. The donut has
    /// to lie on the current shelf, or First throws.
    /// </summary>
    void Return(DonutCrazeTrayItem item)
    {
        _shelves.Current.BoardItemsList.First(slot => slot.Item == item).ReturnPiece();
        item.JumpTo(_air, _tray.PieceReturned(item), 1, DonutSortTrayItemState.Tray, TrayItemReturnJumpPower);
    }

    // The shelves have all the room that the tray leaves.
    void FitWall() =>
        _shelves.Size = new(0, World.Screen.Canvas.Y + _shelves.Offset.Y - (_tray.Visible ? DonutCrazeTray.HeightFor(_count) + 116 : 60));

    /// <summary>
    /// Builds what the saved run is at. With isNew the stage follows a filled box and slides in;
    /// without it, the rows are put up as the player left them.
    /// </summary>
    void ShowStage(bool isNew = false)
    {
        var run = _system.UserData;
        if (run.HasCompletedAllStages)
        {
            ShowFinished(isNew);
            return;
        }
        // Set first, because FitWall reads it for the height of the tray.
        _count = run.BoardsData.Count;
        FitWall();
        _shelves.NewStageStarted(_count);
        _box = _boxPlace.Add(new DonutCrazeViewContainerBox(_count, run.CurrentLevel) { Anchor = Anchor.Bottom });
        if (isNew)
            _box.MoveBoxInside();
        UpdateUI();
        // The tray comes before the shelves, since SpawnTrayItems sets the ItemSize with which
        // their donuts are made.
        _tray.SpawnTrayItems(FreeTypes(run), _count, this);
        // A new stage has one empty row. A resumed one gets a shelf for each row tried, and the
        // last is the one in play.
        foreach (int[] pattern in run.Patterns)
            _shelves.Add(run, pattern, _tray.ItemSize, this, isResuming: !isNew);
    }

    /// <summary>
    /// Types count from 1, and None is -1, so empty places take nothing away: the row [2, -1, -1]
    /// leaves 1 and 3 for the tray.
    /// </summary>
    static int[] FreeTypes(DonutCrazeSaveData run) => [.. Enumerable.Range(1, run.BoardsData.Count).Except(run.CurrentPattern)];

    // Everything is decided. It only has to be seen.
    IEnumerator<Wait> Judge(DonutCrazeVerdict verdict)
    {
        var board = _shelves.Current;
        yield return Wait.Until(() => board.IsQuiet);
        // A tap returns a donut only while it is Placed, so locking keeps the row together while
        // it is judged. Donuts found in earlier rows are Correct and stay so.
        foreach (var slot in board.BoardItemsList)
            if (slot.Item is { State: DonutSortTrayItemState.Placed } item)
                item.State = DonutSortTrayItemState.Locked;
        yield return Wait.Seconds(DelayForDuplicateMoveReturn);
        if (verdict == DonutCrazeVerdict.Repeated)
        {
            GenericFloaterView.Create(DonutCrazeViewRepeatedSequence, 0);
            // CheckForCompletion has already given these donuts back in the saved run, so only
            // their pictures have to follow. Those found right stay in both.
            foreach (var slot in board.BoardItemsList)
                if (slot.Item is { State: not DonutSortTrayItemState.Correct } item)
                    Return(item);
            _counter.Show();
            yield break;
        }
        board.PlayAnticipationCTA();
        yield return Wait.Seconds(PreBoardCompletionDelay);
        var run = _system.UserData;
        bool isSolved = verdict == DonutCrazeVerdict.Solved;
        // After a wrong row the run already holds the next one, where only found donuts remain:
        // [2, -1, 3] means right, wrong, right. After a solved row CurrentPattern may belong to
        // the next stage, so it is not read and each place counts as right.
        yield return Wait.For(
            board.CheckForCompletion(
                [.. Enumerable.Range(0, _count).Select(i => isSolved || run.CurrentPattern[i] != DonutCrazeSaveData.None)],
                _sparks
            )
        );
        if (isSolved)
        {
            _tutorial.Hide();
            // FillBox has to end first: it leaves _box null, which tells GiveRewards to show the
            // next stage.
            yield return Wait.For(FillBox(board));
            yield return Wait.For(GiveRewards());
            yield break;
        }
        yield return Wait.For(_tutorial.StageFailed(board, _counter));
        // The tray is filled with new donuts. If only the 2 in [2, 1, 3] was right, it gets 1 and
        // 3, and the new shelf starts with the 2.
        _tray.SpawnTrayItems(FreeTypes(run), _count, this);
        _shelves.Add(run, run.CurrentPattern, _tray.ItemSize, this, isResuming: false);
    }

    IEnumerator<Wait> FillBox(DonutCrazeBoard board)
    {
        if (_box is not { } box)
            yield break;
        // The jumps overlap, each starting a short delay after the one before. All last equally
        // long, so the last to start is the last to land, and waiting for it is enough before the
        // box leaves.
        Tween? last = null;
        foreach (var (i, slot) in board.BoardItemsList.Index())
            if (slot.Item is { } item)
            {
                last = item.JumpTo(
                    _air,
                    box.DonutsPosition[i],
                    box.DonutSize / _tray.ItemSize,
                    DonutSortTrayItemState.Correct,
                    TrayItemBoxJumpPower,
                    TrayItemBoxJumpDuration
                );
                slot.Clear();
                Feedbacks.Instance.DonutFlyToBox.Play();
                yield return Wait.Seconds(TrayItemBoxJumpDelay);
            }
        if (last is not null)
            yield return Wait.For(last);
        yield return Wait.For(box.MoveBoxOutside());
        box.Destroy();
        _box = null;
    }

    // Also those that he has won before, and not seen.
    IEnumerator<Wait> GiveRewards()
    {
        // Read once at the start, because ShowStage may put up a new box before the value is
        // needed again for the delay below.
        bool isShown = _box is null && _count > 0;
        if (_system.OwedStages is { Count: > 0 } stages)
        {
            var look = new RewardOptions(Feature.DonutCraze)
            {
                AnimationType = RewardAnimationType.Fan,
                FloaterStartPos = _boxPlace.Middle,
            };
            yield return Wait.For(_head.Title.GiveWay(Wait.For(_system.Take(look, stages))));
        }
        if (isShown)
        {
            _bar.StartAnimation();
            // After the last box wins bring no donuts.
            if (
                _system is
                { IsRVMultiplierActive: true, UserData: { HasCompletedAllStages: false, Rules.IsMultiplierOnStageCompletionEnabled: true } }
            )
                GenericFloaterView.Create(DonutCrazeMultiplierRewardText.With(_system.MultiplierValue));
            // The system dealt the next stage when the row was solved; it is only shown here,
            // after the rewards. Past the last stage this leads to ShowFinished.
            ShowStage(isNew: true);
        }
        if (!_system.UserData.HasCompletedAllStages)
            yield break;
        // What is left has become a booster.
        yield return Wait.Seconds(isShown ? 1.6f : 0.4f);
        // The player may have closed the screen during the wait. If Open gives nothing back, there
        // is nothing to wait for either.
        if (IsOpen && Open(_system.TakeLeftover) is { } gift)
            yield return Wait.For(_head.Title.GiveWay(Wait.Until(() => !gift.IsThere())));
    }

    void ShowFinished(bool isNew)
    {
        // Hidden before FitWall, which then keeps only 60 free below the wall instead of the
        // tray's height plus 116.
        _tray.Visible = false;
        // It also has the room of the box.
        _shelves.Offset = new(0, -470);
        FitWall();
        // A count of 0 sends the old shelves away and puts up no spare ones, which clears the wall
        // for the closing picture.
        _shelves.NewStageStarted(0);
        _shelves.ShowFinished();
        if (!isNew)
            return;
        _front.Add(new Confetti());
        Feedbacks.Instance.ConfettiExplosion.Play();
    }
}
