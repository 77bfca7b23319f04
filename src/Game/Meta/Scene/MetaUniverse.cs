using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>
/// Behind the main menu floats the island that the player builds. He holds the button, and what his levels have brought flies into its
/// objects. All that follows is one story: an object is finished, then the island, its chest comes, and the next island.
/// </summary>
public sealed partial class MetaUniverse : MainMenuWorld, IFrame, IMetaHudListener, IMetaFillButtonListener, IMetaUpgradeViewListener
{
    const float WORLD_MOVE_DURATION = 0.3f;
    const float Hurry = 0.6f;

    // However long the device takes to find a world, the menu comes.
    const float Patience = 5;

    // For one that could not be fetched.
    const float AskAgain = 20;

    // The player looks at what he has built.
    const float ObjectTime = 0.5f;
    const float FarewellTime = 0.5f;
    const float ParadeStep = 0.22f;
    const float UnlockDelay = 0.3f;
    const float VisitTime = 0.4f;
    const float VisitScale = 0.95f;
    const float JoinedTime = 1.2f;

    // Faster than this, what is heard and felt is no rhythm any more.
    const float FeedbackTime = 0.07f;

    static readonly Vector3 WORLD_LEFT_HIDE_POS = new(-40, 0, 0);
    static readonly Vector3 WORLD_RIGHT_HIDE_POS = new(40, 0, 0);

    static readonly IslandRecipe Night = new() { Sky = ["2B1F6E", "9A63D8"] };

    // Over the card that invites the player to it.
    static readonly Vector3 VisitPlace = new(0, 1, 0);

    readonly MetaContent _meta;
    readonly MetaSky _sky = new();
    readonly MetaCamera _camera = new();
    readonly MetaUniversalSounds _sounds;
    readonly MetaHexAnimation _hexes;
    readonly MetaCardAnimation _card;
    readonly MetaUpgradeView _hud;

    // What stands there, and its name.
    MetaWorld? _world;
    string _shown = "";

    // In the place of it, while the player is invited.
    MetaWorld? _invitation;

    // What he has chosen in the list. Without it he is to see what he builds.
    string? _chosen;
    Routine? _showing;
    Routine? _awaiting;
    MetaProgressBubble _bubble = new();
    double _lastFeedback;
    double _coveredAt;
    bool _isBuilding;
    bool _isClosed;
    bool _isOutdated;
    bool _fillsItself;

    public MetaUniverse(MetaContent meta)
    {
        _meta = meta;
        // A document may have brought more worlds, or fewer.
        Worlds.Init();
        _sounds = new(meta.Level.App.MetaSoundsEnabled);
        Add(_sky);
        Add(_camera);
        _hexes = Add(new MetaHexAnimation(_camera));
        _card = Add(new MetaCardAnimation(_camera));
        _hud = Add(new MetaUpgradeView(meta, this));
    }

    MetaWorldsSystem Worlds => _meta.MetaWorldsSystem;

    ISpecialMetaHandler Special => Worlds.SpecialMetaHandler;

    DBInt Currency => _meta.MetaCurrencyUnConsumed;

    IMainMenuView? Menu => _meta.Level.App.MainMenu.View;

    int ShownIndex => Worlds.IndexOf(_shown);

    int WantedIndex => Worlds.IndexOf(_chosen ?? "") is >= 0 and var index ? index : Worlds.GetCurrentWorldIndex();

    // What the player sees is what he builds.
    bool IsUnfinished => ShownIndex == Worlds.GetCurrentWorldIndex() && Worlds.GetNextCost() > 0;

    bool CanBuild => Currency > 0 && IsUnfinished;

    // Who has come by himself also leaves by himself.
    bool IsStaying => !_isClosed && !_isOutdated && (CanBuild || IsUnfinished && _meta.MetaFlowSystem.IsOptionalMetaFlowEnabled);

    public override IEnumerator<Wait> Arrive()
    {
        yield return Wait.For(ShowWorld());
        // The game was closed before its chest came.
        yield return Wait.For(_meta.MetaWorldRewardsSystem.GiveMetaCompletionReward(isNew: false));
        if (!_meta.MetaFlowSystem.IsOptionalMetaFlowEnabled)
            yield return Wait.For(Build());
    }

    public override void Explore() => UIView.Open(() => new MetaScrollView(_meta, this) { Closed = () => Menu?.ShowMainMenu() });

    public void StartMetaFilling(Action onComplete)
    {
        if (_isBuilding)
            return;
        Menu?.HideMainMenu();
        this.Run(BuildAndReturn(onComplete));
    }

    public int GetCurrentWorldObjectsToCompleteCount() => CanBuild ? _world!.GetObjectsCanBeCompletedCount(Currency) : 0;

    public int GetCurrentWorldIndex() => Worlds.GetCurrentWorldIndex();

    public float GetCurrentWorldProgress() => Worlds.GetCurrentWorldProgress();

    public bool CanCompleteCurrentMeta() => CanBuild && Currency >= CurrentMetaRemainingCost();

    public int CurrentMetaRemainingCost() => Worlds.GetRemainingCost();

    public float GetCurrentMetaProgression() => Worlds.GetWorldProgressAtIndex(ShownIndex);

    public void OnMetaUpgradeViewCloseButtonPressed() => _isClosed = true;

    public void OnTapToFillMetaButtonPressed() => _fillsItself = true;

    public void OnFillAllButtonPressed()
    {
        while (CanCompleteCurrentMeta())
            Consume(Worlds.GetNextCost());
    }

    public void PlayCardIconHitAnimation() => _hud.AnimateCardIcon(_world);

    public string GetWorldName() => Worlds.GetWorldName(ShownIndex);

    public void ScrollViewOpened() => _world?.Visible = false;

    public void MetaWorldOpened(int index, Action<bool> canGoToScrollView)
    {
        _chosen = Worlds.GetMetaWorldDataAtIndex(index)?.MetaWorldName ?? "";
        this.Run(Visit(_chosen, canGoToScrollView));
    }

    public void MetaWorldClosed(bool hideWorld)
    {
        _chosen = null;
        _camera.ZoomOut();
        this.Run(ShowWorld());
        _world?.Visible = !hideWorld;
    }

    protected override void Enabled() => Worlds.Changed += Renew;

    protected override void Disabled() => Worlds.Changed -= Renew;

    // Nobody hears the sea in a place of its own, and one such place may lie over another.
    void IFrame.Frame()
    {
        if (!_meta.Level.App.MainMenu.Queue.CanOpenView)
            _coveredAt = World.Clock.Real;
        if (_world is not null)
            _world.IsHeard = _sounds.IsMetaSoundsEnabled && !World.Of<Views>().IsHidden(_camera);
    }

    // He has stopped building before all was spent. His finger looks for the way back on the island itself, but not when it has just hurried
    // through what lay over it.
    void GoOn()
    {
        if (CanBuild && World.Clock.Real - _coveredAt > Hurry)
            StartMetaFilling(static () => { });
    }

    // What was built on another device has come to this one. While the player builds, or looks at another world, it can wait.
    void Renew()
    {
        int current = Worlds.GetCurrentWorldIndex();
        int spent = _world is null ? -1 : _world.TotalCost - _world.Remaining;
        if (ShownIndex == current && spent == Worlds.GetCurrencyConsumedForWorld(current))
            return;
        _isOutdated = true;
        if (!_isBuilding && _invitation is null && _chosen is null)
            this.Run(ShowWorld());
    }

    IEnumerator<Wait> Visit(string name, Action<bool> canGoToScrollView)
    {
        _camera.ZoomIn();
        yield return Wait.For(ShowWorld());
        // He may be back already.
        if (_chosen != name)
            yield break;
        _world?.Visible = true;
        canGoToScrollView(_shown != name);
    }

    // Brings about what is to be seen now. What was on its way before does not come any more.
    IEnumerator<Wait> ShowWorld()
    {
        BringNothing();
        _showing = this.Run(Bring(WantedIndex));
        yield return Wait.Until(() => _showing.IsOver);
    }

    void BringNothing()
    {
        _showing?.Stop();
        _awaiting?.Stop();
    }

    // Shows a world as far as it is built. Without it, the player sees the last one that is on his device.
    IEnumerator<Wait> Bring(int index)
    {
        var bundles = _meta.AddressableSystem.AddressableMeta;
        if (!bundles.HasCurrentWorld(index))
        {
            _awaiting = this.Run(Await(index));
            index = bundles.LastDownloaded;
        }
        if (index == ShownIndex && !_isOutdated)
            yield break;
        var recipe = bundles.LoadAssetAsync(index, false);
        double latest = World.Clock.Real + Patience;
        yield return Wait.Until(() => recipe.IsCompleted || World.Clock.Real > latest);
        if (recipe is not { IsCompletedSuccessfully: true, Result: { } found })
        {
            // The first one is always there.
            if (_world is null && index > 0)
                yield return Wait.For(Bring(0));
            yield break;
        }
        _world?.Destroy();
        _world = Make(found, index);
        _world.ApplyBackground();
        _world.StartIdleAnimation();
    }

    // It takes the place of its stand-in as soon as it is on the device. Until then the player is told why he does not see it.
    IEnumerator<Wait> Await(int index)
    {
        var bundles = _meta.AddressableSystem.AddressableMeta;
        var note = Add(new MetaLateNote(Worlds.GetWorldName(index)));
        try
        {
            while (!bundles.HasCurrentWorld(index))
            {
                yield return Wait.For(bundles.LoadAssetAsync(index, note.TakeWish()));
                if (bundles.HasCurrentWorld(index))
                    break;
                note.Show(bundles.Failure);
                double next = World.Clock.Real + AskAgain;
                yield return Wait.Until(() => note.HasWish || World.Clock.Real > next);
            }
            yield return Wait.Until(() => !_isBuilding);
        }
        finally
        {
            note.Destroy();
        }
        this.Run(ShowWorld());
    }

    MetaWorld Make(IslandRecipe recipe, int index)
    {
        var world = Add(new MetaWorld(recipe));
        var data = Worlds.UnlockedMetaWorlds[index];
        world.Init(_sky, _sounds, data.IsSpecialWorld);
        // Its file may be older or newer than the game.
        if (!world.ApplyCost(data.ObjectCosts))
            Log.Error("Worlds", $"{data.MetaWorldName} has {world.TotalObjectsCount} objects, not {data.TotalObjectsCount}.");
        world.SetState(Worlds.GetCurrencyConsumedForWorld(index));
        world.Touched = GoOn;
        (_shown, _isOutdated) = (data.MetaWorldName, false);
        _bubble = new();
        Menu?.UpdateMainMenuBarColors(data.MainMenuBarColor);
        return world;
    }

    /// <summary>It becomes dark round the island, until another one comes.</summary>
    internal void ShowNight() => _sky.Show(Night);

    /// <summary>The player is invited to an island: it stands in the place of his own, with nothing built on its ground.</summary>
    internal void VisitLockedWorld(MetaWorldData data)
    {
        _bubble.Hide();
        BringNothing();
        _world?.Visible = false;
        _invitation?.Destroy();
        _invitation = Add(new MetaWorld(_meta.AddressableSystem.AddressableMeta.Find(data)));
        _invitation.Init(_sky, _sounds, data.IsSpecialWorld);
        _invitation.ApplyBackground();
        _invitation.StartIdleAnimation();
        _invitation.Position = VisitPlace;
        _invitation.Scale = default;
        _invitation.ScaleTo(VisitScale, VisitTime).Eased(Ease.OutBack);
    }

    /// <summary>He builds there from now on, or is back on his own.</summary>
    internal void LeaveLockedWorld(Action left) => this.Run(LeaveVisit(left));

    IEnumerator<Wait> LeaveVisit(Action left)
    {
        bool hasJoined = Worlds.IsSpecialWorld;
        // Who has just finished his island goes on to the next one by himself.
        if (_isOutdated || !_isBuilding)
            yield return Wait.For(ShowWorld());
        _invitation?.Destroy();
        _invitation = null;
        _world!.Visible = true;
        _world.ApplyBackground();
        if (hasJoined)
        {
            (_world.Position, _world.Scale) = (VisitPlace, new(VisitScale));
            _world.MoveTo(default, VisitTime);
            _world.ScaleTo(1, VisitTime);
            _sounds.WorldUnlocked();
            _world.Activate(true);
            yield return Wait.Seconds(JoinedTime);
        }
        left();
    }

    /// <summary>What a level has brought flies into the menu's button.</summary>
    internal IEnumerator<Wait> ShowProduction(MetaBuildButton button)
    {
        button.ShowGain(_meta.MetaProgress.LastGain);
        for (int i = 0; i < 6; i++)
        {
            _hexes.Animate(1, _hud.Source, () => _camera.RayAt(button.Middle).At(1), static () => { });
            yield return Wait.Seconds(0.1f);
        }
        yield return Wait.Until(() => !_hexes.IsFlying);
        EconomyAnimationEvents.MetaButtonPunchAnimation();
    }
}
