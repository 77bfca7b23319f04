using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>
/// A floating island and the things that the player builds on it, one after the other. It can be seen as soon as it is there, with nothing
/// built; it needs no game around it.
/// </summary>
public sealed class MetaWorld : Node, IFrame, ITouchable
{
    const float UnlockTime = 0.6f;
    const float AmbienceVolume = 0.8f;
    const float FarthestTurn = 10;

    // From one side to the other, and back.
    const float TurnTime = 18;

    // With a graphics card a few things live at any moment. Without one it is a single thing, and then the picture rests.
    const float FirstLife = 1;
    const float LifeEvery = 0.8f;
    const float SlowLife = 2;
    const float LifeEveryWithoutCard = 8;

    readonly IslandRecipe _recipe;
    readonly IslandGround _ground;
    readonly IslandSprays _sprays;
    readonly List<IslandToy> _scenery = [];
    readonly BuildingPlot _plot;
    MetaSky? _sky;
    MetaUniversalSounds? _sounds;
    readonly Queue<IslandToy> _waiting = [];
    bool _isTurning;
    float _turned;
    Tween? _move;
    Tween? _turning;

    public MetaWorld(IslandRecipe recipe)
    {
        _recipe = recipe;
        _ground = Add(new IslandGround(recipe.Ground));
        _sprays = Add(new IslandSprays());
        _plot = Add(new BuildingPlot());
        foreach (var toy in recipe.Objects)
            if (toy.Cost > 0)
                Add(toy);
            else
                Stand(toy);
    }

    public bool IsSpecialWorld { get; private set; }

    /// <summary>The player puts his finger on it.</summary>
    public Action? Touched { get; set; }

    /// <summary>It rests there.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>What is built, in its order.</summary>
    public List<MetaObject> Objects { get; } = [];

    public int Remaining => Objects.Sum(item => item.Remaining);

    public int TotalCost => Objects.Sum(item => item.Cost);

    /// <summary>From 0 to 1; each thing counts the same, whatever it costs.</summary>
    public float Progress => Objects.Count > 0 ? Objects.Average(item => item.Progress) : 1;

    /// <summary>What is built now; null when all is finished.</summary>
    public MetaObject? NextObject => Objects.Find(item => item.Remaining > 0);

    /// <summary>How far up what is being built has grown, in the world.</summary>
    public Vector3 BuildingPlace => NextObject is { } item ? ToWorld(Vector3.Lerp(item.Foot, item.Top, item.Progress)) : WorldPosition;

    public int CompletedObjectsCount => Objects.Count(item => item.Remaining == 0);

    public int TotalObjectsCount => Objects.Count;

    /// <param name="sky">The sky in which it floats while it is shown.</param>
    public void Init(MetaSky sky, MetaUniversalSounds sounds, bool isSpecialWorld) =>
        (_sky, _sounds, IsSpecialWorld) = (sky, sounds, isSpecialWorld);

    /// <summary>Shows what is to be built here now.</summary>
    public void Activate(bool animated)
    {
        _plot.Show(Objects.Find(item => item.Remaining == item.Cost));
        if (!animated || NextObject is not { } next)
            return;
        next.Animation.Spawn();
        this.AfterReal(MetaObjectAnimation.SpawnDelay, () => _sounds?.ObjectSpawn());
    }

    /// <summary>Builds with so much. True when something was finished.</summary>
    public bool Consume(int count)
    {
        if (NextObject is not { } item)
            return false;
        bool isFinished = false;
        while (count > 0 && item is not null)
        {
            int left = item.Consume(count);
            if (item.Remaining == 0)
            {
                item.Animation.Completed();
                _sounds?.ObjectCompleted();
                item = NextObject;
                Activate(true);
                item?.Animation.StartFill();
                isFinished = true;
            }
            count = left;
        }
        _plot.Show(Objects.Find(item => item.Remaining == item.Cost));
        return isFinished;
    }

    /// <summary>Shows what so much has built before, and gives back what is left over.</summary>
    public int SetState(int count)
    {
        while (count > 0 && NextObject is { } item)
            count = item.Consume(count);
        Activate(false);
        return count;
    }

    public void CompleteWorld()
    {
        OnButtonUp();
        SetState(TotalCost);
    }

    /// <summary>Shows an island that the player has not reached: all of it is pale.</summary>
    public void LockWorld()
    {
        Reset();
        Colour(0);
    }

    /// <summary>The player may build here from now on.</summary>
    public void UnlockWorld()
    {
        Reset();
        _sounds?.WorldUnlocked();
        this.Count(0, 1, UnlockTime, Colour);
    }

    /// <summary>The player begins to build.</summary>
    public void OnButtonDown()
    {
        _plot.HasPrice = false;
        NextObject?.Animation.StartFill();
    }

    public void OnButtonUp()
    {
        _plot.HasPrice = true;
        NextObject?.Animation.StopFill();
    }

    /// <summary>Sets what each thing costs before it is built; false, and nothing changes, if there are more or fewer prices than things.</summary>
    public bool ApplyCost(IReadOnlyList<int>? costs)
    {
        if (costs?.Count != Objects.Count)
            return false;
        for (int i = 0; i < costs.Count; i++)
        {
            Objects[i].Cost = costs[i];
            Objects[i].Init();
        }
        return true;
    }

    /// <summary>How many things so much can finish. What is too dear is skipped.</summary>
    public int GetObjectsCanBeCompletedCount(int currency)
    {
        int count = 0;
        foreach (var item in Objects)
        {
            if (item.Remaining <= 0 || item.Remaining > currency)
                continue;
            currency -= item.Remaining;
            count++;
        }
        return count;
    }

    /// <summary>Says how far the thing is that is built now.</summary>
    public void ShowSpeechBubble(MetaProgressBubble bubble)
    {
        if (NextObject is { } next)
            bubble.Show(next);
        else
            bubble.Hide();
    }

    /// <summary>The island is heard, once there is life on it.</summary>
    public bool IsHeard
    {
        get;
        set
        {
            bool isHeard =
                value && IsActive && _recipe.Ambience != IslandAmbience.None && Objects.Exists(static item => item.Remaining == 0);
            if (field == isHeard)
                return;
            field = isHeard;
            string sound = $"{_recipe.Ambience}";
            if (isHeard)
                _sounds?.Play(sound, AmbienceVolume, hasLoop: true, loopOffset: 1, fadeInDuration: 0.3f, fadeOutDuration: 0.6f);
            else
                _sounds?.StopSound(sound);
        }
    }

    /// <summary>Turns slowly from side to side, where that costs nothing.</summary>
    public void StartIdleAnimation() => _isTurning = true;

    public void StopIdleAnimation()
    {
        (_isTurning, _turned) = (false, 0);
        _turning?.Stop();
        _turning = this.RotateTo(default, 0.6f).Eased(Ease.InOutSine);
    }

    public void ApplyBackground() => _sky?.Show(_recipe);

    /// <summary>Comes into sight.</summary>
    public void MoveIn(Vector3 position, float duration, Action? onComplete)
    {
        Visible = true;
        StartIdleAnimation();
        ApplyBackground();
        Slide(position, duration, onComplete);
    }

    /// <summary>Leaves, and is hidden then.</summary>
    public void MoveOut(Vector3 position, float duration, Action? onComplete)
    {
        IsHeard = false;
        StopIdleAnimation();
        Slide(
            position,
            duration,
            () =>
            {
                onComplete?.Invoke();
                Visible = false;
            }
        );
    }

    protected override void Enabled() => this.Run(Live());

    protected override void Disabled() => IsHeard = IsHeld = false;

    void ITouchable.Pressed(Touch touch)
    {
        IsHeld = true;
        Touched?.Invoke();
    }

    void ITouchable.Released(Touch touch) => IsHeld = false;

    void ITouchable.Cancelled() => IsHeld = false;

    void IFrame.Frame()
    {
        if (!_isTurning || !World.Clock.IsTireless)
            return;
        _turned += World.Clock.Delta;
        if (World.Clock.IsStep)
            Angles = new(0, FarthestTurn * MathF.Sin(MathF.Tau * _turned / TurnTime), 0);
    }

    IEnumerator<Wait> Live()
    {
        yield return Wait.Seconds(FirstLife);
        while (true)
        {
            bool isTireless = World.Clock.IsTireless;
            NextToLive()?.Stir(isTireless ? SlowLife : IslandToy.LifeTime);
            yield return Wait.Seconds(isTireless ? LifeEvery : LifeEveryWithoutCard);
        }
    }

    // Each has its turn before one has it again.
    IslandToy? NextToLive()
    {
        if (_waiting.Count == 0)
        {
            var lively = _scenery.Concat(Objects.Where(item => item.Remaining == 0).SelectMany(item => item.Toys)).ToArray();
            World.Random.Shuffle(lively);
            foreach (var toy in lively.Where(toy => toy.IsLively))
                _waiting.Enqueue(toy);
        }
        return _waiting.TryDequeue(out var next) ? next : null;
    }

    void Slide(Vector3 position, float duration, Action? onComplete)
    {
        _move?.Stop();
        _move = this.MoveTo(position, duration).OnComplete(() => onComplete?.Invoke());
    }

    void Colour(float share)
    {
        _ground.Build(share);
        // The ground comes first.
        _scenery.ForEach(thing => thing.Build(Math.Clamp(3 * share - 2, 0, 1)));
    }

    void Reset()
    {
        Objects.ForEach(item => item.Init());
        _plot.Show(null);
    }

    void Add(ToyRecipe toy) => Objects.Add(Add(new MetaObject(toy, _ground, _sprays)));

    void Stand(ToyRecipe toy)
    {
        foreach (var part in toy.With.Prepend(toy))
        {
            var thing = Add(new IslandToy(part, _ground, _sprays));
            thing.Shade(true);
            _scenery.Add(thing);
        }
    }
}
