using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>A chest beside the tower. The player can look into it, and open it once he has reached it.</summary>
sealed class StackStreakProgressReward : Widget, ITouchable
{
    static readonly ChestType[] Types = [ChestType.Bronze, ChestType.Silver, ChestType.Gold];

    // A smaller one can neither be read nor tapped.
    const float LeastSize = 0.2f;

    readonly Action<StackStreakProgressReward> _tapped;
    readonly Sprite _glow = new()
    {
        Picture = new Spot(0),
        Size = new(6.4f),
        Color = Color.Rgb(0xFFF3B8, 0.8f),
        Position = new(0, 0.6f, 0),
        FacesCamera = true,
        // It lies behind the chest.
        Ahead = -6,
        Visible = false,
    };
    readonly Label _number;
    readonly Seal _tick = Seal.Got;
    readonly Button _claim;

    /// <param name="rank">The step at which it stands.</param>
    /// <param name="side">1 for the right, -1 for the left, 0 for the top of the tower.</param>
    public StackStreakProgressReward(
        IReadOnlyList<IAPReward> rewards,
        int rank,
        int side,
        Action<StackStreakProgressReward> tapped,
        Action<StackStreakProgressReward> claimed
    )
    {
        (Rewards, StreakCount, Side, _tapped) = (rewards, rank, side, tapped);
        Size = new(300, 300);
        Type = side == 0 ? ChestType.Gold : Types[Math.Clamp(rewards.Count - 1, 0, Types.Length - 1)];
        Solid = new(Type) { Openness = side == 0 ? 0.9f : 0 };
        Solid.Add(_glow);
        _number = Add(
            new Label
            {
                Offset = new(0, -110),
                Text = $"{rank}",
                Style = Palette.Current.Yellow.Text(76),
            }
        );
        _tick.Anchor = Anchor.Center;
        _tick.Offset = new(0, -10);
        _tick.Scale = new(1.5f);
        Add(_tick);
        _claim = Add(
            new Button
            {
                Offset = new(0, 190),
                Size = new(290, 126),
                Growth = 60,
                Rounding = 63,
                Lip = 14,
                KeyWord = GenericClaim,
                TextSize = 56,
                Clicked = () => claimed(this),
            }
        );
        _claim.Breathe(0.1f);
        Show(isReached: false, isOwed: false);
    }

    public IReadOnlyList<IAPReward> Rewards { get; }

    public int StreakCount { get; }

    public int Side { get; }

    public ChestType Type { get; }

    /// <summary>It itself, for the tower.</summary>
    public Chest Solid { get; }

    /// <summary>Where its ledge is seen now.</summary>
    public void Follow(Vector2 ledge, float size)
    {
        // A number that shrinks with it could soon not be read.
        float least = MathF.Max(size, 0.5f);
        Visible = size > LeastSize;
        Offset = ledge + new Vector2(0, 100 * size);
        Scale = new(least);
    }

    /// <summary>It is the next one that the player can reach.</summary>
    public bool IsNext
    {
        set => _glow.Visible = value && Side != 0;
    }

    /// <summary>All that is left comes together, and not chest by chest.</summary>
    public bool IsOver { get; init; }

    public void Show(bool isReached, bool isOwed)
    {
        Solid.Visible = !isReached || isOwed;
        _tick.Visible = isReached && !isOwed;
        _claim.Visible = isReached && isOwed && !IsOver;
    }

    /// <summary>The player arrives.</summary>
    public void ReachState()
    {
        Show(isReached: true, isOwed: true);
        Feedbacks.Instance.BoosterClaim.Play();
        _claim.Scale = default;
        _claim.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
        Solid.JumpTo(Solid.Position, 0.8f, 1, 0.4f);
    }

    void ITouchable.Tapped(Touch touch) => _tapped(this);
}
