/*
 * Invites the player to an event island, or tells him the level he needs. The constructor fixes
 * which of the two it is and builds title, prizes, countdown and buttons to match. Accepting goes
 * through the system and then closes; the cross, the back key and the end of the countdown close
 * without accepting. Whoever opens the view supplies Closed to clean up after it.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>
/// Invites the player to an island, which he sees meanwhile. Who has one of his own to finish is told from which level on he can come.
/// </summary>
sealed class SpecialMetaInviteView : UIView
{
    const float Arrival = 0.35f;

    readonly MetaWorldData _world;
    /// <summary>
    /// Read once when the view is made, so that text, button and reported name agree even if the
    /// player's level changes meanwhile.
    /// </summary>
    readonly bool _isUnlocked;
    readonly Banner _title = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -150),
        Size = new(860, 190),
    };
    readonly Card _card = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 70),
        Size = new(966, 0),
        Rounding = 92,
        Padding = new(60, 44, 60, 50),
    };

    public SpecialMetaInviteView(SpecialMetaSystem system, MetaWorldData world)
    {
        (_world, _isUnlocked) = (world, system.IsEventUnlocked);
        ShowActionType = GlobalViewActionType.HideCoinAndLife;
        // The island is visited behind this view, so nothing darkens it.
        Darkness = 0;
        BackPressed = Close;
        string name = SpecialMetaSystem.NameOf(world);
        (_title.Tone, _title.KeyWord) = (world.Banner, world.NameKeyword);
        var content = new Column { Anchor = Anchor.FillMiddle, Spacing = 32 };
        content.Add(
            new PopupWords
            {
                KeyWord = _isUnlocked
                    ? SpecialMetaInviteDescription.With(name)
                    : SpecialMetaInviteLockedDescription.With(system.Run.Data.EventUnlockLevel, name),
            }
        );
        content.Add(new GameEventPrizes(system.Prizes));
        // Without the level there is no button to accept with, just the ways to close.
        if (_isUnlocked)
            content.Add(
                new GreatButton
                {
                    KeyWord = TileTypeUnlockViewTxtLetsGo,
                    Clicked = () =>
                    {
                        // Accepting must come before Close: closing leads the menu away from the
                        // visited island, and by then the system should know that the player has
                        // joined.
                        LogPress(GetUIName());
                        system.InviteAccepted();
                        Close();
                    },
                }
            );
        _card.Add(content);
        Add(_title);
        // Closes the view when the invitation runs out, so that the button does not outlast it.
        Add(
            new Countdown
            {
                EndTime = system.Run.ExpiryTime,
                Anchor = Anchor.Top,
                Offset = new(0, -366),
                Ended = Close,
            }
        );
        Add(_card);
        Add(
            new RoundButton
            {
                Icon = new Art("close"),
                Anchor = Anchor.TopRight,
                Offset = new(-48, -48),
                Clicked = Close,
            }
        );
    }

    /// <summary>
    /// Gives the locked form a name of its own, which keeps the two apart in reports.
    /// </summary>
    public override string GetUIName() => _isUnlocked ? base.GetUIName() : "special_meta_preinvite_view";

    protected override void Started()
    {
        base.Started();
        (_title.Scale, _card.Scale) = (default, default);
        // Both parts grow together from the zero scale set just before.
        _title.ScaleTo(1, Arrival).Eased(Ease.OutBack);
        _card.ScaleTo(1, Arrival).Eased(Ease.OutBack);
    }

    protected override void Leaving()
    {
        base.Leaving();
        this.FadeTo(0, 0.2f);
    }

    /// <summary>
    /// Names the world that was handed in, which is the one on show.
    /// </summary>
    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) =>
        base.LogOpenAnalytics(new Dictionary<string, object?> { ["c_sm"] = _world.MetaWorldName });
}
