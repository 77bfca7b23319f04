/*
 * Runs one stay at the island as nested routines: Build repeats Fill, which spends currency step
 * by step, and FinishWorld, which pays the chest and brings the next island. Consume changes the
 * saved numbers at once, while Arrive lets the island and the display catch up when the tiles
 * land, so the routines wait for the tiles before they go on. The buttons and Renew only set
 * flags; the loops read them through IsStaying. An island has to stand before Build starts, which
 * is why Arrive runs ShowWorld first.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

// How the player builds: piece by piece, object by object, and then the next island.
public sealed partial class MetaUniverse
{
    IEnumerator<Wait> BuildAndReturn(Action onComplete)
    {
        yield return Wait.Guarded(Build());
        Menu?.ShowMainMenu();
        onComplete();
    }

    IEnumerator<Wait> Build()
    {
        _isBuilding = true;
        try
        {
            if (Worlds.HasCompletedAllWorlds)
                ConsumeAllCurrencies();
            if (!IsStaying)
                yield break;
            // After MoveToNextWorld the new island is the current one, so the same loop goes on
            // with it as long as there is something to spend.
            while (IsStaying)
            {
                _camera.ZoomIn();
                ShowHud();
                yield return Wait.For(Fill());
                if (!_isOutdated && !IsUnfinished)
                    yield return Wait.For(FinishWorld());
            }
        }
        finally
        {
            (_isBuilding, _isClosed, _fillsItself) = (false, false, false);
            // Also when something has failed.
            _camera.ZoomOut();
            _hud.Leave();
            _bubble.Hide();
        }
        // While _isBuilding was set, Renew only marked the island as outdated; the new one is
        // brought here instead.
        if (_isOutdated)
            yield return Wait.For(ShowWorld());
        yield return Wait.Seconds(FarewellTime);
    }

    void ShowHud() => _hud.Init(ShownIndex, Currency, _world!, Worlds.IsSpecialWorld);

    // As long as the player holds the button, each step takes one piece more than the last.
    IEnumerator<Wait> Fill()
    {
        var pace = MetaAnimationConfig.GetAnimationInfo(Currency);
        int pieces = 1;
        // The time when the next step is due. With a delay of 0.05, a step due at 1.00 but reached
        // at 1.20 sets it to 1.20, so a second step follows in the same frame and sets it to 1.25.
        // Older delays are dropped.
        double next = 0;
        while (IsStaying)
        {
            // With the optional flow the player may stay with nothing to spend; the loop then
            // idles here until he closes the view. Letting go puts pieces back to 1, so the next
            // step takes 2, if the pace allows it, then 3.
            if (Currency == 0 || !_fillsItself && !_hud.IsHeld)
            {
                (pieces, next) = (1, World.Clock.Now);
                _world!.OnButtonUp();
            }
            else if (World.Clock.Now >= next)
            {
                _world!.OnButtonDown();
                // A slow machine takes two steps in a frame.
                next = Math.Max(next, World.Clock.Now - pace.UpdateDelay) + pace.UpdateDelay;
                pieces = Math.Min(pieces + 1, pace.MaxUpdatePieces);
                // A step stays within one object: with 5 pieces due and 3 left to build, it takes
                // 3 and the other 2 stay with the player.
                int left = Worlds.GetNextCost();
                Consume(Math.Min(pieces, Math.Min(Currency, left)));
                if (left > pieces)
                    continue;
                yield return Wait.For(FinishObject());
                // The pause for the finished object does not count as lateness. The number of
                // pieces is kept, so a finger still on the button goes on at the speed it had
                // reached.
                next = World.Clock.Now;
                continue;
            }
            yield return Wait.Frame;
        }
        _world!.OnButtonUp();
        yield return Wait.Until(() => !_hexes.IsFlying);
    }

    // It is spent and built in this frame, and seen to be when the tiles arrive.
    void Consume(int pieces)
    {
        // Has to be asked before Build lowers the remaining cost.
        bool isLast = pieces == Worlds.GetRemainingCost();
        Currency.ApplyChange(-pieces);
        Worlds.Build(pieces);
        if (isLast)
            _meta.CompleteWorld();
        _hud.UpdateState(Currency);
        // The tiles land later, when _world may be another island; they have to count for the one
        // they were spent on.
        var world = _world!;
        _hexes.Animate(pieces, _hud.Source, () => world.BuildingPlace, () => Arrive(world, pieces));
        if (World.Clock.Now <= _lastFeedback + FeedbackTime)
            return;
        _lastFeedback = World.Clock.Now;
        Feedbacks.Instance.PuzzleDropPiece.Play();
    }

    void Arrive(MetaWorld world, int pieces)
    {
        world.Consume(pieces);
        world.ShowSpeechBubble(_bubble);
        _hud.UpdateState(Currency);
    }

    // Unless the player has left meanwhile, or has nothing left.
    void ShowHudAgain()
    {
        if (IsStaying)
            ShowHud();
    }

    IEnumerator<Wait> FinishObject()
    {
        // Taken before the wait, as the landing tiles may move the building place on to the next
        // object.
        var place = _world!.BuildingPlace;
        yield return Wait.Until(() => !_hexes.IsFlying);
        HapticsSystem.PlayLightHaptic();
        if (_world.IsSpecialWorld)
            yield return Wait.For(Special.OnObjectComplete(_hud.HideAnimation, ShowHudAgain));
        else if (_meta.MetaWorldRewardsSystem.HasCards(Worlds.UnlockedMetaWorlds[ShownIndex]))
        {
            _hud.ShowOverlay(true);
            yield return Wait.For(_card.Show(place, () => _hud.CardIcon));
            PlayCardIconHitAnimation();
            _hud.ShowOverlay(false);
        }
        yield return Wait.Seconds(ObjectTime);
    }

    IEnumerator<Wait> FinishWorld()
    {
        UIView.LogUIInteraction("meta_world_completed", UIView.UIViewAction.open, "main_menu_view", "view");
        _hud.HideAnimation();
        _bubble.Hide();
        _sounds.WorldCompleted();
        HapticsSystem.PlayMediumHaptic();
        Add(new MetaWorldCompletedView(GetWorldName(), Worlds.UnlockedMetaWorlds[ShownIndex].Banner));
        // All that was built here springs out once more.
        for (int i = 0; i < _world!.Objects.Count; i++)
            this.After(ParadeStep * (i + 1), _world.Objects[i].Animation.Completed);
        // The objects spring out meanwhile: the last of nine starts after 9 × 0.22 = 1.98 seconds,
        // within the 3 seconds that a new chest waits.
        if (_world.IsSpecialWorld && Special.IsOwing)
            yield return Wait.For(Special.OnMetaCompleted());
        else
            yield return Wait.For(_meta.MetaWorldRewardsSystem.GiveMetaCompletionReward(isNew: true));
        if (Special.IsSpecialMetaAvailableToStart)
            yield return Wait.For(Invite());
        // Who has accepted is there already.
        if (!IsUnfinished)
            yield return Wait.For(MoveToNextWorld());
    }

    IEnumerator<Wait> Invite()
    {
        bool isClosed = false;
        Special.OpenInviteView(false, () => isClosed = true);
        yield return Wait.Until(() => isClosed);
        yield return Wait.Seconds(0.5f);
    }

    // It waits until the next one has arrived, if the device has it.
    IEnumerator<Wait> MoveToNextWorld()
    {
        int index = Worlds.GetCurrentWorldIndex();
        if (Worlds.HasCompletedAllWorlds)
        {
            ConsumeAllCurrencies();
            yield break;
        }
        var recipe = _meta.AddressableSystem.AddressableMeta.LoadAssetAsync(index, false);
        double latest = World.Clock.Real + Patience;
        yield return Wait.Until(() => recipe.IsCompleted || World.Clock.Real > latest);
        if (recipe is not { IsCompletedSuccessfully: true, Result: { } found })
        {
            // Not waited for: Await itself waits until _isBuilding is false, and Build clears that
            // only after this routine has returned. The finished island stays in view, which ends
            // the loop in Build.
            _awaiting = this.Run(Await(index));
            yield break;
        }
        // Make replaces _world without destroying the old island, so it is kept here until it has
        // moved out.
        var last = _world!;
        _world = Make(found, index);
        _world.Position = WORLD_RIGHT_HIDE_POS;
        _world.LockWorld();
        last.MoveOut(WORLD_LEFT_HIDE_POS, WORLD_MOVE_DURATION, last.Destroy);
        _world.MoveIn(default, WORLD_MOVE_DURATION, null);
        yield return Wait.Seconds(WORLD_MOVE_DURATION + UnlockDelay);
        _world.UnlockWorld();
        // A world of an event may have been begun before.
        _world.SetState(Worlds.GetCurrencyConsumedForWorld(index));
        yield return Wait.Seconds(UnlockDelay);
    }

    // There is nothing left to be built, unless a document has just taken away what he was building.
    void ConsumeAllCurrencies()
    {
        if (_meta.MetaCompletionProgress > Worlds.UnlockedWorldsCount)
            return;
        // Has to come before the reset, which leaves nothing to add.
        _meta.MetaCurrencyConsumed.ApplyChange(Currency);
        Currency.SetValue(0);
    }
}
