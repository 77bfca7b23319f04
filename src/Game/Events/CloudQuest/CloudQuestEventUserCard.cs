using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>A player on a stone. He gathers himself, jumps and lands with his whole weight, or falls.</summary>
sealed class CloudQuestEventUserCard : Widget
{
    const float UserSize = 196;
    const float OtherSize = 140;
    const float Crouch = 0.12f;
    const float Flight = 0.46f;
    const float Landing = 0.2f;

    readonly AvatarCard _avatar;
    readonly Widget _shadow;
    readonly Widget _streaks = new() { Alpha = 0 };
    readonly float _size;

    public CloudQuestEventUserCard(AvatarCard avatar, CloudQuestEventEntityData? player)
    {
        (_avatar, Player) = (avatar, player);
        _size = IsUser ? UserSize : OtherSize;
        avatar.Size = new(_size);
        IsTouchable = false;
        _shadow = Add(
            new Widget
            {
                Size = new(1.06f * _size, 0.4f * _size),
                Picture = new Spot(0.2f),
                Color = Color.Rgb(0x1E5A50, 0.5f),
            }
        );
        if (IsUser)
            Add(
                new Widget
                {
                    Size = new(1.7f * _size),
                    Picture = new Spot(0.3f),
                    Color = Color.Rgb(0xFFE27A, 0.9f),
                }
            );
        Add(_streaks);
        foreach (int side in new[] { -1, 0, 1 })
            _streaks.Add(
                new Widget
                {
                    Offset = new(0.3f * _size * side, side == 0 ? 1.15f * _size : 0.9f * _size),
                    Size = new(0.14f * _size, side == 0 ? 1.8f * _size : 1.3f * _size),
                    Picture = new Spot(0),
                }
            );
        Add(avatar);
    }

    /// <summary>Who he is, if he is not the player himself.</summary>
    public CloudQuestEventEntityData? Player { get; }

    [MemberNotNullWhen(false, nameof(Player))]
    public bool IsUser => Player is null;

    /// <summary>Where he stands round the middle of a stone near by, and where he jumps to.</summary>
    public Vector2 Seat { get; set; }

    /// <inheritdoc cref="Seat"/>
    public Vector2 NextSeat { get; set; }

    public int Stone { get; set; }

    /// <summary>How far he is on his way to the next stone.</summary>
    public float Way { get; set; }

    /// <summary>How high above his place he is, for the one who falls below it.</summary>
    public float Height { get; set; }

    public bool IsFalling { get; private set; }

    /// <summary>Places him for this frame.</summary>
    public void Arrange(CloudQuestPath path)
    {
        var (from, size) = On(path, Stone, Seat);
        if (Way > 0)
        {
            var (to, next) = On(path, Stone + 1, NextSeat);
            float lift = 4 * Way * (1 - Way);
            (from, size) = (Vector2.Lerp(from, to, Way) + new Vector2(0, 190 * lift), float.Lerp(size, next, Way) * (1 + 0.1f * lift));
            _shadow.Alpha = 1 - lift;
        }
        Offset = from + new Vector2(0, Height);
        Scale = new(size);
    }

    /// <summary>Jumps to the next stone.</summary>
    public void Jump(float delay, Action landed)
    {
        var jump = this.Sequence();
        jump.Append(Squash(1.14f, 0.78f, Crouch).Delayed(delay));
        jump.Call(Feedbacks.Instance.TreasureQuestCardJump.Play);
        jump.Append(this.Count(0, 1, Flight, way => Way = way).Eased(Ease.InOutSine));
        jump.Join(Squash(0.9f, 1.14f, 0.4f * Flight));
        jump.Call(landed);
        jump.Append(Squash(1.2f, 0.76f, 0.3f * Landing));
        jump.Append(Squash(1, 1, Landing).Eased(Ease.OutBack));
    }

    /// <summary>Falls from his stone, and is gone.</summary>
    public void Fall(float turn)
    {
        IsFalling = true;
        // A frame that moves would go on moving.
        _avatar.ChangeToFrameImage();
        var fall = this.Sequence();
        fall.Append(this.Count(0, 90, 0.22f, height => Height = height).Eased(Ease.OutQuad));
        fall.Call(Feedbacks.Instance.TreasureQuestCardFall.Play);
        fall.Join(_shadow.FadeTo(0, 0.2f));
        fall.Append(this.Count(90, -1700, 1.1f, height => Height = height).Eased(Ease.InQuad));
        fall.Join(_avatar.RotateBy(new(0, 0, turn), 1.1f).Eased(Ease.Linear));
        fall.Join(_streaks.FadeTo(0.9f, 0.4f));
        fall.Call(() => Visible = false);
    }

    /// <summary>Springs up where he stands.</summary>
    public void Pop(float delay)
    {
        (_avatar.Scale, _shadow.Alpha) = (default, 0);
        _avatar.ScaleTo(1, 0.34f).Delayed(delay).Eased(Ease.OutBack).OnStart(Feedbacks.Instance.TreasureQuestCardPop.Play);
        _shadow.FadeTo(1, 0.3f).Delayed(delay);
    }

    /// <summary>A little jump on the spot.</summary>
    public void Cheer(float height) =>
        this.Count(0, 1, 0.4f, way => Height = 4 * height * way * (1 - way)).Eased(Ease.Linear).OnKill(() => Height = 0);

    (Vector2 Middle, float Size) On(CloudQuestPath path, int stone, Vector2 seat)
    {
        var (middle, size) = path.Seen(stone);
        // Who falls leaves his stone.
        float depth = IsFalling ? 0 : path.DepthOf(stone);
        _shadow.Offset = new(0.06f * _size, -0.5f * _size);
        return (middle + size * seat - new Vector2(0, depth), size);
    }

    Tween Squash(float width, float height, float seconds) => _avatar.ScaleTo(new Vector3(width, height, 1), seconds);
}
