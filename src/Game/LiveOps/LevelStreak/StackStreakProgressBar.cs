using TessaSort.Economy;
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>The way along the tower with all its chests. A finger moves along it.</summary>
sealed class StackStreakProgressBar : Widget, IFrame
{
    const float StepLength = 80;
    const float HintSeconds = 4;

    readonly LevelStreakSystem _system;
    readonly StackStreakTower _tower;
    readonly ScrollList _scroll = new() { Anchor = Anchor.Fill, Clips = false };
    readonly Widget _way = new();
    readonly List<StackStreakProgressReward> _chests = [];
    readonly int _steps;
    readonly int _best;
    readonly int _bestSide;
    readonly Pill _highScoreFlag = new()
    {
        Size = new(200, 84),
        Lip = 8,
        Tone = Palette.Current.Violet,
        Icon = new Art("star"),
        IconSize = 50,
        TextSize = 46,
        IsTouchable = false,
    };
    StackStreakProgressReward? _open;
    Widget? _bubble;
    bool _isPressed;

    public StackStreakProgressBar(LevelStreakSystem system, StackStreakTower tower)
    {
        (_system, _tower, _steps) = (system, tower, tower.Tiles.Count);
        Anchor = Anchor.Fill;
        _scroll.Content = _way;
        Add(_scroll);
        var rules = system.Rules;
        bool isOver = system.State == LevelStreakEventMacroState.RewardPending;
        for (int i = 0; i < rules.CheckPointRewards.Length; i++)
        {
            int side = i == rules.CheckPointRewards.Length - 1 ? 0 : SideOf(i);
            var rewards = LevelStreakSystem.RewardsOf(system.GetCheckpoint(rules, i));
            var chest = _scroll.Add(new StackStreakProgressReward(rewards, rules.CountUntil(i), side, Tapped, Claim) { IsOver = isOver });
            tower.AddChest(chest.Solid, chest.StreakCount, side);
            _chests.Add(chest);
        }
        _best = system.BestStreakCountBefore;
        if (_best > 0 && _best < _steps)
        {
            // Where no chest is near.
            int above = _chests.FindIndex(chest => chest.StreakCount >= _best);
            _bestSide = 2 * _best < rules.CountUntil(above - 1) + _chests[above].StreakCount ? SideOf(above) : -SideOf(above);
        }
        _highScoreFlag.Visible = _bestSide != 0;
        _highScoreFlag.Text = Amounts.Text(_best);
        _scroll.Add(_highScoreFlag);
    }

    /// <summary>A player on this step is seen where he is to be seen.</summary>
    public float Rank
    {
        get => _steps - _scroll.Place / StepLength;
        set => _scroll.Place = (_steps - value) * StepLength;
    }

    /// <summary>Nobody pulls at it while it shows something. What the player has earned is his at once.</summary>
    public bool IsBusy
    {
        set => _scroll.IsBusy = value;
    }

    /// <summary>Shows which chests a player on this step has reached, and which of them he has opened.</summary>
    public void Show(int rank)
    {
        var run = _system.UserData;
        foreach (var chest in _chests)
            chest.Show(chest.StreakCount <= rank, run.IsOwed(chest.StreakCount));
    }

    /// <summary>Lets the next chest shine.</summary>
    public void ShowNext(int rank)
    {
        // Nobody needs to be told how high he was once he is higher.
        _highScoreFlag.Visible = _bestSide != 0 && _best > rank;
        if (_system.State != LevelStreakEventMacroState.Active)
            return;
        var next = _chests.Find(chest => chest.StreakCount > rank);
        foreach (var chest in _chests)
            chest.IsNext = chest == next;
    }

    /// <returns>There is a chest at this step, and it is still full.</returns>
    public bool MarkChestStateReach(int rank)
    {
        if (!_system.UserData.IsOwed(rank) || _chests.Find(chest => chest.StreakCount == rank) is not { } chest)
            return false;
        chest.ReachState();
        return true;
    }

    /// <summary>Says for a while what the next chest holds.</summary>
    public void Hint(int rank)
    {
        if (
            _system.State != LevelStreakEventMacroState.Active
            || _open is not null
            || _chests.Find(chest => chest.StreakCount > rank) is not { Side: not 0 } next
        )
            return;
        Open(next);
        var shown = _bubble;
        this.After(
            HintSeconds,
            () =>
            {
                if (_bubble == shown)
                    CloseRewardChestPopup();
            }
        );
    }

    /// <summary>Everything goes with the tower.</summary>
    public void Follow()
    {
        foreach (var chest in _chests)
        {
            var (ledge, size) = _tower.SeenChest(chest.StreakCount, chest.Side);
            chest.Follow(ledge, size);
            chest.Visible &= !_tower.IsInClouds(ledge);
        }
        if (_highScoreFlag.Visible)
        {
            var (place, size) = _tower.SeenChest(_best, _bestSide);
            _highScoreFlag.Alpha = size > 0.2f && !_tower.IsInClouds(place) ? 1 : 0;
            _highScoreFlag.Scale = new(MathF.Max(size, 0.8f));
            _highScoreFlag.Offset = place;
        }
        if (_open is { } open)
            _bubble?.Offset = new(Math.Clamp(open.Offset.X, -330, 330), open.Offset.Y + 150 * open.Scale.Y);
    }

    static int SideOf(int chest) => chest % 2 == 0 ? 1 : -1;

    // The next touch closes what was to be looked at, wherever it lands.
    void IFrame.Frame()
    {
        bool isPressed = World.Of<Pointer>().IsDown;
        if (isPressed && !_isPressed && _bubble is not null && !IsUnderFinger())
            CloseRewardChestPopup();
        _isPressed = isPressed;
    }

    protected override void Resized() => _way.Size = new(0, ActualSize.Y + _steps * StepLength);

    bool IsUnderFinger()
    {
        var point = _open!.FromWorld(new(World.Of<Pointer>().Point, 0));
        return _open.Box.Contains(new(point.X, point.Y));
    }

    void Tapped(StackStreakProgressReward chest)
    {
        bool wasOpen = _open == chest;
        CloseRewardChestPopup();
        if (!wasOpen)
            Open(chest);
    }

    void Claim(StackStreakProgressReward chest)
    {
        CloseRewardChestPopup();
        chest.Show(isReached: true, isOwed: false);
        // It is as large as on the tower at first.
        _system.OpenRewardChest(chest.StreakCount, new(chest.Type) { StartPosition = chest.Middle, StartScale = 0.33f * chest.Scale.X });
    }

    void Open(StackStreakProgressReward chest)
    {
        _open = chest;
        _bubble = Add(new RewardBubble(chest.Rewards));
        _bubble.Scale = default;
        _bubble.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
        Follow();
    }

    void CloseRewardChestPopup()
    {
        _bubble?.Destroy();
        (_open, _bubble) = (null, null);
    }
}
