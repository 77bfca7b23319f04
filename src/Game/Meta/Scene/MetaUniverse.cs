using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Routines;
using TessaSort.Quests;

namespace TessaSort.Meta;

/// <summary>
/// Behind the main menu floats the island that the player builds. He holds the button, and what his levels have brought flies into its
/// objects. All that follows is one story: an object is finished, then the island, its chest comes, and the next island.
/// </summary>
public sealed class MetaUniverse : MainMenuWorld, IMetaHudListener, IMetaFillButtonListener, IMetaUpgradeViewListener
{
    const float WORLD_MOVE_DURATION = 0.3f;

    // However long the device takes to find a world, the menu comes.
    const float Patience = 5;

    // The player looks at what he has built.
    const float ObjectTime = 0.8f;
    const float FarewellTime = 1;

    static readonly Vector3 WORLD_LEFT_HIDE_POS = new(-40, 0, 0);
    static readonly Vector3 WORLD_RIGHT_HIDE_POS = new(40, 0, 0);

    readonly MetaContent _meta;
    readonly MetaSky _sky = new();
    readonly MetaCamera _camera = new();
    readonly MetaUpgradeView _hud;
    readonly MetaHexAnimation _hexes;
    readonly MetaCardAnimation _card;
    MetaWorld? _world;
    int _worldIndex = -1;
    bool _isBuilding;
    bool _isClosed;
    bool _fillsItself;

    public MetaUniverse(MetaContent meta)
    {
        _meta = meta;
        Add(_sky);
        Add(new Sky());
        Add(_camera);
        _hexes = Add(new MetaHexAnimation(_camera));
        _card = Add(new MetaCardAnimation(_camera));
        _hud = Add(new MetaUpgradeView(meta, this));
    }

    MetaWorldsSystem Worlds => _meta.MetaWorldsSystem;

    ISpecialMetaHandler Special => Worlds.SpecialMetaHandler;

    DBInt Currency => _meta.MetaCurrencyUnConsumed;

    IMainMenuView? Menu => _meta.Level.App.MainMenu.View;

    // What the player sees is what he builds, and he has something to build it with.
    bool CanBuild => Currency > 0 && _worldIndex == Worlds.GetCurrentWorldIndex() && _world?.NextObject is not null;

    public override IEnumerator<Wait> Arrive()
    {
        yield return Wait.For(ShowWorld(Worlds.GetCurrentWorldIndex()));
        if (!_meta.MetaFlowSystem.IsOptionalMetaFlowEnabled)
            yield return Wait.For(Build());
    }

    public void StartMetaFilling(bool animateMainMenuHide, Action onComplete)
    {
        if (_isBuilding)
            return;
        Menu?.HideMainMenu();
        this.Run(BuildAndReturn(onComplete));
    }

    public int GetCurrentWorldObjectsToCompleteCount() => CanBuild ? _world!.GetObjectsCanBeCompletedCount(Currency) : 0;

    public int GetCurrentWorldIndex() => Worlds.GetCurrentWorldIndex();

    public float GetCurrentWorldProgress() => Worlds.GetCurrentWorldProgress();

    public bool CanCompleteCurrentMeta() => CanBuild && _world!.CanComplete(Currency);

    public int CurrentMetaRemainingCost() => _world?.Remaining ?? 0;

    public float GetCurrentMetaProgression() => _world?.Progress ?? 0;

    public void OnMetaUpgradeViewCloseButtonPressed() => _isClosed = true;

    public void OnTapToFillMetaButtonPressed() => _fillsItself = true;

    public void PauseTapToFillMetaProgress() => _fillsItself = false;

    public void OnFillAllButtonPressed()
    {
        if (CanCompleteCurrentMeta())
            Consume(_world!.Remaining);
    }

    public void PlayCardIconHitAnimation() => _hud.AnimateCardIcon(_world);

    public string GetWorldName() => Worlds.GetWorldName(_worldIndex);

    public int GetSelectedWorldIndex() => Worlds.GetCurrentWorldIndex();

    public void ScrollViewOpened() => _world?.Visible = false;

    public void MetaWorldOpened(int index, Action<bool> canGoToScrollView) => this.Run(Visit(index, canGoToScrollView));

    public void MetaWorldClosed(bool hideWorld)
    {
        this.Run(ShowWorld(Worlds.GetCurrentWorldIndex()));
        _world?.Visible = !hideWorld;
    }

    protected override void Enabled() => Worlds.Changed += Renew;

    protected override void Disabled() => Worlds.Changed -= Renew;

    // What was built on another device has come to this one. While something is being built here, it can wait.
    void Renew()
    {
        int spent = _world is null ? -1 : _world.TotalCost - _world.Remaining;
        if (_worldIndex == Worlds.GetCurrentWorldIndex() && spent == Worlds.GetCurrencyConsumedForWorld(_worldIndex))
            return;
        _worldIndex = -1;
        if (!_isBuilding)
            this.Run(ShowWorld(Worlds.GetCurrentWorldIndex()));
    }

    IEnumerator<Wait> Visit(int index, Action<bool> canGoToScrollView)
    {
        yield return Wait.For(ShowWorld(index));
        _world?.Visible = true;
        canGoToScrollView(_worldIndex != index);
    }

    // Shows a world as far as it is built. Without it, the player sees the last one that is on his device.
    IEnumerator<Wait> ShowWorld(int index)
    {
        if (index == _worldIndex)
            yield break;
        var bundles = _meta.AddressableSystem.AddressableMeta;
        if (!bundles.HasCurrentWorld(index))
        {
            bundles.ForceDownload();
            index = bundles.LastDownloaded;
        }
        var recipe = bundles.LoadAssetAsync(index, false);
        double latest = World.Clock.Real + Patience;
        yield return Wait.Until(() => recipe.IsCompleted || World.Clock.Real > latest);
        if (recipe is not { IsCompletedSuccessfully: true, Result: { } found })
            yield break;
        _world?.Destroy();
        _world = Make(found, index);
        _sky.Show(found, isSudden: true);
        _world.PlayAmbience();
        _world.StartIdleAnimation();
    }

    MetaWorld Make(IslandRecipe recipe, int index)
    {
        var world = Add(new MetaWorld(recipe));
        world.Init(_sky, Worlds.GetMetaWorldDataAtIndex(index)?.IsSpecialWorld == true);
        world.SetState(Worlds.GetCurrencyConsumedForWorld(index));
        world.PiecesConsumed += (count, place) => _hexes.Animate(count, _hud.Source, place);
        _worldIndex = index;
        if (Worlds.GetMetaWorldDataAtIndex(index) is { } data)
            Menu?.UpdateMainMenuBarColors(data.MainMenuBarColor);
        return world;
    }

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
            yield return Wait.For(_meta.MetaWorldRewardsSystem.GiveMetaCompletionReward(isNew: false));
            if (Worlds.HasCompletedAllWorlds)
                ConsumeAllCurrencies();
            if (!CanBuild)
                yield break;
            while (CanBuild && !_isClosed)
            {
                _camera.ZoomIn();
                _hud.Init(_worldIndex, Currency, _world!, Worlds.IsSpecialWorld);
                yield return Wait.For(Fill());
                if (_world!.Remaining == 0)
                    yield return Wait.For(FinishWorld());
            }
            _camera.ZoomOut();
            _hud.HideAnimation();
            yield return Wait.Seconds(FarewellTime);
        }
        finally
        {
            (_isBuilding, _isClosed, _fillsItself) = (false, false, false);
        }
        if (_worldIndex < 0)
            yield return Wait.For(ShowWorld(Worlds.GetCurrentWorldIndex()));
    }

    // As long as the player holds the button, each step takes one piece more than the last.
    IEnumerator<Wait> Fill()
    {
        var pace = MetaAnimationConfig.GetAnimationInfo(Currency);
        int pieces = 1;
        double next = 0;
        while (Currency > 0 && _world!.NextObject is not null && !_isClosed)
        {
            if (!_fillsItself && !_hud.IsHeld)
            {
                (pieces, next) = (1, World.Clock.Now);
                _world.OnButtonUp();
            }
            else if (World.Clock.Now >= next)
            {
                _world.OnButtonDown();
                next = Math.Max(next, World.Clock.Now - pace.UpdateDelay) + pace.UpdateDelay;
                pieces = Math.Min(pieces + 1, pace.MaxUpdatePieces);
                if (!Consume(Math.Min(pieces, Math.Min(Currency, _world.Remaining))))
                    continue;
                yield return Wait.For(FinishObject());
                next = World.Clock.Now;
                continue;
            }
            yield return Wait.Frame;
        }
        _world!.OnButtonUp();
    }

    // What is spent, what is built and what is seen agree in every frame.
    bool Consume(int pieces)
    {
        Currency.ApplyChange(-pieces);
        bool isFinished = _world!.Consume(pieces);
        Worlds.Build(pieces, _world.Progress);
        _hud.UpdateState(Currency);
        return isFinished;
    }

    IEnumerator<Wait> FinishObject()
    {
        HapticsSystem.PlayLightHaptic();
        if (Worlds.IsSpecialWorld)
            yield return Wait.For(Special.OnObjectComplete(_hud.HideAnimation, () => { }));
        yield return Wait.Seconds(ObjectTime);
    }

    IEnumerator<Wait> FinishWorld()
    {
        UIView.LogUIInteraction("meta_world_completed", UIView.UIViewAction.open, "main_menu_view", "view");
        _hud.HideAnimation();
        _camera.ZoomOut();
        _meta.CompleteWorld();
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.MetaWorld, WeeklyQuestMissionSubType.CompleteMetaWorlds, 1);
        if (Special.CanUpdateProgress)
            Special.EventCompleted();
        if (Special.IsEligibleForReward)
        {
            _meta.MetaWorldRewardsSystem.ResetPendingRewards();
            yield return Wait.For(Special.OnMetaCompleted());
        }
        else
            yield return Wait.For(_meta.MetaWorldRewardsSystem.GiveMetaCompletionReward(isNew: true));
        if (Special.IsSpecialMetaAvailableToStart)
            yield return Wait.For(Invite());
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
        if (!_meta.AddressableSystem.AddressableMeta.HasCurrentWorld(index))
        {
            _meta.AddressableSystem.AddressableMeta.ForceDownload();
            yield break;
        }
        var recipe = _meta.AddressableSystem.AddressableMeta.LoadAssetAsync(index, false);
        yield return Wait.For(recipe);
        if (recipe is not { IsCompletedSuccessfully: true, Result: { } found })
            yield break;
        var last = _world!;
        _world = Make(found, index);
        _world.Position = WORLD_RIGHT_HIDE_POS;
        last.MoveOut(WORLD_LEFT_HIDE_POS, WORLD_MOVE_DURATION, last.Destroy);
        _world.MoveIn(default, WORLD_MOVE_DURATION, null);
        yield return Wait.Seconds(WORLD_MOVE_DURATION);
    }

    // There is nothing left to be built.
    void ConsumeAllCurrencies()
    {
        _meta.MetaCurrencyConsumed.ApplyChange(Currency);
        Currency.SetValue(0);
        _meta.MetaHexUnConsumed.SetValue(0);
    }
}
