/*
 * Shows one mission of the week and changes its look with the mission's state. The constructor
 * draws what the player has already seen, Replay then plays what is new, and Complete shows the
 * tick once the stars are taken. The card keeps only the mission's id and finds the mission in the
 * save data each time, while Show, ShowProgress and Lock decide which parts are visible. Taps only
 * call Pressed, so claiming is up to whoever sets it.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>
/// A mission on its card. It is locked, on its way, finished with its stars for the player to take, or done. What has changed since he last
/// looked is shown when its turn comes, but he can tap it before that.
/// </summary>
sealed class WeeklyQuestMissionCard : Card, ITouchable
{
    public const float Width = 561;

    const float ToySize = 190;

    static readonly Palette Colors = Palette.Current;

    readonly WeeklyQuestSystem _quest;
    readonly int _missionId;
    readonly ProgressBar _bar = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 34),
        Size = new(470, 72),
        Seconds = 0,
    };
    readonly Label _number = new();
    readonly Label _text = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Style = new(50, Colors.Heading),
        MostWidth = Width - 60,
    };
    readonly Button _claim = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, -22),
        Size = new(420, 140),
        Rounding = 70,
        KeyWord = WeeklyQuestClaim,
        TextSize = 68,
        Visible = false,
    };
    readonly Widget _stars = new()
    {
        Anchor = Anchor.TopRight,
        Pivot = new(0.5f),
        Offset = new(-134, -124),
        Size = new(164),
        Picture = Stars.Plain,
    };
    readonly Seal _tick = Seal.Got;

    public WeeklyQuestMissionCard(WeeklyQuestSystem quest, WeeklyQuestMissionSaveData mission)
    {
        (_quest, _missionId) = (quest, mission.MissionId);
        // Only a mission in progress can be locked, so a finished one stays claimable whatever the
        // level. This is decided once; a card does not unlock itself.
        IsLocked = mission.IsInProgress && !quest.IsUnlocked(mission);
        // Runs the setter, which gives the card and its text their first size.
        More = 0;
        Rounding = 60;
        Lip = 16;
        var icon = quest.GetMissionSprite(mission);
        // Only a Portrait has a pale version; other icons look the same on a locked card.
        Add(
            new Toy(IsLocked && icon is Portrait portrait ? portrait.Pale : icon, ToySize)
            {
                Anchor = Anchor.TopLeft,
                Offset = new(62, -20),
            }
        );
        _text.Text = quest.GetDescription(mission);
        Add(_text);
        _stars.Add(
            new Label
            {
                Offset = new(0, -4),
                Text = Amounts.Text(mission.StarsCount),
                Style = Colors.Yellow.Text(72),
            }
        );
        Add(_stars);
        (_tick.Anchor, _tick.Offset, _tick.Scale) = (Anchor.TopRight, _stars.Offset, new(150 / _tick.Size.X));
        Add(_tick);
        _bar.Add(_number);
        Add(_bar);
        Add(_claim);
        // Pressed is looked up at the tap, so it may be set after the card is made. A tap beside
        // the button calls it too.
        _claim.Clicked = () => Pressed?.Invoke();
        // The button shows at once only if the bar had already been seen full. A mission finished
        // at 20 but last seen at 15 starts with its bar, and Replay brings the button.
        Show(mission, isClaimable: mission.CurrentState == WeeklyQuestMissionState.Claim && mission.FillBarProgress == mission.Progress);
        ShowProgress(mission, mission.FillBarProgress);
        // Has to come after Show, which makes the bar and the stars visible that Lock hides.
        if (IsLocked)
            Lock(quest.GetUnlockLevel(mission));
    }

    /// <summary>The player taps it, be it its button or anywhere else.</summary>
    public Action? Pressed { get; set; }

    public int MissionId => _missionId;

    /// <summary>How much higher it is than it must be.</summary>
    public float More
    {
        set
        {
            // The text gets all of the extra height and moves up by half of it, so its box keeps
            // its lower edge. With 40 more, the centre goes from 170 to 190 and the height from 92
            // to 132: the edge stays at 124.
            Size = new(Width, 442 + value);
            _text.Offset = new(0, 170 + value / 2);
            _text.MostHeight = 92 + value;
        }
    }

    /// <summary>The player has yet to come to what it is about.</summary>
    public bool IsLocked { get; }

    /// <summary>Its stars wait for him.</summary>
    public bool IsClaimable => _claim.Visible;

    /// <summary>Where its stars begin to fly.</summary>
    public Widget StarsPlace => _stars;

    /// <summary>
    /// Null when the save data no longer has this mission, for example after a new week has begun.
    /// Replay and Complete then do nothing.
    /// </summary>
    WeeklyQuestMissionSaveData? Mission => _quest.SaveData.WeekUserData.Find(mission => mission.MissionId == _missionId);

    /// <summary>Shows what has changed since the player last looked.</summary>
    /// <returns>How long that takes; 0 when he has seen it all.</returns>
    public float Replay()
    {
        const float fillTime = 0.5f;
        if (Mission is not { HasNews: true } mission)
            return 0;
        // Read before CardsUpdated, which is told that the player has now seen the new progress.
        // The count needs the old number to start from.
        int from = mission.FillBarProgress;
        _quest.CardsUpdated(_missionId, mission.Progress);
        _bar.Seconds = fillTime;
        _bar.Value = mission.Progress;
        // The cast drops fractions, so from 2 to 5 a value of 3.9 still reads as 3.
        this.Count(from, mission.Progress, fillTime, shown => ShowNumber(mission, (int)shown));
        // The button takes the place of the bar, so it waits until the bar has filled. The mission
        // is then looked up again.
        if (mission.CurrentState == WeeklyQuestMissionState.Claim)
            this.After(
                fillTime,
                () =>
                {
                    // He may have been faster.
                    if (Mission is { CurrentState: WeeklyQuestMissionState.Claim } finished)
                        Show(finished, isClaimable: true, canAnimate: true);
                }
            );
        return fillTime;
    }

    /// <summary>The player has taken its stars.</summary>
    public void Complete()
    {
        // Call it after the mission's state has become Completed: Show reads that state, and
        // without it the bar would come back in place of the tick.
        if (Mission is not { } mission)
            return;
        // The bar jumps to its end value instead of filling.
        _bar.Seconds = 0;
        ShowProgress(mission, mission.Progress);
        Show(mission, isClaimable: false, canAnimate: true);
    }

    protected override void Started() =>
        this.Breathe(() =>
        {
            // The button is asked for at each beat, as it comes and goes during the card's life.
            if (_claim.Visible)
                _claim.PunchScale(new(0.06f), 0.5f, vibrato: 4);
        });

    void ITouchable.Tapped(Touch touch) => Pressed?.Invoke();

    /// <summary>
    /// Button and bar are never seen together, nor are tick and stars. With canAnimate, what pops
    /// is the tick of a done mission, otherwise the button.
    /// </summary>
    void Show(WeeklyQuestMissionSaveData mission, bool isClaimable, bool canAnimate = false)
    {
        bool isDone = mission.CurrentState == WeeklyQuestMissionState.Completed;
        Tone = isDone ? Colors.Inlay : Colors.Card;
        _claim.Visible = isClaimable;
        _bar.Visible = !isClaimable;
        _tick.Visible = isDone;
        _stars.Visible = !isDone;
        if (canAnimate)
            Pop(isDone ? _tick : _claim);
    }

    static void Pop(Widget widget)
    {
        // The scale is kept first because it need not be 1: the tick was scaled to a width of 150
        // and must return to that.
        var size = widget.Scale;
        widget.Scale = default;
        widget.ScaleTo(size, 0.35f).Eased(Ease.OutBack);
    }

    void ShowProgress(WeeklyQuestMissionSaveData mission, int progress)
    {
        (_bar.Most, _bar.Value) = (mission.Goal, progress);
        // The number is written apart from the bar, because Replay counts it up in steps while the
        // bar moves by itself.
        ShowNumber(mission, progress);
    }

    void ShowNumber(WeeklyQuestMissionSaveData mission, int progress)
    {
        _number.Text = mission.TextOf(progress);
        _number.Style = _bar.Tone.Text(45);
    }

    void Lock(int level)
    {
        // The hidden stars still give their offset to the seal, which takes their place.
        _bar.Visible = _stars.Visible = false;
        // Whatever its own width, the seal comes out 150 wide: one of 300 is scaled by 0.5.
        var seal = Seal.Locked;
        (seal.Anchor, seal.Offset, seal.Scale) = (Anchor.TopRight, _stars.Offset, new(150 / seal.Size.X));
        Add(seal);
        Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 42),
                KeyWord = WeeklyQuestUnlockLevelNo.With(level),
                Style = new(46, Colors.Symbol),
            }
        );
    }
}
