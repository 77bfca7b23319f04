using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

/// <summary>How a thing on an island moves: while it is built, when it is finished, and ever after.</summary>
public sealed class MetaObjectAnimation : Node
{
    // Between two things that belong together.
    const float Apart = 0.12f;

    internal const float SpawnDelay = 0.7f;

    readonly IslandToy[] _toys;
    Routine? _filling;

    internal MetaObjectAnimation(IslandToy[] toys) => _toys = toys;

    /// <summary>It is its turn to be built, and it says so.</summary>
    public void Spawn() => this.AfterReal(SpawnDelay, () => Each(static toy => toy.Greet()));

    public void StartFill()
    {
        if (_filling is not { IsOver: false })
            _filling = this.Run(Filling());
    }

    public void StopFill() => _filling?.Stop();

    /// <summary>It is finished, and springs out.</summary>
    public void Completed()
    {
        StopFill();
        Each(static toy => toy.Spring());
    }

    IEnumerator<Wait> Filling()
    {
        while (true)
        {
            Each(static toy => toy.Fill());
            yield return Wait.Seconds(0.4f);
        }
    }

    void Each(Action<IslandToy> act)
    {
        for (int i = 0; i < _toys.Length; i++)
        {
            var toy = _toys[i];
            if (toy.Position == _toys[0].Position)
                act(toy);
            else
                this.After(i * Apart, () => act(toy));
        }
    }
}
