/*
 * Draws the island's bar: finished objects, the way to the next reward, that reward, and a
 * countdown if wanted. UpdateProgress runs on creation and in every frame, but redraws only after
 * the spent currency has changed. It also leaves the next rewards in _next, from which ShowRewards
 * makes its bubble. The system must have a World when the bar is built.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using TessaSort.Store;

namespace TessaSort.Meta;

/// <summary>The event's island, the next thing that it wins, how far that is, and how long there is for it.</summary>
sealed class SpecialMetaProgressBar : Button, IFrame
{
    const float FloaterShowDuration = 5;

    readonly SpecialMetaSystem _system;
    readonly Label _count = new()
    {
        Anchor = Anchor.Left,
        Pivot = new(0.5f),
        Offset = new(62, -28),
        MostWidth = 92,
        Wraps = false,
    };
    readonly ProgressBar _slider = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(-10, 22),
        Size = new(410, 56),
        Rounding = 28,
        Tone = Palette.Current.Yellow,
        Seconds = 0.2f,
    };
    readonly Widget _reward = new()
    {
        Anchor = Anchor.Right,
        Pivot = new(0.5f),
        Offset = new(-66, 4),
        IsTouchable = false,
    };
    IReadOnlyList<IAPReward> _next = [];
    RewardBubble? _bubble;
    /// <summary>
    /// Spent currency is never below 0, so -1 makes the first update draw.
    /// </summary>
    int _shown = -1;

    /// <param name="canShowTimer">It says how long there is for it.</param>
    public SpecialMetaProgressBar(SpecialMetaSystem system, bool canShowTimer)
    {
        _system = system;
        var world = system.World!;
        Anchor = Anchor.Top;
        Size = new(640, 176);
        Rounding = 60;
        Lip = 14;
        Tone = world.Banner;
        _slider.Groove = Tone.Lip;
        _count.Style = Tone.Text(44);
        Add(
            new Label
            {
                Anchor = Anchor.Top,
                Offset = new(-36, -12),
                KeyWord = world.NameKeyword,
                Style = Tone.Text(50),
                MostWidth = 470,
                Wraps = false,
            }
        );
        Add(_count);
        Add(_slider);
        Add(_reward);
        if (canShowTimer)
            Add(
                new Countdown
                {
                    EndTime = system.Run.ExpiryTime,
                    Anchor = Anchor.Bottom,
                    Pivot = new(0.5f),
                    Offset = new(0, -34),
                    Size = new(240, 64),
                    Rounding = 32,
                    TextSize = 38,
                    IconSize = 40,
                }
            );
    }

    protected override void Created()
    {
        base.Created();
        UpdateProgress();
    }

    void IFrame.Frame() => UpdateProgress();

    /// <summary>Says for a while what the next thing wins.</summary>
    public void ShowRewards()
    {
        // A second tap replaces the bubble, so two never lie over each other.
        _bubble?.Destroy();
        if (_next.Count == 0)
            return;
        _bubble = _reward.Add(new RewardBubble(_next, tail: 0.8f) { Offset = new(0, 70), Scale = default });
        _bubble.Sequence().Append(_bubble.ScaleTo(1, 0.2f).Eased(Ease.OutBack)).Wait(FloaterShowDuration).OnComplete(_bubble.Destroy);
    }

    void UpdateProgress()
    {
        int spent = _system.GetMetaCurrencyConsumed;
        // Finishing the island sets the spent currency back to 0 and ends the run. Without the
        // check for IsActive the count would then fall to 0 before the player's eyes.
        if (spent == _shown || !_system.IsActive)
            return;
        _shown = spent;
        int completed = _system.MetaCompletedObjectsCount;
        _count.Text = $"{completed}/{_system.MetaTotalObjectsCount}";
        // The slider covers only the stretch between two rewards. With 10 objects, rewards at 3
        // and 6, 4 objects done and a progress of 0.45, Value is 0.45 - 0.3 = 0.15 and Most is 0.6
        // - 0.3 = 0.3, so it is half full.
        var way = SpecialMetaProgressSlider.Init(
            _system.MetaTotalObjectsCount,
            completed,
            _system.GetMetaCompletionProgress,
            _system.RewardedObjects
        );
        (_slider.Most, _slider.Value) = (way.Most, way.Value);
        // The copy keeps the loop valid if Destroy takes the child out of the list.
        foreach (var old in _reward.Children.ToArray())
            old.Destroy();
        // The numbers come in rising order, so the first one above completed is the nearest. When
        // none is left this asks for object 0, which does not exist, as they are counted from 1.
        _next = _system.GetRewardsForObjectCompletion(_system.RewardedObjects.FirstOrDefault(number => number > completed));
        // A single reward shows itself, several share a chest, and with none the place stays
        // empty.
        if (_next is [var one])
            _reward.Add(new RewardItem(one, 122));
        else if (_next.Count > 1)
            _reward.Add(new Widget { Size = new(150), Picture = MetaChestButton.Open });
    }
}
