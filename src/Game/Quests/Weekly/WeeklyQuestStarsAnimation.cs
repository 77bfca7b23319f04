using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Quests;

/// <summary>The stars of a mission on their way to a chest: they burst out of the card in a spiral, and then swing over on different curves.</summary>
sealed class WeeklyQuestStarsAnimation : Canvas
{
    const float AppearTime = 0.3f;
    const float MoveDuration = 0.55f;
    const float Delay = 0.06f;
    const float CircleRadius = 46;
    const float StarSize = 120;
    const float EndScale = 0.4f;

    // From one star to the next it grows by itself, and so no two lie on each other.
    const float Turn = 36;

    static readonly Vector2 Out = new(-340, 380);
    static readonly Vector2 In = new(0, -300);

    public WeeklyQuestStarsAnimation()
    {
        Order = 101;
        IsTouchable = false;
    }

    /// <param name="landed">Each star tells.</param>
    public void PlayAnimation(Vector2 start, Vector2 end, int stars, Action landed)
    {
        Feedbacks.Instance.StarsCollectSound.Play();
        var place = start;
        float angle = 0;
        for (int i = 0; i < stars; i++)
        {
            angle += Turn * i;
            place = CustomUtilities.GetPointOnCircle(new(place.X, 0, place.Y), CircleRadius, angle);
            Fly(
                place,
                end,
                AppearTime + Delay * i,
                isOdd: i % 2 == 1,
                landed + (i == stars / 2 ? Feedbacks.Instance.StarsHitSound.Play : null)
            );
        }
    }

    void Fly(Vector2 start, Vector2 end, float delay, bool isOdd, Action landed)
    {
        var star = Add(
            new Widget
            {
                Offset = start,
                Size = new(StarSize),
                Picture = Stars.Plain,
                Scale = default,
            }
        );
        var bend = start + (isOdd ? new Vector2(0, Out.Y) : new(Out.X, 0));
        Vector3[] curve = [new(end, 0), new(bend, 0), new(end + In, 0)];
        var story = star.Sequence();
        story.Insert(0, star.ScaleTo(1, AppearTime).Eased(Ease.OutBack));
        story.Insert(delay, star.MoveAlong(curve, MoveDuration).Eased(Ease.InOutSine));
        story.Insert(delay, star.ScaleTo(EndScale, MoveDuration).Eased(Ease.InQuad));
        story.OnComplete(landed);
        story.OnKill(star.Destroy);
    }
}
