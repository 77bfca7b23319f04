/*
 * Tells the player that the event's time is over and shows how far his island came. The
 * constructor lays out island, progress, words and button from the system's current values;
 * Started then reports the end to the system and celebrates if a prize was reached.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>The time for the event's island is over. What the player has reached there is celebrated, and the island stays his.</summary>
sealed class SpecialMetaEndedView : UIView
{
    readonly SpecialMetaSystem _system;

    public SpecialMetaEndedView(SpecialMetaSystem system)
    {
        _system = system;
        this.KeyWord = EventOverTitle;
        TitleTone = Palette.Current.Violet;
        ShowActionType = GlobalViewActionType.None;
        Spacing = 50;
        // The amount spent is read here, before Started tells the system that the end was seen.
        // The world must still be there.
        Content =
        [
            new SpecialMetaIsland(system.World!, system.GetMetaCurrencyConsumed, Niche.Night(560)),
            new SpecialMetaProgressBar(system, canShowTimer: false) { IsTouchable = false },
            new PopupWords { KeyWord = SpecialMetaEndedDescription },
            new GreatButton { KeyWord = GenericContinue, Clicked = Close },
        ];
    }

    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) =>
        base.LogOpenAnalytics(new Dictionary<string, object?> { ["join_date"] = _system.Run.Data.JoinDate });

    protected override void Started()
    {
        base.Started();
        // He hears it once, however he leaves.
        _system.EvenEnded();
        // Confetti needs at least one rewarded object among those completed: with prizes at 3 and
        // 6, two objects bring none and three do.
        if (!_system.RewardedObjects.Any(number => number <= _system.MetaCompletedObjectsCount))
            return;
        Feedbacks.Instance.ConfettiExplosion.Play();
        Add(new Confetti());
    }
}
