/*
 * Shares out what has been won among the menu buttons that gain by it, as a few flying pictures
 * for each. Play picks the buttons, staggers their starts and waits out the flights; Create
 * launches a button's pictures, and Land hands over each one's share on arrival. Play is an
 * iterator, so nothing flies until its caller steps through it.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>Brings what the player has won to all events that get something of it, one after the other. No tap waits for it.</summary>
public sealed class LiveOpsMainMenuFloaterJumpAnimView : Canvas
{
    readonly LiveOpsMainMenuFloaterConfig _config = new();

    public LiveOpsMainMenuFloaterJumpAnimView()
    {
        Order = 2;
        IsTouchable = false;
    }

    public IEnumerator<Wait> Play(IEnumerable<MainMenuButton> buttons, Vector2 from)
    {
        MainMenuButton[] gaining = [.. buttons.Where(static button => button is { IsGone: false, Gained: > 0 })];
        if (gaining.Length == 0)
            yield break;
        float flight =
            _config.FloaterAppearScaleDuration + _config.FloaterJumpDuration + (_config.MostFloaters - 1) * _config.DelayBeforeAnimating;
        // With the default figures a flight takes 0.15 + 0.6 + 4 * 0.08 = 1.07 seconds. Two
        // buttons then start 0.465 apart and three 0.31, so that the last one ends within
        // MostTime.
        float delay = MathF.Min(_config.DelayBetweenEvents, (_config.MostTime - flight) / gaining.Length);
        for (int i = 0; i < gaining.Length; i++)
            Create(gaining[i], from, gaining[i].Place, i * delay);
        yield return Wait.Seconds(flight + (gaining.Length - 1) * delay);
    }

    void Create(MainMenuButton button, Vector2 from, Widget place, float delay)
    {
        int gained = button.Gained;
        int count = Math.Min(gained, _config.MostFloaters);
        for (int i = 0; i < count; i++)
        {
            // Whole-number division of running totals loses nothing: 7 in 5 pictures gives 1, 1,
            // 2, 1, 2.
            int share = gained * (i + 1) / count - gained * i / count;
            bool isLast = i == count - 1;
            var floater = Add(
                new LiveOpsMainMenuFloaterJumpAnim(_config)
                {
                    Picture = button.Piece ?? button.Toy,
                    Offset = from + new Vector2(MathF.Sign(place.Middle.X - from.X) * 300, 140),
                }
            );
            floater.Fly(place.Middle, delay + i * _config.DelayBeforeAnimating, () => Land(button, place, share, isLast ? gained : 0));
        }
    }

    // The menu may have been filled anew meanwhile, and then shows it already.
    static void Land(MainMenuButton button, Widget place, int share, int shown)
    {
        if (button.IsGone || place.IsGone)
            return;
        button.Receive(share);
        // A place apart from the button is nudged by each picture. The button itself tells its
        // whole gain once, with the last picture, since the others bring 0 as shown.
        if (place != button)
            place.PunchScale(new(0.12f), 0.3f, vibrato: 2);
        else if (shown > 0)
            button.ShowGain(shown);
    }
}
