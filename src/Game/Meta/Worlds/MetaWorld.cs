using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>
/// A floating island and the things that the player builds on it, one after the other. It can be seen as soon as it is there, with nothing
/// built; it needs no game around it.
/// </summary>
public sealed class MetaWorld : Node
{
    readonly IslandRecipe _recipe;
    readonly IslandGround _ground;
    MetaSky? _sky;
    Tween? _move;

    public MetaWorld(IslandRecipe recipe)
    {
        _recipe = recipe;
        _ground = Add(new IslandGround(recipe.Ground));
        foreach (var toy in recipe.Objects)
            if (toy.Cost > 0)
                Add(toy);
            else
                Stand(toy);
    }

    /// <summary>Something is finished. The place is where it stands in the world.</summary>
    public event Action<Vector3>? ObjectCompleted;

    /// <summary>So much was built into the thing at this place of the world, and did not finish it.</summary>
    public event Action<int, Vector3>? PiecesConsumed;

    public string WorldName => _recipe.Name;

    public MetaWorldRewardChestName RewardChestName => _recipe.Chest;

    public bool IsSpecialWorld { get; private set; }

    /// <summary>What is built, in its order.</summary>
    public List<MetaObject> Objects { get; } = [];

    public int Remaining => Objects.Sum(item => item.Remaining);

    public int TotalCost => Objects.Sum(item => item.Cost);

    /// <summary>From 0 to 1; each thing counts the same, whatever it costs.</summary>
    public float Progress => Objects.Count > 0 ? Objects.Average(item => item.Progress) : 1;

    /// <summary>What is built now; null when all is finished.</summary>
    public MetaObject? NextObject => Objects.Find(item => item.Remaining > 0);

    public int CompletedObjectsCount => Objects.Count(item => item.Remaining == 0);

    public int TotalObjectsCount => Objects.Count;

    /// <param name="sky">The sky in which it floats while it is shown.</param>
    public void Init(MetaSky sky, bool isSpecialWorld) => (_sky, IsSpecialWorld) = (sky, isSpecialWorld);

    public void Activate(bool animated) => NextObject?.Activate(animated);

    /// <summary>Builds with so much. True when something was finished.</summary>
    public bool Consume(int count)
    {
        if (NextObject is not { } item)
            return false;
        item.Activate(false);
        var place = item.AnimationPos;
        bool isFinished = false;
        while (count > 0 && item is not null)
        {
            int left = item.Consume(count);
            if (item.Remaining == 0)
            {
                item.Animation.Completed();
                ObjectCompleted?.Invoke(place);
                item = NextObject;
                item?.Activate(true);
                item?.Animation.StartFill();
                isFinished = true;
            }
            else if (!isFinished)
                PiecesConsumed?.Invoke(count, place);
            count = left;
        }
        return isFinished;
    }

    /// <summary>Shows what so much has built before, and gives back what is left over.</summary>
    public int SetState(int count)
    {
        while (count > 0 && NextObject is { } item)
            count = item.SetState(count);
        Activate(false);
        return count;
    }

    public void CompleteWorld()
    {
        OnButtonUp();
        SetState(TotalCost);
    }

    /// <summary>Shows an island that the player has not reached.</summary>
    public void LockWorld() => Reset();

    /// <summary>The player may build here from now on.</summary>
    public void UnlockWorld() => Reset();

    /// <summary>Shows a special island before the player has said yes to it.</summary>
    public void InitializeLockedWorldState()
    {
        LockWorld();
        ApplyBackground();
        StartIdleAnimation();
    }

    /// <summary>The player begins to build.</summary>
    public void OnButtonDown() => NextObject?.Animation.StartFill();

    public void OnButtonUp() => NextObject?.Animation.StopFill();

    /// <summary>Sets what each thing costs; false, and nothing changes, if there are more or fewer prices than things.</summary>
    public bool ApplyCost(IReadOnlyList<int>? costs)
    {
        if (costs?.Count != Objects.Count)
            return false;
        for (int i = 0; i < costs.Count; i++)
            Objects[i].Cost = costs[i];
        return true;
    }

    public List<int> GetObjectsCost() => [.. Objects.Select(item => item.Cost)];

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

    public bool CanComplete(int currency) => Remaining >= 1 && currency >= Remaining;

    /// <summary>What it takes to build a share of the island.</summary>
    public int GetCurrencyRequiredForProgress(float progress)
    {
        if (Objects.Count == 0)
            return 0;
        float things = progress * Objects.Count;
        int whole = Math.Clamp((int)things, 0, Objects.Count - 1);
        return Objects.Take(whole).Sum(item => item.Cost) + (int)((things - whole) * Objects[whole].Cost);
    }

    public void PlayAmbience() { }

    public void StopAmbience() { }

    /// <summary>Turns a little from side to side.</summary>
    public void StartIdleAnimation() { }

    public void StopIdleAnimation() => Angles = default;

    public void ApplyBackground() => _sky?.Show(_recipe);

    /// <summary>Comes into sight.</summary>
    public void MoveIn(Vector3 position, float duration, Action? onComplete)
    {
        Visible = true;
        PlayAmbience();
        StartIdleAnimation();
        ApplyBackground();
        Slide(position, duration, onComplete);
    }

    /// <summary>Leaves, and is hidden then.</summary>
    public void MoveOut(Vector3 position, float duration, Action? onComplete)
    {
        StopAmbience();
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

    void Slide(Vector3 position, float duration, Action? onComplete)
    {
        _move?.Stop();
        _move = this.MoveTo(position, duration).OnComplete(() => onComplete?.Invoke());
    }

    void Reset() => Objects.ForEach(item => item.Init());

    void Add(ToyRecipe toy) => Objects.Add(Add(new MetaObject(toy, _ground)));

    void Stand(ToyRecipe toy)
    {
        foreach (var part in toy.With.Prepend(toy))
            Add(new IslandToy(part, _ground)).Shade(true);
    }
}
