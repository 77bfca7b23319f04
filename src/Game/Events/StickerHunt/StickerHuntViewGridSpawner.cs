using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>Where the cards lie. Few of them are as wide as many, and those of the next stage push the last ones away.</summary>
sealed class StickerHuntViewGridSpawner(Action<StickerHuntViewPiece> tapped) : Widget
{
    const float MostWidth = 1150;

    public StickerHuntViewGrid? Grid { get; private set; }

    public void Spawn(StickerHuntSaveData run)
    {
        Grid = Add(new StickerHuntViewGrid(run, tapped));
        Resized();
    }

    /// <summary>The cards of a finished stage go, and after the last one none come.</summary>
    public void SpawnNextGrid(StickerHuntSaveData run, float seconds)
    {
        float way = World.Screen.Window.X;
        Feedbacks.Instance.PinataSwish.Play();
        if (Grid is { } last)
        {
            last.IsTouchable = false;
            last.MoveTo(new(-way, 0, 0), seconds).Eased(Ease.InOutBack).OnKill(last.Destroy);
        }
        Grid = null;
        if (run.HasCompletedAllStages)
            return;
        Spawn(run);
        var next = Grid!;
        next.Offset = new(way, 0);
        next.MoveTo(default, seconds).Eased(Ease.InOutBack).OnKill(() => next.Position = default);
    }

    protected override void Resized()
    {
        var room = ActualSize;
        if (Grid is not null && room.Y > 0)
            Grid.Scale = new(MathF.Min(MostWidth / Grid.Size.X, room.Y / Grid.Size.Y));
    }
}
