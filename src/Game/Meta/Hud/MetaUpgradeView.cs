/*
 * Lets the player build in a world and shows how far he is. Init binds the world, sets up the
 * widgets for the flow in use and fades the view in; touches count only once Shown has run.
 * Building is then asked for through IsHeld or through the listener's tap methods, and UpdateState
 * brings the figures up to date. HideAnimation fades the view out but keeps it ready, while Leave
 * also makes it invisible. Both directions share one tween in _fade.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>
/// What lies over the world while the player builds: its name, how much is done, the chest that waits for him, and the button that he
/// holds. He may also hold the world itself.
/// </summary>
public sealed class MetaUpgradeView : Canvas, IFrame
{
    // He sees his world first, but need not wait.
    const float ShowDelay = 0.2f;
    const float ShowTime = 0.3f;
    const float HideTime = 0.1f;
    const float ChestDelay = 1;

    static readonly Picture Hand = new Portrait(Tools.Hand(), Color.White, 66, 26);

    /// <summary>
    /// Static, so the chest introduces itself once in a run of the game, however many views or
    /// worlds follow.
    /// </summary>
    static bool _hasIntroducedChest;

    readonly MetaContent _meta;
    readonly IMetaUpgradeViewListener _listener;
    readonly HoldArea _area = new() { Anchor = Anchor.Fill };
    readonly Banner _banner = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -56),
        Size = new(820, 164),
    };
    readonly ProgressBar _progress = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -262),
        Size = new(560, 72),
        Rounding = 36,
        Tone = Palette.Current.Yellow,
        Groove = Palette.Current.DarkGroove,
        Seconds = 0.2f,
    };
    readonly Label _objects = new() { Style = Palette.Current.Yellow.Text(46) };
    readonly Button _hold = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 170),
        Size = new(640, 200),
        Rounding = 100,
        TextSize = 104,
        Icon = MetaContent.HexIcon,
        IconSize = 150,
        AnswersEnter = false,
    };
    readonly Widget _hand = new()
    {
        Anchor = Anchor.Right,
        Pivot = new(0.5f),
        Offset = new(16, -104),
        Size = new(250),
        Picture = Hand,
        IsTouchable = false,
    };
    readonly Label _hint = new()
    {
        Anchor = Anchor.Top,
        Pivot = new(0.5f, 0),
        Offset = new(0, 24),
        KeyWord = MetaHoldToBuild,
        Style = Palette.Current.Blue.Text(64),
        MostWidth = 1000,
        Wraps = false,
    };
    readonly AmountButton _tapToFill;
    readonly AmountButton _tapToComplete;
    readonly Row _choices = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 170),
        Spacing = 40,
    };
    readonly RoundButton _close = new()
    {
        Icon = new Art("close"),
        Anchor = Anchor.TopRight,
        Offset = new(-48, -48),
    };
    readonly MetaCardIcon _cards = new()
    {
        Anchor = Anchor.TopRight,
        Offset = new(-48, -380),
        Alpha = 0,
    };
    MetaChestButton? _chest;
    SpecialMetaProgressBar? _event;
    MetaWorld? _world;
    /// <summary>
    /// The fade started last. Fade stops it before it starts another, so that two never pull at
    /// Alpha together.
    /// </summary>
    Tween? _fade;
    /// <summary>
    /// Never cleared, so one view reports at most once.
    /// </summary>
    bool _hasReported;

    public MetaUpgradeView(MetaContent meta, IMetaUpgradeViewListener listener)
    {
        (_meta, _listener) = (meta, listener);
        Order = 2;
        (Alpha, Visible, IsTouchable) = (0, false, false);
        BackPressed = _close.Clicked = listener.OnMetaUpgradeViewCloseButtonPressed;
        _tapToFill = new(MetaBuild) { Clicked = Build };
        _tapToComplete = new(MetaComplete) { Tone = Palette.Current.Blue, Clicked = listener.OnFillAllButtonPressed };
        _choices.Add(_tapToFill);
        _choices.Add(_tapToComplete);
        _progress.Add(_objects);
        _hold.Add(_hint);
        _hold.Add(_hand);
        _hand.Breathe(() => _hand.PunchScale(new(-0.16f), 0.5f, vibrato: 1));
        foreach (var widget in new Widget[] { _area, _banner, _progress, _hold, _choices, _close, _cards })
            Add(widget);
    }

    /// <summary>The player's finger is on it.</summary>
    public bool IsHeld => IsTouchable && !Flow.CanSkipMetaHoldToFill && (_hold.IsHeld || _area.IsHeld || _world is { IsHeld: true });

    /// <summary>From here the tiles fly.</summary>
    public Vector2 Source => Flow.IsOptionalMetaFlowEnabled ? _choices.Middle : _hold.Middle;

    /// <summary>There the cards go.</summary>
    public Vector2 CardIcon => _cards.Middle;

    MetaFlowSystem Flow => _meta.MetaFlowSystem;

    /// <summary>The player can build in a world.</summary>
    /// <param name="count">What he has for it.</param>
    public void Init(int index, int count, MetaWorld world, bool isSpecialMeta)
    {
        (_world, Visible) = (world, true);
        var data = _meta.MetaWorldsSystem.UnlockedMetaWorlds[index];
        _banner.Tone = data.Banner;
        _banner.Text = _meta.MetaWorldsSystem.GetWorldName(index);
        // The optional flow puts the two choices in the place of the hold button. With automatic
        // filling alone the hold button stays and shows the amount, but takes no touches.
        _hold.Visible = !Flow.IsOptionalMetaFlowEnabled;
        _hold.IsTouchable = !Flow.CanSkipMetaHoldToFill;
        _choices.Visible = _close.Visible = Flow.IsOptionalMetaFlowEnabled;
        SetupMetaChest(data);
        _banner.Visible = _progress.Visible = !isSpecialMeta;
        // Init can run again for another world, so the bar of the last one goes first.
        _event?.Destroy();
        _event = isSpecialMeta
            ? Add(new SpecialMetaProgressBar(_meta.SpecialMetaSystem, canShowTimer: true) { Offset = new(0, -56) })
            : null;
        // Needs _world, which is set above, and comes before the fade so that no old figures are
        // seen.
        Show(count);
        Fade(1, ShowTime, ShowDelay).OnComplete(Shown);
    }

    /// <summary>Something has been built.</summary>
    /// <param name="count">What the player has left.</param>
    public void UpdateState(int count)
    {
        _chest?.HideSpeechBubble();
        Show(count);
    }

    /// <summary>Out of sight for a moment. A finger that stays down meanwhile goes on building afterwards.</summary>
    public void HideAnimation()
    {
        // Reports only when everything the player had is used up. If he has tiles left, a later
        // call may still report.
        if (Visible && !_hasReported && _meta.MetaCurrencyUnConsumed == 0)
        {
            _hasReported = true;
            UIView.LogUIInteraction("meta_world_build_button", UIView.UIViewAction.button_press, nameof(MetaUpgradeView), "button");
        }
        // Takes effect at once, not at the end of the fade. IsHeld asks for it too, so a resting
        // finger stops counting here and counts again after Shown.
        IsTouchable = false;
        _chest?.HideSpeechBubble();
        Fade(0, HideTime);
    }

    /// <summary>The player has built enough for now.</summary>
    public void Leave()
    {
        HideAnimation();
        // HideAnimation has just put its own fade into _fade, so it cannot be null here.
        _fade!.OnComplete(() => Visible = false);
    }

    /// <summary>Where cards are won for what is built, their icon comes while one is on its way.</summary>
    public void ShowOverlay(bool show)
    {
        // Written before the fade, so the icon never appears with an old count.
        _cards.Show(_world);
        _cards.FadeTo(show ? 1 : 0, 0.2f);
    }

    /// <summary>A card has arrived.</summary>
    public void AnimateCardIcon(MetaWorld? world)
    {
        _cards.Show(world);
        _cards.Hit();
    }

    // The hand shows what to do until the first thing of a world stands.
    void IFrame.Frame() => _hint.Visible = _hand.Visible = !IsHeld && _hold.IsTouchable && _world?.CompletedObjectsCount == 0;

    /// <summary>
    /// Runs when the fade of Init ends, 0.2 + 0.3 = 0.5 seconds after it began. If building is
    /// automatic and not optional, the view makes the tap itself; with both switched on, the player
    /// still has to tap.
    /// </summary>
    void Shown()
    {
        IsTouchable = true;
        _chest?.After(ChestDelay, IntroduceChest);
        if (Flow is { IsAutoFillMetaFlowEnabled: true, IsOptionalMetaFlowEnabled: false })
            _listener.OnTapToFillMetaButtonPressed();
    }

    // Once, and to who is not busy building.
    void IntroduceChest()
    {
        // Leaves the flag unset, so a player who was building now can still be shown the chest
        // when a later Init gets this far.
        if (_hasIntroducedChest || IsHeld || Flow.IsAutoFillMetaFlowEnabled)
            return;
        _hasIntroducedChest = true;
        _chest!.ShowSpeechBubble();
    }

    /// <summary>
    /// With tiles left, the listener builds. With none, a view offers a level instead, and its
    /// button runs PlayLevel on this view.
    /// </summary>
    void Build()
    {
        _chest?.HideSpeechBubble();
        if (_meta.MetaCurrencyUnConsumed > 0)
            _listener.OnTapToFillMetaButtonPressed();
        else
            UIView.Open(() => new OutOfHexesView(() => this.Run(PlayLevel())));
    }

    // The menu comes back first.
    IEnumerator<Wait> PlayLevel()
    {
        var menu = _meta.Level.App.MainMenu;
        _listener.OnMetaUpgradeViewCloseButtonPressed();
        // The pattern fails for a missing view as well as for one that is leaving, so the wait
        // lasts until a menu stands that can start the level.
        yield return Wait.Until(() => menu.View is { IsLeaving: false });
        menu.View?.PlayLevel();
    }

    /// <summary>
    /// Init and UpdateState both come through here. Apart from the count, everything is asked from
    /// the listener or the world, so these must be up to date before the call.
    /// </summary>
    void Show(int count)
    {
        _hold.Text = Amounts.Text(count);
        _tapToFill.Amount = count;
        _tapToComplete.Visible = _listener.CanCompleteCurrentMeta();
        // The cost is asked only when the world can be completed; otherwise the hidden button
        // keeps its last number.
        if (_tapToComplete.Visible)
            _tapToComplete.Amount = _listener.CurrentMetaRemainingCost();
        _progress.Value = _listener.GetCurrentMetaProgression();
        _objects.Text = $"{_world?.CompletedObjectsCount}/{_world?.TotalObjectsCount}";
    }

    /// <summary>
    /// Rewards belong to the world, so each Init builds the chest anew. A world without rewards
    /// leaves _chest null, which is why its other users check for that.
    /// </summary>
    void SetupMetaChest(MetaWorldData world)
    {
        _chest?.Destroy();
        _chest = null;
        var rewards = _meta.MetaWorldRewardsSystem.GetRewards(world);
        if (rewards.Count > 0)
            _chest = _progress.Add(
                new MetaChestButton(rewards, Flow.CanGiveReward)
                {
                    Anchor = Anchor.Right,
                    Pivot = new(0.5f),
                    Offset = new(8, 0),
                }
            );
    }

    Tween Fade(float alpha, float seconds, float delay = 0)
    {
        // Without this, a fade in that still waits for its delay could bring back a view that was
        // just hidden.
        _fade?.Stop();
        return _fade = this.FadeTo(alpha, seconds).Delayed(delay);
    }
}
