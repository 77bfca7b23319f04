/*
 * Leads a new player through his first row with hands and speech bubbles. StartTutorial puts a
 * hand at each donut in the tray, and PiecePlaced takes a donut's hand away once it is tapped.
 * StageFailed then runs as a routine that explains the result bubble by bubble, and Pressed lets
 * it go on through a shared flag. Say and Hush see to it that there is one bubble at most.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>Shows a new player which donuts to tap, and then what has become of his first row.</summary>
public sealed class DonutCrazeViewTutorial : Widget, ITouchable
{
    // It looks over the tray's upper edge.
    const float CounterHeight = 66;

    static readonly Picture Hand = new Portrait(Tools.Hand(), Color.White, 66, 26);

    /// <summary>
    /// The hands that still point, by their donut; an entry goes when its donut is placed.
    /// </summary>
    readonly Dictionary<DonutCrazeTrayItem, Widget> _pointers = [];
    Widget? _text;
    bool _isRunning;
    bool _canContinueTutorial;

    /// <summary>
    /// Not touchable at first, so that taps reach the donuts beneath; StageFailed turns it on while
    /// it explains.
    /// </summary>
    public DonutCrazeViewTutorial() => (Anchor, IsTouchable) = (Anchor.Fill, false);

    /// <summary>Points at every donut in the tray.</summary>
    public void StartTutorial(DonutCrazeTray tray)
    {
        _isRunning = true;
        Say(tray, DonutCrazeViewTutorialStep1Text, CounterHeight);
        foreach (var item in tray.Items.OfType<DonutCrazeTrayItem>())
        {
            // Hangs on the donut's parent and not on the donut, so it does not travel along when
            // the donut jumps away. The donut must have a parent by now.
            var hand = _pointers[item] = item.Parent!.Add(
                new Widget
                {
                    Offset = new(66, -96),
                    Size = new(170),
                    Picture = Hand,
                    IsTouchable = false,
                }
            );
            hand.Breathe(() => hand.PunchPosition(new(-16, 24, 0), 0.5f, 2));
        }
    }

    /// <summary>This one he has found.</summary>
    public void PiecePlaced(DonutCrazeTrayItem item)
    {
        // Without a tutorial, or when the same donut is placed again, there is no hand and nothing
        // happens.
        if (!_pointers.Remove(item, out var hand))
            return;
        Hush();
        hand.ScaleTo(0, 0.2f).OnKill(hand.Destroy);
    }

    /// <summary>Explains his first row, and what comes next. Each tap takes him on.</summary>
    public IEnumerator<Wait> StageFailed(DonutCrazeBoard shelf, Widget counter)
    {
        // Set by StartTutorial and cleared here, so the explanation comes once per start and other
        // calls end at once.
        if (!_isRunning)
            yield break;
        _isRunning = false;
        IsTouchable = true;
        // Either may be null: a row that is all wrong has no right donut, and its bubble is
        // skipped below. Empty places match neither pattern.
        var right = shelf.BoardItemsList.FirstOrDefault(static place => place.Item is { State: DonutSortTrayItemState.Correct });
        var wrong = shelf.BoardItemsList.FirstOrDefault(static place => place.Item is { State: not DonutSortTrayItemState.Correct });
        foreach (
            var (thing, text) in new (Widget?, LocalizationKeywords)[]
            {
                (right, DonutCrazeViewTutorialCorrectPlaceText),
                (wrong, DonutCrazeViewTutorialIncorrectPlaceText),
                (shelf, DonutCrazeViewTutorialStep3Text),
                (counter, DonutCrazeViewTutorialStep4Text),
            }
        )
        {
            if (thing is null)
                continue;
            Say(thing, text);
            // Cleared before each wait, as a tap made earlier would otherwise skip this bubble.
            _canContinueTutorial = false;
            yield return Wait.Until(() => _canContinueTutorial);
        }
        Hide();
    }

    public void Hide()
    {
        Hush();
        IsTouchable = false;
    }

    bool ITouchable.WaitsForTap => true;

    void ITouchable.Pressed(Touch touch) => _canContinueTutorial = true;

    // Above the thing, or where there is more room.
    void Say(Widget thing, LocalizationKeywords text, float gap = 10)
    {
        Hush();
        var place = thing.Middle;
        var label = new Label
        {
            KeyWord = text,
            Style = Palette.Current.Card.Text(54),
            MostWidth = 760,
        };
        // The share follows the thing's place across the screen: 0.5 in the middle, 0.8 at 330 to
        // the right, and no more than 0.9 from 440 on. The bubble starts at scale zero and pops
        // up.
        _text = Add(
            new Bubble(label, Math.Clamp(0.5f + place.X / 1100, 0.1f, 0.9f))
            {
                Offset = place + new System.Numerics.Vector2(0, thing.ActualSize.Y / 2 + gap),
                Scale = default,
            }
        );
        _text.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }

    void Hush()
    {
        _text?.Destroy();
        _text = null;
    }
}
